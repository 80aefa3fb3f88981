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

/// <summary>The window for enhancing: the piece, those that it takes in, and what it will be then.</summary>
public sealed partial class Enhancement : Widget
{
    private const int AutoSelected = 20;

    /// <summary>How far a value moves aside for the one after the enhancement.</summary>
    private const float Aside = 102;

    private readonly EnhancementSelection _selection = new();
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

    /// <summary>Shown when the piece gains no level: how near the next one is.</summary>
    public required Label WayToLevel { get; init; }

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
        _selection.Clear();
        EnhancementInventory.ShowKind(ItemSubType.Weapon);
    }

    /// <summary>Opens with the piece chosen.</summary>
    public void Show(ItemSubType itemSubType, Guid itemId, bool ignoreShowAnimation = false) =>
        Show(itemSubType, item => (item as Equipment)?.ItemId == itemId, ignoreShowAnimation);

    /// <summary>Opens with the best piece of that kind chosen.</summary>
    public void Show(ItemSheet.Row itemRow, bool ignoreShowAnimation = false) =>
        Show(itemRow.ItemSubType, item => item.Id == itemRow.Id, ignoreShowAnimation);

    public void TutorialActionClickCombinationInventoryFirstCell() => Choose(0);

    public void TutorialActionClickCombinationInventorySecondCell() => Choose(1);

    public void TutorialActionClickCombinationDeleteButton() => _selection.Clear();

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = GoBack;
        CloseButton.SetAction(GoBack);
        EnhancementInventory.HasHammers = true;
        EnhancementInventory.MarksOf = MarksOf;
        EnhancementInventory.Scroll.Context.TakenOf = _selection.CountOf;
        EnhancementInventory.Clicked.Subscribe(Click).AddTo(this);
        _selection.Changed = Refresh;
        foreach (var button in BaseSlot.RemoveButtons)
        {
            button.SetAction(_selection.Clear);
        }

        AutoSelectButton.SetAction(AutoSelect);
        RemoveAllButton.SetAction(_selection.ClearMaterials);
        _upgrade = UpgradeButton.Conditional();
        _upgrade.OnSubmitSubject.Subscribe(_ => Submit()).AddTo(this);
        _upgrade.OnClickDisabledSubject.Subscribe(_ => TellWhyNot()).AddTo(this);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(BagStream.Usable.Subscribe(_ =>
        {
            EnhancementInventory.Refresh();
            _selection.Follow(States.Instance.CurrentAvatarState?.Inventory);
        }));
    }

    private void GoBack()
    {
        Close(true);
        Find<CombinationMain>().Show();
    }

    private void Show(ItemSubType itemSubType, Func<ItemBase, bool> isIt, bool ignoreShowAnimation)
    {
        Show(ignoreShowAnimation);
        EnhancementInventory.ClearFilters();
        EnhancementInventory.ShowKind(itemSubType);
        if (EnhancementInventory.Items.FirstOrDefault(entry => isIt(entry.Item)).Item is { } item)
        {
            _selection.Toggle(item);
        }
    }

    private void Choose(int place)
    {
        if (EnhancementInventory.Items.Where(entry => entry.Item is Equipment).ElementAtOrDefault(place).Item is { } item)
        {
            _selection.Toggle(item);
        }
    }

    private CellMarks MarksOf(ItemBase item) => item.Equals(_selection.Base) ? CellMarks.Chosen
        : _selection.CountOf(item) > 0 ? CellMarks.Taken
        : _selection.CanTake(item) ? CellMarks.None
        : CellMarks.Dim;

    internal void Click(ItemBase item)
    {
        if (_selection.Preview?.IsEnough == true && !item.Equals(_selection.Base) && _selection.CountOf(item) == 0)
        {
            NotificationSystem.Refuse("UI_MAX_LEVEL");
        }
        else if (!EnhancementSelection.IsHammer(item))
        {
            _selection.Toggle(item);
        }
        else if (_selection.Base is { } equipment && (_selection.CanTake(item) || _selection.CountOf(item) > 0))
        {
            Find<AddHammerPopup>().Show(
                equipment, _selection.Materials, EnhancementInventory.Items.First(entry => entry.Item.Equals(item)),
                count => _selection.Put(item, count));
        }
    }

    /// <summary>Chooses materials, the weakest first, and none that the hero may still want.</summary>
    private void AutoSelect()
    {
        var spare = EnhancementInventory.Items.Select(entry => entry.Item).OfType<Equipment>()
            .Where(item => !item.Equals(_selection.Base)
                && _selection.CountOf(item) == 0
                && EnhancementInventory.IsSpare(item, _selection.Base))
            .OrderBy(item => item.Grade).ThenBy(CPHelper.GetCP).Take(AutoSelected).ToArray();
        _selection.PutAll(spare);
        if (spare.Length == 0)
        {
            NotificationSystem.Refuse("UI_ENHANCE_NOTHING_SPARE");
        }
    }

    private void Refresh()
    {
        var preview = _selection.Preview;
        EnhancementInventory.MarkCells();
        EnhancementSelectedMaterialItemScroll.Show(_selection.Materials, item => _selection.Put(item, 0));
        BaseSlot.Show(_selection.Base);
        var hasMaterials = _selection.Materials.Count > 0;
        MaterialGuideText.SceneObject.SetActive(!hasMaterials);
        MaterialGuideText.Text = L10nManager.Localize(
            _selection.Base is null ? "UI_WORKSHOP_ENHANCE_GUIDE" : "UI_WORKSHOP_MATERIAL_GUIDE");
        ItemInformationContainer.SetActive(_selection.Base is not null);
        NothingYet.SetActive(_selection.Base is null);
        EnhancementExpSlider.SceneObject.SetActive(_selection.Base is not null);
        LevelSteps.SetActive(false);
        WayToLevel.SceneObject.SetActive(false);
        ItemNameText.Whole.SetActive(_selection.Base is not null);
        AutoSelectButton.Interactable = _selection is { Base: not null, IsFull: false, Preview.IsEnough: false };
        RemoveAllButton.Interactable = hasMaterials;
        if (preview is not null)
        {
            Show(preview);
        }

        if (preview?.IsGrown == true)
        {
            MaterialGuideText.Text = L10nManager.Localize("UI_MAX_LEVEL");
        }

        _upgrade.SetCost(CostType.QMZ, (long)(preview?.Cost ?? 0));
        _upgrade.Interactable = hasMaterials && preview?.IsGrown == false
            && Find<CombinationSlotsPopup>().TryGetEmptyCombinationSlot(out _);
    }

    private void Show(EnhancementPreview preview)
    {
        var info = preview.Info;
        ItemNameText.Label.Text = preview.Equipment.GetLocalizedNonColoredName(useElementalIcon: false);
        CurrentLevelText.Text = $"+{preview.Equipment.Level}";
        NextLevelText.Text = $"+{preview.TargetLevel}";
        LevelStateText.Text = Numbers.Of(preview.TargetLevel, preview.MaxLevel);
        LevelSteps.SetActive(preview.TargetLevel > preview.Equipment.Level);
        WayToLevel.SceneObject.SetActive(!LevelSteps.ActiveSelf);
        WayToLevel.Text = preview.TargetLevel >= preview.MaxLevel
            ? $"+{preview.TargetLevel}"
            : preview.IsBehind ? $"{L10nManager.Localize("UI_EXPERIENCE")} {Numbers.Of(preview.TargetExp, preview.NextExp)}"
            : L10nManager.Localize(
                "UI_WORKSHOP_WAY_TO_LEVEL", EnhancementExpSlider.PercentOf(preview.Progress.Then), preview.TargetLevel + 1);
        PowerGain.SetActive(preview.PowerAtBest() > info.CP);
        CurrentEquipmentCP.Text = info.CP.Parted();
        NextEquipmentCP.Text = preview.PowerAtBest().Parted();
        RequiredBlockTimeViewer.Text = preview.Blocks.BlockRangeToCountdown();
        EnhancementExpSlider.Show(preview.Progress);

        Set(
            MainStatView, info.MainStat.type, info.MainStat.baseValue,
            preview.Grow(info.MainStat.baseValue, row => (row.BaseStatGrowthMin, row.BaseStatGrowthMax)), 1);
        var stats = EquipmentStatOptionHelper.GetStatOptions(preview.Equipment, info);
        for (var i = 0; i < StatViews.Count; i++)
        {
            StatViews[i].SceneObject.SetActive(i < stats.Count);
            if (i < stats.Count)
            {
                Set(
                    StatViews[i], stats[i].Type, stats[i].Value,
                    preview.Grow(stats[i].Value, row => (row.ExtraStatGrowthMin, row.ExtraStatGrowthMax)), stats[i].Count);
            }
        }

        for (var i = 0; i < SkillViews.Count; i++)
        {
            SkillViews[i].SceneObject.SetActive(i < info.SkillOptions.Count);
            if (i < info.SkillOptions.Count)
            {
                Set(SkillViews[i], info.SkillOptions[i], preview);
            }
        }
    }

    /// <summary>A stat with its least value after the enhancement; a press shows the whole range.</summary>
    private void Set(EnhancementOptionView view, StatType type, long value, (long Least, long Most) grown, int count)
    {
        var next = grown.Most == value ? string.Empty : type.ValueToString(grown.Least) + (grown.Most > grown.Least ? "+" : string.Empty);
        view.Set(type.GetAcronym(), type.ValueToString(value), next, count);
        view.CurrentText.Rect.AnchoredPosition = new(next.Length > 0 ? -Aside : 0, 0);
        view.SetDescriptionButton(() => StatTooltip.PointAt(
            view.Rect, type.GetAcronym(), Numbers.Range(type.ValueToString(grown.Least), type.ValueToString(grown.Most))));
    }

    /// <summary>A skill with the range of its values; a press explains it.</summary>
    private void Set(
        EnhancementSkillOptionView view, (SkillSheet.Row Row, long Power, int Chance, int Ratio, StatType Stat) skill,
        EnhancementPreview preview)
    {
        var chance = preview.Grow(skill.Chance, row => (row.ExtraSkillChanceGrowthMin, row.ExtraSkillChanceGrowthMax), isOfSkill: true);
        var power = preview.Grow(skill.Power, row => (row.ExtraSkillDamageGrowthMin, row.ExtraSkillDamageGrowthMax), isOfSkill: true);
        var ratio = preview.Grow(skill.Ratio, row => (row.ExtraSkillDamageGrowthMin, row.ExtraSkillDamageGrowthMax), isOfSkill: true);
        string Effect(long power, long ratio) =>
            SkillExtensions.EffectToString(skill.Row.Id, skill.Row.SkillType, power, (int)ratio, skill.Stat);
        view.Set(
            skill.Row, Numbers.Range($"{chance.Least}", $"{chance.Most}") + "%",
            Numbers.Range(Effect(power.Least, ratio.Least), Effect(power.Most, ratio.Most)));
        view.DescriptionButton.SetAction(() => StatTooltip.PointAt(
            view.Rect, skill.Row, ((int)chance.Least, (int)chance.Most), power, ((int)ratio.Least, (int)ratio.Most), skill.Stat));
    }

    private void TellWhyNot() => NotificationSystem.Refuse(
        _selection.Preview?.IsGrown == true ? "UI_MAX_LEVEL"
        : _selection.Materials.Count == 0 ? "UI_SELECT_MATERIAL_TO_UPGRADE"
        : "NOTIFICATION_NOT_ENOUGH_SLOTS");

    /// <param name="isAgreed">Whether the player has agreed to use what he wears or has enhanced.</param>
    private void Submit(bool isAgreed = false)
    {
        if (_selection.Base is not { } equipment || !Find<CombinationSlotsPopup>().TryGetEmptyCombinationSlot(out var slot))
        {
            TellWhyNot();
            return;
        }

        var materials = _selection.Materials.Select(material => material.Item).OfType<Equipment>().ToList();
        var hammers = _selection.Materials.Where(material => EnhancementSelection.IsHammer(material.Item))
            .GroupBy(material => material.Item.Id, material => material.Count).ToDictionary(heaps => heaps.Key, heaps => heaps.Sum());
        EnhancementPreview preview = new(equipment, _selection.Materials);
        var isOtherPrice = preview.Cost != _selection.Preview!.Cost;
        if (isOtherPrice || hammers.Keys.Any(hammer => BoostScheduleFrontHelper.IsBoundaryAhead("ENHANCEMENT_HAMMER_EXP", hammer)))
        {
            NotificationSystem.Refuse(isOtherPrice ? "UI_BOOST_SCHEDULE_CHANGED" : "UI_BOOST_SCHEDULE_BOUNDARY");
            _selection.Follow(States.Instance.CurrentAvatarState?.Inventory);
            return;
        }

        var warning = materials.Exists(EnhancementInventory.IsWorn) ? "UI_COLLECTION_REGISTRATION_CAUTION_PHRASE"
            : materials.Exists(material => material.Level > 0 || material.HasSkill()) ? "UI_ENHANCE_STRONG_CONFIRM"
            : preview.Blocks > 0 && EnhancementInventory.IsWorn(equipment) ? "UI_CONFIRM_EQUIPPED_ENHANCING"
            : null;
        if (warning is not null && !isAgreed)
        {
            var question = Find<IconAndButtonSystem>();
            question.ShowWithTwoButton("UI_WARNING", warning, "UI_WORKSHOP_ENHANCE", isFinal: true);
            question.ConfirmCallback = () => Submit(isAgreed: true);
            return;
        }

        Find<CombinationSlotsPopup>().OnSendCombinationAction(slot, equipment);
        NotificationSystem.Push(
            MailType.Workshop, L10nManager.Localize("NOTIFICATION_ITEM_ENHANCEMENT_START"), NotificationCell.NotificationType.Information);
        ActionManager.Instance.ItemEnhancement(equipment, materials, slot, hammers);
        _selection.Clear();
        Find<CombinationLoadingScreen>().Take(equipment, preview.Blocks);
    }
}
