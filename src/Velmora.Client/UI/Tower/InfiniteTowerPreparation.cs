namespace Velmora.UI;

using R3;
using Velmora.Dispatch;
using Velmora.Dispatch.Tower;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.ViewData;

/// <summary>Before a floor of the tower: its rules beside the hero, who may have to leave things behind.</summary>
public sealed partial class InfiniteTowerPreparation : StagePreparation
{
    private InfiniteTowerFloorSheet.Row? _floorData;
    private int _infiniteTowerId;

    public required InfiniteTowerConditionView BattleConditionView { get; init; }

    public required TowerEffects BuffConditionView { get; init; }

    /// <summary>The window on the rules and effects.</summary>
    public required ScrollView RulesScroll { get; init; }

    public required Label FloorInfoText { get; init; }

    public required EnemyPlate Enemies { get; init; }

    protected override BattleType BattleType => BattleType.InfiniteTower;

    protected override EnemyPlate Foes => Enemies;

    private static bool HasTicket => RxProps.InfiniteTowerTicketProgress.Value.CurrentTickets > 0;

    /// <summary>What the floor forbids is taken off at once.</summary>
    public void Show(InfiniteTowerFloorSheet.Row floor, int infiniteTowerId, bool ignoreShowAnimation = false)
    {
        Analyzer.Track("Vantor/Click InfiniteTower Preparation", ("InfiniteTowerId", infiniteTowerId), ("FloorId", floor.Id));
        _floorData = floor;
        _infiniteTowerId = infiniteTowerId;
        Show(ignoreShowAnimation);
        States.Instance.DressFor(BattleType.InfiniteTower);
        TowerRules.TakeOffWhatIsForbidden(floor);
        CoverToBlockClick.SetActive(false);
        FloorInfoText.Text = L10nManager.Localize("UI_INFINITETOWER_FLOOR_NUMBER", floor.Floor);
        Enemies.ShowLevel(TableSheets.Instance.InfiniteTowerFloorWaveSheet[floor.Id].Waves);
        BuffConditionView.ShowChances(floor);
        RulesScroll.Position = default;
        Button.SetCost(CostType.InfiniteTowerTicket, 1);
        Button.SetCondition(() =>
            HasTicket || floor.QmzCost is not null || floor is { MaterialCostId: not null, MaterialCostCount: not null });
        Information.SetFloorData(floor);
        Information.UpdateInventoryForInfiniteTower(
            BattleType.InfiniteTower, null, () => UpdateStartButton("Item equipped/unequipped"), () => UpdateStartButton("Stat updated"));
        Information.SetRuneSlotsTemporaryLock(floor.ForbiddenRuneTypes);
        Information.SetInventoryDimConditions(
        [
            (ItemType.Equipment, item => item.ItemBase is { } thing && !floor.Allows(thing)),
            (ItemType.Costume, item => item.ItemBase is { } thing && !floor.Allows(thing)),
        ]);
        UpdateStartButton();
    }

    /// <summary>Shows a fight on the chosen floor that the chain does not know: it costs nothing and gives nothing.</summary>
    public void StartInfiniteTowerTestBattle()
    {
        var floor = _floorData!;
        var hero = TrialFights.HeroFor(BattleType);
        var fight = new Velmora.Battle.Fights(
            TableSheets.Instance, new Libzarn.Action.Random(Clock.LocalNow.Millisecond), Game.Instance.Agent.BlockIndex,
            States.Instance.GameConfigState!.ShatterStrikeMaxDamage) { LogEvents = true }
            .TowerFloor(hero with { Avatar = (AvatarState)hero.Avatar.Clone() }, _infiniteTowerId, floor.Id, isCleared: false);
        QmDebug.Log(
            $"[InfiniteTowerTest] Floor {floor.Floor}, {fight.Conditions.Count} conditions: {fight.Log.ClearedWaveNumber} waves won, clear: {fight.Log.IsClear}");
        Trial.Show(new(fight.Log, StageType.InfiniteTower) { Conditions = fight.Conditions });
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Without a ticket, on a floor that sells none, a press tells when the next ones come.
        Button.OnClickSubject.Where(state => state == ConditionalButton.State.Conditional && CanHandleInputEvent && !IsFighting)
            .Subscribe(_ => OnClickBattle())
            .AddTo(this);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(ReactiveAvatarState.Inventory.AsUnitObservable()
            .Merge(RxProps.InfiniteTowerTicketProgress.AsUnitObservable())
            .Subscribe(_ => UpdateStartButton()));
        OwnWhileActive(RxProps.InfiniteTowerScheduleRow.Skip(1).Where(_ => !IsFighting).Subscribe(_ =>
        {
            Questions.Withdraw();
            GoBack();
            NotificationSystem.Refuse("UI_SEASONPASS_NONE");
        }));
    }

