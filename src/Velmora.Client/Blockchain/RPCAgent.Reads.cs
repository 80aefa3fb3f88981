namespace Velmora.Blockchain;

using System.Collections.Concurrent;
using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Tagvex.Types;
using Velmora.Model;
using Velmora.Model.Item;
using Velmora.Model.Quest;
using Velmora.Model.State;
using Velmora.Rpc;

/// <summary>
/// Reads of the chain. None of them comes back to its caller's thread on its own, so even a blocked main thread gets its answer.
/// </summary>
public sealed partial class RPCAgent
{
    /// <summary>How many tables are asked for at once.</summary>
    private const int SheetChunk = 24;

    public IValue GetState(Address accountAddress, Address address) => GetState(BlockTipStateRootHash, accountAddress, address);

    public IValue GetState(HashDigest<SHA256> stateRootHash, Address accountAddress, Address address) =>
        GetStateAsync(stateRootHash, accountAddress, address).GetAwaiter().GetResult();

    public Task<IValue> GetStateAsync(Address accountAddress, Address address) =>
        GetStateAsync(BlockTipStateRootHash, accountAddress, address);

    public async Task<IValue?> GetStateAsync(long blockIndex, Address accountAddress, Address address) =>
        await GetBlockHashAsync(blockIndex).ConfigureAwait(false) is { } hash
            ? await GetStateAsync(hash, accountAddress, address).ConfigureAwait(false)
            : null;

    public async Task<IValue> GetStateAsync(BlockHash blockHash, Address accountAddress, Address address) => StatePayload.Decompress(
        await Service.GetStateByBlockHash(blockHash.ToByteArray(), accountAddress.ToByteArray(), address.ToByteArray())
            .ConfigureAwait(false));

    public async Task<IValue> GetStateAsync(HashDigest<SHA256> stateRootHash, Address accountAddress, Address address) =>
        StatePayload.Decompress(
            await Service.GetStateByStateRootHash(stateRootHash.ToByteArray(), accountAddress.ToByteArray(), address.ToByteArray())
                .ConfigureAwait(false));

    public async Task<Dictionary<Address, IValue>> GetStateBulkAsync(
        HashDigest<SHA256> stateRootHash, Address accountAddress, IEnumerable<Address> addressList) => Map(
            await Service.GetBulkStateByStateRootHash(stateRootHash.ToByteArray(), accountAddress.ToByteArray(), Bytes(addressList))
                .ConfigureAwait(false),
            StatePayload.Decompress);

    public FungibleAssetValue GetBalance(Address address, Currency currency) => GetBalanceAsync(address, currency).GetAwaiter().GetResult();

    public Task<FungibleAssetValue> GetBalanceAsync(Address address, Currency currency) =>
        GetBalanceAsync(BlockTipStateRootHash, address, currency);

    public async Task<FungibleAssetValue> GetBalanceAsync(long blockIndex, Address address, Currency currency) =>
        await GetBlockHashAsync(blockIndex).ConfigureAwait(false) is { } hash
            ? await GetBalanceAsync(hash, address, currency).ConfigureAwait(false)
            : currency * 0;

    public async Task<FungibleAssetValue> GetBalanceAsync(BlockHash blockHash, Address address, Currency currency) => Amount(
        await Service.GetBalanceByBlockHash(blockHash.ToByteArray(), address.ToByteArray(), Codec.Encode(currency.Serialize()))
            .ConfigureAwait(false));

    public async Task<FungibleAssetValue> GetBalanceAsync(HashDigest<SHA256> stateRootHash, Address address, Currency currency) => Amount(
        await Service.GetBalanceByStateRootHash(stateRootHash.ToByteArray(), address.ToByteArray(), Codec.Encode(currency.Serialize()))
            .ConfigureAwait(false));

    public async Task<FungibleAssetValue> GetStakedByStateRootHashAsync(HashDigest<SHA256> stateRootHash, Address address) =>
        Amount(await Service.GetStakedByStateRootHash(stateRootHash.ToByteArray(), address.ToByteArray()).ConfigureAwait(false));

