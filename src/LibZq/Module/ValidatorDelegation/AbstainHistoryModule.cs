namespace Velmora.Module.ValidatorDelegation;

using Velmora.Delegation;
using Velmora.Extensions;
using Velmora.ValidatorDelegation;

public static class AbstainHistoryModule
{
    /// <summary>Without a readable record everybody starts with a clean sheet.</summary>
    public static AbstainHistory GetAbstainHistory(this ValidatorRepository repository) =>
        LookUp.TryGet(
            () => repository.World.GetAccountState(Addresses.AbstainHistory).GetState(AbstainHistory.Address) is { } stored
                ? new AbstainHistory(stored)
                : null,
            out var history)
            ? history
            : new();

    public static ValidatorRepository SetAbstainHistory(this ValidatorRepository repository, AbstainHistory abstainHistory)
    {
        repository.UpdateWorld(repository.World.MutateAccount(
            Addresses.AbstainHistory, account => account.SetState(AbstainHistory.Address, abstainHistory.Encoded)));
        return repository;
    }
}
