namespace Velmora.UI;

using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.LiveAssets;
using Velmora.Lookup;
using Velmora.Lookup.WorldOpen;
using Velmora.State;

/// <summary>The ways to the places where something can be had.</summary>
public static partial class ShortcutHelper
{
    public enum PlaceType
    {
        Stage = 0,
        Craft = 1,
        PCShop = 3,
        Arena = 4,
        Quest = 5,
        Staking = 7,
        EventDungeonStage = 8,
        Summon = 12,
        AdventureBoss = 13,
        WorldBoss = 14,
        Grinding = 15,
        EventDungeon = 16,
        Upgrade = 18,
        Collection = 19,
        PatrolReward = 20,
        SeasonPass = 21,
        InfiniteTower = 22,
    }

    /// <summary>Whether the hero has come far enough.</summary>
    public static bool CheckConditionOfShortcut(PlaceType type, int stageId = 0) => type switch
    {
        PlaceType.Stage => stageId == 1 || IsStageReachable(stageId),
        PlaceType.PCShop => false, // its sign only tells that others may sell the thing
        PlaceType.EventDungeonStage => IsEventStageReachable(stageId),
        PlaceType.AdventureBoss => !GameConfig.IsKoreanBuild,
        PlaceType.EventDungeon => RxProps.EventDungeonRow is not null,
        PlaceType.InfiniteTower => RxProps.InfiniteTowerScheduleRow.Value is not null,
        _ => RequiredStageOf(type) is not { } stage || States.Instance.CurrentAvatarState?.WorldInformation.IsStageCleared(stage) == true,
    };

    /// <summary>The stage after which a place opens, if it waits for one.</summary>
    public static int? RequiredStageOf(PlaceType type) => type switch
    {
        PlaceType.Arena => GameConfig.RequiredStage.Arena,
        PlaceType.WorldBoss => GameConfig.RequiredStage.WorldBoss,
        PlaceType.Collection or PlaceType.Staking or PlaceType.PatrolReward => GameConfig.RequiredStage.TutorialEnd,
        PlaceType.SeasonPass => GameConfig.RequiredStage.SeasonPass,
        PlaceType.Upgrade => GameConfig.RequiredStage.Enhancement,
        PlaceType.Grinding => GameConfig.RequiredStage.Grind,
        _ => null,
    };

    /// <summary>Whether what is open now lets the player go to a place.</summary>
    public static bool CheckUIStateForUsingShortcut(PlaceType type) => type switch
    {
        PlaceType.Craft or PlaceType.Staking or PlaceType.Summon or PlaceType.Grinding or PlaceType.Upgrade or PlaceType.PatrolReward =>
            true,
        PlaceType.Quest => !IsShown<BattleResultPopup>() && !IsShown<RankingBattleResultPopup>(),
        _ => !BattleRenderer.Instance.IsOnBattle.Value,
    };

    private static bool IsResultShown =>
        IsShown<BattleResultPopup>()
            || IsShown<RankingBattleResultPopup>()
            || IsShown<InfiniteTowerResultPopup>()
            || IsShown<AdventureBossResultPopup>()
            || IsShown<WorldBossResultPopup>();

    private static bool IsShown<T>()
        where T : Widget => Widget.TryFind<T>(out var window) && window.IsActive();

    /// <summary>Whether the stage was won or is the next one, and its world is open.</summary>
    private static bool IsStageReachable(int stageId) =>
        TableSheets.Instance.WorldSheet.TryGetByStageId(stageId, out var row)
        && States.Instance.CurrentAvatarState?.WorldInformation is { } information && information.TryGetWorld(row.Id, out var world)
        && Math.Max(world.StageClearedId, row.StageBegin - 1) + 1 >= stageId
        && row.Id != Velmora.GameConfig.VeduruveredWorldId // the rules let nobody into this world any more
        && States.Instance.UnlockedWorldIds.Contains(row.Id) && WorldOpenFront.IsStageOpen(row.Id, stageId);

    private static bool IsEventStageReachable(int stageId) =>
        RxProps.EventDungeonRow is { } dungeon
            && Math.Min(Math.Max(RxProps.EventDungeonInfo.Value?.ClearedStageId ?? 0, dungeon.StageBegin - 1) + 1, dungeon.StageEnd)
                >= stageId;
}
