namespace Libzarn.Tests;

using System.Collections.Immutable;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Libzarn.Types.Consensus;
using Libzarn.Types.Evidence;
using Libzarn.Types.Tx;
using Tagvex.Types;

/// <summary>A short chain signed by known keys.</summary>
internal static class Sample
{
    public static readonly DateTimeOffset Time = new(2024, 1, 2, 3, 4, 5, 678, 901, TimeSpan.Zero);
    public static readonly PrivateKey Key1 = Key(1);
    public static readonly PrivateKey Key2 = Key(2);
    public static readonly Block Genesis = MakeGenesis();

    public static Block MakeGenesis() =>
        new BlockContent(new BlockMetadata(0, Time, Key1.PublicKey, null, null, null, null)).Propose().Sign(Key1, default);

    public static PrivateKey Key(int number) => PrivateKey.FromString($"{number:d64}");

    public static Transaction Tx(long nonce, PrivateKey key, string action = "act") =>
        Transaction.Create(nonce, key, Genesis.Hash, [(Text)action], timestamp: Time);

    /// <summary>Signed as it should be, but no loader knows what it asks for.</summary>
    public static Transaction UnknownAction(BlockHash? genesisHash) => Transaction.Create(0, Key(6), genesisHash, [(Text)"no action"]);

    public static BlockCommit CommitOf(Block block, params PrivateKey[] validators) => new(
        block.Index, 0, block.Hash, [.. validators.Select(key => Vote(block.Index, block.Hash, key))]);

    public static Vote Vote(long height, BlockHash hash, PrivateKey key, DateTimeOffset? time = null) =>
        new VoteMetadata(height, 0, hash, time ?? Time, key.PublicKey, 1, VoteFlag.PreCommit).Sign(key);

    /// <summary>Carries two transactions, the commit of its predecessor and evidence.</summary>
    public static Block Next(Block previous)
    {
        ImmutableArray<Transaction> txs = [.. new[] { Tx(0, Key1), Tx(0, Key2) }.OrderBy(tx => tx.Id)];
        EvidenceBase[] evidence = [new DuplicateVoteEvidence(
            Vote(0, previous.Hash, Key2), Vote(0, default, Key2), new ValidatorSet([new(Key2.PublicKey, 1)]), Time)];
        var metadata = new BlockMetadata(
            previous.Index + 1,
            Time.AddSeconds(8),
            Key1.PublicKey,
            previous.Hash,
            BlockContent.DeriveTxHash(txs),
            CommitOf(previous, Key1, Key2),
            BlockContent.DeriveEvidenceHash(evidence));
        return new BlockContent(metadata, txs, evidence).Propose().Sign(Key1, default);
    }
}
