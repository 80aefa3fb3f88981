namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Extensions;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.TableData;

/// <summary>The steps of each way.</summary>
public static partial class ShortcutHelper
{
    private static HeaderMenuStatic Header => Widget.Find<HeaderMenuStatic>();

    /// <summary>The way to a place of which only the kind is known.</summary>
    public static System.Action GetShortcutAction(
        Widget caller, PlaceType placeType, Summon.SummonType? summonType = null, int? worldId = null, int? stageId = null) =>
        UnlessFighting((placeType, worldId, stageId, summonType) switch
        {
            (PlaceType.Stage, { } world, { } stage, _) => Leaving(caller, () => ShortcutActionForStage(world, stage)),
            (PlaceType.Stage, _, _, _) => throw new ArgumentException("WorldId, StageId is null"),
            (PlaceType.EventDungeonStage, _, { } stage, _) => Leaving(caller, () => ShortcutActionForEventStage(stage)),
            (PlaceType.EventDungeonStage, _, _, _) => throw new ArgumentException("StageId is null"),
            (PlaceType.Summon, _, _, { } type) => Leaving(caller, () => Widget.Find<Summon>().Show(type)),
            (PlaceType.Summon, _, _, _) => throw new ArgumentException("summonType is null"),
            (PlaceType.Collection, _, _, _) => Leaving(caller, () => Widget.Find<Collection>().Show()),
            _ => GetAcquisitionPlace(caller, placeType)?.OnClick
                ?? throw new ArgumentOutOfRangeException(nameof(placeType), placeType, null),
        }, placeType);

    /// <summary>Null for places to which only a stage or a thing leads.</summary>
    public static AcquisitionPlace? GetAcquisitionPlace(Widget caller, PlaceType type) =>
        type is PlaceType.Stage or PlaceType.EventDungeonStage or PlaceType.Craft or PlaceType.Upgrade ? null : PlaceOf(caller, type);

    public static void ShortcutActionForStage(int worldId, int stageId, bool showByGuideQuest = false)
    {
        Widget.Find<WorldMap>().Show(worldId, stageId);
        Widget.Find<BattlePreparation>().Show(
            StageType.HackAndSlash, worldId, stageId, $"{L10nManager.LocalizeWorldName(worldId)} {stageId}",
            ignoreShowAnimation: true, showByGuideQuest);
        Header.UpdateAssets(AssetVisibleState.Battle);
    }

    public static void ShortcutActionForEventStage(int eventDungeonStageId, bool showByGuideQuest = false)
    {
        if (ShowEventDungeon() is not { } dungeon)
        {
            return;
        }

        Widget.Find<WorldMap>().SharedViewModel.SelectedStageId.Value = eventDungeonStageId;
        Header.Show(AssetVisibleState.EventDungeon, ignoreShowAnimation: true);
        Widget.Find<BattlePreparation>().Show(
            StageType.EventDungeon, dungeon.Id, eventDungeonStageId,
            $"{dungeon.GetLocalizedName()} {eventDungeonStageId.ToEventDungeonStageNumber()}", ignoreShowAnimation: true, showByGuideQuest);
    }

    /// <summary>
    /// Opens the adventure boss's tower, or the window that calls him. Between the seasons, tells when the next one begins.
    /// </summary>
    public static void ShortcutActionForAdventureBoss(Widget caller)
    {
        if (Game.Instance.AdventureBossData.IsOpen)
        {
            caller.CloseWithOtherWidgets();
            Widget.Find<WorldMap>().Show(States.Instance.CurrentAvatarState!.WorldInformation, blockWorldUnlockPopup: true);
        }

        WorldMap.EnterAdventureBoss();
    }

    public static void ShortcutActionForWorldBoss(Widget caller)
    {
        var tip = Game.Instance.Agent.BlockIndex;
        if (WorldBossFrontHelper.IsItInSeason(tip))
        {
            caller.CloseWithOtherWidgets();
            Widget.Find<WorldBoss>().Show();
        }
        else if (WorldBossFrontHelper.TryGetNextRow(tip, out var next))
        {
            WorldMap.TellStart("UI_ADVENTUREBOSS_SEASON_ENDED", next.StartedBlockIndex);
        }
        else
        {
            OneLineSystem.Warn("There is no world boss schedule.");
        }
    }

    public static void ShortcutActionForEventDungeon(Widget caller)
    {
        if (RxProps.EventDungeonRow is null)
        {
            OneLineSystem.Refuse("UI_NO_EVENT_DUNGEON");
            return;
        }

        caller.CloseWithOtherWidgets();
        ShowEventDungeon();
    }

