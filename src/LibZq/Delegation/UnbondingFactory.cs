/*
 * Turns a stored reference into the unbonding it names, and an unbonding back into a reference.
 * The type held in the reference picks the repository getter that receives the address, so a
 * further kind of unbonding needs a case in both directions.
 */
namespace Velmora.Delegation;

using Tagvex.Types;

public static class UnbondingFactory
{
    public static IUnbonding GetUnbondingFromRef(UnbondingRef reference, IDelegationRepository repository) => reference.UnbondingType switch
    {
        UnbondingType.UnbondLockIn => repository.GetUnlimitedUnbondLockIn(reference.Address),
        UnbondingType.RebondGrace => repository.GetUnlimitedRebondGrace(reference.Address),
        _ => throw new ArgumentException("Invalid unbonding type."),
    };

    public static IUnbonding GetUnbondingFromRef(IValue serialized, IDelegationRepository repository) =>
        GetUnbondingFromRef(new UnbondingRef(serialized), repository);

    /// <summary>
    /// Matches on the runtime class; null fits neither case and throws just as an unknown class
    /// does.
    /// </summary>
    public static UnbondingRef ToReference(IUnbonding? unbonding) => unbonding switch
    {
        UnbondLockIn lockIn => new(lockIn.Address, UnbondingType.UnbondLockIn),
        RebondGrace grace => new(grace.Address, UnbondingType.RebondGrace),
        _ => throw new ArgumentException("Invalid unbonding type."),
    };
}
