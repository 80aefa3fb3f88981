/*
 * Represents an agent as a delegator on the guild side, and turns its coins back into staked gold
 * money once their unbonding ends. The release hook filters for a member's guild gold and passes
 * it to Unstake. That pays the agent from its stake address, burns the matching coins and sends
 * any surplus gold there to the community pool.
 */
namespace Velmora.Model.Guild;

using Libzarn.Action.State;
using Libzarn.Types.Assets;
using Velmora.Delegation;
using Velmora.Model.Stake;
using Velmora.Module;
using Velmora.Module.Guild;
using Velmora.TypedAddress;

/// <summary>An agent with its stake.</summary>
public sealed class GuildDelegator(DelegatorMetadata metadata, GuildRepository repository)
    : Delegator<GuildRepository, GuildDelegatee, GuildDelegator>(metadata, repository), IEquatable<GuildDelegator>
{
    public bool Equals(GuildDelegator? other) => other is not null && Metadata.Equals(other.Metadata);

    public override bool Equals(object? obj) => Equals(obj as GuildDelegator);

    public override int GetHashCode() => Metadata.GetHashCode();

    /// <summary>A member's coins become the money again that it once staked.</summary>
    protected override void OnUnbondingReleased(long height, IUnbonding releasedUnbonding, FungibleAssetValue? releasedFAV)
    {
        // Other kinds of unbonding, empty releases, other currencies and agents without a guild
        // are passed over, and nothing is paid or burned for them.
        if (releasedUnbonding is UnbondLockIn
            && releasedFAV is { Sign: > 0 } released
            && released.Currency == Currencies.GuildGold
            && Repository.GetJoinedGuild(new AgentAddress(Address)) is not null)
        {
            Unstake(released);
        }
    }

    private void Unstake(FungibleAssetValue released)
    {
        var stakeAddress = StakeState.DeriveAddress(Address);
        var goldCurrency = Repository.World.GetGoldCurrency();
        Repository.Pay(stakeAddress, Address, GuildModule.ConvertCurrency(released, goldCurrency).TargetFAV);
        // The burn must come before the balance is read below, or the released coins would still
        // count as part of the stake.
        Repository.UpdateWorld(Repository.World.BurnAsset(Repository.ActionContext, stakeAddress, released));

        // What slashes have taken from the stake does not go back to its owner. All else is his, wherever its coins are.
        var coins = Repository.GetBalance(stakeAddress, Currencies.GuildGold) + Repository.GetDelegated(this) + GetLockedIn();
        // Kept is the worth of all remaining coins plus one raw unit. If they convert to 70 gold
        // and the stake address holds 100, the pool gets 30 less that unit.
        var kept = GuildModule.ConvertCurrency(coins, goldCurrency).TargetFAV + FungibleAssetValue.FromRawValue(goldCurrency, 1);
        Repository.Pay(stakeAddress, Addresses.CommunityPool, Repository.GetBalance(stakeAddress, goldCurrency) - kept);
    }

    /// <summary>
    /// Sums only the lock-ins and skips other unbondings. Starting from zero guild gold gives a
    /// valid amount even when there are none.
    /// </summary>
    private FungibleAssetValue GetLockedIn() => UnbondingRefs
        .Select(reference => UnbondingFactory.GetUnbondingFromRef(reference, Repository))
        .OfType<UnbondLockIn>()
        .SelectMany(lockIn => lockIn.FlattenedEntries)
        .Aggregate(Currencies.GuildGold * 0, (sum, entry) => sum + entry.UnbondingFAV);
}
