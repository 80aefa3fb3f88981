namespace Velmora.UI;

using R3;
using Velmora.Action;
using Velmora.Battle;
using Velmora.Dispatch;
using Velmora.Dispatch.Forge;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Stat;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI.Model;

/// <summary>The window for enhancing: the piece, those that it takes in, and what it will be then.</summary>
public sealed partial class Enhancement : Widget
{
    private const int AutoSelected = 20;

    /// <summary>How far a value moves aside for the one after the enhancement.</summary>
    private const float Aside = 124;

    /// <summary>The piece in the fire with all that it takes in, if there is one.</summary>
    private EnhancementPreview? _chosen;

    private ConditionalCostButton _upgrade = null!;

    public required EnhancementInventory EnhancementInventory { get; init; }

    public required CostButton UpgradeButton { get; init; }

    public required Button AutoSelectButton { get; init; }

    public required Button RemoveAllButton { get; init; }

    public required Button CloseButton { get; init; }

    public required UpgradeEquipmentSlot BaseSlot { get; init; }

    public required LabelledPart ItemNameText { get; init; }

    /// <summary>Shown when the piece gains a level.</summary>
    public required SceneObject LevelSteps { get; init; }

    /// <summary>Shown when the piece gains no level.</summary>
    public required Label KeptLevelText { get; init; }

    public required Label CurrentLevelText { get; init; }

    public required Label NextLevelText { get; init; }

    public required Label LevelStateText { get; init; }

    public required EnhancementOptionView MainStatView { get; init; }

    public required IReadOnlyList<EnhancementOptionView> StatViews { get; init; }

    public required IReadOnlyList<EnhancementSkillOptionView> SkillViews { get; init; }

    /// <summary>What will come of a piece, and the button; there once a piece lies in the fire.</summary>
    public required SceneObject ItemInformationContainer { get; init; }

    /// <summary>Stands in place of <see cref="ItemInformationContainer"/> until a piece lies in the fire.</summary>
    public required SceneObject NothingYet { get; init; }

    public required Tooltip StatTooltip { get; init; }

    public required EnhancementExpSlider EnhancementExpSlider { get; init; }

    public required MaterialTray EnhancementSelectedMaterialItemScroll { get; init; }

    public required Label RequiredBlockTimeViewer { get; init; }

    public required Label CurrentEquipmentCP { get; init; }

    /// <summary>The power after the enhancement, with the best of luck.</summary>
    public required Label NextEquipmentCP { get; init; }

    public required SceneObject PowerGain { get; init; }

