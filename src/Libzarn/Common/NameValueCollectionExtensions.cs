/*
 * Reads numbers and switches from a name-value collection, independent of the current culture. The
 * overloads differ in strictness: those without a default return null for a missing name but throw
 * on malformed text, while those with a default return it in both cases.
 */
namespace Libzarn.Common;

using System.Collections.Specialized;
using System.Globalization;
using System.Numerics;

/// <summary>Reads options as they stand in the query of an address.</summary>
public static class NameValueCollectionExtensions
{
    public static int? GetInt32(this NameValueCollection collection, string name) => Get<int>(collection, name);

    public static int GetInt32(this NameValueCollection collection, string name, int defaultValue) => Get(collection, name, defaultValue);

    public static ulong? GetUInt64(this NameValueCollection collection, string name) => Get<ulong>(collection, name);

    public static ulong GetUInt64(this NameValueCollection collection, string name, ulong defaultValue) =>
        Get(collection, name, defaultValue);

    /// <summary>
    /// Case does not matter; a missing name or an unlisted word such as "2" gives the default.
    /// </summary>
    public static bool GetBoolean(this NameValueCollection collection, string name, bool defaultValue = false) =>
        collection[name]?.ToLowerInvariant() switch
        {
            "1" or "true" or "t" or "y" or "yes" or "on" => true,
            "0" or "false" or "f" or "n" or "no" or "off" => false,
            _ => defaultValue,
        };

    private static T? Get<T>(NameValueCollection collection, string name)
        where T : struct, INumberBase<T> =>
        collection[name] is { } text ? T.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture) : null;

    /// <summary>
    /// A repeated name arrives joined by commas, so the values 1 and 2 read as "1,2", which is no
    /// number and gives the default.
    /// </summary>
    private static T Get<T>(NameValueCollection collection, string name, T defaultValue)
        where T : struct, INumberBase<T> =>
        T.TryParse(collection[name], NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : defaultValue;
}
