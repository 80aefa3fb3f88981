namespace Velmora.L10n;

using System.Globalization;
using Velmora.Engine;

/// <summary>How long a number of blocks takes, for those who count in hours.</summary>
public static class BlockIndexExtensions
{
    /// <summary>The intended seconds per block.</summary>
    private const double IntendedInterval = 8;

    private static readonly TimeSpan Moment = TimeSpan.FromMinutes(1);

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

    public static DateTime BlockIndexToDateTime(
        this long targetBlockIndex, long currentBlockIndex, double secondsPerBlock, DateTime now) =>
        now.AddSeconds(Math.Min((targetBlockIndex - currentBlockIndex) * secondsPerBlock, (DateTime.MaxValue - now).TotalSeconds - 1));

    public static string BlockIndexToDateTimeString(
        this long targetBlockIndex, long currentBlockIndex, double secondsPerBlock, DateTime now, string format = "yyyy/MM/dd") =>
        targetBlockIndex.BlockIndexToDateTime(currentBlockIndex, secondsPerBlock, now).ToString(format, CultureInfo.InvariantCulture);

    /// <summary>When a block comes, to the minute, counted from now and at the pace of the network.</summary>
    public static string BlockIndexToDateTimeStringHour(this long targetBlockIndex, long currentBlockIndex) =>
        targetBlockIndex.BlockIndexToDateTimeString(currentBlockIndex, BlockInterval, DateTime.Now, "yyyy/MM/dd HH:mm");

    /// <summary>The time that the blocks take, from zero to the longest that a date allows.</summary>
    public static TimeSpan BlockToTimeSpan(this long blocks) =>
        TimeSpan.FromSeconds(Math.Clamp(BlockInterval * blocks, 0, TimeSpan.MaxValue.TotalSeconds / 2));

    /// <summary>A time as "1d 2h 3m", without seconds and zero parts. The blanks between the parts belong to their texts.</summary>
    /// <param name="time">How long.</param>
    /// <param name="limitUnit">From a day on, minutes do not count.</param>
    public static string TimespanToString(this TimeSpan time, bool limitUnit = false)
    {
        var days = Part("UI_DAY_FORMAT", time.Days);
        var hours = Part("UI_HOUR_FORMAT", time.Hours);
        var minutes = limitUnit && time.Days > 0 ? string.Empty : Part("UI_MINUTE_FORMAT", time.Minutes);
        return (days + hours + minutes).Trim() is { Length: > 0 } text ? text : L10nManager.Localize("UI_MINUTE_FORMAT", 0);

        static string Part(string key, int count) => count > 0 ? L10nManager.Localize(key, count) : string.Empty;
    }

    /// <summary>The time that the blocks take, to the minute.</summary>
    public static string BlockRangeToTimeSpanString(this long blocks, bool limitUnit = false) =>
        blocks.BlockToTimeSpan().TimespanToString(limitUnit);

    /// <summary>
    /// The time that the blocks take, for somebody who waits: never less than is left, and with seconds below five minutes, where they are
    /// a good part of it.
    /// </summary>
    public static string BlockRangeToCountdown(this long blocks, bool limitUnit = false)
    {
        var left = RoundUp(blocks.BlockToTimeSpan(), TimeSpan.TicksPerSecond); // blocks may take parts of a second
        if (left.TotalMinutes < 5 && left.Seconds > 0)
        {
            return left.Minutes == 0
                ? L10nManager.Localize("UI_SECOND_FORMAT", left.Seconds)
                : L10nManager.Localize("UI_MINUTE_SECOND_FORMAT", left.Minutes, left.Seconds);
        }

        left = RoundUp(left, TimeSpan.TicksPerMinute);
        return (limitUnit && left.Days > 0 ? RoundUp(left, TimeSpan.TicksPerHour) : left).TimespanToString(limitUnit);
    }

    /// <summary>How long ago something happened, in whole minutes, but never in none.</summary>
    public static string BlockRangeToAge(this long blocks)
    {
        var age = blocks.BlockToTimeSpan();
        return L10nManager.Localize("UI_TIME_AGO", (age > Moment ? age : Moment).TimespanToString(limitUnit: true));
    }

    private static TimeSpan RoundUp(TimeSpan time, long unit) => new((time.Ticks + unit - 1) / unit * unit);

    private sealed class Pace
    {
        public double? SecondsPerBlock { get; set; }

        public bool StandsStill { get; set; }
    }
}
