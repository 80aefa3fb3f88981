namespace Velmora.Game;

using System.Globalization;
using Velmora.Engine;
using Velmora.LiveAssets;
using Velmora.State;
using Velmora.ViewData;

/// <summary>Knows for which season the game is dressed up now.</summary>
public static class EventManager
{
    /// <summary>
    /// The season for which the game is dressed up: that of an open event dungeon, else that of the date, else that of the block.
    /// </summary>
    public static EventInfo GetEventInfo()
    {
        // Each repetition of an event has a dungeon of its own. All of them share their stages, the first of which has the number of the
        // event's first dungeon.
        var dungeon = RxProps.EventDungeonRow?.StageBegin ?? 0;
        var block = Game.Instance.Agent.BlockIndex;
        var year = Clock.UtcNow.Year.ToString("D4", CultureInfo.InvariantCulture);
        return EventData.EventDungeonIdBasedEvents.FirstOrDefault(info => info.TargetDungeonIds.Contains(dungeon))
            ?? EventData.TimeBasedEvents.FirstOrDefault(
                info => Clock.UtcNow.IsInTime($"{year}-{info.BeginDateTime}", $"{year}-{info.EndDateTime}"))
            ?? EventData.BlockIndexBasedEvents.FirstOrDefault(info => info.BeginBlockIndex <= block && block <= info.EndBlockIndex)
            ?? EventData.DefaultSettings;
    }

    /// <summary>Hides the parts of other seasons.</summary>
    public static void UpdateEventContainer(Transform parent)
    {
        var now = GetEventInfo().EventType;
        foreach (var container in parent.SceneObject.GetAllInChildren<EventContainer>(inactive: true))
        {
            container.SceneObject.SetActive(container.Types.Contains(now));
        }
    }
}

/// <summary>Shows its part only in some seasons.</summary>
public sealed class EventContainer : Component
{
    public required IReadOnlyList<EventType> Types { get; init; }
}
