namespace Libzarn.Store;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Types.Blocks;

public static class StoreExtensions
{
    /// <summary>Copies all chains, with their blocks and nonces, into an empty store.</summary>
    public static void Copy(this IStore from, IStore to)
    {
        if (to.ListChainIds().Any())
        {
            throw new ArgumentException("The destination store has to be empty.", nameof(to));
        }

        foreach (var chainId in from.ListChainIds().ToArray())
        {
            foreach (var hash in from.IterateIndexes(chainId))
            {
                var block = from.GetBlock(hash)
                    ?? throw new InvalidOperationException($"Could not find block with block hash {hash} in store.");
                to.PutBlock(block);
                foreach (var evidence in block.Evidence)
                {
                    to.PutCommittedEvidence(evidence);
                }

                to.AppendIndex(chainId, hash);
            }

            foreach ((var address, var nonce) in from.ListTxNonces(chainId))
            {
                to.IncreaseTxNonce(chainId, address, nonce);
            }
        }

        if (from.GetCanonicalChainId() is { } canonical)
        {
            to.SetCanonicalChainId(canonical);
        }
    }

    public static HashDigest<SHA256>? GetStateRootHash(this IStore store, BlockHash? blockHash)
    {
        if (blockHash is not { } hash)
        {
            return null;
        }

        return store.GetBlockDigest(hash)?.StateRootHash
            ?? throw new ArgumentException($"Given {nameof(blockHash)} was not found in storage: {hash}", nameof(blockHash));
    }
}
