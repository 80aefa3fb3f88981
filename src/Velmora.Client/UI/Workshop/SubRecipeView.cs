namespace Velmora.UI;

using System.Numerics;
using R3;
using Velmora.Dispatch.Workshop;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI.Model;

/// <summary>One recipe from nearby: what comes of it, what it takes, and what luck may add.</summary>
public sealed class SubRecipeView : Component
{
    private const int PremiumRecipeIndex = 1, VeduruveredRecipeIndex = 2, FirstLegendaryGrade = 5;

    private readonly Subject<RecipeInfo> _asked = new();
    private ConditionalCostButton? _craft;
    private SheetRow<int>? _row;
    private int _index;
    private BigInteger _costQmz;
    private int _costAP;

    public required RecipeCell RecipeCell { get; init; }

    public required Label TitleText { get; init; }

    public required Label BlockIndexText { get; init; }

    /// <summary>How many slots are free.</summary>
    public required Label SlotText { get; init; }

    public required Label LevelText { get; init; }

    public Label? ExpText { get; init; }

    public required RequiredItemRecipeView RequiredItemRecipeView { get; init; }

    public CostButton? Button { get; init; }

    /// <summary>The main button, brass and all.</summary>
    public required SceneObject SubmitPlace { get; init; }

    public required SceneObject LockedObject { get; init; }

    public required Label LockedText { get; init; }

    public required IReadOnlyList<Label> MainStatTexts { get; init; }

    /// <summary>The paper of the main stats.</summary>
    public required SceneObject StatPaper { get; init; }

    public required RecipeTabGroup NormalRecipeTabGroup { get; init; }

    public required RecipeTabGroup LegendaryRecipeTabGroup { get; init; }

    public required SceneObject PremiumCraftableIcon { get; init; }

    public required RecipeOptionView OptionView { get; init; }

    public required HammerPointView HammerPoints { get; init; }

    /// <summary>The frames that shine while the premium recipe is chosen.</summary>
    public required IReadOnlyList<Image> BgHsvModifiers { get; init; }

    /// <summary>Chooses the materials, for recipes that take any of several.</summary>
    public PushButton? MaterialSelectButton { get; init; }

    public required Image RequiredNormalItemImage { get; init; }

    public required LabelledPart CollectionCount { get; init; }

    /// <summary>The description of things that only events offer.</summary>
    public Label? DescriptionText { get; init; }

    /// <summary>The player has pressed the main button.</summary>
    public Observable<RecipeInfo> CombinationActionSubject => _asked;

    private static TableSheets Tables => TableSheets.Instance;

    private static Velmora.Model.Item.Inventory? Bag => States.Instance.CurrentAvatarState?.Inventory;

    private static BigInteger Gold => States.Instance.GoldBalanceState?.Gold.MajorUnit ?? 0;

    private EquipmentItemSubRecipeSheetV2.Row? SubRecipe =>
        (_row as EquipmentItemRecipeSheet.Row)?.SubRecipeIds is { } ids && _index < ids.Count
            ? Tables.EquipmentItemSubRecipeSheetV2[ids[_index]]
            : null;

    /// <summary>The sub-recipes of one recipe.</summary>
    public sealed record RecipeTabGroup(SceneObject ToggleGroup, IReadOnlyList<WordTab> RecipeTabs);

    /// <summary>The hammer points of a recipe: each craft gives some, and a full bar pays for a craft that surely gives a skill.</summary>
    /// <param name="IncreasePointImage">Where the next craft leads.</param>
    public sealed record HammerPointView(
        SceneObject ParentObject,
        Bar NowPoint,
        Bar IncreasePointImage,
        Label HammerPointText,
        SceneObject NotEnoughHammerPointObject,
        SceneObject EnoughHammerPointObject,
        Button SuperCraftButton);

    /// <summary>
    /// What is missing of these materials. As soon as anything is, the chain counts only one heap of each and asks crystal for the rest.
    /// </summary>
    public static Dictionary<int, int> GetReplacedMaterials(IReadOnlyDictionary<int, int> required)
    {
        var materials = required.Where(material => Tables.MaterialItemSheet.ContainsKey(material.Key)).ToArray();
        return materials.All(material => Bag.GetMaterialCount(material.Key) >= material.Value)
            ? []
            : materials.Select(material =>
                (material.Key, Missing: material.Value - (Bag?.TryGetItem(material.Key, out var heap) == true ? heap.Count : 0)))
                .Where(material => material.Missing > 0).ToDictionary(material => material.Key, material => material.Missing);
    }

