namespace Velmora.L10n;

using System.Globalization;
using Velmora.Engine;

/// <summary>How long a number of blocks takes, for those who count in hours.</summary>
public static class BlockIndexExtensions
{
    /// <summary>The intended seconds per block.</summary>
    private const double IntendedInterval = 8;

    private static readonly RunLocal<Pace> Own = new(() => new());

    /// <summary>The network's seconds per block, if it tells them.</summary>
    public static double? SecondsPerBlock
    {
        get => EngineHost.IsRunning ? Own.Value.SecondsPerBlock : null;
        set => Own.Value.SecondsPerBlock = value;
    }

    /// <summary>Whether the chain stops while the game is closed, as one on the player's own machine does.</summary>
    public static bool StandsStill
    {
        get => Own.Value.StandsStill;
        set => Own.Value.StandsStill = value;
    }

    public static double BlockInterval => SecondsPerBlock ?? IntendedInterval;

    public static string BlockIndexToDateTimeString(
        this long targetBlockIndex, long currentBlockIndex, double secondsPerBlock, DateTime now, string format = "yyyy/MM/dd") =>
        now.AddSeconds(Math.Min((targetBlockIndex - currentBlockIndex) * secondsPerBlock, (DateTime.MaxValue - now).TotalSeconds - 1))
            .ToString(format, CultureInfo.InvariantCulture);

    /// <summary>The time that the blocks take, from zero to the longest that a date allows.</summary>
    public static TimeSpan BlockToTimeSpan(this long blocks) =>
        TimeSpan.FromSeconds(Math.Clamp(BlockInterval * blocks, 0, TimeSpan.MaxValue.TotalSeconds / 2));

    /// <summary>A time as "1d 2h 3m", without seconds and zero parts.</summary>
    /// <param name="time">How long.</param>
    /// <param name="limitUnit">From a day on, minutes do not count.</param>
    public static string TimespanToString(this TimeSpan time, bool limitUnit = false)
    {
        var days = time.Days > 0 ? $"{time.Days}d" : string.Empty;
        var hours = time.Hours > 0 ? $"{(days.Length > 0 ? " " : string.Empty)}{time.Hours}h" : string.Empty;
        var minutes = time.Minutes > 0 && (!limitUnit || days.Length == 0)
            ? $"{(hours.Length > 0 ? " " : string.Empty)}{time.Minutes}m"
            : string.Empty;
        return days + hours + minutes is { Length: > 0 } text ? text : "0m";
    }

    /// <summary>The time that the blocks take; in seconds below a minute, since "0m" would mean now.</summary>
    public static string BlockRangeToTimeSpanString(this long blocks, bool limitUnit = false)
    {
        var time = blocks.BlockToTimeSpan();
        return time > TimeSpan.Zero && time.TotalMinutes < 1 ? $"{Math.Ceiling(time.TotalSeconds)}s" : time.TimespanToString(limitUnit);
    }

    private sealed class Pace
    {
        public double? SecondsPerBlock { get; set; }

        public bool StandsStill { get; set; }
    }
}
