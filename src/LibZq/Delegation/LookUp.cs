namespace Velmora.Delegation;

using System.Diagnostics.CodeAnalysis;
using Libzarn.Action;

/// <summary>For callers to whom a record that is missing and one that cannot be read are the same.</summary>
internal static class LookUp
{
    /// <summary>A node whose own store is broken must stop here, not answer otherwise than all the others.</summary>
    public static bool TryGet<T>(Func<T?> look, [NotNullWhen(true)] out T? found)
        where T : class
    {
        try
        {
            found = look();
        }
        catch (Exception e) when (!MachineFailure.Is(e))
        {
            found = null;
        }

        return found is not null;
    }
}
