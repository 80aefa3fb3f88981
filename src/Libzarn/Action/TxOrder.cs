namespace Libzarn.Action;

using System.Collections.Immutable;
using System.Numerics;
using System.Security.Cryptography;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;

/// <summary>
/// The order in which a block's transactions are evaluated. It hangs on the block's hash, so that nobody can choose to
/// come first; only the transactions of one signer keep the order of their nonces.
/// </summary>
public static class TxOrder
{
    public static IEnumerable<ITransaction> ForEvaluation(
        int protocolVersion, IEnumerable<ITransaction> txs, ImmutableArray<byte> preEvaluationHashBytes) =>
        protocolVersion >= BlockMetadata.TransactionOrderingFixProtocolVersion
            ? ForEvaluationV3(txs, preEvaluationHashBytes)
            : ForEvaluationV0(txs, preEvaluationHashBytes);

    public static IEnumerable<ITransaction> ForEvaluationV0(
        IEnumerable<ITransaction> txs, ImmutableArray<byte> preEvaluationHashBytes)
    {
        var mask = new BigInteger(preEvaluationHashBytes.AsSpan());
        return txs
            .GroupBy(tx => tx.Signer)
            .OrderBy(ofSigner => ofSigner.Aggregate(mask, (key, tx) => key ^ new BigInteger(tx.Id.ByteArray.AsSpan())))
            .SelectMany(ByNonce);
    }

    public static IEnumerable<ITransaction> ForEvaluationV3(
        IEnumerable<ITransaction> txs, ImmutableArray<byte> preEvaluationHashBytes)
    {
        var hash = SHA256.HashData(preEvaluationHashBytes.AsSpan());
        IGrouping<Crypto.Address, ITransaction>[] signers = [.. txs.GroupBy(tx => tx.Signer).OrderBy(ofSigner => ofSigner.Key)];
        var start = signers.Length < 2 ? 0 : (int)(BigInteger.Abs(new BigInteger(hash)) % signers.Length);
        var order = signers.Skip(start).Concat(signers.Take(start));
        return (hash[^1] % 2 == 1 ? order.Reverse() : order).SelectMany(ByNonce);
    }

    private static IEnumerable<ITransaction> ByNonce(IEnumerable<ITransaction> ofSigner) => ofSigner.OrderBy(tx => tx.Nonce);
}
