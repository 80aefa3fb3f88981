namespace Velmora.UI;

using System.Numerics;
using Libzarn.Types.Assets;
using R3;
using Velmora.Dispatch;
using Velmora.Dispatch.Adventure;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Lookup.WorldOpen;
using Velmora.Model;
using Velmora.Model.EnumType;
using Velmora.Model.Quest;
using Velmora.State;
using Velmora.TableData;

/// <summary>The map: the great tree with its nine lands, of which the player chooses one.</summary>
public sealed partial class WorldMap : Widget
{
    private const int FirstHardWorld = 10, LastNormalStage = 450, LastStageOpenToAll = 520;

    private WorldMapMode _currentMode;

    public enum WorldMapMode
    {
        Normal,
        Hard,
    }

    public required Button CloseButton { get; init; }

    /// <summary>The nine lands, from the roots of the tree to its crown.</summary>
    public required IReadOnlyList<WorldButton> WorldButtons { get; init; }

    public required ListStrip NormalModeButton { get; init; }

    public required ListStrip HardModeButton { get; init; }

    public required Image BackgroundImage { get; init; }

    public required Sprite NormalBackgroundSprite { get; init; }

    public required Sprite HardBackgroundSprite { get; init; }

    /// <summary>Fireflies over the normal lands, embers over the hard ones.</summary>
    public required SceneObject NormalEffectObject { get; init; }

    public required SceneObject HardEffectObject { get; init; }

    public required SignButton EventDungeon { get; init; }

    public required LabelledPart EventDungeonTime { get; init; }

    public required WorldMapSeason WorldMapAdventureBossButton { get; init; }

    public required WorldMapSeason WorldMapInfiniteTowerButton { get; init; }

    /// <summary>All that stands on the picture of the tree.</summary>
    public required CanvasGroup Lands { get; init; }

    /// <summary>The hero, who stands on the land where the player is.</summary>
    public required HeroStand HeroFigure { get; init; }

    public ViewModel SharedViewModel { get; } = new();

    public bool HasNotification => StageIdToNotify > 0;

    /// <summary>The stage to which the player should go next; -1 for none.</summary>
    public int StageIdToNotify { get; private set; } = -1;

    private static TableSheets Tables => TableSheets.Instance;

    private static States States => States.Instance;

    private IEnumerable<WorldButton> Shown => WorldButtons.Where(button => button.SceneObject.ActiveSelf);

    /// <summary>The land where the player is.</summary>
    private WorldButton? Home => Shown.LastOrDefault(land =>
        SharedViewModel.WorldInformation?.IsWorldUnlocked(land.Id) == true && land.State == WorldButton.WorldState.Unlocked);

    /// <summary>Opens the map from the village, and after a fight.</summary>
    public void Show(WorldInformation worldInformation, bool blockWorldUnlockPopup = false)
    {
        WorldOpenFront.RefreshAsync().Forget("What is open");
        Find<Status>().Close(ignoreCloseAnimation: true);
        Open(worldInformation);
        StartRoutine(DrawAhead());
        UpdateAssets(isEvent: false);
        if (!blockWorldUnlockPopup)
        {
            ShowManyWorldUnlockPopup();
        }

        Find<AdventureBossRewardPopup>().Show();
    }

    public void Show(int worldId, int stageId)
    {
        Open(States.CurrentAvatarState!.WorldInformation);
        ShowWorld(worldId, stageId);
        Find<AdventureBossRewardPopup>().Show();
    }

    /// <summary>Opens a land at its next stage.</summary>
    public void ShowWorld(int worldId)
    {
        if (worldId == 1)
        {
            Analyzer.Track(
                "Vantor/Click Yggdrasil", ("AvatarAddress", $"{States.Instance.CurrentAvatarState?.Address}"),
                ("AgentAddress", $"{States.Instance.AgentState?.Address}"));
        }

        var known = SharedViewModel.WorldInformation ??= States.CurrentAvatarState!.WorldInformation;
        if (!known.IsWorldUnlocked(worldId))
        {
            known.UnlockWorld(worldId, 0, Tables.WorldSheet); // the chain will do the same with the first fight there
        }

        _ = known.TryGetWorld(worldId, out var world);
        var next = world.GetNextStageId();
        var open = WorldOpenFront.GetOpenedStageEnd(worldId);
        ShowWorld(worldId, open >= world.StageBegin ? Math.Min(next, open) : next);
    }

    public void ShowWorld(int worldId, int stageId)
    {
        Find<StageInformation>().Close(ignoreCloseAnimation: true); // the panel of another land hears nothing of the new choice
        SharedViewModel.SelectedWorldId.Value = worldId;
        SharedViewModel.SelectedStageId.Value = stageId;
        SharedViewModel.WorldInformation ??= States.CurrentAvatarState!.WorldInformation;
        UpdateNotificationInfo();
        Find<StageInformation>().Show(SharedViewModel, Tables.WorldSheet[worldId], StageType.HackAndSlash);
        UpdateAssets(isEvent: false);
    }

