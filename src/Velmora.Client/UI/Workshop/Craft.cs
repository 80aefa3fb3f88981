namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.TableData;
using Velmora.UI.Model;

/// <summary>Recipes at the left, the chosen thing in the light, what it takes at the right.</summary>
public sealed partial class Craft : Widget
{
    private static readonly RunLocal<RecipeModel> Recipes = new(() => new());

    public static RecipeModel SharedModel => Recipes.Value;

    public required ToggleControl equipmentToggle { get; init; }

    public required ToggleControl consumableToggle { get; init; }

    public required ToggleControl eventConsumableToggle { get; init; }

    public required Button closeButton { get; init; }

    public required RecipeScroll recipeScroll { get; init; }

    public required SubRecipeView equipmentSubRecipeView { get; init; }

    public required SubRecipeView consumableSubRecipeView { get; init; }

    public required SubRecipeView eventConsumableSubRecipeView { get; init; }

    public required SubRecipeView eventMaterialSubRecipeView { get; init; }

    public required SubRecipeView eventEquipmentSubRecipeView { get; init; }

    /// <summary>The smith waits until a recipe is chosen.</summary>
    public required Speech nothingChosen { get; init; }

    public required CanvasGroup canvasGroup { get; init; }

    public required Button collectionButton { get; init; }

    public required Label collectionCount { get; init; }

    public required Label collectionMaxCount { get; init; }

    public void ShowWithToggleIndex(int toggleIndex, bool ignoreShowAnimation = false) => Show(ignoreShowAnimation);

    public void ShowWithEquipmentRecipeId(int equipmentRecipeId, bool ignoreShowAnimation = false) => Show(ignoreShowAnimation);

    public void ShowWithItemRow(ItemSheet.Row itemRow, bool ignoreShowAnimation = false) => Show(ignoreShowAnimation);

    public void TutorialActionCloseCombination()
    {
        Close(ignoreCloseAnimation: true);
        Lobby.Enter();
    }
}
