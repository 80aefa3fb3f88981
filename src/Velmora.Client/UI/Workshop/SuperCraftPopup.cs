namespace Velmora.UI;

using R3;
using Velmora.Dispatch;
using Velmora.Dispatch.Workshop;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.TableData;
using Velmora.UI.Model;

/// <summary>The window for a craft that is paid with hammer points and surely gives a skill.</summary>
public sealed partial class SuperCraftPopup : PopupWidget
{
    private ConditionalCostButton _craft = null!;
    private EquipmentItemRecipeSheet.Row _recipeRow = null!;
    private int? _way;
    private bool _canSuperCraft;

    public required CostButton SuperCraftButton { get; init; }

    public required SceneObject SkillTextGroupParent { get; init; }

    public required Label SkillName { get; init; }

    public required Label SkillPowerText { get; init; }

    public required Label SkillChanceText { get; init; }

    public required SceneObject NoneRecipeTextParent { get; init; }

    public required SceneObject NormalRecipeTabGroup { get; init; }

    public required WordTab BasicRecipeTab { get; init; }

    public required WordTab PremiumRecipeTab { get; init; }

    public required SubRecipeView.RecipeTabGroup LegendaryRecipeTabGroup { get; init; }

    public void Show(EquipmentItemRecipeSheet.Row recipeRow, bool canSuperCraft, bool ignoreAnimation = false)
    {
        _recipeRow = recipeRow;
        _canSuperCraft = canSuperCraft;
        base.Show(ignoreAnimation);
        _craft.SetCost(
            CostType.Crystal, TableSheets.Instance.CrystalHammerPointSheet.TryGetValue(recipeRow.Id, out var row) ? row.CRYSTAL : 0);
        var isLegendary = recipeRow.GetResultEquipmentItemRow().Grade is >= 5 and <= 7;
        NormalRecipeTabGroup.SetActive(!isLegendary);
        LegendaryRecipeTabGroup.ToggleGroup.SetActive(isLegendary);
        var names = RecipeModel.TabNamesOf(recipeRow.Id);
        LegendaryRecipeTabGroup.RecipeTabs.Show([.. names.Take(recipeRow.SubRecipeIds.Count)], (tab, name) => tab.Label.Text = name);
        foreach (var tab in LegendaryRecipeTabGroup.RecipeTabs)
        {
            tab.SetSilently(false);
        }

        PremiumRecipeTab.SetSilently(!isLegendary);
        Choose(isLegendary ? null : 1);
    }

    public void TutorialActionClickCombineEquipmentSuperCraftPopupClose() => Close();

    protected override void OnCreated()
    {
        base.OnCreated();
        _craft = SuperCraftButton.Conditional();
        _craft.OnPaid(() => Find<PetSelectionPopup>().Show(
            new(_recipeRow.Id, _recipeRow.SubRecipeIds[_way!.Value], Currencies.Crystal * 0, 0, 0), SendAction));
        _craft.OnClickDisabledSubject.Subscribe(_ => Refuse(
            !_canSuperCraft ? "UI_SUPER_CRAFT_NOT_READY"
            : _way is null ? "UI_WORKSHOP_CHOOSE_WAY"
            : "NOTIFICATION_NOT_ENOUGH_SLOTS")).AddTo(this);
        IReadOnlyList<WordTab> normal = [BasicRecipeTab, PremiumRecipeTab];
        foreach (var tabs in (IReadOnlyList<WordTab>[])[normal, LegendaryRecipeTabGroup.RecipeTabs])
        {
            for (var i = 0; i < tabs.Count; i++)
            {
                var way = i;
                tabs[i].Changed.Where(on => on).Subscribe(_ => Choose(way)).AddTo(this);
            }
        }
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(Find<CombinationSlotsPopup>().EmptySlots.Subscribe(_ => AllowCraft()));
    }

    private void AllowCraft() =>
        _craft.Interactable = _way is not null && _canSuperCraft && Find<CombinationSlotsPopup>().TryGetEmptyCombinationSlot(out _);

    private void Choose(int? way)
    {
        _way = way is { } index && index < _recipeRow.SubRecipeIds.Count ? way : null;
        AllowCraft();
        var tables = TableSheets.Instance;
        var option = _way is { } chosen
            ? tables.EquipmentItemSubRecipeSheetV2[_recipeRow.SubRecipeIds[chosen]].Options
                .Select(gift => tables.EquipmentItemOptionSheet[gift.Id])
                .FirstOrDefault(row => row.SkillId != 0)
            : null;
        SkillTextGroupParent.SetActive(option is not null);
        NoneRecipeTextParent.SetActive(option is null);
        if (option is not null)
        {
            var skill = tables.SkillSheet[option.SkillId];
            SkillName.Text = L10nManager.Localize($"SKILL_NAME_{option.SkillId}");
            var effect = Numbers.Range(skill.EffectToString(option, max: false), skill.EffectToString(option, max: true));
            SkillPowerText.Text =
                $"{L10nManager.Localize(skill.SkillType is SkillType.Buff or SkillType.Debuff ? "UI_SKILL_EFFECT" : "UI_SKILL_POWER")}: {effect}";
            SkillChanceText.Text =
                $"{L10nManager.Localize("UI_SKILL_CHANCE")}: {Numbers.Range($"{option.SkillChanceMin}", $"{option.SkillChanceMax}")}%";
        }
    }

    private void SendAction(int? petId)
    {
        if (!Find<CombinationSlotsPopup>().TryGetEmptyCombinationSlot(out var slot))
        {
            Refuse("NOTIFICATION_NOT_ENOUGH_SLOTS");
            return;
        }

        RecipeInfo recipe = new(
            _recipeRow.Id, _recipeRow.SubRecipeIds[_way!.Value], 0, new Dictionary<int, int>(), new Dictionary<int, int>());
        ActionManager.Instance.CombinationEquipment(recipe, slot, payByCrystal: false, useHammerPoint: true, petId);
        // The screens show the time of the simplest food, until the chain tells the real one.
        var blocks = TableSheets.Instance.ConsumableItemRecipeSheet.First!.RequiredBlockIndex;
        var made = ItemFactory.CreateItemUsable(_recipeRow.GetResultEquipmentItemRow(), Guid.Empty, blocks);
        Find<CombinationSlotsPopup>().OnSendCombinationAction(slot, made);
        var smith = Find<CombinationLoadingScreen>();
        smith.OnDisappear = () => Close();
        smith.Take(made, PetFrontHelper.ReduceBlocks(blocks, petId));
    }
}
