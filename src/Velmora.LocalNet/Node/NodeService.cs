namespace Velmora.LocalNet.Node;

using System.Security.Cryptography;
using System.Text;
using Grpc.Core;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Tagvex;
using Tagvex.Types;
using Velmora.Action.Guild;
using Velmora.Delegation;
using Velmora.Model.Guild;
using Velmora.Module.Guild;
using Velmora.Rpc;
using Velmora.TypedAddress;

/// <summary>Answers clients from the chain. What it does not know by its hash ends with status "not found".</summary>
internal sealed class NodeService(NodeChain node) : IBlockChainService
{
    private static readonly Codec Codec = new();

    public Task<bool> PutTransaction(byte[] txBytes) => Task.FromResult(node.Put(txBytes));

    public Task<long> GetNextTxNonce(byte[] addressBytes) => Task.FromResult(node.Chain.GetNextTxNonce(new(addressBytes)));

    public Task<bool> IsTransactionStaged(byte[] txidBytes) =>
        Task.FromResult(node.Chain.StagePolicy.Get(node.Chain, new(txidBytes)) is not null);

    public Task<byte[]> GetTip() => Task.FromResult(Codec.Encode(node.Chain.Tip.MarshalBlock()));

    public Task<byte[]> GetBlockHash(long blockIndex) =>
        Answer(blockIndex >= 0 && blockIndex < node.Chain.Count ? node.Chain[blockIndex].Hash.Encoded : Null.Value);

    public Task<byte[]> GetStateByBlockHash(byte[] blockHashBytes, byte[] accountAddressBytes, byte[] addressBytes) =>
        Answer(State(AtBlock(blockHashBytes), new(accountAddressBytes), new(addressBytes)));

    public Task<byte[]> GetStateByStateRootHash(byte[] stateRootHashBytes, byte[] accountAddressBytes, byte[] addressBytes) =>
        Answer(State(AtRoot(stateRootHashBytes), new(accountAddressBytes), new(addressBytes)));

    public Task<IReadOnlyDictionary<byte[], byte[]>> GetBulkStateByBlockHash(
        byte[] blockHashBytes, byte[] accountAddressBytes, IReadOnlyList<byte[]> addressBytesList) =>
        States(AtBlock(blockHashBytes), addressBytesList, (world, address) => State(world, new(accountAddressBytes), address));

    public Task<IReadOnlyDictionary<byte[], byte[]>> GetBulkStateByStateRootHash(
        byte[] stateRootHashBytes, byte[] accountAddressBytes, IReadOnlyList<byte[]> addressBytesList) =>
        States(AtRoot(stateRootHashBytes), addressBytesList, (world, address) => State(world, new(accountAddressBytes), address));

    public Task<byte[]> GetBalanceByBlockHash(byte[] blockHashBytes, byte[] addressBytes, byte[] currencyBytes) =>
        Answer(Amount(AtBlock(blockHashBytes).GetBalance(new(addressBytes), ReadCurrency(currencyBytes))));

    public Task<byte[]> GetBalanceByStateRootHash(byte[] stateRootHashBytes, byte[] addressBytes, byte[] currencyBytes) =>
        Answer(Amount(AtRoot(stateRootHashBytes).GetBalance(new(addressBytes), ReadCurrency(currencyBytes))));

    public Task<byte[]> GetStakedByStateRootHash(byte[] stateRootHashBytes, byte[] addressBytes) =>
        Answer(Amount(AtRoot(stateRootHashBytes).GetStaked(new(addressBytes))));

    /// <summary>The first height at which unstaked money comes free; below 0 when none is on its way.</summary>
    public Task<byte[]> GetUnbondClaimableHeightByStateRootHash(byte[] stateRootHashBytes, byte[] addressBytes)
    {
        var guilds = Guilds(AtRoot(stateRootHashBytes), new(addressBytes));
        return Answer((Integer)guilds.GetDelegator(new(addressBytes)).UnbondingRefs
            .Where(unbonding => unbonding.UnbondingType == UnbondingType.UnbondLockIn)
            .SelectMany(unbonding => guilds.GetUnlimitedUnbondLockIn(unbonding.Address).Entries.Keys)
            .DefaultIfEmpty(-1)
            .Min());
    }

    /// <summary>Claims in a world that is thrown away, and tells the difference.</summary>
    public Task<byte[]> GetClaimableRewardsByStateRootHash(byte[] stateRootHashBytes, byte[] addressBytes)
    {
        var address = new Address(addressBytes);
        var guilds = Guilds(AtRoot(stateRootHashBytes), address);
        if (guilds.GetJoinedGuild(new AgentAddress(address)) is not { } guild)
        {
            return Answer(List.Empty);
        }

        var after = new ClaimReward().Execute(guilds.ActionContext);
        return Answer(new List(guilds.GetDelegatee(guilds.GetGuild(guild).ValidatorAddress).RewardCurrencies
            .Select(currency => after.GetBalance(address, currency) - guilds.GetBalance(address, currency))
            .Where(amount => amount.Sign > 0)
            .Select(amount => amount.Serialize())));
    }

