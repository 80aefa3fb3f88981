/*
 * Finds validator delegatees and creates new ones. Creation derives the address from the public
 * key, refuses one that is taken, then builds, stores and returns the delegatee.
 */
namespace Velmora.Module.ValidatorDelegation;

using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Libzarn.Crypto;
using Velmora.Delegation;
using Velmora.ValidatorDelegation;

public static class ValidatorDelegateeModule
{
    public static bool TryGetDelegatee(
        this ValidatorRepository repository, Address address, [NotNullWhen(true)] out ValidatorDelegatee? validatorDelegatee) =>
        LookUp.TryGet(() => repository.FindDelegatee(address), out validatorDelegatee);

    public static ValidatorDelegatee CreateDelegatee(
        this ValidatorRepository repository, PublicKey publicKey, BigInteger commissionPercentage)
    {
        // Has to come before SetDelegatee, so that a second call with the same key cannot put a
        // new delegatee in place of the first.
        if (repository.TryGetDelegatee(publicKey.Address, out _))
        {
            throw new InvalidOperationException("The public key already has a validator delegatee.");
        }

        // Needs the gold currency in the world: without it GetGoldCurrency throws, and nothing has
        // been stored yet.
        var delegatee = new ValidatorDelegatee(
            publicKey.Address,
            publicKey,
            commissionPercentage,
            repository.ActionContext.BlockIndex,
            [repository.World.GetGoldCurrency(), Currencies.Zida],
            repository);
        repository.SetDelegatee(delegatee);
        return delegatee;
    }
}
