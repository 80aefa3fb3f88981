namespace Velmora.LiveAssets;

internal static class DateTimeExtensions
{
    public static bool IsInTime(this DateTimeOffset value, DateTimeOffset begin, DateTimeOffset end) => begin < value && value < end;

    /// <summary>Whether a moment lies between two written dates; false when one of them cannot be read.</summary>
    public static bool IsInTime(this DateTimeOffset value, string begin, string end) =>
        Period.TryRead(begin, out var from) && Period.TryRead(end, out var to) && value.IsInTime(from, to);
}
