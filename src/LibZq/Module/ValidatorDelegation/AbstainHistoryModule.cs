/*
 * Loads and stores the one abstain history of a repository, kept at a fixed address. A missing
 * record is passed to LookUp.TryGet as null.
 */
namespace Velmora.Module.ValidatorDelegation;

using Velmora.Delegation;
using Velmora.ValidatorDelegation;

public static class AbstainHistoryModule
{
    /// <summary>Without a readable record everybody starts with a clean sheet.</summary>
    public static AbstainHistory GetAbstainHistory(this ValidatorRepository repository) =>
        LookUp.TryGet(
            () => repository.Read(Addresses.AbstainHistory, AbstainHistory.Address) is { } stored
                ? new AbstainHistory(stored)
                : null,
            out var history)
            ? history
            : new();

    public static ValidatorRepository SetAbstainHistory(this ValidatorRepository repository, AbstainHistory abstainHistory)
    {
        // Writes into the given repository, which is then returned itself for chaining, not as a
        // copy.
        repository.Write(Addresses.AbstainHistory, AbstainHistory.Address, abstainHistory.Encoded);
        return repository;
    }
}
