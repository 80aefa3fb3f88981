/*
 * Looks up and creates the guild-side delegatee that belongs to a validator. It shares its address
 * with the validator's own delegatee, which has to exist first. CreateDelegatee saves the new
 * delegatee in the repository before returning it.
 */
namespace Velmora.Module.Guild;

using System.Diagnostics.CodeAnalysis;
using Libzarn.Crypto;
using Velmora.Delegation;
using Velmora.Model.Guild;
using Velmora.Module.ValidatorDelegation;
using Velmora.ValidatorDelegation;

public static class GuildDelegateeModule
{
    public static bool TryGetDelegatee(
        this GuildRepository repository, Address address, [NotNullWhen(true)] out GuildDelegatee? guildDelegatee) =>
        LookUp.TryGet(() => repository.GetDelegatee(address), out guildDelegatee);

    public static GuildDelegatee CreateDelegatee(this GuildRepository repository, Address address)
    {
        // Creating a second one would overwrite the saved delegatee at this address.
        if (repository.TryGetDelegatee(address, out _))
        {
            throw new InvalidOperationException("The signer already has a validator delegatee for guild.");
        }

        // The validator side is read through a ValidatorRepository built from this repository,
        // since the two kinds of delegatee are looked up separately.
        if (!new ValidatorRepository(repository).TryGetDelegatee(address, out _))
        {
            throw new InvalidOperationException("The signer does not have a validator delegatee.");
        }

        var delegatee = new GuildDelegatee(address, [repository.World.GetGoldCurrency()], repository);
        repository.SetDelegatee(delegatee);
        return delegatee;
    }
}
