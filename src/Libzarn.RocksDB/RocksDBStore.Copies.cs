namespace Libzarn.RocksDBStore;

using System.Collections.Immutable;
using Libzarn.Crypto;
using Libzarn.Store;
using Libzarn.Types.Blocks;
using Libzarn.Types.Evidence;
using Libzarn.Types.Tx;
using Tagvex.Types;

/// <summary>
/// A power cut takes the last seconds of each database for itself. So the newest blocks stand in the chain's own database once more:
/// one write brings a block with transactions and its place to the disk together, and what the others lost is written again.
/// </summary>
public partial class RocksDBStore
{
    public override long AppendIndex(Guid chainId, BlockHash hash) => Logged(() =>
        _blocks.TryGet(hash.ToByteArray(), out var block)
            ? _chains.Append(chainId, hash, Codec.Encode(Copy(block)), sync: !block.TxIds.IsEmpty)
            : _chains.Append(chainId, hash));

    private List Copy(BlockDigest block) => new(
        block.ToTagvex(),
        new List(block.TxIds.Select(id => GetTransaction(new(id))).OfType<Transaction>().Select(tx => (Binary)tx.Serialize())),
        new List(block.EvidenceIds.Select(id => GetCommittedEvidence(new(id))).OfType<EvidenceBase>().Select(EvidenceBase.Encode)),
        GetBlockCommit(block.Hash)?.Encoded ?? Null.Value);

    private void RestoreNewestBlocks()
    {
        foreach (var chain in ListChainIds().ToList())
        {
            foreach (var copy in _chains.GetCopies(chain).ToList())
            {
                Restore(chain, (List)Codec.Decode(copy));
            }
        }
    }

    /// <summary>
    /// RocksDB passes over the end of a cut journal, and the chain's own tells of the newest heights alone. But the newest commit stands in
    /// another database, too.
    /// </summary>
    private bool HasLostItsEnd() => DecodeCommit(_blockPerception.Get(NewestCommit)) is { } commit
        && ListChainIds().All(chain => IndexBlockHash(chain, commit.Height) != commit.BlockHash);

    /// <summary>What was taken off a chain on purpose would come back when the store is opened anew.</summary>
    private void ForgetLostEnd()
    {
        if (HasLostItsEnd())
        {
            _blockPerception.Delete(NewestCommit);
        }
    }

    /// <summary>Where a block is lost as well, the chain goes on shorter.</summary>
    private void TryRestoreHeights()
    {
        try
        {
            RestoreHeights();
        }
        catch (InvalidDataException e)
        {
            _logger.Error(e, "The chain has lost its newest heights");
        }
    }

    /// <summary>
    /// The blocks themselves know their order: each names the one before it. So a chain without its newest heights, or without any, finds
    /// them again. A block that cannot be read now is not passed over: the chain would go on without it.
    /// </summary>
    private void RestoreHeights()
    {
        var chain = GetCanonicalChainId() ?? Guid.NewGuid();
        var height = CountIndex(chain);
        var tip = IndexBlockHash(chain, -1);
        Dictionary<BlockHash, (long Index, BlockHash? Previous, ImmutableArray<ImmutableArray<byte>> TxIds)> blocks = [];
        foreach (var id in _blocks.IdsByEpoch())
        {
            if (_blocks.TryGet(id, out var block) && block.Index >= height - 1)
            {
                blocks[block.Hash] = (block.Index, block.PreviousHash, block.TxIds);
            }
        }

        if (blocks.Count == 0)
        {
            return;
        }

        var commit = DecodeCommit(_blockPerception.Get(NewestCommit));
        // A block of the same height may have been given up.
        var newest = blocks.MaxBy(block => (block.Value.Index, block.Key == commit?.BlockHash)).Key;
        if (commit?.BlockHash != newest && newest != tip && blocks[newest].Previous is { } previous)
        {
            // No block can follow one whose commit is lost, but it carries the commit of the block before it.
            commit = GetBlockDigest(newest)!.Value.LastCommit;
            newest = previous;
        }

        Stack<BlockHash> line = new();
        for (BlockHash? next = newest; next != tip; next = blocks[line.Peek()].Previous)
        {
            line.Push(next is { } hash && blocks.ContainsKey(hash)
                ? hash
                : throw new InvalidDataException($"A block after #{height - 1} is lost."));
        }

        BlockHash[] lost = [.. line];
        // A power cut may have taken transactions of the newest blocks. Without them a chain ends; what is older stands in its states.
        var end = Array.FindIndex(lost, Math.Max(0, lost.Length - ChainTable.Copies), hash => !blocks[hash].TxIds.All(IsThere));
        if (end >= 0)
        {
            _logger.Error("Transactions of block {BlockHash} are lost, and the chain ends before it", lost[end]);
            commit = GetBlockDigest(lost[end])!.Value.LastCommit;
            lost = lost[..end];
        }

        Dictionary<Address, long> nonces = [];
        foreach (var id in (tip is { } last ? lost.Prepend(last) : lost).SelectMany(hash => blocks[hash].TxIds))
        {
            if (_txs.TryGet([.. id], out var tx))
            {
                nonces[tx!.Signer] = Math.Max(tx.Nonce + 1, nonces.GetValueOrDefault(tx.Signer));
            }
        }

        foreach (var (signer, nonce) in nonces)
        {
            IncreaseTxNonce(chain, signer, Math.Max(0, nonce - GetTxNonce(chain, signer)));
        }

        foreach (var hash in lost)
        {
            _chains.Append(chain, hash);
        }

        if (commit is not null && commit.BlockHash == IndexBlockHash(chain, -1))
        {
            PutChainBlockCommit(chain, commit);
        }

        SetCanonicalChainId(chain);
        _logger.Error(
            "The chain's database was damaged; {Count} heights from #{Height} on are written again, and the chain ends at #{Tip}",
            lost.Length, height, CountIndex(chain) - 1);

        bool IsThere(ImmutableArray<byte> id) => _txs.Contains([.. id]);
    }

    private void Restore(Guid chain, List copy)
    {
        var block = new BlockDigest((Dictionary)copy[0]);
        foreach (var bytes in ((List)copy[1]).Select(tx => ((Binary)tx).ToByteArray()))
        {
            var tx = TxMarshaler.DeserializeTransactionWithoutVerification(bytes);
            if (!_txs.TryGet(tx.Id.ToByteArray(), out _))
            {
                _txs.Put(tx.Id.ToByteArray(), block.Timestamp, tx, bytes);
            }

            PutTxIdBlockHashIndex(tx.Id, block.Hash);
        }

        foreach (var evidence in ((List)copy[2]).Select(EvidenceBase.Decode))
        {
            PutCommittedEvidence(evidence);
        }

        if (!_blocks.TryGet(block.Hash.ToByteArray(), out _))
        {
            _logger.Warning("Block #{BlockIndex} {BlockHash} was lost and is written again", block.Index, block.Hash);
            _blocks.Put(block.Hash.ToByteArray(), block.Timestamp, block, block.Serialize());
        }

        // Who opens the chain moves the commit of its tip to where it belongs.
        if (copy[3] is not Null && block.Hash == IndexBlockHash(chain, -1) && GetChainBlockCommit(chain)?.BlockHash != block.Hash)
        {
            PutBlockCommit(new(copy[3]));
        }
    }
}
