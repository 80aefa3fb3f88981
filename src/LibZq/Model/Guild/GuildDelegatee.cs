namespace Velmora.Model.Guild;

using System.Numerics;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Delegation;
using Velmora.ValidatorDelegation;

/// <summary>The guild side of a validator: all guilds behind it share this one, and it holds their members' coins.</summary>
public sealed class GuildDelegatee : Delegatee<GuildRepository, GuildDelegatee, GuildDelegator>, IEquatable<GuildDelegatee>
{
    public const int GuildMaxUnbondLockInEntries = 1;
    public const int GuildMaxRebondGraceEntries = 1;

    public GuildDelegatee(Address address, IEnumerable<Currency> rewardCurrencies, GuildRepository repository)
        : base(
            new DelegateeMetadata(
                address,
                repository.DelegateeAccountAddress,
                Currencies.GuildGold,
                rewardCurrencies,
                ValidatorDelegatee.InactiveDelegationPoolAddress,
                DelegationAddress.RewardPoolAddress(address, repository.DelegateeAccountAddress),
                Addresses.CommunityPool,
                Addresses.CommunityPool,
                ValidatorDelegatee.GetUnbondingPeriod(repository.World),
                GuildMaxUnbondLockInEntries,
                GuildMaxRebondGraceEntries),
            repository)
    {
    }

    public GuildDelegatee(Address address, GuildRepository repository)
        : base(address, repository)
    {
        Metadata.UpdateUnbondingPeriod(ValidatorDelegatee.GetUnbondingPeriod(repository.World));
        Metadata.MaxUnbondLockInEntries = GuildMaxUnbondLockInEntries;
        Metadata.MaxRebondGraceEntries = GuildMaxRebondGraceEntries;
    }

    /// <summary>The validator's own slash has taken the coins; coins on their way out are spared.</summary>
    public override void Slash(BigInteger slashFactor, long infractionHeight, long height)
    {
        RemoveSlashed(slashFactor);
        Repository.SetDelegateeMetadata(Metadata);
    }

    public void Activate() => MoveTo(ValidatorDelegatee.ActiveDelegationPoolAddress);

    public void Deactivate() => MoveTo(ValidatorDelegatee.InactiveDelegationPoolAddress);

    public bool Equals(GuildDelegatee? other) => other is not null && Metadata.Equals(other.Metadata);

    public override bool Equals(object? obj) => Equals(obj as GuildDelegatee);

    public override int GetHashCode() => Metadata.GetHashCode();

    /// <summary>
    /// The validator moves what is delegated. Coins that members took out wait here until they are released, so they
    /// must follow: otherwise they would be paid with the coins of others.
    /// </summary>
    private void MoveTo(Address pool)
    {
        var from = DelegationPoolAddress;
        Metadata.DelegationPoolAddress = pool;
        if (from != pool)
        {
            Repository.Pay(from, pool, GetLockedIn());
        }
    }

    private FungibleAssetValue GetLockedIn() => Metadata.UnbondingRefs
        .Where(reference => reference.UnbondingType == UnbondingType.UnbondLockIn)
        .SelectMany(reference => Repository.FindUnbondLockIn(reference.Address, int.MaxValue)?.FlattenedEntries ?? [])
        .Aggregate(new FungibleAssetValue(DelegationCurrency), (sum, entry) => sum + entry.UnbondingFAV);
}
