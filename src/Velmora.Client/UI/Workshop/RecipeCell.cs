namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI.Model;
using Velmora.ViewData;

/// <summary>A recipe: what comes of it, or what still keeps it closed.</summary>
public sealed class RecipeCell : Component
{
    public required Button Button { get; init; }

    public required CanvasGroup CanvasGroup { get; init; }

    public required Image GradeEffectObject { get; init; }

    public required RecipeView EquipmentView { get; init; }

    public required RecipeView ConsumableView { get; init; }

    /// <summary>While the recipe is being opened.</summary>
    public required RecipeView LoadingView { get; init; }

    public required LockedObject Lock { get; init; }

    public required SceneObject NotificationObject { get; init; }

    public required SceneObject LockOpenVFXObject { get; init; }

    public required SceneObject SelectedObject { get; init; }

    public SheetRow<int>? Row { get; private set; }

    public bool IsLocked => Lock.Container.ActiveSelf;

    /// <summary>The cover of a recipe that a stage or a price opens.</summary>
    /// <param name="Outline">The shadow of the thing that the recipe makes.</param>
    public sealed record LockedObject(
        SceneObject Container, Image GradeBg, Image Outline, SceneObject VfxObject, Label UnlockConditionText,
        SceneObject UnlockInfoContainer, Label UnlockPriceText);

    /// <param name="row">The recipe.</param>
    /// <param name="checkLocked">When false, a locked recipe is shown as open.</param>
    public void Show(SheetRow<int> row, bool checkLocked)
    {
        Row = row;
        ItemSheet.Row result = row switch
        {
            EquipmentItemRecipeSheet.Row equipment => equipment.GetResultEquipmentItemRow(),
            ConsumableItemRecipeSheet.Row food => food.GetResultConsumableItemRow(),
            EventMaterialItemRecipeSheet.Row material => material.GetResultMaterialItemRow(),
            _ => throw new ArgumentOutOfRangeException(nameof(row), row, null),
        };
        var recipe = row as EquipmentItemRecipeSheet.Row;
        var isEquipment = row is EquipmentItemRecipeSheet.Row;
        var isLocked = checkLocked && recipe is not null && !Craft.SharedModel.IsOpen(recipe);
        var isOpening = isLocked && LoadingHelper.UnlockRecipes.Contains(row.Key);
        foreach (var view in (RecipeView[])[EquipmentView, ConsumableView, LoadingView])
        {
            view.SceneObject.SetActive(false);
        }

        (isOpening ? LoadingView : isEquipment ? EquipmentView : ConsumableView)
            .Show(result, (row as EventMaterialItemRecipeSheet.Row)?.ResultMaterialItemCount ?? 0);
        Lock.Container.SetActive(isLocked && !isOpening);
        EquipmentView.SceneObject.SetActive(isEquipment && !isLocked);
        LockOpenVFXObject.SetActive(false);
        if (isLocked && !isOpening)
        {
            ShowLock(recipe!, result);
        }
    }

    /// <summary>Marks the cell when it is chosen, or asked for by a quest.</summary>
    public void Mark(SheetRow<int>? chosen, SheetRow<int>? asked)
    {
        SelectedObject.SetActive(ReferenceEquals(chosen, Row));
        NotificationObject.SetActive(ReferenceEquals(asked, Row));
    }

    /// <summary>The lock springs open.</summary>
    public void Unlock()
    {
        AudioController.Instance.PlaySfx(SfxCode.UnlockRecipe);
        LockOpenVFXObject.SetActive(true);
        Lock.Container.SetActive(false);
        LoadingView.Show(((EquipmentItemRecipeSheet.Row)Row!).GetResultEquipmentItemRow());
    }

    public void Choose()
    {
        if (Row is EquipmentItemRecipeSheet.Row recipe && IsLocked && !RecipeModel.IsReached(recipe))
        {
            OneLineSystem.Demand(
                recipe.UnlockStage == RecipeModel.Never ? "UI_RECIPE_LOCK_GUIDE" : "UI_REQUIRE_CLEAR_STAGE", recipe.UnlockStage);
            return;
        }

        if (Craft.SharedModel.DummyLockedRecipes.Remove(Row!.Key))
        {
            UnlockDummyLocked();
        }

        Craft.SharedModel.SelectedRow.Value = Row;
    }

    protected override void OnCreated() => Button.SetAction(Choose);

    private void ShowLock(EquipmentItemRecipeSheet.Row recipe, ItemSheet.Row result)
    {
        var isForSale = RecipeModel.IsReached(recipe) && !Craft.SharedModel.DummyLockedRecipes.Contains(recipe.Id);
        var (next, cost) = Craft.SharedModel.GetUnlockable();
        var canPay = isForSale && next.Contains(recipe.Id) && States.Instance.CrystalBalance.MajorUnit >= cost;
        Lock.GradeBg.Sprite = SpriteHelper.GetItemBackground(result.Grade);
        Lock.Outline.Sprite = SpriteHelper.GetItemIcon(result.Id);
        Lock.VfxObject.SetActive(canPay || Craft.SharedModel.DummyLockedRecipes.Contains(recipe.Id));
        Lock.UnlockInfoContainer.SetActive(isForSale);
        Lock.UnlockPriceText.Text = recipe.CRYSTAL.Parted();
        Lock.UnlockPriceText.Colour = Palette.GetColor(canPay ? ColorType.ButtonEnabled : ColorType.TextDenial);
        Lock.UnlockConditionText.Text = RecipeModel.IsReached(recipe) || recipe.UnlockStage == RecipeModel.Never
            ? string.Empty
            : L10nManager.Localize("UI_STAGE") + recipe.UnlockStage;
    }

    /// <summary>Opens a recipe that was locked only for the tutorial.</summary>
    private void UnlockDummyLocked()
    {
        AudioController.Instance.PlaySfx(SfxCode.UnlockRecipe);
        Show(Row!, checkLocked: true);
        LockOpenVFXObject.SetActive(true);
    }
}
