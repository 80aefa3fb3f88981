/*
 * Holds the current world of a running action and turns delegation objects into stored state and
 * back. Each kind of record has an account of its own, whose address is handed to the constructor.
 * Getters derive an address and go through Read; setters go through Write, which replaces World,
 * so a later read sees an earlier write. The objects handed out are not tracked: a change to one
 * reaches the world only when it is passed to its setter. Loading and storing whole delegatees and
 * delegators is left to the derived class.
 */
namespace Velmora.Delegation;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Action;

/// <summary>
/// The one place where delegation touches the world. Every write makes a new world at once, so an account that nobody
/// changes stays as it is, and reading <see cref="World"/> changes nothing. Objects read twice are two objects.
/// </summary>
public abstract class DelegationRepository<TRepository, TDelegatee, TDelegator> : IDelegationRepository
    where TRepository : DelegationRepository<TRepository, TDelegatee, TDelegator>
    where TDelegatee : Delegatee<TRepository, TDelegatee, TDelegator>
    where TDelegator : Delegator<TRepository, TDelegatee, TDelegator>
{
    /// <summary>
    /// Takes ten account addresses of the same type in a row, so two swapped arguments still
    /// compile and would make one kind of record be looked up in the account of another. Named
    /// arguments help here.
    /// </summary>
    protected DelegationRepository(
        IWorld world,
        IActionContext actionContext,
        Address delegateeAccountAddress,
        Address delegatorAccountAddress,
        Address delegateeMetadataAccountAddress,
        Address delegatorMetadataAccountAddress,
        Address bondAccountAddress,
        Address unbondLockInAccountAddress,
        Address rebondGraceAccountAddress,
        Address unbondingSetAccountAddress,
        Address rewardBaseAccountAddress,
        Address lumpSumRewardsRecordAccountAddress)
    {
        World = world;
        ActionContext = actionContext;
        DelegateeAccountAddress = delegateeAccountAddress;
        DelegatorAccountAddress = delegatorAccountAddress;
        DelegateeMetadataAccountAddress = delegateeMetadataAccountAddress;
        DelegatorMetadataAccountAddress = delegatorMetadataAccountAddress;
        BondAccountAddress = bondAccountAddress;
        UnbondLockInAccountAddress = unbondLockInAccountAddress;
        RebondGraceAccountAddress = rebondGraceAccountAddress;
        UnbondingSetAccountAddress = unbondingSetAccountAddress;
        RewardBaseAccountAddress = rewardBaseAccountAddress;
        LumpSumRewardsRecordAccountAddress = lumpSumRewardsRecordAccountAddress;
    }

    /// <summary>
    /// Replaced as a whole by Write, TransferAsset and UpdateWorld. A caller that keeps an earlier
    /// value holds a snapshot without the later changes.
    /// </summary>
    public IWorld World { get; private set; }

    public IActionContext ActionContext { get; }

    public Address DelegateeAccountAddress { get; }

    public Address DelegatorAccountAddress { get; }

    public Address DelegateeMetadataAccountAddress { get; }

    public Address DelegatorMetadataAccountAddress { get; }

    public Address BondAccountAddress { get; }

    public Address UnbondLockInAccountAddress { get; }

    public Address RebondGraceAccountAddress { get; }

    public Address UnbondingSetAccountAddress { get; }

    public Address RewardBaseAccountAddress { get; }

    public Address LumpSumRewardsRecordAccountAddress { get; }

    public abstract TDelegatee GetDelegatee(Address address);

    public abstract TDelegator GetDelegator(Address address);

    public abstract void SetDelegatee(TDelegatee delegatee);

    public abstract void SetDelegator(TDelegator delegator);

    public DelegateeMetadata GetDelegateeMetadata(Address delegateeAddress)
    {
        var address = DelegationAddress.DelegateeMetadataAddress(delegateeAddress, DelegateeAccountAddress);
        // The owner and its account are passed in beside the stored value, since they were needed
        // to find the record in the first place. A missing record is an error here, unlike in
        // GetBond, which starts an empty one.
        return Read(DelegateeMetadataAccountAddress, address) is { } stored
            ? new(delegateeAddress, DelegateeAccountAddress, stored)
            : throw new FailedLoadStateException("DelegateeMetadata not found.");
    }

    public DelegatorMetadata GetDelegatorMetadata(Address delegatorAddress) =>
        FindDelegatorMetadata(delegatorAddress) ?? throw new FailedLoadStateException("DelegatorMetadata not found.");

    /// <summary>
    /// A delegator without a stored bond gets a new one at the same address. Nothing is written
    /// until SetBond is called, so asking for a bond leaves no trace in the world.
    /// </summary>
    public Bond GetBond(TDelegatee delegatee, Address delegatorAddress)
    {
        var address = delegatee.BondAddress(delegatorAddress);
        return Read(BondAccountAddress, address) is { } stored ? new(address, stored) : new(address);
    }

    public UnbondLockIn GetUnbondLockIn(TDelegatee delegatee, Address delegatorAddress)
    {
        var address = delegatee.UnbondLockInAddress(delegatorAddress);
        // The limit on entries comes from the delegatee at each read and is passed in beside the
        // stored value, so a changed limit applies from the next read on. Without a stored record
        // a new one is made that knows both parties.
        return FindUnbondLockIn(address, delegatee.MaxUnbondLockInEntries)
            ?? new(address, delegatee.MaxUnbondLockInEntries, delegatee.Address, delegatorAddress, this);
    }

    /// <summary>
    /// For callers that have only the address, and so no delegatee to ask for a limit; int.MaxValue
    /// takes its place. A missing record throws, because the delegatee and delegator needed to
    /// start a new one are not known either.
    /// </summary>
    public UnbondLockIn GetUnlimitedUnbondLockIn(Address address) =>
        FindUnbondLockIn(address, int.MaxValue) ?? throw new FailedLoadStateException("UnbondLockIn not found.");

    public RebondGrace GetRebondGrace(TDelegatee delegatee, Address delegatorAddress)
    {
        var address = delegatee.RebondGraceAddress(delegatorAddress);
        return FindRebondGrace(address, delegatee.MaxRebondGraceEntries)
            ?? new(address, delegatee.MaxRebondGraceEntries, delegatee.Address, delegatorAddress, this);
    }

    public RebondGrace GetUnlimitedRebondGrace(Address address) =>
        FindRebondGrace(address, int.MaxValue) ?? throw new FailedLoadStateException("RebondGrace not found.");

    /// <summary>
    /// Null means that no record is stored at that address; the caller has to handle it, as no
    /// empty one is made up.
    /// </summary>
    public RewardBase? GetCurrentRewardBase(TDelegatee delegatee) => FindRewardBase(delegatee.CurrentRewardBaseAddress());

    public RewardBase? GetRewardBase(TDelegatee delegatee, long height) => FindRewardBase(delegatee.RewardBaseAddress(height));

    public LumpSumRewardsRecord? GetCurrentLumpSumRewardsRecord(TDelegatee delegatee) =>
        FindLumpSumRewardsRecord(delegatee.CurrentLumpSumRewardsRecordAddress());

    public LumpSumRewardsRecord? GetLumpSumRewardsRecord(TDelegatee delegatee, long height) =>
        FindLumpSumRewardsRecord(delegatee.LumpSumRewardsRecordAddress(height));

    /// <summary>
    /// Asks the current World, so transfers made earlier in the same action are already counted.
    /// </summary>
    public FungibleAssetValue GetBalance(Address address, Currency currency) => World.GetBalance(address, currency);

    public void SetDelegateeMetadata(DelegateeMetadata delegateeMetadata) =>
        Write(DelegateeMetadataAccountAddress, delegateeMetadata.Address, delegateeMetadata.Encoded);

    public void SetDelegatorMetadata(DelegatorMetadata delegatorMetadata) =>
        Write(DelegatorMetadataAccountAddress, delegatorMetadata.Address, delegatorMetadata.Encoded);

    /// <summary>
    /// An empty bond is removed rather than stored. The next GetBond then finds nothing and makes a
    /// new one, so callers need no separate step to delete it. SetUnbondLockIn and SetRebondGrace
    /// follow the same rule.
    /// </summary>
    public void SetBond(Bond bond) => Write(BondAccountAddress, bond.Address, bond.IsEmpty ? null : bond.Encoded);

    public void SetUnbondLockIn(UnbondLockIn unbondLockIn) =>
        Write(UnbondLockInAccountAddress, unbondLockIn.Address, unbondLockIn.IsEmpty ? null : unbondLockIn.Encoded);

    public void SetRebondGrace(RebondGrace rebondGrace) =>
        Write(RebondGraceAccountAddress, rebondGrace.Address, rebondGrace.IsEmpty ? null : rebondGrace.Encoded);

    /// <summary>
    /// Written whatever it contains; there is no empty case that removes it, as there is for bonds.
    /// </summary>
    public void SetRewardBase(RewardBase rewardBase) => Write(RewardBaseAccountAddress, rewardBase.Address, rewardBase.Encoded);

    public void SetLumpSumRewardsRecord(LumpSumRewardsRecord lumpSumRewardsRecord) =>
        Write(LumpSumRewardsRecordAccountAddress, lumpSumRewardsRecord.Address, lumpSumRewardsRecord.Encoded);

    /// <summary>
    /// Only the address of the record is used. Removing one that is not stored leaves World as it
    /// is.
    /// </summary>
    public void RemoveLumpSumRewardsRecord(LumpSumRewardsRecord lumpSumRewardsRecord) =>
        Write(LumpSumRewardsRecordAccountAddress, lumpSumRewardsRecord.Address, null);

    /// <summary>
    /// World is assigned only after the transfer has returned, so a transfer that throws leaves it
    /// as it was before the call. Writes made before that stay in place.
    /// </summary>
    public void TransferAsset(Address sender, Address recipient, FungibleAssetValue value) =>
        World = World.TransferAsset(ActionContext, sender, recipient, value);

    /// <summary>Transfers an amount that may turn out to be nothing.</summary>
    public void Pay(Address sender, Address recipient, FungibleAssetValue value)
    {
        // Sign is -1, 0 or 1, so a negative amount is passed over just like zero, without an
        // error.
        if (value.Sign > 0)
        {
            TransferAsset(sender, recipient, value);
        }
    }

    /// <summary>
    /// Objects read before this call still hold what the former world said. Read them again before
    /// storing them, or their old values overwrite those of the new world.
    /// </summary>
    public void UpdateWorld(IWorld world) => World = world;

    IDelegatee IDelegationRepository.GetDelegatee(Address address) => GetDelegatee(address);

    IDelegator IDelegationRepository.GetDelegator(Address address) => GetDelegator(address);

    /// <summary>
    /// The general interface forwards to the typed method by a cast. A delegatee that belongs to
    /// another kind of repository fails here with an InvalidCastException, before anything is
    /// written.
    /// </summary>
    void IDelegationRepository.SetDelegatee(IDelegatee delegatee) => SetDelegatee((TDelegatee)delegatee);

    void IDelegationRepository.SetDelegator(IDelegator delegator) => SetDelegator((TDelegator)delegator);

    Bond IDelegationRepository.GetBond(IDelegatee delegatee, Address delegatorAddress) => GetBond((TDelegatee)delegatee, delegatorAddress);

    UnbondLockIn IDelegationRepository.GetUnbondLockIn(IDelegatee delegatee, Address delegatorAddress) =>
        GetUnbondLockIn((TDelegatee)delegatee, delegatorAddress);

    RebondGrace IDelegationRepository.GetRebondGrace(IDelegatee delegatee, Address delegatorAddress) =>
        GetRebondGrace((TDelegatee)delegatee, delegatorAddress);

    RewardBase? IDelegationRepository.GetCurrentRewardBase(IDelegatee delegatee) => GetCurrentRewardBase((TDelegatee)delegatee);

    RewardBase? IDelegationRepository.GetRewardBase(IDelegatee delegatee, long height) => GetRewardBase((TDelegatee)delegatee, height);

    LumpSumRewardsRecord? IDelegationRepository.GetCurrentLumpSumRewardsRecord(IDelegatee delegatee) =>
        GetCurrentLumpSumRewardsRecord((TDelegatee)delegatee);

    LumpSumRewardsRecord? IDelegationRepository.GetLumpSumRewardsRecord(IDelegatee delegatee, long height) =>
        GetLumpSumRewardsRecord((TDelegatee)delegatee, height);

    internal UnbondLockIn? FindUnbondLockIn(Address address, int maxEntries) =>
        Read(UnbondLockInAccountAddress, address) is { } stored ? new(address, maxEntries, stored, this) : null;

    /// <summary>Stores what was released or slashed.</summary>
    internal void SetUnbonding(IUnbonding unbonding)
    {
        // The two types live in different accounts, so the setter is picked by the runtime type. A
        // new kind of unbonding needs a case here; until it has one, storing it throws.
        switch (unbonding)
        {
            case UnbondLockIn lockIn:
                SetUnbondLockIn(lockIn);
                break;
            case RebondGrace grace:
                SetRebondGrace(grace);
                break;
            default:
                throw new InvalidOperationException("Invalid unbonding type.");
        }
    }

    /// <summary>
    /// Returns null where GetDelegatorMetadata throws, so that a derived class can tell a delegator
    /// that has no record yet and decide what to do.
    /// </summary>
    protected DelegatorMetadata? FindDelegatorMetadata(Address delegatorAddress)
    {
        var address = DelegationAddress.DelegatorMetadataAddress(delegatorAddress, DelegatorAccountAddress);
        return Read(DelegatorMetadataAccountAddress, address) is { } stored
            ? new(delegatorAddress, DelegatorAccountAddress, stored)
            : null;
    }

    protected internal IValue? Read(Address accountAddress, Address address) => World.GetAccountState(accountAddress).GetState(address);

    /// <summary>No value removes what is there; an account that has nothing there is left alone.</summary>
    protected internal void Write(Address accountAddress, Address address, IValue? value)
    {
        var account = World.GetAccount(accountAddress);
        // With a null value the account is set only if something is stored at the address.
        // Removing a bond that was never stored thus keeps the same World, while removing a stored
        // one makes a new World without it.
        if (value is not null || account.GetState(address) is not null)
        {
            World = World.SetAccount(accountAddress, account.SetState(address, value));
        }
    }

    private RebondGrace? FindRebondGrace(Address address, int maxEntries) =>
        Read(RebondGraceAccountAddress, address) is { } stored ? new(address, maxEntries, stored, this) : null;

    private RewardBase? FindRewardBase(Address address) =>
        Read(RewardBaseAccountAddress, address) is { } stored ? new(address, stored) : null;

    private LumpSumRewardsRecord? FindLumpSumRewardsRecord(Address address) =>
        Read(LumpSumRewardsRecordAccountAddress, address) is { } stored ? new(address, stored) : null;
}
