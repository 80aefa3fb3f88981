namespace Velmora.UI;

using R3;
using Velmora.Action;
using Velmora.ApiClient.SeasonPass;
using Velmora.Dispatch;
using Velmora.Dispatch.Adventure;
using Velmora.Engine;
using Velmora.Extensions;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Lookup.WorldOpen;
using Velmora.Model.EnumType;
using Velmora.State;
using Velmora.TableData;

/// <summary>Several plays of a stage in one action: swept, or fought one after another.</summary>
public sealed partial class SweepPopup : PopupWidget
{
    private const int MostPotions = 100, MostPotionsOfFights = 5, MostTickets = EventDungeonBattleSweep.MaxPlayCount;

    private StageSheet.Row? _stage;
    private EventDungeonStageSheet.Row? _eventStage;
    private Action<int, int>? _fight;
    private int _worldId;
    private int _scheduleId;
    private bool _isSweep;
    private int _ap;
    private int _potions;
    private int _tickets;

    public required Label TitleText { get; init; }

    public required CountSlider ApSlider { get; init; }

    public required CountSlider ApStoneSlider { get; init; }

    public required CountSlider TicketSlider { get; init; }

    public required CostButton StartButton { get; init; }

    public required Button CancelButton { get; init; }

    /// <summary>How many plays the choice gives.</summary>
    public required Label TotalPlayCountText { get; init; }

    /// <summary>How many of them the potions give.</summary>
    public required Label PotionPlayCountText { get; init; }

    /// <summary>What the number counts.</summary>
    public required Label PlayCountUnit { get; init; }

    public required Label ExpText { get; init; }

    public required LabelledPart StarText { get; init; }

    public required LabelledPart CourageText { get; init; }

    public required Label EnoughCpText { get; init; }

    public required Label InsufficientCpText { get; init; }

    public required SceneObject EnoughCpContainer { get; init; }

    public required SceneObject InsufficientCpContainer { get; init; }

    public required Label InformationText { get; init; }

    /// <summary>Off, the stage is swept; on, the hero fights each play.</summary>
    public required ToggleControl PageToggle { get; init; }

    public required CanvasGroup CanvasGroupForRepeat { get; init; }

    private static States States => States.Instance;

    private static TableSheets Tables => TableSheets.Instance;

    private static int FullAp => States.GameConfigState!.ActionPointMax;

    private static long Power => States.TotalCP(BattleType.Adventure);

    private ConditionalCostButton Button => StartButton.Conditional();

    private int PotionLimit => _isSweep ? MostPotions : MostPotionsOfFights;

    private int Plays =>
        _stage is null ? _tickets : GetPlayCount(_stage, _potions, _ap) is var (ap, potions) ? ap + potions : 0;

    private long? NeededPower =>
        _stage is { } stage && Tables.SweepRequiredCPSheet.TryGetValue(stage.Id, out var row) ? row.RequiredCP : null;

    /// <summary>The plays paid with action points, and those paid with potions. Each potion is worth a full bar of action points.</summary>
    public static (int ApPlayCount, int ApStonePlayCount) GetPlayCount(StageSheet.Row? row, int apStoneCount, int ap)
    {
        var cost = row?.GetCostOfPlay() ?? 0;
        return cost < 1 ? default : (ap / cost, FullAp / cost * apStoneCount);
    }

    public void Show(int worldId, int stageId, Action<int, int> repeatBattleAction, bool ignoreShowAnimation = false)
    {
        _stage = Tables.StageSheet[stageId];
        _eventStage = null;
        _worldId = worldId;
        _fight = repeatBattleAction;
        var isWon = IsWon(stageId);
        CanvasGroupForRepeat.Alpha = isWon ? 0 : 1;
        CanvasGroupForRepeat.Interactable = !isWon;
        PageToggle.SceneObject.SetActive(!isWon);
        PageToggle.SetSilently(!isWon);
        Open(isWon, ignoreShowAnimation);
    }