    public Task<byte[]> GetDelegationInfoByStateRootHash(byte[] stateRootHashBytes, byte[] addressBytes)
    {
        var guilds = Guilds(AtRoot(stateRootHashBytes), new(addressBytes));
        if (guilds.GetDelegator(new(addressBytes)).Delegatees.IsEmpty)
        {
            return Answer(List.Empty);
        }

        var (share, totalShares, totalDelegated) = guilds.GetDelegationInfo(new(addressBytes));
        return Answer(new List((Integer)share, (Integer)totalShares, totalDelegated.Serialize()));
    }

    public Task<IReadOnlyDictionary<byte[], byte[]>> GetAgentStatesByBlockHash(
        byte[] blockHashBytes, IReadOnlyList<byte[]> addressBytesList) => States(AtBlock(blockHashBytes), addressBytesList, Agent);

    public Task<IReadOnlyDictionary<byte[], byte[]>> GetAgentStatesByStateRootHash(
        byte[] stateRootHashBytes, IReadOnlyList<byte[]> addressBytesList) => States(AtRoot(stateRootHashBytes), addressBytesList, Agent);

    public Task<IReadOnlyDictionary<byte[], byte[]>> GetAvatarStatesByBlockHash(
        byte[] blockHashBytes, IReadOnlyList<byte[]> addressBytesList) => States(AtBlock(blockHashBytes), addressBytesList, Avatar);

    public Task<IReadOnlyDictionary<byte[], byte[]>> GetAvatarStatesByStateRootHash(
        byte[] stateRootHashBytes, IReadOnlyList<byte[]> addressBytesList) => States(AtRoot(stateRootHashBytes), addressBytesList, Avatar);

    public Task<IReadOnlyDictionary<byte[], byte[]>> GetSheets(byte[] blockHashBytes, IReadOnlyList<byte[]> addressBytesList) =>
        Sheets(blockHashBytes, addressBytesList, Encoding.UTF8.GetBytes);

    public Task<IReadOnlyDictionary<byte[], byte[]>> GetSheetsHash(byte[] blockHashBytes, IReadOnlyList<byte[]> addressBytesList) =>
        Sheets(blockHashBytes, addressBytesList, SheetDigest.Of);

    public Task<bool> SetAddressesToSubscribe(byte[] toByteArray, IReadOnlyList<byte[]> addressesBytes) => Task.FromResult(true);

    public Task<bool> ReportException(string code, string message) => Task.FromResult(true);

    public Task<bool> AddClient(byte[] addressByte) => Task.FromResult(true);

    public Task<bool> RemoveClient(byte[] addressByte) => Task.FromResult(true);

    private static Task<byte[]> Answer(IValue value) => Task.FromResult(StatePayload.Compress(value));

    private static IValue State(IWorldState world, Address account, Address address) =>
        world.GetAccountState(account).GetState(address) ?? Null.Value;

    private static IValue Agent(IWorldState world, Address address) => State(world, Addresses.Agent, address);

    private static IValue Avatar(IWorldState world, Address address) => State(world, Addresses.Avatar, address) is var avatar and not Null
        ? new List(
            avatar,
            State(world, Addresses.Inventory, address),
            State(world, Addresses.QuestList, address),
            State(world, Addresses.WorldInformation, address))
        : Null.Value;

    private static List Amount(FungibleAssetValue amount) => new(amount.Currency.Serialize(), (Integer)amount.RawValue);

    private static Currency ReadCurrency(byte[] bytes) => new(Codec.Decode(bytes));

    private static Task<IReadOnlyDictionary<byte[], byte[]>> States(
        IWorldState world, IReadOnlyList<byte[]> addresses, Func<IWorldState, Address, IValue> read) =>
        Task.FromResult<IReadOnlyDictionary<byte[], byte[]>>(
            addresses.ToDictionary(address => address, address => StatePayload.Compress(read(world, new(address)))));

    private static T Known<T>(Func<T> find)
    {
        try
        {
            return find();
        }
        catch (ArgumentException e)
        {
            throw new RpcException(new Status(StatusCode.NotFound, e.Message));
        }
    }

    private Task<IReadOnlyDictionary<byte[], byte[]>> Sheets(byte[] root, IReadOnlyList<byte[]> addresses, Func<string, byte[]> form)
    {
        var account = AtRoot(root).GetAccountState(ReservedAddresses.LegacyAccount);
        var sheets = new Dictionary<byte[], byte[]>();
        foreach (var address in addresses)
        {
            if (account.GetState(new(address)) is Text text)
            {
                sheets[address] = form(text.Value);
            }
        }

        return Task.FromResult<IReadOnlyDictionary<byte[], byte[]>>(sheets);
    }

    private IWorldState AtBlock(byte[] hash) => Known(() => node.Chain.GetWorldState(new BlockHash(hash)));

    private IWorldState AtRoot(byte[] hash) => Known(() => node.Chain.GetWorldState(new HashDigest<SHA256>(hash)));

    private GuildRepository Guilds(IWorldState state, Address signer)
    {
        var world = new World(state);
        var tip = node.Chain.Tip;
        return new(
            world, new ActionContext(signer, null, tip.Miner, tip.Index + 1, BlockMetadata.CurrentProtocolVersion, null, world, 0, false));
    }
}