    /// <summary>
    /// Goes nowhere during a fight. From the result of a fight, every way leads through the village. Savings and patrol open over both.
    /// </summary>
    /// <param name="go">The way.</param>
    /// <param name="place">Where it leads, if some results do not let the player go there.</param>
    internal static System.Action UnlessFighting(System.Action go, PlaceType? place = null) => () =>
    {
        if (!BattleRenderer.Instance.IsOnBattle.Value || place is PlaceType.Staking or PlaceType.PatrolReward)
        {
            go();
        }
        else if (IsResultShown && (place is not { } type || CheckUIStateForUsingShortcut(type)))
        {
            Lobby.Enter(go);
        }
        else
        {
            NotificationSystem.Refuse("UI_BLOCK_EXIT");
        }
    };

    private static AcquisitionPlace PlaceOf(Widget caller, PlaceType type, ItemSheet.Row? item = null) => type switch
    {
        PlaceType.Craft => new(
            type, L10nManager.Localize("CRAFT"),
            Leaving(caller, () => Widget.Find<Craft>().ShowWithItemRow(item!))),
        PlaceType.PCShop => new(
            type, L10nManager.Localize("UI_SHOP_PC"),
            Over(caller, () => Widget.Find<LobbyMenu>().GoToMarket(TradeType.Buy))),
        PlaceType.Arena => new(
            type, L10nManager.Localize("UI_MAIN_MENU_RANKING"),
            Leaving(caller, () => Widget.Find<ArenaJoin>().ShowAsync().Forget("The way into the arena"))),
        PlaceType.Quest => new(type, L10nManager.Localize("UI_QUEST"), Over(caller, () =>
        {
            Widget.Find<AvatarInfoPopup>().Close();
            Widget.Find<QuestPopup>().Show();
        })),
        PlaceType.Staking => new(type, L10nManager.Localize("UI_PLACE_STAKING"), Over(caller, () => Widget.Find<StakingPopup>().Show())),
        PlaceType.Summon => new(type, L10nManager.Localize("UI_SUMMON"), Leaving(caller, () => Widget.Find<Summon>().ShowKind(
            item?.ItemSubType switch
            {
                null => null,
                ItemSubType.Aura => Summon.SummonType.ARUA,
                ItemSubType.Grimoire => Summon.SummonType.GRIMORE,
                _ => Summon.SummonType.COSTUME,
            }))),
        PlaceType.AdventureBoss =>
            new(type, L10nManager.Localize("UI_ADVENTURE_BODD_BACK_BUTTON"), () => ShortcutActionForAdventureBoss(caller)),
        PlaceType.WorldBoss => new(type, L10nManager.Localize("UI_MAIN_MENU_WORLDBOSS"), () => ShortcutActionForWorldBoss(caller)),
        PlaceType.Grinding => new(
            type, L10nManager.Localize("GRIND_UI_BUTTON"),
            Leaving(caller, () => Widget.Find<Grind>().Show())),
        PlaceType.EventDungeon => new(type, L10nManager.Localize("UI_EVENT_DUNGEON"), () => ShortcutActionForEventDungeon(caller)),
        PlaceType.Upgrade => new(
            type, L10nManager.Localize("UI_UPGRADE_EQUIPMENT"),
            Leaving(caller, () => Widget.Find<Enhancement>().Show(item!))),
        PlaceType.Collection => new(type, L10nManager.Localize("UI_COLLECTION"), Leaving(caller, () => Widget.Find<Collection>().Show())),
        PlaceType.PatrolReward =>
            new(type, L10nManager.Localize("UI_PATROL_REWARD"), Over(caller, () => Widget.Find<PatrolRewardPopup>().Show())),
        PlaceType.SeasonPass =>
            new(type, L10nManager.Localize("UI_MENU_SEASON_PASS"), Over(caller, () => Widget.Find<SeasonPass>().Show())),
        PlaceType.InfiniteTower => new(type, L10nManager.Localize("UI_INFINITETOWER"), Leaving(caller, () =>
        {
            Widget.Find<WorldMap>().Show(States.Instance.CurrentAvatarState!.WorldInformation, blockWorldUnlockPopup: true);
            WorldMap.EnterTower();
        })),
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };

    private static EventDungeonSheet.Row? ShowEventDungeon()
    {
        var dungeon = RxProps.EventDungeonRow;
        if (dungeon is not null)
        {
            Widget.Find<WorldMap>().ShowEventDungeonStage(dungeon);
        }

        return dungeon;
    }

    /// <summary>Closes all other windows first.</summary>
    private static System.Action Leaving(Widget caller, System.Action show) => () =>
    {
        caller.CloseWithOtherWidgets();
        show();
    };

    /// <summary>Closes only the tooltip that has shown the way.</summary>
    private static System.Action Over(Widget caller, System.Action show) => () =>
    {
        if (caller is ItemTooltip)
        {
            caller.Close();
        }

        show();
    };
}
