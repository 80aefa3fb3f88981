namespace Velmora.Blockchain;

using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Grpc.Core;
using Velmora.Rpc;

/// <summary>Asks a node. Nothing here comes back to the caller's thread on its own.</summary>
public sealed class BlockChainServiceClient(
    CallInvoker invoker, ClientFilter? filter = null, TimeSpan? patience = null) : IBlockChainService
{
    /// <summary>No call may wait for ever.</summary>
    private readonly TimeSpan _patience = patience ?? TimeSpan.FromSeconds(30);

    /// <summary>One for each name: a channel remembers each that it is given for as long as it is open.</summary>
    private readonly ConcurrentDictionary<string, Method<byte[], byte[]>> _methods = new();

    internal static readonly Marshaller<byte[]> Bytes = Marshallers.Create(bytes => bytes, bytes => bytes);

    public Task<bool> PutTransaction(byte[] txBytes) => Call<bool>([txBytes]);

    public Task<long> GetNextTxNonce(byte[] addressBytes) => Call<long>([addressBytes]);

    public Task<byte[]> GetStateByBlockHash(byte[] blockHashBytes, byte[] accountAddressBytes, byte[] addressBytes) =>
        Call<byte[]>([blockHashBytes, accountAddressBytes, addressBytes]);

    public Task<byte[]> GetStateByStateRootHash(byte[] stateRootHashBytes, byte[] accountAddressBytes, byte[] addressBytes) =>
        Call<byte[]>([stateRootHashBytes, accountAddressBytes, addressBytes]);

    public Task<byte[]> GetBalanceByBlockHash(byte[] blockHashBytes, byte[] addressBytes, byte[] currencyBytes) =>
        Call<byte[]>([blockHashBytes, addressBytes, currencyBytes]);

    public Task<byte[]> GetBalanceByStateRootHash(byte[] stateRootHashBytes, byte[] addressBytes, byte[] currencyBytes) =>
        Call<byte[]>([stateRootHashBytes, addressBytes, currencyBytes]);

    public Task<byte[]> GetUnbondClaimableHeightByStateRootHash(byte[] stateRootHashBytes, byte[] addressBytes) =>
        Call<byte[]>([stateRootHashBytes, addressBytes]);

    public Task<byte[]> GetClaimableRewardsByStateRootHash(byte[] stateRootHashBytes, byte[] addressBytes) =>
        Call<byte[]>([stateRootHashBytes, addressBytes]);

    public Task<byte[]> GetDelegationInfoByStateRootHash(byte[] stateRootHashBytes, byte[] addressBytes) =>
        Call<byte[]>([stateRootHashBytes, addressBytes]);

    public Task<byte[]> GetStakedByStateRootHash(byte[] stateRootHashBytes, byte[] addressBytes) =>
        Call<byte[]>([stateRootHashBytes, addressBytes]);

    public Task<byte[]> GetTip() => Call<byte[]>([]);

    public Task<byte[]> GetBlockHash(long blockIndex) => Call<byte[]>([blockIndex]);

    public Task<bool> SetAddressesToSubscribe(byte[] toByteArray, IReadOnlyList<byte[]> addressesBytes) =>
        Call<bool>([toByteArray, addressesBytes]);

    public Task<bool> IsTransactionStaged(byte[] txidBytes) => Call<bool>([txidBytes]);

    public Task<bool> ReportException(string code, string message) => Call<bool>([code, message]);

    public Task<bool> AddClient(byte[] addressByte) => Call<bool>([addressByte]);

    public Task<bool> RemoveClient(byte[] addressByte) => Call<bool>([addressByte]);

    public Task<IReadOnlyDictionary<byte[], byte[]>> GetAgentStatesByBlockHash(
        byte[] blockHashBytes, IReadOnlyList<byte[]> addressBytesList) =>
        Call<IReadOnlyDictionary<byte[], byte[]>>([blockHashBytes, addressBytesList]);

    public Task<IReadOnlyDictionary<byte[], byte[]>> GetAgentStatesByStateRootHash(
        byte[] stateRootHashBytes, IReadOnlyList<byte[]> addressBytesList) =>
        Call<IReadOnlyDictionary<byte[], byte[]>>([stateRootHashBytes, addressBytesList]);

    public Task<IReadOnlyDictionary<byte[], byte[]>> GetAvatarStatesByBlockHash(
        byte[] blockHashBytes, IReadOnlyList<byte[]> addressBytesList) =>
        Call<IReadOnlyDictionary<byte[], byte[]>>([blockHashBytes, addressBytesList]);

    public Task<IReadOnlyDictionary<byte[], byte[]>> GetAvatarStatesByStateRootHash(
        byte[] stateRootHashBytes, IReadOnlyList<byte[]> addressBytesList) =>
        Call<IReadOnlyDictionary<byte[], byte[]>>([stateRootHashBytes, addressBytesList]);

    public Task<IReadOnlyDictionary<byte[], byte[]>> GetBulkStateByBlockHash(
        byte[] blockHashBytes, byte[] accountAddressBytes, IReadOnlyList<byte[]> addressBytesList) =>
        Call<IReadOnlyDictionary<byte[], byte[]>>([blockHashBytes, accountAddressBytes, addressBytesList]);

    public Task<IReadOnlyDictionary<byte[], byte[]>> GetBulkStateByStateRootHash(
        byte[] stateRootHashBytes, byte[] accountAddressBytes, IReadOnlyList<byte[]> addressBytesList) =>
        Call<IReadOnlyDictionary<byte[], byte[]>>([stateRootHashBytes, accountAddressBytes, addressBytesList]);

    public Task<IReadOnlyDictionary<byte[], byte[]>> GetSheets(byte[] blockHashBytes, IReadOnlyList<byte[]> addressBytesList) =>
        Call<IReadOnlyDictionary<byte[], byte[]>>([blockHashBytes, addressBytesList]);

    public Task<IReadOnlyDictionary<byte[], byte[]>> GetSheetsHash(byte[] blockHashBytes, IReadOnlyList<byte[]> addressBytesList) =>
        Call<IReadOnlyDictionary<byte[], byte[]>>([blockHashBytes, addressBytesList]);

    private Task<T> Call<T>(object?[] arguments, [CallerMemberName] string method = "")
    {
        var call = _methods.GetOrAdd(method, name => new(MethodType.Unary, IBlockChainService.Name, name, Bytes, Bytes));
        var request = Body.Write(arguments);
        return filter is null ? Send() : filter.SendAsync($"{IBlockChainService.Name}/{method}", Send);

        async Task<T> Send()
        {
            using var answer = invoker.AsyncUnaryCall(call, null, new CallOptions(deadline: DateTime.UtcNow + _patience), request);
            return Body.Read<T>(await answer.ResponseAsync.ConfigureAwait(false));
        }
    }
}
