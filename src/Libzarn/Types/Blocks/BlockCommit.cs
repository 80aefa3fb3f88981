/*
 * Holds the votes for one block at one height and round, and refuses to exist unless they agree.
 * Decoding goes through the same constructor as direct creation, so stored commits meet the same
 * checks. Encoded is the inverse of the dictionary constructor, and ToHash digests it;
 * BlockMetadata puts that digest in its candidate data, so a change to the encoding changes block
 * hashes too.
 */
namespace Libzarn.Types.Blocks;

using System.Collections.Immutable;
using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json.Nodes;
using Libzarn.Common;
using Libzarn.Types.Consensus;
using Tagvex;
using Tagvex.Types;

/// <summary>The proof that the validators committed a block.</summary>
public sealed class BlockCommit : IEquatable<BlockCommit>, ITagvexable
{
    /// <summary>
    /// Keys are case-sensitive: "H" is the height and "h" the block hash.
    /// </summary>
    private static readonly Binary HeightKey = new("H"u8.ToArray());
    private static readonly Binary RoundKey = new("R"u8.ToArray());
    private static readonly Binary BlockHashKey = new("h"u8.ToArray());
    private static readonly Binary VotesKey = new("V"u8.ToArray());

    private static readonly Codec Codec = new();

    public BlockCommit(long height, int round, BlockHash blockHash, ImmutableArray<Vote> votes)
    {
        if (height < 0)
        {
            throw new ArgumentOutOfRangeException(nameof(height), $"Height must be non-negative: {height}");
        }

        if (round < 0)
        {
            throw new ArgumentOutOfRangeException(nameof(round), $"Round must be non-negative: {round}");
        }

        // This also catches a default array, on which the Any call below would throw a less
        // helpful exception.
        if (votes.IsDefaultOrEmpty)
        {
            throw new ArgumentException("Empty set of votes is not allowed.", nameof(votes));
        }

        // A vote flagged Null stands for a validator without a pre-commit and its signature is not
        // verified, but it must still carry this commit's height, round and block hash. Verify
        // runs last, after the cheap comparisons have passed. One bad vote rejects the whole
        // commit.
        if (votes.Any(vote => vote.Height != height
            || vote.Round != round
            || vote.BlockHash != blockHash
            || vote.Flag is not (VoteFlag.Null or VoteFlag.PreCommit)
            || (vote.Flag == VoteFlag.PreCommit && !vote.Verify())))
        {
            throw new ArgumentException(
                $"Every vote must have the same height as {height}, the same round as {round}, the same hash as {blockHash}, " +
                $"and must have flag value of either {VoteFlag.Null} or {VoteFlag.PreCommit}, " +
                $"and must be signed if the vote's flag is {VoteFlag.PreCommit}.",
                nameof(votes));
        }

        Height = height;
        Round = round;
        BlockHash = blockHash;
        Votes = votes;
    }

    public BlockCommit(IValue encoded)
        : this(encoded.AsDictionary())
    {
    }

    /// <summary>
    /// Height, round and block hash must be present. A missing vote list becomes an empty array,
    /// which the main constructor then refuses.
    /// </summary>
    public BlockCommit(Dictionary encoded)
        : this(
            (Integer)encoded[HeightKey],
            (Integer)encoded[RoundKey],
            new BlockHash(encoded[BlockHashKey]),
            encoded.TryGetValue(VotesKey, out var votes) ? [.. ((List)votes).Select(vote => new Vote(vote))] : [])
    {
    }

    public long Height { get; }

    public int Round { get; }

    public BlockHash BlockHash { get; }

    public ImmutableArray<Vote> Votes { get; }

    public IValue Encoded => Dictionary.Empty
        .Add(HeightKey, Height)
        .Add(RoundKey, Round)
        .Add(BlockHashKey, BlockHash.Encoded)
        .Add(VotesKey, new List(Votes.Select(vote => vote.Encoded)));

    public HashDigest<SHA256> ToHash() => HashDigest<SHA256>.DeriveFrom(Codec.Encode(Encoded));

    /// <summary>
    /// Votes are compared in order, so the same votes in another order make an unequal commit.
    /// </summary>
    public bool Equals(BlockCommit? other) => other is not null
        && Height == other.Height
        && Round == other.Round
        && BlockHash == other.BlockHash
        && Votes.SequenceEqual(other.Votes);

    public override bool Equals(object? obj) => Equals(obj as BlockCommit);

    /// <summary>
    /// Leaving out the votes keeps this cheap and still gives equal commits equal codes; commits
    /// that differ only in votes collide and are told apart by Equals.
    /// </summary>
    public override int GetHashCode() => (Height, Round, BlockHash).GetHashCode();

    /// <summary>
    /// Each vote shows only what can differ between votes; its height, round and block hash are
    /// those of the commit.
    /// </summary>
    public override string ToString() => new JsonObject
    {
        ["block_hash"] = BlockHash.ToString(),
        ["height"] = Height,
        ["round"] = Round,
        ["votes"] = new JsonArray([.. Votes.Select(vote => new JsonObject
        {
            ["validator_public_key"] = vote.ValidatorPublicKey.ToString(),
            ["flag"] = (int)vote.Flag,
            ["timestamp"] = vote.Timestamp.ToString(CultureInfo.InvariantCulture),
        })]),
    }.ToJsonString();
}
