namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Mail;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI.Model;
using Velmora.ViewData;

/// <summary>A recipe: what comes of it, or what still keeps it closed.</summary>
public sealed class RecipeCell : Component
{
    public required Button button { get; init; }

    public required CanvasGroup canvasGroup { get; init; }

    public required Image gradeEffectObject { get; init; }

    public required RecipeView equipmentView { get; init; }

    public required RecipeView consumableView { get; init; }

    /// <summary>While the recipe is being opened.</summary>
    public required RecipeView loadingView { get; init; }

    public required LockedObject lockedObject { get; init; }

    public required SceneObject notificationObject { get; init; }

    public required SceneObject lockOpenVFXObject { get; init; }

    public required SceneObject selectedObject { get; init; }

    public SheetRow<int>? Row { get; private set; }

    public bool IsLocked => lockedObject.container.ActiveSelf;

    /// <summary>The cover of a recipe that a stage or a price opens.</summary>
    /// <param name="Outline">The shadow of the thing that the recipe makes.</param>
    public sealed record LockedObject(
        SceneObject container, Image gradeBg, Image Outline, SceneObject vfxObject, Label unlockConditionText,
        SceneObject unlockInfoContainer, Label unlockPriceText);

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
        var (recipe, isEquipment) = (row as EquipmentItemRecipeSheet.Row, row is EquipmentItemRecipeSheet.Row);
        var isLocked = checkLocked && recipe is not null && !Craft.SharedModel.IsOpen(recipe);
        var isOpening = isLocked && LoadingHelper.UnlockRecipes.Contains(row.Key);
        foreach (var view in (RecipeView[])[equipmentView, consumableView, loadingView])
        {
            view.SceneObject.SetActive(false);
        }

        (isOpening ? loadingView : isEquipment ? equipmentView : consumableView)
            .Show(result, (row as EventMaterialItemRecipeSheet.Row)?.ResultMaterialItemCount ?? 0);
        lockedObject.container.SetActive(isLocked && !isOpening);
        equipmentView.SceneObject.SetActive(isEquipment && !isLocked);
        lockOpenVFXObject.SetActive(false);
        if (isLocked && !isOpening)
        {
            ShowLock(recipe!, result);
        }

        if (checkLocked)
        {
            Mark();
        }
    }

    /// <summary>Marks the cell when it is chosen, or asked for by a quest.</summary>
    public void Mark()
    {
        selectedObject.SetActive(Row is not null && ReferenceEquals(Craft.SharedModel.SelectedRow.Value, Row));
        notificationObject.SetActive(Row is not null && ReferenceEquals(Craft.SharedModel.NotifiedRow, Row));
    }

    /// <summary>The lock springs open.</summary>
    public void Unlock()
    {
        AudioController.instance.PlaySfx("sfx_unlock_recipe");
        lockOpenVFXObject.SetActive(true);
        lockedObject.container.SetActive(false);
        loadingView.Show(((EquipmentItemRecipeSheet.Row)Row!).GetResultEquipmentItemRow());
    }

    public void Choose()
    {
        if (Row is EquipmentItemRecipeSheet.Row recipe && IsLocked && !RecipeModel.IsReached(recipe))
        {
            OneLineSystem.Push(
                MailType.System, L10nManager.Localize("UI_REQUIRE_CLEAR_STAGE", recipe.UnlockStage),
                NotificationCell.NotificationType.UnlockCondition);
            return;
        }

        if (Craft.SharedModel.DummyLockedRecipes.Remove(Row!.Key))
        {
            UnlockDummyLocked();
        }

        Craft.SharedModel.SelectedRow.Value = Row;
    }

    protected override void OnCreated() => button.SetAction(Choose);

    private void ShowLock(EquipmentItemRecipeSheet.Row recipe, ItemSheet.Row result)
    {
        var isForSale = RecipeModel.IsReached(recipe) && !Craft.SharedModel.DummyLockedRecipes.Contains(recipe.Id);
        var canPay = isForSale && States.Instance.CrystalBalance.MajorUnit >= recipe.CRYSTAL;
        lockedObject.gradeBg.Sprite = SpriteHelper.GetItemBackground(result.Grade);
        lockedObject.Outline.Sprite = SpriteHelper.GetItemIcon(result.Id);
        lockedObject.vfxObject.SetActive(canPay || Craft.SharedModel.DummyLockedRecipes.Contains(recipe.Id));
        lockedObject.unlockInfoContainer.SetActive(isForSale);
        lockedObject.unlockPriceText.Text = recipe.CRYSTAL.Parted();
        lockedObject.unlockPriceText.Colour = Palette.GetColor(canPay ? ColorType.ButtonEnabled : ColorType.TextDenial);
        lockedObject.unlockConditionText.Text = RecipeModel.IsReached(recipe)
            ? string.Empty
            : L10nManager.Localize("UI_STAGE") + recipe.UnlockStage;
    }

    /// <summary>Opens a recipe that was locked only for the tutorial.</summary>
    private void UnlockDummyLocked()
    {
        AudioController.instance.PlaySfx("sfx_unlock_recipe");
        Show(Row!, checkLocked: true);
        lockOpenVFXObject.SetActive(true);
    }
}