    /// <summary>The price of missing materials in crystal; null when one of them cannot be replaced.</summary>
    public static BigInteger? GetCrystalCost(IReadOnlyDictionary<int, int> missing) =>
        missing.Keys.All(Tables.CrystalMaterialCostSheet.ContainsKey)
            ? missing.Aggregate(BigInteger.Zero, (sum, material) =>
                sum + CrystalCalculator.CalculateMaterialCost(material.Key, material.Value, Tables.CrystalMaterialCostSheet).MajorUnit)
            : null;

    /// <summary>Whether the sub-recipe can be crafted now; crystals stand in for missing materials.</summary>
    public static bool CheckCraftableSubRecipe(EquipmentItemRecipeSheet.Row row, int index) =>
        index < row.SubRecipeIds.Count
            && RecipeModel.IsUnlocked(row)
            && CanPay(row, index)
            && HasSlot();

    /// <summary>Whether the player can pay for a recipe; for equipment, crystals stand in for missing materials.</summary>
    internal static bool CanPay(SheetRow<int> row, int index = 0)
    {
        if (row is not EquipmentItemRecipeSheet.Row recipe)
        {
            return row is ConsumableItemRecipeSheet.Row food
                && Gold >= (BigInteger)food.RequiredGold
                && GetReplacedMaterials(MaterialsOf(food)).Count == 0;
        }

        var way = Tables.EquipmentItemSubRecipeSheetV2[recipe.SubRecipeIds[index]];
        return Gold >= recipe.RequiredGold + way.RequiredGold
            && GetCrystalCost(GetReplacedMaterials(MaterialsOf(recipe, way))) is { } crystal
            && States.Instance.CrystalBalance.MajorUnit >= crystal;
    }

    public void SetData(SheetRow<int> row)
    {
        _row = row;
        _index = 0;
        RecipeCell.Show(row, checkLocked: false);
        switch (row)
        {
            case EquipmentItemRecipeSheet.Row recipe:
                var made = recipe.GetResultEquipmentItemRow();
                Tell(made, made.GetUniqueStat());
                ShowWays(recipe, made);
                break;
            case ConsumableItemRecipeSheet.Row recipe:
                var food = recipe.GetResultConsumableItemRow();
                Tell(food, [.. food.Stats]);
                break;
            case EventMaterialItemRecipeSheet.Row recipe:
                Tell(recipe.GetResultMaterialItemRow());
                break;
        }

        UpdateView();
    }

    public void ChangeTab(int index)
    {
        _index = index;
        UpdateView();
    }

    public void ChangeTabToPremiumForTutorial() => NormalRecipeTabGroup.RecipeTabs[PremiumRecipeIndex].IsOn = true;

    /// <summary>Shows costs and materials anew after the player's belongings have changed.</summary>
    public void UpdateView()
    {
        switch (_row)
        {
            case EquipmentItemRecipeSheet.Row recipe:
                UpdateEquipment(recipe, recipe.GetResultEquipmentItemRow());
                break;
            case ConsumableItemRecipeSheet.Row recipe:
                _costQmz = (BigInteger)recipe.RequiredGold;
                _costAP = recipe.RequiredActionPoint;
                RequiredItemRecipeView.SetData([.. recipe.Materials.Select(material => (material.Id, material.Count))]);
                TellTime(recipe.RequiredBlockIndex, 0);
                TellLevel(recipe.ResultConsumableItemId, ItemSubType.Food, ofDaruz: false);
                _craft!.SetCost(CostType.QMZ, (long)_costQmz);
                _craft.Interactable = Gold >= _costQmz && HasSlot() && GetReplacedMaterials(MaterialsOf(recipe)).Count == 0;
                break;
            case EventMaterialItemRecipeSheet.Row recipe:
                _costQmz = 0;
                _costAP = 0;
                RequiredItemRecipeView.SetData(recipe.RequiredMaterialsId, recipe.RequiredMaterialsCount);
                TellTime(1, 0);
                break;
        }

        SlotText.Text = $"{States.Instance.AllCombinationSlotState?.Count(slot => slot.ValidateV2(Game.Instance.Agent.BlockIndex)) ?? 0}";
    }

    public void CombineCurrentRecipe()
    {
        if (_row is not null and not EventMaterialItemRecipeSheet.Row)
        {
            var materials = MaterialsOf(_row, SubRecipe);
            _asked.OnNext(new(_row.Key, SubRecipe?.Id, _costQmz, materials, GetReplacedMaterials(materials)));
        }
    }

