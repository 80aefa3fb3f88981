/*
 * Carries out a member's staking actions and keeps the two sets of books in step. Each action
 * first runs on the guild side with the member as delegator, then through OnValidatorSide with the
 * guild as delegator, using the same validator and height. Only claiming stays on the guild side.
 * The object itself saves just its guild's address; the member's address and the repository come
 * from whoever loads it.
 */
namespace Velmora.Model.Guild;

using System.Numerics;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Delegation;
using Velmora.TypedAddress;

/// <summary>
/// A member of a guild. What it stakes is booked twice, with the same shares: for the member on the guild side, which
/// holds the coins, and for its guild on the side of the validator, which has the power.
/// </summary>
public sealed class GuildParticipant : ITagvexable, IEquatable<GuildParticipant>
{
    public const string StateTypeName = "guild_participant";
    public const int StateVersion = 2;

    public GuildParticipant(AgentAddress address, GuildAddress guildAddress, GuildRepository repository)
    {
        Address = address;
        GuildAddress = guildAddress;
        Repository = repository;
    }

    public GuildParticipant(AgentAddress address, IValue serialized, GuildRepository repository)
    {
        var fields = (List)serialized;
        // The header takes positions 0 and 1, so the guild address is at 2. Version 1 data is
        // refused.
        if (StateHeader.Read(fields, StateTypeName, StateVersion) == 1)
        {
            throw new FailedLoadStateException("State version 1 is not supported.");
        }

        Address = address;
        GuildAddress = new(fields[2]);
        Repository = repository;
    }

    public AgentAddress Address { get; }

    public GuildAddress GuildAddress { get; }

    public GuildRepository Repository { get; }

    public Address DelegationPoolAddress => Repository.GetDelegator(Address).DelegationPoolAddress;

    public Address RewardAddress => Repository.GetDelegator(Address).RewardAddress;

    public IValue Encoded => new List(new Text(StateTypeName), new Integer(StateVersion), GuildAddress.Encoded);

    public void Delegate(Guild guild, FungibleAssetValue fav, long height)
    {
        // Checked before either side is booked, so a zero or negative amount changes nothing.
        if (fav.Sign <= 0)
        {
            throw new ArgumentOutOfRangeException(nameof(fav), fav, "Fungible asset value must be positive.");
        }

        Repository.GetReleasedDelegator(Address, height).Delegate(Repository.GetDelegatee(guild.ValidatorAddress), fav, height);
        // The validator's books know the guild, not the member, so the bond goes to the guild's
        // address. Amount and height must equal those above, or the shares of the two sides would
        // drift apart.
        Repository.OnValidatorSide(validators =>
            validators.GetDelegatee(guild.ValidatorAddress).Bond(validators.GetDelegator(guild.Address), fav, height));
    }

    /// <summary>
    /// The same share number is taken from both sides, which works only while both have issued
    /// equal shares.
    /// </summary>
    public void Undelegate(Guild guild, BigInteger share, long height)
    {
        Check(share, height);
        Repository.GetReleasedDelegator(Address, height).Undelegate(Repository.GetDelegatee(guild.ValidatorAddress), share, height);
        Repository.OnValidatorSide(validators =>
            validators.GetDelegatee(guild.ValidatorAddress).Unbond(validators.GetDelegator(guild.Address), share, height));
    }

    /// <summary>
    /// Moves a share from one guild's validator to another's. The share is counted in the source's
    /// terms, so it cannot simply be carried over to the destination.
    /// </summary>
    public void Redelegate(Guild srcGuild, Guild dstGuild, BigInteger share, long height)
    {
        Check(share, height);
        Repository.GetReleasedDelegator(Address, height).Redelegate(
            Repository.GetDelegatee(srcGuild.ValidatorAddress), Repository.GetDelegatee(dstGuild.ValidatorAddress), share, height);
        Repository.OnValidatorSide(validators =>
        {
            // Unbond returns what the share is worth, and that value is bonded at the destination.
            // If 50 shares are worth 45 coins, 45 coins are bonded there.
            var fav = validators.GetDelegatee(srcGuild.ValidatorAddress).Unbond(validators.GetDelegator(srcGuild.Address), share, height);
            validators.GetDelegatee(dstGuild.ValidatorAddress).Bond(validators.GetDelegator(dstGuild.Address), fav, height);
        });
    }

    /// <summary>
    /// Claims only the member's part; what the guild earns as a delegator is claimed by
    /// Guild.ClaimReward.
    /// </summary>
    public void ClaimReward(Guild guild, long height) =>
        Repository.GetDelegator(Address).ClaimReward(Repository.GetDelegatee(guild.ValidatorAddress), height);

    /// <summary>
    /// The repository is not compared, so equality rests on the two addresses, as does the hash.
    /// </summary>
    public bool Equals(GuildParticipant? other) =>
        ReferenceEquals(this, other) || (other is not null && Address == other.Address && GuildAddress == other.GuildAddress);

    public override bool Equals(object? obj) => Equals(obj as GuildParticipant);

    public override int GetHashCode() => (Address, GuildAddress).GetHashCode();

    /// <summary>
    /// Runs before any booking in Undelegate and Redelegate. Zero is refused for both the share and
    /// the height, and the share is tested first.
    /// </summary>
    private static void Check(BigInteger share, long height)
    {
        if (share.Sign <= 0)
        {
            throw new ArgumentOutOfRangeException(nameof(share), share, "Share must be positive.");
        }

        if (height <= 0)
        {
            throw new ArgumentOutOfRangeException(nameof(height), height, "Height must be positive.");
        }
    }
}