    public async Task<Integer> GetUnbondClaimableHeightByStateRootHashAsync(HashDigest<SHA256> stateRootHash, Address address) =>
        (Integer)StatePayload.Decompress(await Service.GetUnbondClaimableHeightByStateRootHash(
            stateRootHash.ToByteArray(), address.ToByteArray()).ConfigureAwait(false));

    public async Task<List> GetClaimableRewardsByStateRootHashAsync(HashDigest<SHA256> stateRootHash, Address address) =>
        (List)StatePayload.Decompress(await Service.GetClaimableRewardsByStateRootHash(
            stateRootHash.ToByteArray(), address.ToByteArray()).ConfigureAwait(false));

    public async Task<List> GetDelegationInfoByStateRootHashAsync(HashDigest<SHA256> stateRootHash, Address address) =>
        (List)StatePayload.Decompress(await Service.GetDelegationInfoByStateRootHash(
            stateRootHash.ToByteArray(), address.ToByteArray()).ConfigureAwait(false));

    public Task<AgentState?> GetAgentStateAsync(Address address) => GetAgentStateAsync(BlockTipStateRootHash, address);

    public async Task<AgentState?> GetAgentStateAsync(long blockIndex, Address address) =>
        await GetBlockHashAsync(blockIndex).ConfigureAwait(false) is { } hash
            ? ResolveAgentState(
                await Service.GetAgentStatesByBlockHash(hash.ToByteArray(), [address.ToByteArray()]).ConfigureAwait(false))
            : null;

    public async Task<AgentState?> GetAgentStateAsync(HashDigest<SHA256> stateRootHash, Address address) => ResolveAgentState(
        await Service.GetAgentStatesByStateRootHash(stateRootHash.ToByteArray(), [address.ToByteArray()]).ConfigureAwait(false));

    public Task<Dictionary<Address, AvatarState?>> GetAvatarStatesAsync(IEnumerable<Address> addressList) =>
        GetAvatarStatesAsync(BlockTipStateRootHash, addressList);

    public async Task<Dictionary<Address, AvatarState?>?> GetAvatarStatesAsync(long blockIndex, IEnumerable<Address> addressList) =>
        await GetBlockHashAsync(blockIndex).ConfigureAwait(false) is { } hash
            ? Map(
                await Service.GetAvatarStatesByBlockHash(hash.ToByteArray(), Bytes(addressList)).ConfigureAwait(false), ResolveAvatarState)
            : null;

    public async Task<Dictionary<Address, AvatarState?>> GetAvatarStatesAsync(
        HashDigest<SHA256> stateRootHash, IEnumerable<Address> addressList) => Map(
            await Service.GetAvatarStatesByStateRootHash(stateRootHash.ToByteArray(), Bytes(addressList)).ConfigureAwait(false),
            ResolveAvatarState);

    public async Task<Dictionary<Address, IValue>> GetSheetsAsync(HashDigest<SHA256> stateRootHash, IEnumerable<Address> addressList)
    {
        var clock = Stopwatch.StartNew();
        var sheets = await FetchSheets(stateRootHash, addressList, Service.GetSheets).ConfigureAwait(false);
        foreach (var (address, text) in sheets)
        {
            QmDebug.LogFormat("[GetSheets/{0}] buffer size: {1}", address, text.Length);
        }

        QmDebug.LogFormat("[SyncTableSheets/GetSheets] Get sheets. {0}", clock.Elapsed);
        clock.Restart();
        var values = sheets.ToDictionary(sheet => sheet.Key, sheet => (IValue)(Text)Encoding.UTF8.GetString(sheet.Value));
        QmDebug.LogFormat("[SyncTableSheets/GetSheets] decode values. {0}", clock.Elapsed);
        return values;
    }