    /// <summary>Why the recipe cannot be made now; null when it can, with the slot for it.</summary>
    public string? CheckSubmittable(RecipeInfo recipe, bool checkSlot, out int slotIndex)
    {
        slotIndex = -1;
        var unreplaceable = _row is EquipmentItemRecipeSheet.Row
            ? recipe.ReplacedMaterials.Keys.Where(id => !Tables.CrystalMaterialCostSheet.ContainsKey(id))
            : recipe.ReplacedMaterials.Keys;
        return unreplaceable.Any() ? L10nManager.Localize(
            "UI_UPREPLACEABLE_MATERIAL_FORMAT", Tables.MaterialItemSheet[unreplaceable.First()].GetLocalizedName(useElementalIcon: false))
            : Gold < _costQmz ? L10nManager.Localize("UI_NOT_ENOUGH_QMZ")
            : ReactiveAvatarState.ActionPoint < _costAP ? L10nManager.Localize("ERROR_ACTION_POINT")
            : checkSlot && !Widget.Find<CombinationSlotsPopup>().TryGetEmptyCombinationSlot(out slotIndex) ? L10nManager.Localize(
                "NOTIFICATION_NOT_ENOUGH_SLOTS")
            : null;
    }

    protected override void OnCreated()
    {
        foreach (var group in (RecipeTabGroup[])[NormalRecipeTabGroup, LegendaryRecipeTabGroup])
        {
            for (var i = 0; i < group.RecipeTabs.Count; i++)
            {
                var index = i;
                group.RecipeTabs[i].Changed.Where(on => on).Subscribe(_ => ChangeTab(index)).AddTo(this);
            }
        }

        if (Button is not null)
        {
            Button.Button.Settle = VisitorScreen.TimeToStop;
            _craft = Button.Conditional();
            _craft.ShowCostAlert = false; // a companion may make it cheap enough
            _craft.OnClickSubject.Subscribe(_ => CombineCurrentRecipe()).AddTo(this);
            _craft.OnClickDisabledSubject.Subscribe(_ => Refuse()).AddTo(this);
        }

        HammerPoints.SuperCraftButton.SetAction(() =>
            Widget.Find<SuperCraftPopup>().Show((EquipmentItemRecipeSheet.Row)_row!, HammerPoints.EnoughHammerPointObject.ActiveSelf));
        MaterialSelectButton?.SetAction(() => Widget.Find<ItemMaterialSelectPopup>().Show(
            (EventMaterialItemRecipeSheet.Row)_row!,
            materials => _asked.OnNext(new(_row!.Key, null, 0, materials, new Dictionary<int, int>()))));
    }

    private static Dictionary<int, int> MaterialsOf(SheetRow<int> row, EquipmentItemSubRecipeSheetV2.Row? way = null) => row switch
    {
        EquipmentItemRecipeSheet.Row recipe => (way?.Materials ?? [])
            .Prepend(new(recipe.MaterialId, recipe.MaterialCount))
            .ToDictionary(material => material.Id, material => material.Count),
        ConsumableItemRecipeSheet.Row recipe => recipe.Materials.ToDictionary(material => material.Id, material => material.Count),
        _ => [],
    };

    private static bool HasSlot() => Widget.Find<CombinationSlotsPopup>().TryGetEmptyCombinationSlot(out _);

    private void Tell(ItemSheet.Row made, params IReadOnlyList<Velmora.Model.Stat.DecimalStat> stats)
    {
        TitleText.Text = made.GetLocalizedName(hasColor: false, useElementalIcon: false);
        StatPaper.SetActive(stats.Count > 0);
        MainStatTexts.Show(stats, (text, stat) => text.Text = stat.OwnStatToString());
        if (ExpText is not null)
        {
            ExpText.Text = made is EquipmentItemSheet.Row { Exp: { } exp } ? Numbers.Experience(exp) : string.Empty;
            ExpText.SceneObject.SetActive(ExpText.Text.Length > 0); // without experience, the level stands in the middle
        }

        DescriptionText?.Text = made.GetLocalizedDescription();
        int[] sets =
        [
            .. Tables.CollectionSheet.Values.Where(set => set.Materials.Any(material => material.ItemId == made.Id)).Select(set => set.Id),
        ];
        CollectionCount.Whole.SetActive(sets.Length > 0);
        CollectionCount.Label.Text = $"{sets.Count(id => States.Instance.CollectionState?.Ids.Contains(id) == true)}/{sets.Length}";
    }

    private void ShowWays(EquipmentItemRecipeSheet.Row recipe, EquipmentItemSheet.Row made)
    {
        var isLegendary = made.Grade >= FirstLegendaryGrade;
        var hasWays = recipe.SubRecipeIds.Count > 0 && !recipe.IsEventEquipmentRecipe();
        NormalRecipeTabGroup.ToggleGroup.SetActive(hasWays && !isLegendary);
        LegendaryRecipeTabGroup.ToggleGroup.SetActive(hasWays && isLegendary);
        var tabs = (isLegendary ? LegendaryRecipeTabGroup : NormalRecipeTabGroup).RecipeTabs;
        var names = isLegendary
            ? RecipeModel.TabNamesOf(recipe.Id)
            : null;
        for (var i = 0; i < tabs.Count; i++)
        {
            tabs[i].SetSilently(i == 0);
            tabs[i].SceneObject.SetActive(i < recipe.SubRecipeIds.Count && i < (names?.Count ?? int.MaxValue));
            if (names is not null && i < names.Count)
            {
                tabs[i].Label.Text = names[i];
            }
        }
    }

