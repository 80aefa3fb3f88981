/*
 * Keeps an immutable set of validators with unique keys and nonzero power, sorted by address, and
 * answers questions about power, thresholds and proposers. The constructors funnel into one that
 * checks and sorts, and Update builds a new set through it. Index-based results, the encoding and
 * the comparison with a block commit's votes depend on that order.
 */
namespace Libzarn.Types.Consensus;

using System.Collections.Immutable;
using System.Numerics;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Tagvex;
using Tagvex.Types;

/// <summary>The validators of a chain at some state, in the order of their addresses.</summary>
public sealed class ValidatorSet : IEquatable<ValidatorSet>, ITagvexable
{
    public ValidatorSet()
        : this([])
    {
    }

    public ValidatorSet(List<Validator> validators)
    {
        if (validators.Select(validator => validator.PublicKey).Distinct().Count() != validators.Count)
        {
            throw new ArgumentException("All public keys for validators must be unique.");
        }

        // Checking for zero is enough, since Validator already refuses negative power.
        if (validators.Any(validator => validator.Power.IsZero))
        {
            throw new ArgumentException("All validators must have positive power.");
        }

        // Sorting makes the input order irrelevant: sets with the same members encode and compare
        // alike.
        Validators = [.. validators.OrderBy(validator => validator.OperatorAddress)];
    }

    public ValidatorSet(IValue encoded)
        : this([.. encoded.AsList().Select(validator => new Validator(validator))])
    {
    }

    public ImmutableList<Validator> Validators { get; }

    public ImmutableList<PublicKey> PublicKeys => [.. Validators.Select(validator => validator.PublicKey)];

    public int TotalCount => Validators.Count;

    public BigInteger TotalPower => Sum(Validators);

    /// <summary>
    /// Rounds down: 4 validators give 8 / 3 = 2, so more than two thirds means a count above this
    /// value. Doubling past int.MaxValue throws OverflowException.
    /// </summary>
    public int TwoThirdsCount => checked(TotalCount * 2) / 3;

    public int OneThirdCount => TotalCount / 3;

    /// <summary>
    /// Multiplies before dividing to lose less to rounding: a total of 5 gives 10 / 3 = 3, where 5
    /// / 3 * 2 would give 2.
    /// </summary>
    public BigInteger TwoThirdsPower => TotalPower * 2 / 3;

    public BigInteger OneThirdPower => TotalPower / 3;

    public IValue Encoded => new List(Validators.Select(validator => validator.Encoded));

    public Validator this[int index] => Validators[index];

    public int FindIndex(PublicKey publicKey) => Validators.FindIndex(validator => validator.PublicKey.Equals(publicKey));

    public Validator GetValidator(PublicKey publicKey) => Validators.Find(validator => validator.PublicKey.Equals(publicKey))
        ?? throw new ArgumentException($"No validator with the given public key: {publicKey}", nameof(publicKey));

    public ImmutableList<Validator> GetValidators(IEnumerable<PublicKey> publicKeys) => [.. publicKeys.Select(GetValidator)];

    /// <summary>
    /// An unknown key throws in GetValidator, and a key listed twice adds its power twice.
    /// </summary>
    public BigInteger GetValidatorsPower(List<PublicKey> publicKeys) => Sum(GetValidators(publicKeys));

    public bool Contains(Validator validator) => Validators.Contains(validator);

    public bool ContainsPublicKey(PublicKey publicKey) => FindIndex(publicKey) >= 0;

    /// <summary>Power 0 removes the validator.</summary>
    public ValidatorSet Update(Validator validator)
    {
        // Drops the old entry for the key, so an update replaces it; the constructor then sorts
        // the new one into place. Removing an unknown key yields an equal set.
        var others = Validators.Where(other => !other.PublicKey.Equals(validator.PublicKey));
        return new([.. validator.Power.IsZero ? others : others.Append(validator)]);
    }

    /// <summary>
    /// Rotates through the sorted validators as height or round grows: with 4 of them, height 7
    /// picks index 3 in round 0 and index 0 in round 1. An overflowing sum throws.
    /// </summary>
    public Validator GetProposer(long height, int round) => Validators.IsEmpty
        ? throw new InvalidOperationException("Cannot select a proposer from an empty list of validators.")
        : Validators[(int)(checked(height + round) % TotalCount)];

    /// <summary>The votes must come from exactly these validators, in this order and with these powers.</summary>
    public void ValidateBlockCommitValidators(BlockCommit blockCommit)
    {
        // Keys go first because Zip stops at the shorter side; equal key sequences guarantee equal
        // lengths. A vote with null power then fails the comparison below.
        CheckKeys(blockCommit, validator => validator.PublicKey.ToString());
        if (!blockCommit.Votes.Zip(Validators).All(pair => pair.First.ValidatorPower == pair.Second.Power))
        {
            throw Different(
                "power", blockCommit, Validators.Select(validator => $"{validator.Power}"),
                blockCommit.Votes.Select(vote => $"{vote.ValidatorPower}"));
        }
    }

    /// <summary>Votes of older protocol versions carry no power.</summary>
    public void ValidateLegacyBlockCommitValidators(BlockCommit blockCommit)
    {
        // Powers must be null here, so just the keys and their order are compared with the set.
        if (blockCommit.Votes.Any(vote => vote.ValidatorPower is not null))
        {
            throw new InvalidBlockCommitException(
                "All votes in the block commit before block protocol version 10 must have null power.");
        }

        CheckKeys(blockCommit, validator => validator.ToString());
    }

    public bool Equals(ValidatorSet? other) => other is not null && Validators.SequenceEqual(other.Validators);

    public override bool Equals(object? obj) => Equals(obj as ValidatorSet);

    public override int GetHashCode() => Validators.Aggregate(17, (hash, validator) => unchecked((hash * 31) + validator.GetHashCode()));

    private static BigInteger Sum(IEnumerable<Validator> validators) =>
        validators.Aggregate(BigInteger.Zero, (sum, validator) => sum + validator.Power);

    private static InvalidBlockCommitException Different(
        string what, BlockCommit blockCommit, IEnumerable<string> inStates, IEnumerable<string> inCommit) => new(
            $"BlockCommit of BlockHash {blockCommit.BlockHash} has different validator {what} with chain state's validator set: \n" +
            $"in states | \n {Lines(inStates)}in blockCommit | \n {Lines(inCommit)}");

    private static string Lines(IEnumerable<string> texts) => string.Concat(texts.Select(text => $"{text}, \n"));

    /// <summary>
    /// The describe function shapes the set's side of the error text; votes are printed by key
    /// alone.
    /// </summary>
    private void CheckKeys(BlockCommit blockCommit, Func<Validator, string> describe)
    {
        if (!PublicKeys.SequenceEqual(blockCommit.Votes.Select(vote => vote.ValidatorPublicKey)))
        {
            throw Different(
                "set", blockCommit, Validators.Select(describe), blockCommit.Votes.Select(vote => vote.ValidatorPublicKey.ToString()));
        }
    }
}