    public void ShowEventDungeonStage(EventDungeonSheet.Row eventDungeonRow)
    {
        Find<StageInformation>().Close(ignoreCloseAnimation: true);
        if (!IsActive())
        {
            Open(States.CurrentAvatarState!.WorldInformation);
        }

        var next = RxProps.EventDungeonInfo.Value is { ClearedStageId: > 0 and var won }
            ? Math.Min(won + 1, eventDungeonRow.StageEnd)
            : eventDungeonRow.StageBegin;
        SharedViewModel.SelectedWorldId.Value = eventDungeonRow.Id;
        SharedViewModel.SelectedStageId.Value = next;
        StageIdToNotify = next;
        Find<StageInformation>().Show(SharedViewModel, eventDungeonRow, next, next);
        UpdateAssets(isEvent: true);
    }

    /// <summary>Leads from a window of an event that is over back to the map.</summary>
    public static void EndEvent(Widget window) => Lobby.LeadFrom(window, () =>
    {
        Lobby.Pass(() => Find<WorldMap>().Show(States.CurrentAvatarState!.WorldInformation, blockWorldUnlockPopup: true));
        Find<OneButtonSystem>().Show(L10nManager.Localize("UI_EVENT_OVER"), L10nManager.Localize("UI_OK"), null);
    });

    /// <summary>Shows for every land whether this hero can enter or open it.</summary>
    public void SetWorldInformation(WorldInformation worldInformation)
    {
        SharedViewModel.WorldInformation = worldInformation;
        UpdateNotificationInfo();
        foreach (var land in Shown)
        {
            var isNext = StageIdToNotify >= land.StageBegin && StageIdToNotify <= land.StageEnd;
            if (IsGated(land))
            {
                land.Show(WorldButton.WorldState.Locked, isNext: false);
            }
            else if (worldInformation.IsWorldUnlocked(land.Id) || IsUnlockConditionMet(land.Id))
            {
                land.Show(
                    States.UnlockedWorldIds.Contains(land.Id) ? WorldButton.WorldState.Unlocked : WorldButton.WorldState.Unlockable,
                    isNext);
            }
            else
            {
                land.Show(WorldButton.WorldState.Locked, isNext: false);
            }
        }

        UpdateOpenStatusBubbles();
        ShowHero();
    }

    /// <summary>The next land quest, or the next stage of the hard lands for those who have won all others.</summary>
    public void UpdateNotificationInfo()
    {
        var hero = States.CurrentAvatarState;
        var goal = hero?.QuestList.OfType<WorldQuest>().Where(quest => !quest.Complete).MinBy(quest => quest.Goal)?.Goal ?? -1;
        if (goal < 0 && (SharedViewModel.WorldInformation ?? hero?.WorldInformation) is { } known && known.IsStageCleared(LastNormalStage))
        {
            var next = Tables.WorldSheet.OrderedList!.FirstOrDefault(row => IsHardWorld(row.Id) && !known.IsStageCleared(row.StageEnd));
            goal = next is null ? -1 : known.TryGetWorld(next.Id, out var world) ? world.GetNextStageId() : next.StageBegin;
        }

        StageIdToNotify = goal > 0 && !WorldOpenFront.IsStageOpen(goal) ? -1 : goal;
    }

    /// <summary>The lands cost action points, the event has tickets of its own.</summary>
    public void UpdateAssets(bool isEvent) =>
        Find<HeaderMenuStatic>().Show(isEvent ? AssetVisibleState.EventDungeon : AssetVisibleState.Battle);

