namespace Velmora.ValidatorDelegation;

using System.Numerics;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Velmora.Action;
using Velmora.Delegation;

public sealed class ValidatorRepository(IWorld world, IActionContext actionContext)
    : DelegationRepository<ValidatorRepository, ValidatorDelegatee, ValidatorDelegator>(
        world,
        actionContext,
        delegateeAccountAddress: Addresses.ValidatorDelegatee,
        delegatorAccountAddress: Addresses.ValidatorDelegator,
        delegateeMetadataAccountAddress: Addresses.ValidatorDelegateeMetadata,
        delegatorMetadataAccountAddress: Addresses.ValidatorDelegatorMetadata,
        bondAccountAddress: Addresses.ValidatorBond,
        unbondLockInAccountAddress: Addresses.ValidatorUnbondLockIn,
        rebondGraceAccountAddress: Addresses.ValidatorRebondGrace,
        unbondingSetAccountAddress: Addresses.ValidatorUnbondingSet,
        rewardBaseAccountAddress: Addresses.ValidatorRewardBase,
        lumpSumRewardsRecordAccountAddress: Addresses.ValidatorLumpSumRewardsRecord)
{
    public ValidatorRepository(IDelegationRepository repository)
        : this(repository.World, repository.ActionContext)
    {
    }

    public override ValidatorDelegatee GetDelegatee(Address address) =>
        FindDelegatee(address) ?? throw new FailedLoadStateException("Delegatee does not exist.");

    /// <summary>Whoever has never delegated gets a new delegator, which pays from its own address.</summary>
    public override ValidatorDelegator GetDelegator(Address address) =>
        new(FindDelegatorMetadata(address) ?? new(address, DelegatorAccountAddress, address, address), this);

    public override void SetDelegatee(ValidatorDelegatee delegatee)
    {
        Write(DelegateeAccountAddress, delegatee.Address, delegatee.Encoded);
        SetDelegateeMetadata(delegatee.Metadata);
    }

    public override void SetDelegator(ValidatorDelegator delegator) => SetDelegatorMetadata(delegator.Metadata);

    public ValidatorList GetValidatorList() =>
        Read(Addresses.ValidatorList, ValidatorList.Address) is { } stored ? new(stored) : new();

    public void SetValidatorList(ValidatorList validatorList) =>
        Write(Addresses.ValidatorList, ValidatorList.Address, validatorList.Encoded);

    public void SetCommissionPercentage(Address address, BigInteger percentage, long height)
    {
        var delegatee = GetDelegatee(address);
        delegatee.SetCommissionPercentage(percentage, height);
        SetDelegatee(delegatee);
    }

    internal ValidatorDelegatee? FindDelegatee(Address address) =>
        Read(DelegateeAccountAddress, address) is { } stored ? new(address, stored, this) : null;
}
