/*
 * Proves that one validator signed votes for two different blocks at the same height and round and
 * with the same flag. FindFault holds the checks that need nothing but the evidence; the
 * constructor for new evidence throws on its result, and OnVerify repeats it for decoded evidence
 * before comparing with the validator set of the context. New evidence stores its votes in a fixed
 * order, so the same pair gives the same evidence whichever vote is passed first.
 */
namespace Libzarn.Types.Evidence;

using System.Numerics;
using Libzarn.Common;
using Libzarn.Types.Consensus;
using Tagvex.Types;

/// <summary>Two different votes of one validator for one height and round.</summary>
public sealed class DuplicateVoteEvidence : EvidenceBase, IEquatable<DuplicateVoteEvidence>
{
    /// <summary>
    /// Case separates the two votes (v, V) and the two powers (p, P), so it must be kept.
    /// </summary>
    private static readonly Binary VoteRefKey = new("v"u8.ToArray());
    private static readonly Binary VoteDupKey = new("V"u8.ToArray());
    private static readonly Binary ValidatorPowerKey = new("p"u8.ToArray());
    private static readonly Binary TotalPowerKey = new("P"u8.ToArray());

    /// <summary>
    /// Reads the powers from the given set, which must contain the voter: GetValidator throws
    /// ArgumentException otherwise.
    /// </summary>
    public DuplicateVoteEvidence(Vote voteRef, Vote voteDup, ValidatorSet validatorSet, DateTimeOffset timestamp)
        : this(
            voteRef.Height,
            voteRef,
            voteDup,
            validatorSet.GetValidator(voteRef.ValidatorPublicKey).Power,
            validatorSet.TotalPower,
            timestamp)
    {
    }

    public DuplicateVoteEvidence(
        long height, Vote voteRef, Vote voteDup, BigInteger validatorPower, BigInteger totalPower, DateTimeOffset timestamp)
        : base(height, voteRef.ValidatorPublicKey.Address, timestamp)
    {
        // Runs before the ordering, which needs distinct block hashes to break a tie in time. With
        // votes at 12:00:05 and 12:00:03, the second argument then becomes VoteRef.
        if (FindFault(height, voteRef, voteDup, validatorPower, totalPower) is { } fault)
        {
            throw new ArgumentException(fault);
        }

        (VoteRef, VoteDup) = OrderDuplicateVotePair(voteRef, voteDup);
        ValidatorPower = validatorPower;
        TotalPower = totalPower;
    }

    /// <summary>Reads what a block holds; only <see cref="EvidenceBase.Verify"/> judges it.</summary>
    public DuplicateVoteEvidence(IValue encoded)
        : base(encoded)
    {
        // Skips FindFault and keeps the stored vote order, though Vote's own constructor still
        // verifies signatures that are present.
        var fields = DictionaryOf(encoded);
        VoteRef = new(fields[VoteRefKey]);
        VoteDup = new(fields[VoteDupKey]);
        ValidatorPower = (Integer)fields[ValidatorPowerKey];
        TotalPower = (Integer)fields[TotalPowerKey];
    }

    public Vote VoteRef { get; }

    public Vote VoteDup { get; }

    public BigInteger ValidatorPower { get; }

    public BigInteger TotalPower { get; }

    /// <summary>The earlier vote first; of two at one time the one for the lower hash.</summary>
    public static (Vote VoteRef, Vote VoteDup) OrderDuplicateVotePair(Vote voteRef, Vote voteDup) =>
        (voteRef.Timestamp.CompareTo(voteDup.Timestamp), voteRef.BlockHash.CompareTo(voteDup.BlockHash)) switch
        {
            (< 0, _) or (0, < 0) => (voteRef, voteDup),
            _ => (voteDup, voteRef),
        };

    /// <summary>
    /// The null-forgiving other! relies on base.Equals having returned false for null.
    /// </summary>
    public bool Equals(DuplicateVoteEvidence? other) => base.Equals(other)
        && VoteRef.Equals(other!.VoteRef)
        && VoteDup.Equals(other.VoteDup)
        && ValidatorPower == other.ValidatorPower
        && TotalPower == other.TotalPower;

    public override bool Equals(EvidenceBase? other) => Equals(other as DuplicateVoteEvidence);

