namespace Velmora.LiveAssets;

using System.Globalization;
using System.Text.Json.Serialization;
using Velmora.Engine;

/// <summary>The time in which Brask, the third network, is open.</summary>
public sealed record BraskSchedule
{
    public string StartDateUtcString { get; init; } = string.Empty;

    public string EndDateUtcString { get; init; } = string.Empty;

    public string InformationUrl { get; init; } = string.Empty;

    [JsonIgnore]
    public DateTimeOffset StartDateUtc => Read(StartDateUtcString, DateTimeOffset.MaxValue);

    [JsonIgnore]
    public DateTimeOffset EndDateUtc => Read(EndDateUtcString, DateTimeOffset.MinValue);

    [JsonIgnore]
    public bool IsOpened => StartDateUtc <= Clock.UtcNow && Clock.UtcNow <= EndDateUtc;

    /// <summary>The time until the end; below zero after it.</summary>
    [JsonIgnore]
    public TimeSpan DiffFromEndTimeSpan => EndDateUtc - Clock.UtcNow;

    /// <summary>Reads a date. One that nobody can read keeps the network closed.</summary>
    private static DateTimeOffset Read(string text, DateTimeOffset otherwise) =>
        DateTimeOffset.TryParse(text, CultureInfo.InvariantCulture, out var date) ? date : otherwise;
}

/// <summary>One schedule for the main networks, one for all others.</summary>
public sealed record BraskSchedules(BraskSchedule? MainNet, BraskSchedule? Others);