    /// <summary>Tells of a newly opened land, if all players have opened it together.</summary>
    public bool TryShowWorldOpenedPopup(int worldId)
    {
        if (!Tables.WorldSheet.TryGetValue(worldId, out var row) || row.StageBegin <= LastStageOpenToAll)
        {
            return false;
        }

        Find<OneButtonSystem>().Show(
            L10nManager.Localize("UI_WORLD_OPEN_UNLOCKED", L10nManager.LocalizeWorldName(worldId)),
            L10nManager.Localize("UI_OK"), () => { });
        return true;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = () =>
        {
            Close(ignoreCloseAnimation: true);
            Lobby.Enter(true);
        };
        SubmitWidget = () =>
        {
            if ((Shown.FirstOrDefault(land => land.HasNotificationImage.SceneObject.ActiveSelf) ?? Home) is { } land)
            {
                Enter(land);
            }
        };
        CloseButton.SetAction(() => CloseWidget());
        NormalModeButton.SetAction(() => Turn(WorldMapMode.Normal));
        HardModeButton.SetAction(() => Turn(WorldMapMode.Hard));
        foreach (var land in WorldButtons)
        {
            land.OnClickSubject.Subscribe(Enter).AddTo(this);
        }

        EventDungeon.Button.SetAction(() =>
        {
            if (RxProps.EventDungeonRow is { } row)
            {
                ShowEventDungeonStage(row);
            }
            else
            {
                NotificationSystem.Tell("UI_EVENT_NOT_IN_PROGRESS");
            }
        });
        WorldMapInfiniteTowerButton.WorldButton.Button.SetAction(EnterTower);
        WorldMapAdventureBossButton.WorldButton.Button.SetAction(EnterAdventureBoss);
        WorldMapAdventureBossButton.PrevSeasonPopupBtn.SetAction(
            () => Find<PreviousSeasonReportPopup>().Show(Boss.EndedSeasons.FirstOrDefault()));
        WorldMapInfiniteTowerButton.LoadingIndicator.Whole.SetActive(false);
        WorldMapInfiniteTowerButton.PrevSeasonPopupBtn.SceneObject.SetActive(false);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(WorldOpenFront.Changed.Subscribe(_ => SetWorldInformation(SharedViewModel.WorldInformation!)));
        OwnWhileActive(WorldOpenFront.Evaluated.Subscribe(_ => UpdateOpenStatusBubbles()));
        OwnWhileActive(RxProps.EventScheduleRowForDungeon.Subscribe(
            row => EventDungeon.Icon.Set("_Color", row is null ? new(0.5f, 0.5f, 0.55f) : Colour.White)));
        OwnWhileActive(Game.Instance.Agent.BlockIndexSubject.Prepend(Game.Instance.Agent.BlockIndex).Subscribe(block =>
        {
            var dungeon = RxProps.EventScheduleRowForDungeon.Value;
            EventDungeonTime.Whole.SetActive(dungeon is not null);
            EventDungeonTime.Text = (dungeon?.DungeonEndBlockIndex - block)?.BlockRangeToCountdown(limitUnit: true) ?? string.Empty;
            EventDungeon.Badge.Show(dungeon is not null);
            ShowTower(block);
            ShowAdventureBoss();
        }));
        OwnWhileActive(Boss.CurrentState.Subscribe(_ => ShowAdventureBoss()));
        OwnWhileActive(LoadingHelper.Wanted.CombineLatest(LoadingHelper.ClaimAdventureBossReward, (calls, claims) => calls || claims)
            .Subscribe(WorldMapAdventureBossButton.LoadingIndicator.Whole.SetActive));
    }

    /// <summary>
    /// Brings all lands up to date and shows the map. Ways that only pass the map need it too, since the way back leads here.
    /// </summary>
    private void Open(WorldInformation known)
    {
        SharedViewModel.WorldInformation = known;
        ApplyMode(
            Tables.WorldSheet.Values.Any(row => IsHardWorld(row.Id) && (known.IsWorldUnlocked(row.Id) || IsUnlockConditionMet(row.Id)))
                ? WorldMapMode.Hard
                : WorldMapMode.Normal);
        Show(ignoreShowAnimation: true);
        ShowLands();
    }

    private void Turn(WorldMapMode mode)
    {
        ApplyMode(mode);
        ShowLands();
    }

    /// <summary>The names of the lands hang on the tree.</summary>
    private void ShowLands() => StartRoutine(UI.DrawAhead.Reveal(Lands, BackgroundImage.SceneObject));

    private static bool IsHardWorld(int id) => id is >= FirstHardWorld and <= 10000;

    private static bool IsGated(WorldButton land) => !WorldOpenFront.IsStageOpen(land.Id, land.StageBegin);

    /// <summary>Draws the lands that the player will most likely enter: that of the next stage, then that of the event.</summary>
    private Co DrawAhead()
    {
        yield return null;
        if (Tables.WorldSheet.TryGetByStageId(StageIdToNotify, out var row))
        {
            Find<StageInformation>().DrawAhead(row, StageIdToNotify);
        }

        yield return Wait.Seconds(2);
        if (RxProps.EventDungeonRow is { } dungeon)
        {
            Find<StageInformation>().DrawAhead(dungeon, dungeon.StageBegin);
        }
    }

    private bool IsUnlockConditionMet(int worldId) =>
        Tables.WorldUnlockSheet.OrderedList!.FirstOrDefault(row => row.WorldIdToUnlock == worldId) is { } unlock
        && (!Tables.WorldSheet.TryGetByStageId(unlock.StageId, out var row) || row.Id == unlock.WorldId)
        && SharedViewModel.WorldInformation?.IsStageCleared(unlock.StageId) == true;