    private void UpdateEquipment(EquipmentItemRecipeSheet.Row recipe, EquipmentItemSheet.Row made)
    {
        var way = SubRecipe;
        var isDaruz = _index == VeduruveredRecipeIndex && way?.IsVeduruveredSubRecipe != false;
        _costQmz = recipe.RequiredGold + (way?.RequiredGold ?? 0);
        _costAP = recipe.RequiredActionPoint;
        RequiredItemRecipeView.SetData(
            [(recipe.MaterialId, recipe.MaterialCount), .. (way?.Materials ?? []).Select(material => (material.Id, material.Count))]);
        PremiumCraftableIcon.SetActive(
            NormalRecipeTabGroup.ToggleGroup.ActiveSelf && CheckCraftableSubRecipe(recipe, PremiumRecipeIndex));
        var isPremium = _index == PremiumRecipeIndex && made.Grade < FirstLegendaryGrade;
        OptionView.SetOptions(way?.Options ?? [], isPremium, showRatio: true);
        DescriptionText?.SceneObject.SetActive(way?.Options is not { Count: > 1 });
        foreach (var shine in BgHsvModifiers)
        {
            shine.SceneObject.SetActive(isPremium);
        }

        var blocks = recipe.RequiredBlockIndex + (way?.RequiredBlockIndex ?? 0);
        TellTime(blocks, way is null ? 0 : blocks + way.Options.Sum(option => option.RequiredBlockIndex));
        TellLevel(made.Id, made.ItemSubType, isDaruz);
        UpdateHammer(recipe, way, isDaruz);

        var isOpen = RecipeModel.IsUnlocked(recipe);
        SubmitPlace.SetActive(isOpen);
        LockedObject.SetActive(!isOpen);
        foreach (var material in RequiredItemRecipeView.RequiredItemViews.Where(_ => !isOpen))
        {
            material.EnoughObject.SetActive(false); // nothing can be made yet
        }

        LockedText.Text = RecipeModel.GetLockText(recipe);
        var crystal = GetCrystalCost(GetReplacedMaterials(MaterialsOf(recipe, way)));
        _craft!.SetCost((CostType.QMZ, (long)_costQmz), (CostType.Crystal, (long)(crystal ?? 0)));
        _craft.Interactable = crystal is not null && Gold >= _costQmz && HasSlot();
    }

    private void UpdateHammer(EquipmentItemRecipeSheet.Row recipe, EquipmentItemSubRecipeSheetV2.Row? way, bool isDaruz)
    {
        var isThere = States.Instance.HammerPointStates.TryGetValue(recipe.Id, out var points)
            & Tables.CrystalHammerPointSheet.TryGetValue(recipe.Id, out var row);
        HammerPoints.ParentObject.SetActive(isThere && !isDaruz && !recipe.IsEventEquipmentRecipe());
        if (isThere)
        {
            var now = points!.HammerPoint;
            var max = row!.MaxPoint;
            HammerPoints.NowPoint.Value = (float)now / max;
            HammerPoints.IncreasePointImage.Value = (float)Math.Min(max, now + (way?.RewardHammerPoint ?? 1)) / max;
            HammerPoints.HammerPointText.Text = $"{now}/{max}";
            HammerPoints.NotEnoughHammerPointObject.SetActive(now < max);
            HammerPoints.EnoughHammerPointObject.SetActive(now >= max);
        }
    }

    private void TellTime(long least, long most)
    {
        BlockIndexText.Text = Numbers.Range(
            least.BlockRangeToCountdown(limitUnit: true), Math.Max(least, most).BlockRangeToCountdown(limitUnit: true));
    }

    private void TellLevel(int itemId, ItemSubType type, bool ofDaruz) =>
        LevelText.Text = ItemRequirements.LevelOf(itemId, type, ofDaruz) is > 0 and var level
            ? ItemRequirements.LevelText(level)
            : string.Empty;

    /// <summary>Says why the recipe cannot be made; for food, also where the first missing material is found.</summary>
    private void Refuse()
    {
        var materials = MaterialsOf(_row!, SubRecipe);
        if (CheckSubmittable(
            new(_row!.Key, SubRecipe?.Id, _costQmz, materials, GetReplacedMaterials(materials)), checkSlot: true, out _) is { } reason)
        {
            OneLineSystem.Warn(reason);
        }

        if (_row is ConsumableItemRecipeSheet.Row)
        {
            RequiredItemRecipeView.TellWhatIsMissing();
        }
    }
}
