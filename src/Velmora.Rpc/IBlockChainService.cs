namespace Velmora.Rpc;

/// <summary>
/// What a node answers. The declaration is the contract: names are call paths, and arguments travel in their order.
/// States come as <see cref="StatePayload"/>, addresses and hashes as their raw bytes.
/// </summary>
public interface IBlockChainService
{
    const string Name = nameof(IBlockChainService);

    Task<bool> PutTransaction(byte[] txBytes);

    Task<long> GetNextTxNonce(byte[] addressBytes);

    Task<byte[]> GetStateByBlockHash(byte[] blockHashBytes, byte[] accountAddressBytes, byte[] addressBytes);

    Task<byte[]> GetStateByStateRootHash(byte[] stateRootHashBytes, byte[] accountAddressBytes, byte[] addressBytes);

    Task<byte[]> GetBalanceByBlockHash(byte[] blockHashBytes, byte[] addressBytes, byte[] currencyBytes);

    Task<byte[]> GetBalanceByStateRootHash(byte[] stateRootHashBytes, byte[] addressBytes, byte[] currencyBytes);

    Task<byte[]> GetUnbondClaimableHeightByStateRootHash(byte[] stateRootHashBytes, byte[] addressBytes);

    Task<byte[]> GetClaimableRewardsByStateRootHash(byte[] stateRootHashBytes, byte[] addressBytes);

    Task<byte[]> GetDelegationInfoByStateRootHash(byte[] stateRootHashBytes, byte[] addressBytes);

    Task<byte[]> GetStakedByStateRootHash(byte[] stateRootHashBytes, byte[] addressBytes);

    Task<byte[]> GetTip();

    Task<byte[]> GetBlockHash(long blockIndex);

    Task<bool> SetAddressesToSubscribe(byte[] toByteArray, IReadOnlyList<byte[]> addressesBytes);

    Task<bool> IsTransactionStaged(byte[] txidBytes);

    Task<bool> ReportException(string code, string message);

    Task<bool> AddClient(byte[] addressByte);

    Task<bool> RemoveClient(byte[] addressByte);

    Task<IReadOnlyDictionary<byte[], byte[]>> GetAgentStatesByBlockHash(byte[] blockHashBytes, IReadOnlyList<byte[]> addressBytesList);

    Task<IReadOnlyDictionary<byte[], byte[]>> GetAgentStatesByStateRootHash(
        byte[] stateRootHashBytes, IReadOnlyList<byte[]> addressBytesList);

    Task<IReadOnlyDictionary<byte[], byte[]>> GetAvatarStatesByBlockHash(byte[] blockHashBytes, IReadOnlyList<byte[]> addressBytesList);

    Task<IReadOnlyDictionary<byte[], byte[]>> GetAvatarStatesByStateRootHash(
        byte[] stateRootHashBytes, IReadOnlyList<byte[]> addressBytesList);

    Task<IReadOnlyDictionary<byte[], byte[]>> GetBulkStateByBlockHash(
        byte[] blockHashBytes, byte[] accountAddressBytes, IReadOnlyList<byte[]> addressBytesList);

    Task<IReadOnlyDictionary<byte[], byte[]>> GetBulkStateByStateRootHash(
        byte[] stateRootHashBytes, byte[] accountAddressBytes, IReadOnlyList<byte[]> addressBytesList);

    /// <summary>Takes a state root hash, whatever its first parameter says.</summary>
    Task<IReadOnlyDictionary<byte[], byte[]>> GetSheets(byte[] blockHashBytes, IReadOnlyList<byte[]> addressBytesList);

    /// <summary>Takes a state root hash, whatever its first parameter says.</summary>
    Task<IReadOnlyDictionary<byte[], byte[]>> GetSheetsHash(byte[] blockHashBytes, IReadOnlyList<byte[]> addressBytesList);
}
