/*
 * Wraps the repository's GetDelegator in LookUp.TryGet, so that callers can branch on a bool and
 * use the delegator when it is true.
 */
namespace Velmora.Module.ValidatorDelegation;

using System.Diagnostics.CodeAnalysis;
using Libzarn.Crypto;
using Velmora.Delegation;
using Velmora.ValidatorDelegation;

public static class ValidatorDelegatorModule
{
    public static bool TryGetDelegator(
        this ValidatorRepository repository, Address address, [NotNullWhen(true)] out ValidatorDelegator? validatorDelegator) =>
        LookUp.TryGet(() => repository.GetDelegator(address), out validatorDelegator);
}