    public async Task<Dictionary<Address, byte[]>> GetSheetsHash(HashDigest<SHA256> stateRootHash, IEnumerable<Address> addressList)
    {
        var clock = Stopwatch.StartNew();
        var hashes = await FetchSheets(stateRootHash, addressList, Service.GetSheetsHash).ConfigureAwait(false);
        QmDebug.LogFormat("[{0}] GetSheetsHash()... {1}/{2}", nameof(RPCAgent), clock.Elapsed, hashes.Count);
        return hashes;
    }

    private static byte[][] Bytes(IEnumerable<Address> addresses) => [.. addresses.Select(address => address.ToByteArray())];

    private static Dictionary<Address, T> Map<T>(IReadOnlyDictionary<byte[], byte[]> answer, Func<byte[], T> read)
    {
        var map = new Dictionary<Address, T>();
        foreach (var (address, payload) in answer)
        {
            map[new(address)] = read(payload);
        }

        return map;
    }

    private static FungibleAssetValue Amount(byte[] payload)
    {
        var parts = (List)StatePayload.Decompress(payload);
        return FungibleAssetValue.FromRawValue(new Currency(parts[0]), ((Integer)parts[1]).Value);
    }

    private static AgentState? ResolveAgentState(IReadOnlyDictionary<byte[], byte[]> answer)
    {
        switch (StatePayload.Decompress(answer.Values.First()))
        {
            case Dictionary dictionary:
                return new(dictionary);
            case List list:
                return new(list);
            case Null:
                return null;
            default:
                QmDebug.LogError("Given raw is not a format of the AgentState.");
                return null;
        }
    }

    /// <summary>A character comes in four parts, or as one record of the oldest form.</summary>
    private static AvatarState? ResolveAvatarState(byte[] payload)
    {
        var value = StatePayload.Decompress(payload);
        if (value is Null)
        {
            return null;
        }

        var parts = value as List;
        var avatar = parts switch
        {
            [Dictionary record] => new AvatarState(record),
            [Dictionary record, _, _, _] => new AvatarState(record),
            [List record, _, _, _] => new AvatarState(record),
            _ => null,
        };
        if (avatar is null || parts!.Count == 1)
        {
            return avatar ?? Refuse("AvatarState");
        }

        if (parts[1] is not List inventory)
        {
            return Refuse("inventory");
        }

        if ((parts[2] switch
        {
            Dictionary old => new QuestList(old),
            List quests => new QuestList(quests),
            _ => null,
        }) is not { } questList)
        {
            return Refuse("questList");
        }

        if (parts[3] is not Dictionary worlds)
        {
            return Refuse("worldInformation");
        }

        avatar.Inventory = new Inventory(inventory);
        avatar.QuestList = questList;
        avatar.WorldInformation = new WorldInformation(worlds);
        return avatar;

        static AvatarState? Refuse(string part)
        {
            QmDebug.LogError($"Given raw is not a format of the {part}.");
            return null;
        }
    }

    /// <summary>Null for a block that the node does not know.</summary>
    private async Task<BlockHash?> GetBlockHashAsync(long blockIndex)
    {
        if (_blockHashCache.TryGetBlockHash(blockIndex, out var known))
        {
            return known;
        }

        var hash = StatePayload.Decompress(await Service.GetBlockHash(blockIndex).ConfigureAwait(false));
        if (hash is Null)
        {
            QmDebug.LogErrorFormat("Failed to get block hash from block index: {0}", blockIndex);
            return null;
        }

        return new(hash);
    }

    private static async Task<Dictionary<Address, byte[]>> FetchSheets(
        HashDigest<SHA256> root,
        IEnumerable<Address> addresses,
        Func<byte[], IReadOnlyList<byte[]>, Task<IReadOnlyDictionary<byte[], byte[]>>> call)
    {
        var sheets = new ConcurrentDictionary<Address, byte[]>();
        await Parallel.ForEachAsync(addresses.Chunk(SheetChunk), async (chunk, _) =>
        {
            foreach (var (address, sheet) in await call(root.ToByteArray(), Bytes(chunk)).ConfigureAwait(false))
            {
                sheets[new(address)] = sheet;
            }
        }).ConfigureAwait(false);
        return new(sheets);
    }
}
