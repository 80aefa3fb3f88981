namespace Velmora.UI;

using Velmora.Engine;

public sealed class WorldBossReward : Component
{
    /// <summary>For the whole season, for each fight, for a grade.</summary>
    public required IReadOnlyList<SideTab> categoryToggles { get; init; }

    public required WorldBossSeasonReward season { get; init; }

    public required WorldBossBattleReward battle { get; init; }

    public required WorldBossGradeReward grade { get; init; }

    public required SceneObject emptyContainer { get; init; }
}
