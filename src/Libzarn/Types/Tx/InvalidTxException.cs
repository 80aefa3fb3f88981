namespace Libzarn.Types.Tx;

using Libzarn.Types.Blocks;

/// <summary>A transaction is refused.</summary>
public class InvalidTxException(string message, TxId txid, Exception? innerException = null)
    : Exception($"{txid.ToHex()}: {message}", innerException)
{
    public TxId TxId { get; } = txid;
}

public class InvalidTxSignatureException(string message, TxId txid) : InvalidTxException(message, txid);

public class InvalidTxIdException(string message, TxId txid) : InvalidTxException(message, txid);

public class TxPolicyViolationException(string message, TxId txid, Exception? innerException = null)
    : InvalidTxException(message, txid, innerException);

public class InvalidTxNonceException(string message, TxId txid, long expectedNonce, long improperNonce) : InvalidTxException(message, txid)
{
    public long ExpectedNonce { get; } = expectedNonce;

    public long ImproperNonce { get; } = improperNonce;
}

public class InvalidTxGenesisHashException(string message, TxId txid, BlockHash expectedGenesisHash, BlockHash? improperGenesisHash)
    : InvalidTxException(
        $"{message}\nExpected genesis hash: {expectedGenesisHash}\nImproper genesis hash: {improperGenesisHash}", txid)
{
    public BlockHash ExpectedGenesisHash { get; } = expectedGenesisHash;

    public BlockHash? ImproperGenesisHash { get; } = improperGenesisHash;
}
