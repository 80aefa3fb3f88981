namespace Velmora.UI;

using Velmora.Engine;
using Velmora.TableData;

/// <summary>The hammer is charged: the next piece surely has a skill.</summary>
public sealed partial class SuperCraftPopup : PopupWidget
{
    public required CostButton superCraftButton { get; init; }

    public required SceneObject skillTextGroupParent { get; init; }

    public required Label skillName { get; init; }

    public required Label skillPowerText { get; init; }

    public required Label skillChanceText { get; init; }

    public required SceneObject noneRecipeTextParent { get; init; }

    public required SceneObject normalRecipeTabGroup { get; init; }

    public required WordTab basicRecipeTab { get; init; }

    public required WordTab premiumRecipeTab { get; init; }

    public required SubRecipeView.RecipeTabGroup legendaryRecipeTabGroup { get; init; }

    public required Button closeButton { get; init; }

    public void Show(EquipmentItemRecipeSheet.Row recipeRow, bool canSuperCraft, bool ignoreAnimation = false) => Show(ignoreAnimation);

    public void TutorialActionClickCombineEquipmentSuperCraftPopupClose() => Close();
}