    public override bool Equals(object? obj) => Equals(obj as DuplicateVoteEvidence);

    /// <summary>
    /// Enough for the contract with Equals, which also requires base.Equals; evidence that differs
    /// just in its votes or powers may share a code.
    /// </summary>
    public override int GetHashCode() => base.GetHashCode();

    protected override Dictionary OnEncoded(Dictionary dictionary) => dictionary
        .Add(VoteRefKey, VoteRef.Encoded)
        .Add(VoteDupKey, VoteDup.Encoded)
        .Add(ValidatorPowerKey, ValidatorPower)
        .Add(TotalPowerKey, TotalPower);

    /// <summary>Judges received evidence as strictly as evidence of our own, so that no honest validator is punished.</summary>
    protected override void OnVerify(IEvidenceContext evidenceContext)
    {
        var validators = evidenceContext.ValidatorSet;
        var key = VoteRef.ValidatorPublicKey;
        // Checks the evidence in itself first, so the steps below can assume that both votes share
        // one key and carry valid signatures.
        if (FindFault(Height, VoteRef, VoteDup, ValidatorPower, TotalPower) is { } fault)
        {
            throw new InvalidEvidenceException(fault);
        }

        // Decoded evidence carries its target separately from the votes, so without this check the
        // accused could be someone who signed neither.
        if (TargetAddress != key.Address)
        {
            throw new InvalidEvidenceException($"Evidence accuses {TargetAddress}, but the votes are those of {key.Address}.");
        }

        // Must precede GetValidator, which would throw ArgumentException instead of
        // InvalidEvidenceException.
        if (!validators.ContainsPublicKey(key))
        {
            throw new InvalidEvidenceException($"Evidence public key is not a validator. PublicKey: {key}");
        }

        if (validators.GetValidator(key).Power is var power && power != ValidatorPower)
        {
            throw new InvalidEvidenceException(
                $"Evidence validator power is different from the actual. Expected: {power}, Actual: {ValidatorPower}");
        }

        if (validators.TotalPower != TotalPower)
        {
            throw new InvalidEvidenceException(
                $"Evidence total power is different from the actual. Expected: {validators.TotalPower}, Actual: {TotalPower}");
        }
    }

    /// <summary>
    /// Returns the first fault as text, or null for none, so that each caller can throw its own
    /// exception type.
    /// </summary>
    private static string? FindFault(long height, Vote voteRef, Vote voteDup, BigInteger validatorPower, BigInteger totalPower)
    {
        if (voteRef.Height != height)
        {
            return $"Height of voteRef is different from height : Expected {height}, Actual {voteRef.Height}";
        }

        if (voteDup.Height != height)
        {
            return $"Height of voteDup is different from height : Expected {height}, Actual {voteDup.Height}";
        }

        if (voteRef.Round != voteDup.Round)
        {
            return $"Round of votes are different : voteRef {voteRef.Round}, voteDup {voteDup.Round}";
        }

        if (!voteRef.ValidatorPublicKey.Equals(voteDup.ValidatorPublicKey))
        {
            return "Validator public key of votes are different : " +
                $"voteRef {voteRef.ValidatorPublicKey},voteDup {voteDup.ValidatorPublicKey}";
        }

        // A PreVote and a PreCommit for different blocks in one round are not a duplicate.
        if (voteRef.Flag != voteDup.Flag)
        {
            return $"Flags of votes are different : voteRef {voteRef.Flag}, voteDup {voteDup.Flag}";
        }

        // Votes for one block do not contradict each other, even with different timestamps.
        if (voteRef.BlockHash == voteDup.BlockHash)
        {
            return $"Blockhash of votes are same : {voteRef.BlockHash}";
        }

        // Unsigned votes stop here too, as Verify returns false for an empty signature.
        if (!voteRef.Verify())
        {
            return $"Signature of voteRef is invalid : voteRef {voteRef},signature {ByteUtil.Hex(voteRef.Signature)}";
        }

        if (!voteDup.Verify())
        {
            return $"Signature of voteDup is invalid : voteDup {voteDup},signature {ByteUtil.Hex(voteDup.Signature)}";
        }

        return validatorPower.Sign <= 0 ? "Validator Power is not positive"
            : totalPower.Sign <= 0 ? "Total power is not positive"
            : null;
    }
}
