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
    }

    /// <summary>Whether the hero has come far enough.</summary>
    public static bool CheckConditionOfShortcut(PlaceType type, int stageId = 0)
    {
        var world = States.Instance.CurrentAvatarState?.WorldInformation;
        return type switch
        {
            PlaceType.Stage => stageId == 1 || IsStageReachable(stageId),
            PlaceType.PCShop => LobbyMenu.IsMarketOpen,
            PlaceType.Arena => world?.IsStageCleared(GameConfig.RequiredStage.Arena) == true,
            PlaceType.EventDungeonStage => IsEventStageReachable(stageId),
            PlaceType.AdventureBoss => !GameConfig.IsKoreanBuild,
            PlaceType.WorldBoss => world?.IsStageCleared(GameConfig.RequiredStage.WorldBoss) == true,
            PlaceType.EventDungeon => RxProps.EventDungeonRow is not null,
            PlaceType.Collection or PlaceType.Staking or PlaceType.PatrolReward =>
                world?.IsStageCleared(GameConfig.RequiredStage.TutorialEnd) == true,
            PlaceType.SeasonPass => world?.IsStageCleared(GameConfig.RequiredStage.SeasonPass) == true,
            PlaceType.Upgrade => world?.IsStageCleared(GameConfig.RequiredStage.Enhancement) == true,
            PlaceType.Grinding => world?.IsStageCleared(GameConfig.RequiredStage.Grind) == true,
            _ => true,
        };
    }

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
