namespace Velmora.ViewData;

using Velmora.Device;
using Velmora.Engine;

public enum EventType
{
    Default = 0,
    Christmas = 1,
    Valentine = 2,
    EventSummer = 3,
    EventWinter = 4,
    EventSpring = 5,
    EventAnniversary = 6,
    PartnerCollaboration = 7,
}

/// <summary>The event that decorates the game, the picture that it begins with, and its music.</summary>
public record EventInfo(EventType EventType, string Intro, string MainBGM);

/// <summary>Every year between these days, without both ends: "MM-ddTHH:mm:ss". New year ends it.</summary>
public sealed record TimeBasedEventInfo(EventType EventType, string Intro, string MainBGM, string BeginDateTime, string EndDateTime)
    : EventInfo(EventType, Intro, MainBGM);

public sealed record BlockIndexBasedEventInfo(EventType EventType, string Intro, string MainBGM, long BeginBlockIndex, long EndBlockIndex)
    : EventInfo(EventType, Intro, MainBGM);

public sealed record EventDungeonIdBasedEventInfo(
    EventType EventType, string Intro, string MainBGM, params IReadOnlyList<int> TargetDungeonIds) : EventInfo(EventType, Intro, MainBGM)
{
    public required EventGuidedQuestData EventDungeonGuidedQuest { get; init; }

    public required EventGuidedQuestData EventRecipeGuidedQuest { get; init; }

    /// <summary>How a task of the event stands out in the lobby.</summary>
    /// <param name="Icon">A picture.</param>
    /// <param name="GradiantColor">Of the paper.</param>
    public sealed record EventGuidedQuestData(string Icon, Colour GradiantColor);
}

public static class EventData
{
    private const string Winter = "place/tree/winter", Festival = "place/tree/festival";

    public static readonly EventInfo DefaultSettings = new(EventType.Default, "place/tree", MusicCode.Main);

    public static readonly IReadOnlyList<EventDungeonIdBasedEventInfo> EventDungeonIdBasedEvents =
    [
        new(EventType.EventWinter, Winter, MusicCode.Christmas, 10020001)
        {
            EventDungeonGuidedQuest = new("icon/flake", 0xc4dcff), EventRecipeGuidedQuest = new("icon/gift", 0xc4dcff),
        }, new(EventType.EventSummer, Festival, MusicCode.Event22SummerTitle, 10030001)
        {
            EventDungeonGuidedQuest = new("icon/shell", 0xbdf2dc), EventRecipeGuidedQuest = new("icon/gift", 0xbdf2dc),
        },
    ];

    public static readonly IReadOnlyList<TimeBasedEventInfo> TimeBasedEvents =
    [
        new(EventType.Christmas, Winter, MusicCode.Christmas, "12-18T00:00:00", "12-31T23:59:59"),
        new(EventType.Christmas, Winter, MusicCode.Christmas, "01-01T00:00:00", "01-03T00:00:00"),
        new(EventType.EventSummer, Festival, MusicCode.Event22SummerTitle, "07-15T00:00:00", "08-15T00:00:00"),
    ];

    /// <summary>Events between two blocks. There are none so far.</summary>
    public static readonly IReadOnlyList<BlockIndexBasedEventInfo> BlockIndexBasedEvents = [];
}
