namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.TableData;

/// <summary>Recipes of one grade, below its name.</summary>
public sealed class RecipeRow : Component
{
    public required Label GradeTitleContent { get; init; }

    public required IReadOnlyList<RecipeCell> RecipeCells { get; init; }

    public void Show(int grade, IReadOnlyList<SheetRow<int>> recipes)
    {
        GradeTitleContent.Tell(L10nManager.Localize($"UI_ITEM_GRADE_{grade}"), grade);
        RecipeCells.Show(recipes, (cell, recipe) => cell.Show(recipe, checkLocked: true));
    }
}