    public void ShowEventDungeon(int eventScheduleId, int eventDungeonId, int eventDungeonStageId, bool ignoreShowAnimation = false)
    {
        _stage = null;
        _eventStage = Tables.EventDungeonStageSheet[eventDungeonStageId];
        _worldId = eventDungeonId;
        _scheduleId = eventScheduleId;
        CanvasGroupForRepeat.Alpha = 0;
        CanvasGroupForRepeat.Interactable = false;
        PageToggle.SceneObject.SetActive(false);
        Open(isSweep: true, ignoreShowAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CancelButton.SetAction(() => Close());
        PageToggle.Changed.Subscribe(isFight => SetMode(!isFight)).AddTo(this);
        Follow(ApSlider, steps => _ap = steps * _stage?.GetCostOfPlay() ?? 0);
        Follow(ApStoneSlider, steps => _potions = steps);
        Follow(TicketSlider, steps => _tickets = steps);
        Button.OnPaid(Start);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(ReactiveAvatarState.Inventory.Subscribe(_ => SetMode(_isSweep, keepChoice: true)));
        OwnWhileActive(ReactiveAvatarState.ObservableActionPoint.Subscribe(_ => SetMode(_isSweep, keepChoice: true)));
        OwnWhileActive(RxProps.EventDungeonTicketProgress.Subscribe(_ => SetMode(_isSweep, keepChoice: true)));
    }

    private static bool IsWon(int stageId) => States.CurrentAvatarState!.WorldInformation.IsStageCleared(stageId);

    private static void Offer(CountSlider slider, int most, int chosen)
    {
        slider.Slider.SetSilently(0); // the old value may lie outside the new range, and must not be told as a choice
        slider.Slider.SetRange(0, most);
        slider.Slider.SetSilently(chosen);
    }

    private void Follow(CountSlider slider, Action<int> choose)
    {
        slider.Slider.WholeSteps = true;
        slider.Slider.Changed.Subscribe(steps =>
        {
            choose((int)steps);
            Refresh();
        }).AddTo(this);
    }

    private void Open(bool isSweep, bool ignoreShowAnimation)
    {
        _tickets = 0;
        SetMode(isSweep);
        Show(ignoreShowAnimation);
    }

    /// <summary>
    /// Offers all action points and no potion at first. When the inventory changes meanwhile, the player's choice
    /// is kept as far as it is still possible.
    /// </summary>
    private void SetMode(bool isSweep, bool keepChoice = false)
    {
        _isSweep = isSweep;
        if (_stage is null && _eventStage is null)
        {
            return;
        }

        foreach (var slider in (CountSlider[])[ApSlider, ApStoneSlider])
        {
            slider.SceneObject.SetActive(_stage is not null);
        }

        TicketSlider.SceneObject.SetActive(_stage is null);
        if (_stage is { } stage)
        {
            var cost = Math.Max(1, stage.GetCostOfPlay());
            var most = (int)(ReactiveAvatarState.ActionPoint / cost);
            var mostPotions = MostPotionsFor(stage, cost);
            (_ap, _potions) = keepChoice ? (Math.Min(_ap, most * cost), Math.Min(_potions, mostPotions)) : (most * cost, 0);
            Offer(ApSlider, most, _ap / cost);
            Offer(ApStoneSlider, mostPotions, _potions);
        }
        else
        {
            var most = Math.Min(EventTickets.Left, MostTickets);
            _tickets = Math.Min(_tickets, most);
            Offer(TicketSlider, most, _tickets);
        }

        Refresh();
    }

    /// <summary>Limits the potions to the plays for which the hero has enough of the stage's entry item.</summary>
    private int MostPotionsFor(StageSheet.Row stage, int cost)
    {
        var most = Math.Min(CostTypeExtensions.GetUsableItemCount((int)CostType.ApPotion), PotionLimit);
        return stage is { EntryCostItemId: > 0, EntryCostItemCount: > 0 } && FullAp / cost is > 0 and var plays
            ? Math.Min(most, HeldFor(stage) / stage.EntryCostItemCount / plays)
            : most;
    }

    private static int HeldFor(StageSheet.Row stage) => (CostType)stage.EntryCostItemId switch
    {
        CostType.Hourglass => CostTypeExtensions.GetUsableItemCount(CostTypeExtensions.HourglassId),
        CostType.ApPotion or CostType.CatalystPotion => CostTypeExtensions.GetUsableItemCount(stage.EntryCostItemId),
        _ => States.CurrentAvatarState!.Inventory.GetMaterialCount(stage.EntryCostItemId),
    };

    private void Refresh()
    {
        var plays = Plays;
        var needed = NeededPower;
        var isStrong = needed is null || Power >= needed;
        Tell(ApSlider, _ap, FullAp, ReactiveAvatarState.ActionPoint);
        Tell(ApStoneSlider, _potions, PotionLimit, CostTypeExtensions.GetUsableItemCount((int)CostType.ApPotion));
        Tell(TicketSlider, _tickets, (int)TicketSlider.Slider.Maximum, EventTickets.Left, "UI_EVENT_DUNGEON_TICKET_HAVE");
        TotalPlayCountText.Text = $"{plays}";
        var byPotions = GetPlayCount(_stage, _potions, _ap).ApStonePlayCount;
        PotionPlayCountText.Text = byPotions > 0 ? $"(+{byPotions})" : string.Empty;
        PlayCountUnit.Text = L10nManager.Localize(plays == 1 ? "UI_SWEEP_ONE_FIGHT" : "UI_SWEEP_FIGHTS");
        ExpText.Text = $"{(_isSweep ? "+" : "≤ ")}{Exp().Parted()}"; // lost fights bring less
        StarText.Whole.SetActive(!_isSweep); // a sweep gathers no stars
        Courage.Show(
            [CourageText.Whole], CourageText, _stage is null ? ActionType.event_dungeon : ActionType.hack_and_slash_sweep,
            _isSweep ? plays : 0); // fights show the stars there
        var id = _stage?.Id ?? 0;
        StarText.Text = $"≤ {Math.Min(plays * 2, StageBuffs.StarsNeeded(id) - StageBuffs.StarsOf(id))}";
        InformationText.Text = plays == 0 ? L10nManager.Localize(_stage is null ? "UI_EVENT_SWEEP_INFORMATION" : "UI_INFORMATION")
            : _stage is null ? L10nManager.Localize("UI_EVENT_DUNGEON_TICKET_DESCRIPTION")
            : _isSweep ? L10nManager.Localize("UI_BOOSTER_POPUP_DESCRIPTION")
            : string.Empty;

        EnoughCpContainer.SetActive(needed is not null && isStrong && _isSweep);
        InsufficientCpContainer.SetActive(_isSweep ? needed is not null && !isStrong : Find<BattlePreparation>().Enemies.IsTooStrong);
        EnoughCpText.Text = L10nManager.Localize("UI_SWEEP_CP", (needed ?? 0).Parted());
        InsufficientCpText.Text = _isSweep ? EnoughCpText.Text : L10nManager.Localize("UI_OUTLOOK_BAD");

        TitleText.Text = L10nManager.Localize(_isSweep ? "UI_SWEEP" : "UI_REPEAT");
        Button.Text = L10nManager.Localize(_isSweep ? "UI_SWEEP_START" : "UI_BATTLE_START");
        Button.SetCost(_stage is not { } stage ? [(CostType.EventDungeonTicket, _tickets)]
            :
            [
                (CostType.ActionPoint, _ap), (CostType.ApPotion, _potions),
                ((CostType)stage.EntryCostItemId, stage.EntryCostItemCount * plays),
            ]);
        Button.Interactable = plays > 0 && (_stage is null
            || (WorldOpenFront.IsStageOpen(_worldId, _stage.Id)
                && (isStrong || !_isSweep)
                && (_stage.EntryCostItemCount < 1 || HeldFor(_stage) >= _stage.EntryCostItemCount * plays)));

        static void Tell(CountSlider slider, long chosen, long most, long held, string label = "UI_AP_YOU_HAVE")
        {
            slider.Chosen.Text = chosen.Parted();
            slider.Most.Text = $"/{most.Parted()}";
            slider.Held.Text = $"{L10nManager.Localize(label)} {held.Parted()}";
        }
    }

    /// <summary>The experience that the chosen plays will give.</summary>
    private long Exp()
    {
        var avatar = States.CurrentAvatarState!;
        return _stage is { } stage
            ? Math.Max(0, avatar.GetLevelAndExp(Tables.CharacterLevelSheet, stage.Id, Plays).Exp - avatar.Exp)
            : RxProps.EventScheduleRowForDungeon.Value?.GetStageExp(_eventStage!.GetStageNumber(), _tickets) ?? 0;
    }

    private void Start()
    {
        var plays = Plays;
        var exp = Exp();
        var gear = Loadout.Of(BattleType.Adventure);
        if (plays < 1)
        {
            NotificationSystem.Announce("UI_SWEEP_PLAY_COUNT_ZERO");
        }
        else if (_eventStage is { } dungeon)
        {
            ActionManager.Instance.EventDungeonBattleSweep(
                _scheduleId, _worldId, dungeon.Id, gear.Equipments, gear.Costumes, [], gear.Runes, plays);
            Close();
            Find<SweepResultPopup>().ShowEventDungeon(dungeon, _worldId, plays, exp);
        }
        else if (!_isSweep)
        {
            Close();
            _fight!(plays, _potions);
        }
        else if (NeededPower is not { } needed)
        {
            QmDebug.LogError($"Not found required CP for stageId: {_stage!.Id}");
        }
        else if (Power < needed)
        {
            NotificationSystem.Announce("ERROR_SWEEP_REQUIRED_CP");
        }
        else
        {
            var stage = _stage!;
            var (ap, potions) = GetPlayCount(stage, _potions, _ap);
            ActionManager.Instance.HackAndSlashSweep(
                gear.Costumes, gear.Equipments, gear.Runes, _potions, ap * stage.GetCostOfPlay(), _worldId, stage.Id, plays);
            Close();
            Find<SweepResultPopup>().Show(stage, _worldId, ap, potions, exp);
        }
    }
}