    protected override void OnOutfitChanged()
    {
        var tower = _infiniteTowerId;
        var floor = _floorData!.Id;
        Enemies.Ask(TrialFights.CountWins(
            BattleType.InfiniteTower, Information.GetEquippedConsumables(),
            (fights, hero) => fights.TowerFloor(hero, tower, floor, isCleared: false).Log.IsClear));
    }

    protected override void OnClickBattle()
    {
        var floor = _floorData!;
        if (RxProps.InfiniteTowerInfo.Value is not { } info)
        {
            NotificationSystem.Refuse("UI_INFINITETOWER_INFO_NOT_LOADED");
        }
        else if (HasTicket)
        {
            UnlessTooStrong(() => Begin(buyTicket: false, useQmz: false));
        }
        else
        {
            Find<InfiniteTowerTicketPurchasePopup>().Show(
                floor.QmzCost, floor.MaterialCostId, floor.MaterialCostCount, info.NumberOfTicketPurchases,
                () => Buy(useQmz: true), () => Buy(useQmz: false));
        }

        void Buy(bool useQmz)
        {
            QmDebug.Log($"Purchasing InfiniteTower ticket for floor {floor.Id} with "
                + (useQmz ? $"QMZ {floor.QmzCost}" : $"Material {floor.MaterialCostId} x {floor.MaterialCostCount}"));
            UnlessTooStrong(() => Begin(buyTicket: true, useQmz));
        }
    }

    private void UpdateStartButton(string reason)
    {
        QmDebug.Log($"[InfiniteTowerPreparation] {reason} - calling UpdateStartButton");
        UpdateStartButton();
    }

    private void UpdateStartButton()
    {
        if (_floorData is not { } floor || States.Instance.CurrentAvatarState is null)
        {
            return;
        }

        Button.UpdateObjects();
        var (equipments, costumes) = States.Instance.GetEquippedItems(BattleType.InfiniteTower);
        Guid[] wrongEquipments = [.. equipments.Where(item => !floor.Allows(item)).Select(item => item.ItemId)];
        Guid[] wrongCostumes = [.. costumes.Where(item => !floor.Allows(item)).Select(item => item.ItemId)];
        int[] wrongRunes =
            [.. Loadout.Of(BattleType.InfiniteTower).Runes.Where(rune => !floor.Allows(rune.RuneId)).Select(rune => rune.SlotIndex)];
        BattleConditionView.ShowRules(floor);
        var power = States.Instance.TotalCP(BattleType.InfiniteTower);
        var isRightPower = floor.Allows(power);
        Information.SetEquipmentSlotsDim(wrongEquipments, wrongCostumes);
        Information.SetRuneSlotsDim(wrongRunes);
        Information.SetCpColor(isRightPower ? Colour.White : Palette.GetColor(ColorType.TextDenial));
        var canBattle = isRightPower && wrongEquipments.Length + wrongCostumes.Length + wrongRunes.Length == 0 && IsFit;
        if (canBattle)
        {
            Information.SetRuneSlotsTemporaryLock([]);
        }

        QmDebug.Log(
            $"[InfiniteTowerPreparation] Validation result: isValid={canBattle}, invalidEquipmentIds={wrongEquipments.Length}, invalidCostumeIds={wrongCostumes.Length}, invalidRuneSlotIndices={wrongRunes.Length}, isCpInvalid={!isRightPower}");
        QmDebug.Log($"[InfiniteTowerPreparation] Current CP: {power}, Required CP: {floor.RequiredCp}, Max CP: {floor.MaxCp}");
        QmDebug.Log("[InfiniteTowerPreparation] " + (isRightPower
            ? $"CP validation passed: {power}"
            : $"CP validation failed: {power}, error: {TowerRules.ErrorOf(() => floor.ValidateCpRequirements(power))}"));
        QmDebug.Log("[InfiniteTowerPreparation] Validation "
            + (canBattle ? "passed - button enabled, CP color set to white" : "failed - button disabled"));
        ShowStart(canBattle);
    }

    private void Begin(bool buyTicket, bool useQmz) => Begin(
        Header.Fly(!buyTicket ? CostType.InfiniteTowerTicket : useQmz ? CostType.QMZ : (CostType)_floorData!.MaterialCostId!, StartButton),
        () =>
        {
            if (RxProps.InfiniteTowerScheduleRow.Value?.InfiniteTowerId != _infiniteTowerId)
            {
                NotificationSystem.Tell("UI_EVENT_NOT_IN_PROGRESS"); // another tower may have opened since this window did
                return null;
            }

            var gear = Loadout.Of(BattleType);
            var food = Depart<InfiniteTower>(LoadingScreen.LoadingType.InfiniteTower);
            return ActionManager.Instance.InfiniteTowerBattle(
                gear.Equipments, gear.Costumes, [.. food.Select(item => item.ItemId)], gear.Runes, _infiniteTowerId,
                _floorData!.Id, buyTicket, useQmz);
        });
}
