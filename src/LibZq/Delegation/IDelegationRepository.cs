/*
 * Lets code work with delegation records without knowing the concrete delegatee and delegator
 * types. Getters hand out objects, and changes to these count only once the matching setter is
 * called; setters and transfers then show in World. DelegationRepository implements it and casts
 * the arguments to its own types, so objects from different kinds of repositories must not be
 * mixed.
 */
namespace Velmora.Delegation;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;

/// <summary>The records of delegation and the coins behind them, for the length of one action.</summary>
public interface IDelegationRepository
{
    Address DelegateeAccountAddress { get; }

    Address DelegatorAccountAddress { get; }

    /// <summary>The world with every change made so far.</summary>
    IWorld World { get; }

    IActionContext ActionContext { get; }

    IDelegatee GetDelegatee(Address address);

    IDelegator GetDelegator(Address address);

    DelegateeMetadata GetDelegateeMetadata(Address delegateeAddress);

    DelegatorMetadata GetDelegatorMetadata(Address delegatorAddress);

    /// <summary>
    /// Returns an empty bond when none is stored, so a result does not prove that the delegator has
    /// shares.
    /// </summary>
    Bond GetBond(IDelegatee delegatee, Address delegatorAddress);

    UnbondLockIn GetUnbondLockIn(IDelegatee delegatee, Address delegatorAddress);

    /// <summary>
    /// Needs an existing record, while GetUnbondLockIn starts a new one if there is none.
    /// </summary>
    UnbondLockIn GetUnlimitedUnbondLockIn(Address address);

    RebondGrace GetRebondGrace(IDelegatee delegatee, Address delegatorAddress);

    RebondGrace GetUnlimitedRebondGrace(Address address);

    /// <summary>
    /// Null when nothing is stored, as with the other nullable getters.
    /// </summary>
    RewardBase? GetCurrentRewardBase(IDelegatee delegatee);

    RewardBase? GetRewardBase(IDelegatee delegatee, long height);

    LumpSumRewardsRecord? GetCurrentLumpSumRewardsRecord(IDelegatee delegatee);

    LumpSumRewardsRecord? GetLumpSumRewardsRecord(IDelegatee delegatee, long height);

    FungibleAssetValue GetBalance(Address address, Currency currency);

    void SetDelegatee(IDelegatee delegatee);

    void SetDelegator(IDelegator delegator);

    void SetDelegateeMetadata(DelegateeMetadata delegateeMetadata);

    void SetDelegatorMetadata(DelegatorMetadata delegatorMetadata);

    void SetBond(Bond bond);

    void SetUnbondLockIn(UnbondLockIn unbondLockIn);

    void SetRebondGrace(RebondGrace rebondGrace);

    void SetRewardBase(RewardBase rewardBase);

    void SetLumpSumRewardsRecord(LumpSumRewardsRecord lumpSumRewardsRecord);

    /// <summary>
    /// The one kind of record with a removal method; bonds and unbondings disappear when they are
    /// stored empty.
    /// </summary>
    void RemoveLumpSumRewardsRecord(LumpSumRewardsRecord lumpSumRewardsRecord);

    void TransferAsset(Address sender, Address recipient, FungibleAssetValue value);

    /// <summary>Goes on from another world; what that one lacks is lost.</summary>
    void UpdateWorld(IWorld world);
}