    public required Label MaterialGuideText { get; init; }

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        Find<HeaderMenuStatic>().Show(AssetVisibleState.Combination);
        Choose(null);
        EnhancementInventory.ShowKind(EnhancementInventory.Kind);
    }

    /// <summary>Opens with the piece chosen.</summary>
    public void Show(ItemSubType itemSubType, Guid itemId, bool ignoreShowAnimation = false) =>
        Show(itemSubType, item => (item as Equipment)?.ItemId == itemId, ignoreShowAnimation);

    /// <summary>Opens with the best piece of that kind chosen.</summary>
    public void Show(ItemSheet.Row itemRow, bool ignoreShowAnimation = false) =>
        Show(itemRow.ItemSubType, item => item.Id == itemRow.Id, ignoreShowAnimation);

    public void TutorialActionClickCombinationInventoryFirstCell() => Toggle(0);

    public void TutorialActionClickCombinationInventorySecondCell() => Toggle(1);

    public void TutorialActionClickCombinationDeleteButton() => Choose(null);

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = GoBack;
        CloseButton.SetAction(GoBack);
        EnhancementInventory.MarksOf = MarksOf;
        EnhancementInventory.Scroll.Context.TakenOf = item => _chosen?.CountOf(item) ?? 0;
        EnhancementInventory.Clicked.Subscribe(Click).AddTo(this);
        foreach (var button in BaseSlot.RemoveButtons)
        {
            button.SetAction(() => Choose(null));
        }

        AutoSelectButton.SetAction(AutoSelect);
        RemoveAllButton.SetAction(() => Choose(new(_chosen!.Equipment, [])));
        _upgrade = UpgradeButton.Conditional();
        _upgrade.OnPaid(() => Submit());
        _upgrade.OnClickDisabledSubject.Subscribe(_ => TellWhyNot()).AddTo(this);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(Find<CombinationSlotsPopup>().EmptySlots.Subscribe(_ => Follow()));
        OwnWhileActive(BoostScheduleFrontHelper.Turns.Subscribe(_ => Follow()));
        OwnWhileActive(BagStream.Usable.Subscribe(_ => EnhancementInventory.Refresh()));
        OwnWhileActive(ReactiveAvatarState.Inventory.Skip(1).Subscribe(_ => Choose(null)));
    }

    private void GoBack() => GoBack(() => Find<CombinationMain>().Show());

    private void Show(ItemSubType itemSubType, Func<ItemBase, bool> isIt, bool ignoreShowAnimation)
    {
        Show(ignoreShowAnimation);
        EnhancementInventory.ClearFilters();
        EnhancementInventory.ShowKind(itemSubType);
        Toggle(EnhancementInventory.Items.FirstOrDefault(entry => isIt(entry.Item)).Item);
    }

    private void Toggle(int place) =>
        Toggle(EnhancementInventory.Items.Where(entry => entry.Item is Equipment).ElementAtOrDefault(place).Item);

    /// <summary>Chooses a thing, or takes it back. The first one is the piece to enhance; without it nothing is chosen.</summary>
    private void Toggle(ItemBase? item)
    {
        if (item is not null && item.Equals(_chosen?.Equipment))
        {
            Choose(null);
        }
        else if (_chosen is null && item is Equipment equipment)
        {
            Choose(new(equipment, []));
        }
        else if (item is not null && _chosen is not null && (_chosen.CountOf(item) > 0 || _chosen.CanTake(item)))
        {
            Choose(_chosen.Put(item, _chosen.CountOf(item) > 0 ? 0 : 1));
        }
    }

    private CellMarks MarksOf(ItemBase item) => item.Equals(_chosen?.Equipment) ? CellMarks.Chosen
        : _chosen?.CountOf(item) > 0 ? CellMarks.Taken
        : _chosen?.CanTake(item) ?? !EnhancementPreview.IsHammer(item) ? CellMarks.None
        : CellMarks.Dim;

    /// <summary>Counts anew, for prices and free places may have changed.</summary>
    private void Follow() => Choose(_chosen is null ? null : new(_chosen.Equipment, _chosen.Materials));

    internal void Click(ItemBase item)
    {
        var isTaken = _chosen?.CountOf(item) > 0;
        if (_chosen?.IsGrown == true && !item.Equals(_chosen.Equipment))
        {
            Refuse("UI_MAX_LEVEL");
        }
        else if (!EnhancementPreview.IsHammer(item))
        {
            Toggle(item);
        }
        else if (_chosen is not null && (isTaken || _chosen.CanTake(item)))
        {
            Find<AddHammerPopup>().Show(
                _chosen, EnhancementInventory.Items.First(entry => entry.Item.Equals(item)), count => Choose(_chosen?.Put(item, count)));
        }
    }

    /// <summary>Chooses materials from those in sight, the weakest first, and none that the hero may still want.</summary>
    private void AutoSelect()
    {
        if (EnhancementInventory.Kind != _chosen!.Equipment.ItemSubType)
        {
            Refuse("UI_NOTHING_FOUND");
            return;
        }

        Belongings belongings = new([_chosen.Equipment, .. _chosen.Materials.Select(material => material.Item)]);
        Equipment[] left = [.. EnhancementInventory.Items.Select(entry => entry.Item).OfType<Equipment>()
            .Where(item => !item.Equals(_chosen.Equipment) && _chosen.CountOf(item) == 0)];
        var spare = left.Where(item => belongings.IsSpare(item, _chosen.Equipment))
            .OrderBy(item => item.Grade).ThenBy(CPHelper.GetCP).Take(AutoSelected).ToArray();
        Choose(spare.Aggregate(_chosen, (chosen, item) => !chosen!.IsEnough && chosen.CanTake(item) ? chosen.Put(item, 1) : chosen));
        if (spare.Length == 0)
        {
            Refuse(belongings.WhyNoneIsSpare(left, _chosen.Equipment)
                ?? (ItemEnhancement.HammerBannedTypes.Contains(_chosen.Equipment.ItemSubType)
                    ? "UI_GRIND_NOTHING_SPARE"
                    : "UI_ENHANCE_NOTHING_SPARE"));
        }
    }

    private void Choose(EnhancementPreview? chosen)
    {
        if (chosen?.PassedGoal is { } goal && goal != _chosen?.PassedGoal)
        {
            Tell("UI_ENHANCE_PAST_QUEST", goal);
        }

        _chosen = chosen;
        EnhancementInventory.MarkCells();
        EnhancementSelectedMaterialItemScroll.Show(chosen?.Materials ?? [], item => Choose(chosen!.Put(item, 0)));
        BaseSlot.Show(chosen?.Equipment);
        var hasMaterials = chosen is { Materials.Count: > 0 };
        MaterialGuideText.SceneObject.SetActive(!hasMaterials);
        MaterialGuideText.Text = L10nManager.Localize(
            chosen is null ? "UI_WORKSHOP_ENHANCE_GUIDE" : "UI_WORKSHOP_MATERIAL_GUIDE");
        ItemInformationContainer.SetActive(chosen is not null);
        NothingYet.SetActive(chosen is null);
        EnhancementExpSlider.SceneObject.SetActive(chosen is not null);
        LevelSteps.SetActive(false);
        KeptLevelText.SceneObject.SetActive(false);
        ItemNameText.Whole.SetActive(chosen is not null);
        AutoSelectButton.Interactable = chosen is { IsFull: false, IsEnough: false };
        RemoveAllButton.Interactable = chosen is { Materials.Count: > 1 };
        if (chosen is not null)
        {
            Show(chosen);
        }
        else
        {
            EnhancementExpSlider.Reset();
        }

        if (chosen?.IsGrown == true)
        {
            MaterialGuideText.Text = L10nManager.Localize("UI_MAX_LEVEL");
        }

        _upgrade.SetCost(CostType.QMZ, (long)(chosen?.Cost ?? 0));
        _upgrade.Interactable = hasMaterials && chosen?.IsGrown == false
            && Find<CombinationSlotsPopup>().TryGetEmptyCombinationSlot(out _);
    }

    private void Show(EnhancementPreview preview)
    {
        var info = preview.Info;
        var (least, most) = (preview.Grow(isLucky: false), preview.Grow(isLucky: true));
        ItemNameText.Label.Text = preview.Equipment.GetLocalizedNonColoredName(useElementalIcon: false);
        CurrentLevelText.Text = $"+{preview.Equipment.Level}";
        NextLevelText.Text = $"+{preview.TargetLevel}";
        LevelStateText.Text = Numbers.Of(preview.TargetLevel, preview.MaxLevel);
        LevelSteps.SetActive(preview.TargetLevel > preview.Equipment.Level);
        KeptLevelText.SceneObject.SetActive(!LevelSteps.ActiveSelf);
        KeptLevelText.Text = CurrentLevelText.Text;
        PowerGain.SetActive(most.CP > info.CP);
        CurrentEquipmentCP.Text = info.CP.Parted();
        NextEquipmentCP.Text = most.CP.Parted();
        RequiredBlockTimeViewer.Text = preview.Blocks.BlockRangeToCountdown();
        EnhancementExpSlider.Show(preview);

        Set(
            MainStatView, info.MainStat.type, info.MainStat.baseValue, (least.MainStat.baseValue, most.MainStat.baseValue), 1);
        var stats = EquipmentStatOptionHelper.GetStatOptions(preview.Equipment, info);
        StatViews.Show([.. stats.Index()], (view, stat) => Set(
            view, stat.Item.Type, stat.Item.Value,
            (least.StatOptions[stat.Index].value, most.StatOptions[stat.Index].value), stat.Item.Count));
        SkillViews.Show([.. least.SkillOptions.Zip(most.SkillOptions)], (view, skill) => Set(view, skill.First, skill.Second));
    }

    /// <summary>A stat with the range of its value after the enhancement; a press shows it to the last digit.</summary>
    private void Set(EnhancementOptionView view, StatType type, long value, (long Least, long Most) grown, int count)
    {
        var next = grown.Most == value
            ? string.Empty
            : Numbers.Range(Told(grown.Least), Told(grown.Most));
        view.Set(type.GetAcronym(), type.ValueToString(value), next, count);
        view.CurrentText.Rect.AnchoredPosition = new(next.Length > 0 ? -Aside : 0, 0);
        view.SetDescriptionButton(() => StatTooltip.PointAt(
            view.Rect, type.GetAcronym(), Numbers.Range(type.ValueToString(grown.Least), type.ValueToString(grown.Most))));

        // A share without its decimals could be less than it is now.
        string Told(long value) => type is StatType.DRR or StatType.CDMG ? type.ValueToString(value) : type.ValueToShortString(value);
    }

    /// <summary>A skill with the range of its values.</summary>
    private static void Set(
        EnhancementSkillOptionView view, (SkillSheet.Row Row, long Power, int Chance, int Ratio, StatType Stat) least,
        (SkillSheet.Row Row, long Power, int Chance, int Ratio, StatType Stat) most)
    {
        var row = least.Row;
        string Effect(long power, int ratio) => SkillExtensions.EffectToString(row.Id, row.SkillType, power, ratio, least.Stat);
        view.Set(
            row, Numbers.Range($"{least.Chance}", $"{most.Chance}") + "%",
            Numbers.Range(Effect(least.Power, least.Ratio), Effect(most.Power, most.Ratio)));
    }

    private void TellWhyNot() => NotificationSystem.Refuse(
        _chosen?.IsGrown == true ? "UI_MAX_LEVEL"
        : _chosen is null or { Materials: [] } ? "UI_SELECT_MATERIAL_TO_UPGRADE"
        : "NOTIFICATION_NOT_ENOUGH_SLOTS");

    /// <param name="agreed">What the player has agreed to, if he was asked about things that he may miss.</param>
    private void Submit(EnhancementPreview? agreed = null)
    {
        if (_chosen is not { Equipment: var equipment } || !Find<CombinationSlotsPopup>().TryGetEmptyCombinationSlot(out var slot))
        {
            TellWhyNot();
            return;
        }

        var materials = _chosen.Materials.Select(material => material.Item).OfType<Equipment>().ToList();
        var hammers = _chosen.Materials.Where(material => EnhancementPreview.IsHammer(material.Item))
            .GroupBy(material => material.Item.Id, material => material.Count).ToDictionary(heaps => heaps.Key, heaps => heaps.Sum());
        EnhancementPreview preview = new(equipment, _chosen.Materials);
        var isTurning = hammers.Keys.Any(hammer => BoostScheduleFrontHelper.IsBoundaryAhead(
            BoostScheduleSheet.Targets.EnhancementHammerExp, hammer));
        var shown = agreed ?? _chosen;
        if (isTurning || (preview.Cost, preview.TargetExp) != (shown.Cost, shown.TargetExp))
        {
            NotificationSystem.Refuse(isTurning ? "UI_BOOST_SCHEDULE_BOUNDARY" : "UI_BOOST_SCHEDULE_CHANGED");
            Follow();
            return;
        }

        var album = CollectionModel.NameMissed(materials, equipment);
        var warning = materials.Exists(EnhancementInventory.IsWorn) ? "UI_COLLECTION_REGISTRATION_CAUTION_PHRASE"
            : materials.Exists(material => material.Level > 0 || material.HasSkill()) ? "UI_ENHANCE_STRONG_CONFIRM"
            : album.Length > 0 ? "UI_PUT_IN_FOR_GOOD"
            : null;
        if (warning is not null && agreed is null)
        {
            var question = Find<IconAndButtonSystem>();
            question.ShowWithTwoButton(
                L10nManager.Localize("UI_WARNING"), album + L10nManager.Localize(warning), L10nManager.Localize("UI_WORKSHOP_ENHANCE"),
                L10nManager.Localize("UI_CANCEL"), localize: false, isFinal: true);
            question.ConfirmCallback = () => Submit(shown);
            return;
        }

        Find<CombinationSlotsPopup>().OnSendCombinationAction(slot, equipment);
        NotificationSystem.Push(
            MailType.Workshop, L10nManager.Localize("NOTIFICATION_ITEM_ENHANCEMENT_START"), NotificationCell.NotificationType.Information);
        ActionManager.Instance.ItemEnhancement(equipment, materials, slot, hammers);
        Choose(null);
        Find<CombinationLoadingScreen>().Take(equipment, preview.Blocks);
    }
}
