/*
 * Fetches the parameter list stored under the key "l" and throws ArgumentException when it is
 * missing, not a list or too short.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Tagvex.Types;

/// <summary>The parameters of moves at events are one list.</summary>
internal static class EventFields
{
    /// <summary>
    /// Longer lists pass: with a count of 9, ten values are returned whole and eight throw.
    /// </summary>
    public static List Read(IImmutableDictionary<string, IValue> plainValue, int count) => !plainValue.TryGetValue("l", out var value)
        ? throw new ArgumentException("plainValue must contain 'l'")
        : value is not List list
            ? throw new ArgumentException("'l' must be a tagvex list")
            : list.Count >= count ? list : throw new ArgumentException($"'l' must contain at least {count} items");
}
