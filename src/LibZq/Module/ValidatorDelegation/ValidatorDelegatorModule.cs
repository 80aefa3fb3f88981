namespace Velmora.Module.ValidatorDelegation;

using System.Diagnostics.CodeAnalysis;
using Libzarn.Crypto;
using Velmora.Delegation;
using Velmora.ValidatorDelegation;

public static class ValidatorDelegatorModule
{
}
