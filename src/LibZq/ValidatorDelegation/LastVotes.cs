namespace Velmora.ValidatorDelegation;

using System.Collections.Immutable;
using System.Numerics;
using Libzarn.Crypto;
using Libzarn.Types.Consensus;

/// <summary>The votes for the last block, as the measure of who gets how much.</summary>
internal static class LastVotes
{
    public static BigInteger GetPower(this IEnumerable<Vote> votes) =>
        votes.Aggregate(BigInteger.Zero, (sum, vote) => sum + (vote.ValidatorPower ?? 0));

    /// <summary>Those who voted, and with what power. Absent ones count in the whole, but get nothing.</summary>
    public static IEnumerable<(Address Validator, BigInteger Power)> GetTakingPart(this ImmutableArray<Vote> votes) =>
        from vote in votes
        where vote.Flag is VoteFlag.PreVote or VoteFlag.PreCommit
        let power = vote.ValidatorPower ?? 0
        where !power.IsZero
        select (vote.ValidatorPublicKey.Address, power);
}
