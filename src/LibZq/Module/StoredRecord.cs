/*
 * Turns a FailedLoadStateException from the read into false and a null record, while other
 * exceptions still reach the caller; a null result also gives false.
 */
namespace Velmora.Module;

using System.Diagnostics.CodeAnalysis;
using Velmora.Action;

internal static class StoredRecord
{
    /// <summary>False when the state has no such record.</summary>
    public static bool Try<T>(Func<T> read, [NotNullWhen(true)] out T? record)
        where T : class
    {
        try
        {
            record = read();
        }
        catch (FailedLoadStateException)
        {
            record = null;
        }

        return record is not null;
    }
}
