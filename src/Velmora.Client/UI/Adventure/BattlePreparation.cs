namespace Velmora.UI;

using R3;
using Velmora.Action;
using Velmora.Dispatch;
using Velmora.Dispatch.Adventure;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.Lookup.WorldOpen;
using Velmora.Model.Elemental;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Renderers;
using Velmora.State;

/// <summary>The window before a fight on a stage: the hero's outfit, the enemies and the price.</summary>
public sealed partial class BattlePreparation : StagePreparation
{
    /// <summary>The victory on this stage unlocks the button that sweeps and repeats stages.</summary>
    private const int StageOfSweeping = GameConfig.RequiredStage.Sweep;

    private StageType _stageType;
    private int _worldId;
    private int _stageId;
    private bool _isOfQuest;

    public required Label CloseButtonText { get; init; }

    public required BonusBuffButton RandomBuffButton { get; init; }

    public required PushButton SweepButton { get; init; }

    public Label SweepButtonText => SweepButton.Label!;

    public required EnemyPlate Enemies { get; init; }

    public required PushButton BoostPopupButton { get; init; }

    /// <summary>Where the fight will be.</summary>
    public required Scenery HasBg { get; init; }

    public bool EnoughToPlay => Button.IsSubmittable;

    protected override BattleType BattleType => BattleType.Adventure;

    protected override EnemyPlate Foes => Enemies;

    private static TableSheets Tables => TableSheets.Instance;

    private bool IsOpen => _stageType != StageType.HackAndSlash || WorldOpenFront.IsStageOpen(_worldId, _stageId);

    private bool IsWon => States.Instance.CurrentAvatarState?.WorldInformation.IsStageCleared(_stageId) == true;

    public void Show(
        StageType stageType, int worldId, int stageId, string closeButtonName, bool ignoreShowAnimation = false,
        bool showByGuideQuest = false)
    {
        Analyzer.Track(
            "Vantor/Click Stage", ("AvatarAddress", $"{States.Instance.CurrentAvatarState?.Address}"),
            ("AgentAddress", $"{States.Instance.AgentState?.Address}"));
        _stageType = stageType;
        _worldId = worldId;
        _stageId = stageId;
        _isOfQuest = showByGuideQuest;
        Show(ignoreShowAnimation);
        CloseButtonText.Text = closeButtonName;
        CoverToBlockClick.SetActive(false);
        SetPlace(stageType, stageId);
        UpdateInventory();
        Button.SetCost(Costs());
        RandomBuffButton.SetData(stageType == StageType.EventDungeon ? null : stageId);
        SweepButtonText.Text = L10nManager.Localize(stageType == StageType.EventDungeon || IsWon ? "UI_SWEEP" : "UI_REPEAT");
        Button.Interactable = IsOpen;
        UpdateStartButton();
    }

    /// <summary>Draws the background before the window opens, while the player still chooses a stage.</summary>
    public void DrawAhead(StageType stageType, int stageId)
    {
        if (!IsActive())
        {
            SetPlace(stageType, stageId);
            Canvas.Prepare(SceneObject);
        }
    }

    public void UpdateInventory() => Information.UpdateInventory(BattleType.Adventure, ShowEnemies());

    /// <summary>Shows the inventory anew when it has changed while the window is open.</summary>
    public void UpdateInventoryView()
    {
        if (IsActive())
        {
            UpdateInventory();
        }
    }

    /// <summary>The elements of equipment that the stage allows.</summary>
    public IReadOnlyList<ElementalType> GetElementalTypes() =>
        _stageType == StageType.Veduruvered && Tables.VeduruveredSheet.TryGetValue(_stageId, out var row)
            ? row.ElementalTypes
            : ElementalTypeExtension.GetAllTypes();

