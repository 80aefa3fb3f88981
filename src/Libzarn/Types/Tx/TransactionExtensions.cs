namespace Libzarn.Types.Tx;

using System.Collections.Immutable;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;

public static class TransactionExtensions
{
    public static UnsignedTx Combine(this ITxInvoice invoice, ITxSigningMetadata signingMetadata) => new(invoice, signingMetadata);

    public static Transaction Sign(this ITxInvoice invoice, PrivateKey privateKey, long nonce) =>
        invoice.Combine(new TxSigningMetadata(privateKey.PublicKey, nonce)).Sign(privateKey);

    public static Transaction Sign(this IUnsignedTx unsignedTx, PrivateKey privateKey) => new(unsignedTx, privateKey);

    public static Transaction Verify(this IUnsignedTx unsignedTx, ImmutableArray<byte> signature) => new(unsignedTx, signature);

    public static Transaction CombineWithoutVerification(this UnsignedTx unsignedTx, ImmutableArray<byte> alreadyVerifiedSignature) =>
        new(unsignedTx, alreadyVerifiedSignature);

    /// <summary>Each signer's nonces must run on without a gap, and all transactions must be made for one chain.</summary>
    public static void ValidateTxNonces(this IEnumerable<Transaction> transactions, long blockIndex)
    {
        BlockHash? genesisHash = null;
        foreach (var group in transactions.OrderBy(tx => tx.Nonce).GroupBy(tx => tx.Signer))
        {
            var previous = -1L;
            foreach (var tx in group)
            {
                var expected = previous + 1;
                if (previous >= 0 && tx.Nonce != expected)
                {
                    throw new InvalidTxNonceException(
                        tx.Nonce > previous
                            ? $"The signer {tx.Signer}'s nonce {expected} has to be added first."
                            : $"The signer {tx.Signer}'s nonce {tx.Nonce} was already consumed before.",
                        tx.Id,
                        expected,
                        tx.Nonce);
                }

                if (genesisHash is { } known && tx.GenesisHash != known)
                {
                    throw new InvalidTxGenesisHashException(
                        $"Transactions in the block #{blockIndex} are inconsistent.", tx.Id, known, tx.GenesisHash);
                }

                genesisHash = tx.GenesisHash;
                previous = tx.Nonce;
            }
        }
    }
}
