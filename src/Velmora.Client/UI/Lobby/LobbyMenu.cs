namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Where every road begins: the hero stands in the clearing, and around him lie the ways to all places.</summary>
public sealed partial class LobbyMenu : Widget
{
    /// <summary>To the map, and so to the next fight: the one button that the eye should find.</summary>
    public required MainMenu btnQuest { get; init; }

    public required MainMenu btnCombination { get; init; }

    public required ArenaMenu btnRanking { get; init; }

    public required WorldBossMenu btnWorldBoss { get; init; }

    public required QelMenu btnQel { get; init; }

    public required CollectionMenu btnCollection { get; init; }

    public required StakingMenu btnStaking { get; init; }

    public required PatrolRewardMenu btnPatrolReward { get; init; }

    public required EventRewardMenu btnEventReward { get; init; }

    public required SeasonPassMenu btnSeasonPass { get; init; }

    public required QmkMenu btnQmk { get; init; }

    public required Badge combinationExclamationMark { get; init; }

    public required Badge questExclamationMark { get; init; }

    public required Badge eventDungeonExclamationMark { get; init; }

    public required Label eventDungeonTicketsText { get; init; }

    public required Image stakingLevelIcon { get; init; }

    public required GuidedQuest guidedQuest { get; init; }

    public required Button playerButton { get; init; }

    public required Button petButton { get; init; }

    /// <summary>What comes in with the hero, and where it comes to rest.</summary>
    public required RectTransform player { get; init; }

    public required RectTransform playerPosition { get; init; }

    /// <summary>For the title that the hero bears.</summary>
    public required RectTransform titleSocket { get; init; }

    /// <summary>One of the two is seen: a boss is about, or none.</summary>
    public required SceneObject adventureBossMark { get; init; }

    public required SceneObject adventureBossUnMark { get; init; }

    public required Button braskSeasonButton { get; init; }

    public required Label braskScheduleText { get; init; }
}