    /// <summary>Starts several fights in one action; the caller has checked whether the player may.</summary>
    public void SendBattleAction(int playCount, int apStoneCount)
    {
        if (!IsFighting)
        {
            Begin(playCount, apStoneCount, buyTicketIfNeeded: false, flight: null);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Button.OnClickDisabledSubject.Subscribe(_ => NotificationSystem.Tell("UI_WORLD_OPEN_LOCKED")).AddTo(this);
        SweepButton.SetAction(OnClickSweep);
        BoostPopupButton.SetAction(OnClickBooster);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(ReactiveAvatarState.ObservableActionPoint.Subscribe(_ => UpdateStartButton()));
        OwnWhileActive(RxProps.EventDungeonTicketProgress.Subscribe(_ => UpdateStartButton()));
        OwnWhileActive(ReactiveAvatarState.Inventory.Subscribe(_ => UpdateStartButton()));
        OwnWhileActive(WorldOpenFront.Changed.Subscribe(_ => Button.Interactable = IsOpen));
        OwnWhileActive(Find<BuffBonusResultPopup>().Changed.Subscribe(_ => OnOutfitChanged()));
        OwnWhileActive(RxProps.EventScheduleRowForDungeon.Skip(1)
            .Where(_ => _stageType == StageType.EventDungeon && !IsFighting)
            .Subscribe(_ => WorldMap.EndEvent(this)));
    }

    protected override void GoToPrepareStage(StageFight fight)
    {
        if (BattleStart.TryEnter(this, fight))
        {
            Canvas.Prepare(Find<BattleResultPopup>().SceneObject);
        }
    }

    protected override void OnOutfitChanged()
    {
        UpdateStartButton();
        var world = _worldId;
        var stage = _stageId;
        if (_stageType == StageType.EventDungeon && RxProps.EventScheduleRowForDungeon.Value is { } schedule)
        {
            Enemies.Ask(TrialFights.OnEventStage(schedule, world, stage, Information.GetEquippedConsumables()));
        }
        else if (_stageType == StageType.HackAndSlash)
        {
            Enemies.Ask(TrialFights.OnStage(world, stage, Information.GetEquippedConsumables()));
        }
    }

    protected override void OnClickBattle()
    {
        if (_stageType == StageType.EventDungeon && RxProps.EventScheduleRowForDungeon.Value is null)
        {
            NotificationSystem.Tell("UI_EVENT_NOT_IN_PROGRESS");
        }
        else if (_stageType == StageType.EventDungeon && EventTickets.Left < 1)
        {
            EventTickets.Offer(() => UnlessTooStrong(() => Begin(1, 0, buyTicketIfNeeded: true, CostType.QMZ)));
        }
        else if (!IsOpen)
        {
            NotificationSystem.Tell("UI_WORLD_OPEN_LOCKED");
        }
        else if (HasRightElements())
        {
            UnlessTooStrong(() => Begin(
                1, 0, buyTicketIfNeeded: false, _stageType == StageType.EventDungeon ? CostType.EventDungeonTicket : CostType.ActionPoint));
        }
    }

    private void SetPlace(StageType stageType, int stageId) =>
        HasBg.Ground = stageType == StageType.EventDungeon
            ? Tables.EventDungeonStageSheet[stageId].Background
            : Tables.StageSheet[stageId].Background;

    /// <summary>Shows the enemies, and returns the combat power that the stage needs; null where no table has it.</summary>
    private long? ShowEnemies()
    {
        if (_stageType == StageType.HackAndSlash && Tables.SweepRequiredCPSheet.TryGetValue(_stageId, out var row))
        {
            Enemies.Show(row.RequiredCP);
            return row.RequiredCP;
        }

        Enemies.ShowLevel(_stageType == StageType.EventDungeon
            ? Tables.EventDungeonStageWaveSheet[_stageId].Waves
            : Tables.StageWaveSheet[_stageId].Waves);
        return null;
    }

    private IEnumerable<(CostType Type, long Cost)> Costs()
    {
        if (_stageType == StageType.EventDungeon)
        {
            return [(CostType.EventDungeonTicket, 1)];
        }

        var row = Tables.StageSheet[_stageId];
        var points = row.GetCostOfPlay();
        return row is { EntryCostItemId: > 0, EntryCostItemCount: > 0 }
            ? [((CostType)row.EntryCostItemId, row.EntryCostItemCount), (CostType.ActionPoint, points)]
            : [(CostType.ActionPoint, points)];
    }

    private void UpdateStartButton()
    {
        if (States.Instance.CurrentAvatarState is not { } avatar || _stageId == 0)
        {
            return;
        }

        Button.UpdateObjects();
        var canBattle = IsFit;
        ShowStart(canBattle);
        BoostPopupButton.SceneObject.SetActive(_stageType == StageType.Veduruvered && canBattle);
        SweepButton.SceneObject.SetActive(
            _stageType == StageType.EventDungeon
                || (_stageType == StageType.HackAndSlash && _stageId > 1 && avatar.WorldInformation.IsStageCleared(StageOfSweeping)));
    }

    private bool HasRightElements()
    {
        var allowed = GetElementalTypes();
        var isRight = States.Instance.GetEquippedItems(BattleType.Adventure).Item1.All(item => allowed.Contains(item.ElementalType));
        if (!isRight)
        {
            NotificationSystem.Demand("UI_VEDURUVERED_START_FAILED");
        }

        return isRight;
    }

    private void Begin(int playCount, int apStoneCount, bool buyTicketIfNeeded, CostType? flight)
    {
        var price = flight is { } cost ? Header.Fly(cost, StartButton) : Nothing();
        if (_stageType == StageType.EventDungeon)
        {
            Begin(price, () => FightForEvent(buyTicketIfNeeded));
        }
        else
        {
            Begin(price, () => Fight(playCount, apStoneCount));
        }

        static Co Nothing()
        {
            yield break;
        }
    }

    private Observable<ActionEvaluation<HackAndSlash>>? Fight(int playCount, int apStoneCount)
    {
        if (_stageType != StageType.HackAndSlash || !IsOpen)
        {
            NotificationSystem.Tell("UI_WORLD_OPEN_LOCKED"); // the special lands stay closed
            return null;
        }

        var gear = Loadout.Of(BattleType.Adventure);
        var food = Depart(L10nManager.LocalizeWorldName(_worldId));
        var buff = StageBuffs.Next;
        var answer = ActionManager.Instance.HackAndSlash(
            gear.Costumes, gear.Equipments, [.. food], gear.Runes, _worldId, _stageId, buff, playCount, apStoneCount, _isOfQuest);
        StageBuffs.Chosen = 0;
        return answer;
    }

    private Observable<ActionEvaluation<EventDungeonBattle>>? FightForEvent(bool buyTicketIfNeeded)
    {
        if (RxProps.EventScheduleRowForDungeon.Value is not { } schedule || RxProps.EventDungeonRow?.Id != _worldId)
        {
            NotificationSystem.Tell("UI_EVENT_NOT_IN_PROGRESS"); // another event may have begun since this window opened
            return null;
        }

        var gear = Loadout.Of(BattleType.Adventure);
        var food = Depart(RxProps.EventDungeonRow.GetLocalizedName());
        return ActionManager.Instance.EventDungeonBattle(
            schedule.Id, _worldId, _stageId, gear.Equipments, gear.Costumes, [.. food], gear.Runes, buyTicketIfNeeded, _isOfQuest);
    }

    private IReadOnlyList<Consumable> Depart(string land) => Depart<StageInformation>(
        LoadingScreen.LoadingType.Adventure,
        L10nManager.Localize("STAGE_BLOCK_CHAIN_MINING_TX", land, StageInformation.GetStageIdString(_stageType, _stageId, isTitle: true)));

    private void OnClickSweep()
    {
        if (_stageType == StageType.EventDungeon)
        {
            if (EventTickets.Left < 1)
            {
                Refuse("ERROR_NOT_ENOUGH_EVENT_DUNGEON_TICKETS_EXCEPTION");
            }
            else if (RxProps.EventScheduleRowForDungeon.Value is { } schedule)
            {
                Find<SweepPopup>().ShowEventDungeon(schedule.Id, _worldId, _stageId);
            }
        }
        else
        {
            Find<SweepPopup>().Show(
                _worldId, _stageId, (fights, potions) => UnlessTooStrong(() => SendBattleAction(fights, potions)));
        }
    }

    private void OnClickBooster()
    {
        if (IsFighting)
        {
            return;
        }

        if (!EnoughToPlay)
        {
            Refuse("ERROR_ACTION_POINT");
        }
        else if (HasRightElements())
        {
            var cost = Tables.StageSheet.TryGetValue(_stageId, out var row) ? row.GetCostOfPlay() : 0;
            Find<BoosterPopup>().Show(
                _stageId, cost > 0 ? States.Instance.GameConfigState!.ActionPointMax / cost : 1,
                count => SendBattleAction(count, apStoneCount: 0));
        }
    }
}
