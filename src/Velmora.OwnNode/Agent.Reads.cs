namespace Velmora.OwnNode;

using System.Security.Cryptography;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Tagvex.Types;
using Velmora.Action;
using Velmora.LocalNet.Node;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Module.Guild;
using Velmora.Rpc;

/// <summary>Every answer is there at once.</summary>
public sealed partial class Agent
{
    public IValue GetState(Address accountAddress, Address address) => Read(Tip, accountAddress, address);

    public IValue GetState(HashDigest<SHA256> stateRootHash, Address accountAddress, Address address) =>
        Read(At(stateRootHash), accountAddress, address);

    public Task<IValue> GetStateAsync(Address accountAddress, Address address) => Task.FromResult(Read(Tip, accountAddress, address));

    public Task<IValue?> GetStateAsync(long blockIndex, Address accountAddress, Address address) =>
        Task.FromResult<IValue?>(Read(At(blockIndex), accountAddress, address));

    public Task<IValue> GetStateAsync(BlockHash blockHash, Address accountAddress, Address address) =>
        Task.FromResult(Read(Chain.GetWorldState(blockHash), accountAddress, address));

    public Task<IValue> GetStateAsync(HashDigest<SHA256> stateRootHash, Address accountAddress, Address address) =>
        Task.FromResult(Read(At(stateRootHash), accountAddress, address));

    public FungibleAssetValue GetBalance(Address address, Currency currency) => Tip.GetBalance(address, currency);

    public Task<FungibleAssetValue> GetBalanceAsync(Address address, Currency currency) =>
        Task.FromResult(Tip.GetBalance(address, currency));

    public Task<FungibleAssetValue> GetBalanceAsync(long blockIndex, Address address, Currency currency) =>
        Task.FromResult(At(blockIndex).GetBalance(address, currency));

    public Task<FungibleAssetValue> GetBalanceAsync(BlockHash blockHash, Address address, Currency currency) =>
        Task.FromResult(Chain.GetWorldState(blockHash).GetBalance(address, currency));

    public Task<FungibleAssetValue> GetBalanceAsync(HashDigest<SHA256> stateRootHash, Address address, Currency currency) =>
        Task.FromResult(At(stateRootHash).GetBalance(address, currency));

    public async Task<Integer> GetUnbondClaimableHeightByStateRootHashAsync(HashDigest<SHA256> stateRootHash, Address address) =>
        (Integer)StatePayload.Decompress(
            await Service.GetUnbondClaimableHeightByStateRootHash(stateRootHash.ToByteArray(), address.ToByteArray()));

    public async Task<List> GetClaimableRewardsByStateRootHashAsync(HashDigest<SHA256> stateRootHash, Address address) =>
        (List)StatePayload.Decompress(await Service.GetClaimableRewardsByStateRootHash(stateRootHash.ToByteArray(), address.ToByteArray()));

    public async Task<List> GetDelegationInfoByStateRootHashAsync(HashDigest<SHA256> stateRootHash, Address address) =>
        (List)StatePayload.Decompress(await Service.GetDelegationInfoByStateRootHash(stateRootHash.ToByteArray(), address.ToByteArray()));

    public Task<FungibleAssetValue> GetStakedByStateRootHashAsync(HashDigest<SHA256> stateRootHash, Address address) =>
        Task.FromResult(At(stateRootHash).GetStaked(address));

    public Task<AgentState?> GetAgentStateAsync(Address address) => Task.FromResult(Tip.GetAgentState(address));

    public Task<AgentState?> GetAgentStateAsync(long blockIndex, Address address) => Task.FromResult(At(blockIndex).GetAgentState(address));

    public Task<AgentState?> GetAgentStateAsync(HashDigest<SHA256> stateRootHash, Address address) =>
        Task.FromResult(At(stateRootHash).GetAgentState(address));

    public Task<Dictionary<Address, AvatarState?>> GetAvatarStatesAsync(IEnumerable<Address> addressList) =>
        Task.FromResult(ReadAvatars(Tip, addressList));

    public Task<Dictionary<Address, AvatarState?>?> GetAvatarStatesAsync(long blockIndex, IEnumerable<Address> addressList) =>
        Task.FromResult<Dictionary<Address, AvatarState?>?>(ReadAvatars(At(blockIndex), addressList));

    public Task<Dictionary<Address, AvatarState?>> GetAvatarStatesAsync(
        HashDigest<SHA256> stateRootHash, IEnumerable<Address> addressList) =>
        Task.FromResult(ReadAvatars(At(stateRootHash), addressList));

    public Task<Dictionary<Address, IValue>> GetStateBulkAsync(
        HashDigest<SHA256> stateRootHash, Address accountAddress, IEnumerable<Address> addressList) =>
        Task.FromResult(Map(addressList, address => Read(At(stateRootHash), accountAddress, address)));

    public Task<Dictionary<Address, IValue>> GetSheetsAsync(HashDigest<SHA256> stateRootHash, IEnumerable<Address> addressList) =>
        Task.FromResult(Map(addressList, address => Read(At(stateRootHash), ReservedAddresses.LegacyAccount, address)));

    public Task<Dictionary<Address, byte[]>> GetSheetsHash(HashDigest<SHA256> stateRootHash, IEnumerable<Address> addressList)
    {
        var world = At(stateRootHash);
        return Task.FromResult(Map(
            addressList.Where(address => world.GetLegacyState(address) is Text),
            address => SheetDigest.Of((Text)world.GetLegacyState(address)!)));
    }

    /// <summary>A hero who cannot be read is left out; one who does not exist is null.</summary>
    private static Dictionary<Address, AvatarState?> ReadAvatars(IWorldState world, IEnumerable<Address> addresses)
    {
        Dictionary<Address, AvatarState?> heroes = [];
        foreach (var address in addresses)
        {
            try
            {
                heroes[address] = world.GetAvatarState(address);
            }
            catch (FailedLoadStateException e)
            {
                QmDebug.LogException(e);
            }
        }

        return heroes;
    }

    private IWorldState Tip => At(BlockTipStateRootHash);

    /// <summary>Knows what delegating brings.</summary>
    private NodeService Service => new(_node!);

    private static IValue Read(IWorldState world, Address accountAddress, Address address) =>
        world.GetAccountState(accountAddress).GetState(address) ?? Null.Value;

    private static Dictionary<Address, T> Map<T>(IEnumerable<Address> addresses, Func<Address, T> read) =>
        addresses.Distinct().ToDictionary(address => address, read);

    private IWorldState At(long blockIndex) => Chain.GetWorldState(Chain[blockIndex].Hash);

    private IWorldState At(HashDigest<SHA256> stateRootHash) => Chain.GetWorldState(stateRootHash);
}