    private void ApplyMode(WorldMapMode mode)
    {
        _currentMode = mode;
        var isHard = mode == WorldMapMode.Hard;
        NormalModeButton.IsChosen = !isHard;
        HardModeButton.IsChosen = isHard;
        BackgroundImage.Sprite = isHard ? HardBackgroundSprite : NormalBackgroundSprite;
        NormalEffectObject.SetActive(!isHard);
        HardEffectObject.SetActive(isHard);
        var rows = Tables.WorldSheet.OrderedList!.Where(row => row.Id != GameConfig.VeduruveredWorldId && IsHardWorld(row.Id) == isHard)
            .ToArray();
        WorldButtons.Show(rows, (button, row) => button.Set(row));
        SetWorldInformation(SharedViewModel.WorldInformation!);
    }

    /// <summary>Shows the bubble over the next land to open only.</summary>
    private void UpdateOpenStatusBubbles()
    {
        var isHard = _currentMode == WorldMapMode.Hard;
        var isTold = false;
        foreach (var land in WorldButtons.Where(land => IsHardWorld(land.Id) == isHard).OrderBy(land => land.Id))
        {
            var isNext = isHard && !isTold;
            var status = isNext ? WorldOpenFront.GetNextOpenStatus(land.Id) : null;
            if (isHard)
            {
                land.SceneObject.SetActive(!isTold || !IsGated(land));
            }

            if (isNext && land.State == WorldButton.WorldState.Unlockable && land.StageBegin > LastStageOpenToAll)
            {
                land.OpenStatusBubble.ShowTapToOpen();
            }
            else
            {
                land.OpenStatusBubble.Show(status);
            }

            isTold |= status is not null;
        }
    }

    /// <summary>At the front of the land, so that his hat does not cover the name of the next one.</summary>
    internal void Place(WorldButton home) => HeroFigure.Transform.LocalPosition = home.Transform.LocalPosition - new Vector3(0, 10, 0);

    private void ShowHero()
    {
        HeroFigure.Clear();
        if (Home is { } home)
        {
            Place(home);
            HeroFigure.Follow(BattleType.Adventure);
        }
    }

    private void Enter(WorldButton land)
    {
        if (IsGated(land))
        {
            NotificationSystem.Tell("UI_WORLD_OPEN_LOCKED");
        }
        else if (land.State == WorldButton.WorldState.Unlocked)
        {
            ShowWorld(land.Id);
        }
        else if (land.State == WorldButton.WorldState.Unlockable && !ShowManyWorldUnlockPopup())
        {
            AskForCrystals([land.Id], balance => balance.GetPaymentFormatText(
                L10nManager.Localize("UI_UNLOCK_WORLD_FORMAT", L10nManager.LocalizeWorldName(land.Id)), CostOf([land.Id])));
        }
    }

    /// <summary>All lands that only wait for crystals, at once. With one of them there is nothing to offer.</summary>
    private bool ShowManyWorldUnlockPopup()
    {
        var known = SharedViewModel.WorldInformation!;
        int[] ids = [.. Shown.Where(land => land.State == WorldButton.WorldState.Unlockable && !known.IsWorldUnlocked(land.Id))
            .Select(land => land.Id)
            .Order()];
        if (ids.Length < 2)
        {
            return false;
        }

        AskForCrystals(ids, _ => L10nManager.Localize("CRYSTAL_MIGRATION_WORLD_ALL_OPEN_FORMAT", CostOf(ids).Parted()));
        return true;
    }

    private static BigInteger CostOf(int[] ids) => CrystalCalculator.CalculateWorldUnlockCost(ids, Tables.WorldUnlockSheet).MajorUnit;

    private static void AskForCrystals(int[] ids, Func<FungibleAssetValue, string> ask)
    {
        var balance = States.CrystalBalance;
        var cost = CostOf(ids);
        Find<PaymentPopup>().ShowCheckPaymentCrystal(balance.MajorUnit, cost, ask(balance), () =>
        {
            var loading = Find<LoadingScreen>();
            loading.Show(LoadingScreen.LoadingType.WorldUnlock);
            ActionManager.Instance.UnlockWorld([.. ids], (int)cost).Subscribe(
                evaluation => CloseIf(evaluation.Exception is not null), end => CloseIf(end.IsFailure)); // success is told by the render

            void CloseIf(bool hasFailed)
            {
                if (hasFailed)
                {
                    loading.Close();
                }
            }
        });
    }

    /// <summary>What is chosen on the map; the panel of the stages follows it.</summary>
    public sealed class ViewModel
    {
        public ReactiveValue<int> SelectedWorldId { get; } = new(1);

        public ReactiveValue<int> SelectedStageId { get; } = new(1);

        public WorldInformation? WorldInformation { get; set; }
    }
}
