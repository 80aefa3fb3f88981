namespace Libzarn.Blockchain;

using System.Collections.Immutable;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Store.Trie;
using Libzarn.Types.Blocks;
using Libzarn.Types.Evidence;
using Libzarn.Types.Tx;

/// <summary>From waiting transactions to the next block.</summary>
public partial class BlockChain
{
    private static readonly TimeSpan GatheringTime = TimeSpan.FromSeconds(4);

    public static Block ProposeGenesisBlock(
        PrivateKey? privateKey = null,
        HashDigest<SHA256>? stateRootHash = null,
        ImmutableList<Transaction>? transactions = null,
        DateTimeOffset? timestamp = null)
    {
        privateKey ??= new PrivateKey();
        ImmutableArray<Transaction> sorted = [.. (transactions ?? []).OrderBy(tx => tx.Id)];
        var metadata = new BlockMetadata(
            0, timestamp ?? Clock.UtcNow, privateKey.PublicKey, null, BlockContent.DeriveTxHash(sorted), null, null);
        return new BlockContent(metadata, sorted, []).Propose().Sign(privateKey, stateRootHash ?? MerkleTrie.EmptyRootHash);
    }

    /// <summary>Signs a block of as many waiting transactions as the policy allows. The chain does not change.</summary>
    public Block ProposeBlock(
        PrivateKey proposer,
        BlockCommit? lastCommit = null,
        ImmutableArray<EvidenceBase>? evidence = null,
        IComparer<Transaction>? txPriority = null)
    {
        EvaluateTipAgain();
        var index = Count;
        _logger.Debug("Starting to propose block #{Index}...", index);
        var maxBytes = Policy.GetMaxTransactionsBytes(index);
        while (true)
        {
            var transactions = GatherForProposal(index, maxBytes, txPriority);
            var block = ProposeBlock(proposer, transactions, lastCommit, evidence ?? []);

            // The policy may count more than the transactions: then there is less room for them.
            if (!transactions.IsEmpty && Policy.ValidateNextBlock(this, block) is InvalidBlockBytesLengthException tooLarge)
            {
                maxBytes -= Math.Max(1, tooLarge.BytesLength - Policy.GetMaxTransactionsBytes(index));
                continue;
            }

            _logger.Debug(
                "Proposed block #{Index} {Hash} with previous hash {PreviousHash}", block.Index, block.Hash, block.PreviousHash);
            return block;
        }
    }

    internal Block ProposeBlock(
        PrivateKey proposer, ImmutableArray<Transaction> transactions, BlockCommit? lastCommit, ImmutableArray<EvidenceBase> evidence)
    {
        var index = Count;
        var previousHash = Store.IndexBlockHash(Id, index - 1)
            ?? throw new InvalidOperationException($"Chain {Id} is missing block #{index - 1}");
        var stateRootHash = GetNextStateRootHash(previousHash) ?? throw new InvalidOperationException(
            $"Cannot propose a block as the next state root hash for block {previousHash} is missing.");

        var now = Clock.UtcNow;
        var earliest = EarliestAfter(_blocks[previousHash]);
        ImmutableArray<Transaction> sortedTransactions = [.. transactions.OrderBy(tx => tx.Id)];
        ImmutableArray<EvidenceBase> sortedEvidence = [.. evidence.OrderBy(item => item.Id)];
        var metadata = new BlockMetadata(
            index,
            now < earliest ? earliest : now,
            proposer.PublicKey,
            previousHash,
            BlockContent.DeriveTxHash(sortedTransactions),
            lastCommit,
            BlockContent.DeriveEvidenceHash(sortedEvidence));
        return ProposeBlock(proposer, new BlockContent(metadata, sortedTransactions, sortedEvidence).Propose(), stateRootHash);
    }

    internal static Block ProposeBlock(PrivateKey proposer, PreEvaluationBlock block, HashDigest<SHA256> stateRootHash) =>
        block.Sign(proposer, stateRootHash);

    /// <summary>A clock that was turned back does not hold up the chain: the next block comes the smallest step later.</summary>
    private static DateTimeOffset EarliestAfter(Block block) => block.Timestamp.AddMicroseconds(1);

    internal ImmutableArray<Transaction> GatherTransactionsToPropose(long index, IComparer<Transaction>? txPriority = null) =>
        GatherTransactionsToPropose(
            Policy.GetMaxTransactionsBytes(index),
            Policy.GetMaxTransactionsPerBlock(index),
            Policy.GetMaxTransactionsPerSignerPerBlock(index),
            Policy.GetMinTransactionsPerBlock(index),
            txPriority);

