namespace Velmora.Lookup;

using Velmora.Engine;
using Velmora.ViewData;

public enum BossType
{
    None,
    MiddleBoss,
    LastBoss,
}

/// <summary>How the stones of a road differ from each other.</summary>
public static class WorldMapDataHelper
{
    private static readonly StageIcon Default = new(null, 1, Colour.White);

    private static readonly Dictionary<BossType, StageIcon> OfBosses = new()
    {
        [BossType.MiddleBoss] = new("sleeper", 0.6f, Colour.White), [BossType.LastBoss] = new("sleeper", 1, Colour.White),
    };

    private static readonly Dictionary<EventType, StageIcon> OfEvents = new()
    {
        [EventType.Christmas] = new(null, 1, 0xb9dcff), [EventType.EventWinter] = new(null, 1, 0xb9dcff),
        [EventType.EventSummer] = new(null, 1, 0x8df0d2),
    };

    /// <summary>The icon of a stage; that of a boss goes before that of an event.</summary>
    public static StageIcon GetStageIcon(BossType bossType, EventType eventType) =>
        OfBosses.GetValueOrDefault(bossType) ?? OfEvents.GetValueOrDefault(eventType) ?? Default;

    /// <summary>The sign beside the stone of a sleeper, which has none on other stages.</summary>
    public static Sprite? GetBossMarkIcon(BossType bossType) =>
        bossType == BossType.None ? null : Assets.Load<Sprite>("icon/boss");

    /// <param name="Stone">The picture of the stone; null for the stone that shows how far the hero has come.</param>
    /// <param name="Scale">The scale of the stone.</param>
    /// <param name="SelectedColor">The colour of the light around a chosen stone.</param>
    public sealed record StageIcon(string? Stone, float Scale, Colour SelectedColor);
}
