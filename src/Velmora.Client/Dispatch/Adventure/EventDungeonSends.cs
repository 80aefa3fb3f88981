namespace Velmora.Dispatch.Adventure;

/// <summary>The dungeons of events.</summary>
public static class EventDungeonSends;