    internal ImmutableArray<Transaction> GatherTransactionsToPropose(
        long maxTransactionsBytes,
        int maxTransactions,
        int maxTransactionsPerSigner,
        int minTransactions,
        IComparer<Transaction>? txPriority = null)
    {
        var index = Count;
        var staged = ListStagedTransactions(txPriority);
        _logger.Information(
            "Gathering transactions to propose for block #{Index} from {TxCount} staged transactions...", index, staged.Length);

        var deadline = Clock.UtcNow + GatheringTime;
        var chosen = ImmutableArray.CreateBuilder<Transaction>();
        var signers = new Dictionary<Address, SignerProgress>();
        var bytes = Tagvex.Types.List.Empty.EncodingLength;
        foreach (var (i, tx) in staged.Index())
        {
            _logger.Verbose(
                "Validating tx {Iter}/{Total} {TxId} to include in block #{Index}...", i, staged.Length, tx.Id, index);
            if (chosen.Count >= maxTransactions)
            {
                _logger.Information(
                    "Ignoring tx {Iter}/{Total} {TxId} and the rest of the staged transactions due to the maximum number of "
                    + "transactions per block allowed has been reached: {Max}",
                    i,
                    staged.Length,
                    tx.Id,
                    maxTransactions);
                break;
            }

            if (!signers.TryGetValue(tx.Signer, out var signer))
            {
                signers[tx.Signer] = signer = new(Store.GetTxNonce(Id, tx.Signer));
            }

            var enlarged = bytes + BlockMarshaler.MarshalTransaction(tx).EncodingLength;
            if (FitsNonce(tx, signer, i, staged.Length)
                && FitsPolicy(tx, i, staged.Length)
                && FitsSize(tx, enlarged, maxTransactionsBytes, i, staged.Length)
                && FitsSigner(tx, signer, maxTransactionsPerSigner, i, staged.Length)
                && Loads(tx, index))
            {
                _logger.Verbose(
                    "Adding tx {Iter}/{Total} {TxId} to the list of transactions to be proposed", i, staged.Length, tx.Id);
                chosen.Add(tx);
                signer.Count++;
                bytes = enlarged;
            }

            if (Clock.UtcNow > deadline)
            {
                _logger.Debug(
                    "Reached the time limit to collect staged transactions; other staged transactions will be proposed later");
                break;
            }
        }

        if (chosen.Count < minTransactions)
        {
            throw new InvalidOperationException(
                $"Only gathered {chosen.Count} transactions where the minimal number of transactions to propose is {minTransactions}.");
        }

        _logger.Information(
            "Gathered total of {TransactionsCount} transactions to propose for block #{Index} from {StagedTransactionsCount} "
            + "staged transactions",
            chosen.Count,
            index,
            staged.Length);
        return chosen.ToImmutable();
    }

    private ImmutableArray<Transaction> GatherForProposal(long index, long maxBytes, IComparer<Transaction>? txPriority)
    {
        try
        {
            return GatherTransactionsToPropose(
                maxBytes,
                Policy.GetMaxTransactionsPerBlock(index),
                Policy.GetMaxTransactionsPerSignerPerBlock(index),
                Policy.GetMinTransactionsPerBlock(index),
                txPriority);
        }
        catch (InvalidOperationException e)
        {
            throw new OperationCanceledException($"Failed to gather transactions to propose for block #{index}.", e);
        }
    }

    private bool FitsNonce(Transaction tx, SignerProgress signer, int iter, int total)
    {
        if (tx.Nonce == signer.NextNonce)
        {
            return true;
        }

        _logger.Debug(
            tx.Nonce < signer.NextNonce
                ? "Ignoring tx {Iter}/{Total} {TxId} by {Signer} as it has lower nonce {Actual} than expected nonce {Expected}"
                : "Ignoring tx {Iter}/{Total} {TxId} by {Signer} as it has higher nonce {Actual} than expected nonce {Expected}",
            iter,
            total,
            tx.Id,
            tx.Signer,
            tx.Nonce,
            signer.NextNonce);
        return false;
    }

    private bool FitsPolicy(Transaction tx, int iter, int total)
    {
        if (Policy.ValidateNextBlockTx(this, tx) is null)
        {
            return true;
        }

        _logger.Debug("Ignoring tx {Iter}/{Total} {TxId} as it does not follow policy", iter, total, tx.Id);
        StagePolicy.Ignore(this, tx.Id);
        return false;
    }

    private bool FitsSize(Transaction tx, long bytes, long maxBytes, int iter, int total)
    {
        if (bytes <= maxBytes)
        {
            return true;
        }

        _logger.Debug(
            "Ignoring tx {Iter}/{Total} {TxId} due to the maximum size allowed for transactions in a block: "
            + "{CurrentEstimate}/{MaximumBlockBytes}",
            iter,
            total,
            tx.Id,
            bytes,
            maxBytes);
        return false;
    }

    private bool FitsSigner(Transaction tx, SignerProgress signer, int max, int iter, int total)
    {
        if (signer.Count < max)
        {
            return true;
        }

        _logger.Debug(
            "Ignoring tx {Iter}/{Total} {TxId} due to the maximum number of transactions allowed per single signer per block "
            + "has been reached: {Max}",
            iter,
            total,
            tx.Id,
            max);
        return false;
    }

    private bool Loads(Transaction tx, long index)
    {
        try
        {
            ValidateActions([tx], index, ActionEvaluator.ActionLoader);
            return true;
        }
        catch (InvalidTxException e)
        {
            _logger.Error(e, "Failed to load an action in tx; marking tx {TxId} as ignored...", tx.Id);
            StagePolicy.Ignore(this, tx.Id);
            return false;
        }
    }

    private sealed class SignerProgress(long storedNonce)
    {
        public int Count { get; set; }

        public long NextNonce => storedNonce + Count;
    }
}
