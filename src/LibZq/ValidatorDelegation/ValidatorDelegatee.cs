namespace Velmora.ValidatorDelegation;

using System.Numerics;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Consensus;
using Tagvex;
using Tagvex.Types;
using Velmora.Delegation;
using Velmora.Module;
using Velmora.TableData;

/// <summary>
/// A validator and the shares of its guilds. It books shares and totals; the coins lie in one of two pools, that of the
/// active or that of the inactive validators, where the guild side moves them.
/// </summary>
public sealed class ValidatorDelegatee
    : Delegatee<ValidatorRepository, ValidatorDelegatee, ValidatorDelegator>, ITagvexable, IEquatable<ValidatorDelegatee>
{
    /// <summary>None is ever made: validators' bonds are cut directly, and the guild side holds the coins back.</summary>
    public const int ValidatorMaxUnbondLockInEntries = 0;
    public const int ValidatorMaxRebondGraceEntries = 0;

    public const long DefaultUnbondingPeriod = 75600;
    public const int MinCommissionPercentage = 0;
    public const int MaxCommissionPercentage = 20;
    public const int DefaultCommissionPercentage = 10;
    public const long CommissionPercentageUpdateCooldown = 100;
    public const int CommissionPercentageMaxChange = 1;
    public const int BaseProposerRewardPercentage = 1;
    public const int BonusProposerRewardPercentage = 4;

    public ValidatorDelegatee(
        Address address,
        PublicKey publicKey,
        BigInteger commissionPercentage,
        long creationHeight,
        IEnumerable<Currency> rewardCurrencies,
        ValidatorRepository repository)
        : base(
            new DelegateeMetadata(
                address,
                repository.DelegateeAccountAddress,
                ValidatorDelegationCurrency,
                rewardCurrencies,
                InactiveDelegationPoolAddress,
                DelegationAddress.RewardPoolAddress(address, repository.DelegateeAccountAddress),
                Addresses.CommunityPool,
                Addresses.CommunityPool,
                GetUnbondingPeriod(repository.World),
                ValidatorMaxUnbondLockInEntries,
                ValidatorMaxRebondGraceEntries),
            repository)
    {
        if (address != publicKey.Address)
        {
            throw new ArgumentException("The address and the public key do not match.");
        }

        CheckCommission(commissionPercentage, nameof(commissionPercentage));
        PublicKey = publicKey;
        CommissionPercentage = commissionPercentage;
        CommissionPercentageLastUpdateHeight = creationHeight;
    }

    public ValidatorDelegatee(Address address, IValue serialized, ValidatorRepository repository)
        : base(address, repository)
    {
        var fields = (List)serialized;
        PublicKey = new(((Binary)fields[0]).ByteArray);
        IsActive = (Boolean)fields[1];
        CommissionPercentage = (Integer)fields[2];
        CommissionPercentageLastUpdateHeight = (Integer)fields[3];
        Metadata.UpdateUnbondingPeriod(GetUnbondingPeriod(repository.World));
        Metadata.MaxUnbondLockInEntries = ValidatorMaxUnbondLockInEntries;
        Metadata.MaxRebondGraceEntries = ValidatorMaxRebondGraceEntries;
    }

    public static Currency ValidatorDelegationCurrency => Currencies.GuildGold;

    public static Address ActiveDelegationPoolAddress { get; } = new("0000000000000000000000000000000000000320");

    public static Address InactiveDelegationPoolAddress { get; } = new("0000000000000000000000000000000000000321");

    public BigInteger CommissionPercentage { get; private set; }

    public long CommissionPercentageLastUpdateHeight { get; private set; }

    public PublicKey PublicKey { get; }

    /// <summary>Whether it is among those who make blocks.</summary>
    public bool IsActive { get; private set; }

    public BigInteger Power => TotalDelegated.RawValue;

    public Validator Validator => new(PublicKey, Power);

    public FungibleAssetValue MinSelfDelegation => DelegationCurrency * 10;

    public IValue Encoded => new List(
        new Binary(PublicKey.ToImmutableArray(true)),
        new Boolean(IsActive),
        new Integer(CommissionPercentage),
        new Integer(CommissionPercentageLastUpdateHeight));

    private bool IsSelfDelegationTooLow => MinSelfDelegation > FAVFromShare(Repository.GetBond(this, Address).Share);

    public void SetCommissionPercentage(BigInteger percentage, long height)
    {
        if (percentage == CommissionPercentage)
        {
            throw new InvalidOperationException("The commission percentage is already set to the requested value.");
        }

        if (height - CommissionPercentageLastUpdateHeight < CommissionPercentageUpdateCooldown)
        {
            throw new InvalidOperationException(
                $"The commission percentage can be updated only once in {CommissionPercentageUpdateCooldown} blocks.");
        }

        CheckCommission(percentage, nameof(percentage));
        if (BigInteger.Abs(CommissionPercentage - percentage) > CommissionPercentageMaxChange)
        {
            throw new ArgumentOutOfRangeException(
                nameof(percentage), $"The commission percentage can be changed by at most {CommissionPercentageMaxChange}.");
        }

        CommissionPercentage = percentage;
        CommissionPercentageLastUpdateHeight = height;
    }

    /// <summary>Pays this validator's part of a reward: the commission to its operator, the rest to its delegators.</summary>
    public void AllocateReward(
        FungibleAssetValue rewardToAllocate, BigInteger validatorPower, BigInteger validatorSetPower, Address rewardSource, long height)
    {
        var allocated = rewardToAllocate.Portion(validatorPower, validatorSetPower);
        var commission = allocated.Portion(CommissionPercentage, 100);
        Repository.Pay(rewardSource, Address, commission);
        Repository.Pay(rewardSource, RewardPoolAddress, allocated - commission);
        CollectRewards(height);
    }

    public override void Unjail(long height)
    {
        if (IsSelfDelegationTooLow)
        {
            throw new InvalidOperationException("The self-delegation is still below the minimum.");
        }

        base.Unjail(height);
    }

    public void Activate()
    {
        if (IsActive)
        {
            throw new InvalidOperationException("The validator is already active.");
        }

        Move(isActive: true, InactiveDelegationPoolAddress, ActiveDelegationPoolAddress);
    }

    public void Deactivate()
    {
        if (!IsActive)
        {
            throw new InvalidOperationException("The validator is already inactive.");
        }

        Move(isActive: false, ActiveDelegationPoolAddress, InactiveDelegationPoolAddress);
    }

    public bool Equals(ValidatorDelegatee? other) => other is not null
        && Metadata.Equals(other.Metadata)
        && PublicKey.Equals(other.PublicKey)
        && IsActive == other.IsActive
        && CommissionPercentage == other.CommissionPercentage
        && CommissionPercentageLastUpdateHeight == other.CommissionPercentageLastUpdateHeight;

    public override bool Equals(object? obj) => Equals(obj as ValidatorDelegatee);

    public override int GetHashCode() => (Address, AccountAddress).GetHashCode();

    /// <summary>The time for which staked coins stay locked, as the operator has it now.</summary>
    internal static long GetUnbondingPeriod(IWorldState world) =>
        world.TryGetSheet<StakePolicySheet>(out var sheet) ? sheet.LockupIntervalValue : DefaultUnbondingPeriod;

    protected override void OnDelegationChanged(long height)
    {
        if (Jailed)
        {
            return;
        }

        var validatorList = Repository.GetValidatorList();
        Repository.SetValidatorList(Power.IsZero ? validatorList.RemoveValidator(PublicKey) : validatorList.SetValidator(Validator));
        if (IsSelfDelegationTooLow)
        {
            Jail(height);
        }
    }

    protected override void OnEnjailed() => Repository.SetValidatorList(Repository.GetValidatorList().RemoveValidator(PublicKey));

    protected override void OnUnjailed() => Repository.SetValidatorList(Repository.GetValidatorList().SetValidator(Validator));

    private static void CheckCommission(BigInteger percentage, string parameter)
    {
        if (percentage < MinCommissionPercentage || percentage > MaxCommissionPercentage)
        {
            throw new ArgumentOutOfRangeException(
                parameter,
                $"The commission percentage must be between {MinCommissionPercentage} and {MaxCommissionPercentage}.");
        }
    }

    private void Move(bool isActive, Address from, Address to)
    {
        IsActive = isActive;
        Metadata.DelegationPoolAddress = to;
        Repository.Pay(from, to, TotalDelegated);
    }
}
