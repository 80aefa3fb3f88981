/*
 * Carries the download addresses and the timestamp of a program version to and from a dictionary,
 * under the same three keys both ways.
 */
namespace Velmora;

using System.Globalization;
using Tagvex.Types;

/// <summary>What a new version of the program says beside its number: where to get it, and since when.</summary>
public readonly record struct AppProtocolVersionExtra(string MacOSBinaryUrl, string WindowsBinaryUrl, DateTimeOffset Timestamp)
{
    /// <summary>
    /// The keys are matched exactly, and this one starts with a small letter while the Windows one
    /// does not.
    /// </summary>
    public const string MacOSBinaryUrlKey = "macOSBinaryUrl";
    public const string WindowsBinaryUrlKey = "WindowsBinaryUrl";
    public const string TimestampKey = "timestamp";

    public AppProtocolVersionExtra(Dictionary dictionary)
        : this(
            (Text)dictionary[MacOSBinaryUrlKey],
            (Text)dictionary[WindowsBinaryUrlKey],
            DateTimeOffset.Parse((Text)dictionary[TimestampKey], CultureInfo.InvariantCulture))
    {
    }

    /// <summary>
    /// The O format keeps the offset and the full fraction of a second, so parsing it restores the
    /// same timestamp.
    /// </summary>
    public IValue Serialize() => Dictionary.Empty
        .Add(MacOSBinaryUrlKey, MacOSBinaryUrl)
        .Add(WindowsBinaryUrlKey, WindowsBinaryUrl)
        .Add(TimestampKey, Timestamp.ToString("O", CultureInfo.InvariantCulture));
}
