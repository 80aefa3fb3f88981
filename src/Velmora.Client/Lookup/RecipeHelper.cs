namespace Velmora.Lookup;

using Velmora.Game;
using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>What comes out of a recipe.</summary>
public static class RecipeHelper
{
    /// <summary>Recipes that are shown only during events.</summary>
    private static readonly int[] EventEquipmentRecipes = [158, 159, 160, 256, 257, 296, 297];

    public static bool IsEventEquipmentRecipe(int recipeId) => EventEquipmentRecipes.Contains(recipeId);

    public static EquipmentItemSheet.Row GetResultEquipmentItemRow(this EquipmentItemRecipeSheet.Row recipe) =>
        TableSheets.Instance.EquipmentItemSheet[recipe.ResultEquipmentId];

    public static ConsumableItemSheet.Row GetResultConsumableItemRow(this ConsumableItemRecipeSheet.Row recipe) =>
        TableSheets.Instance.ConsumableItemSheet[recipe.ResultConsumableItemId];

    public static MaterialItemSheet.Row GetResultMaterialItemRow(this EventMaterialItemRecipeSheet.Row recipe) =>
        TableSheets.Instance.MaterialItemSheet[recipe.ResultMaterialItemId];

    /// <summary>The one number that a list of recipes shows.</summary>
    public static DecimalStat GetUniqueStat(this EquipmentItemSheet.Row row) => row.Stat ?? new(StatType.NONE);

    public static DecimalStat GetUniqueStat(this ConsumableItemSheet.Row row) => row.Stats.FirstOrDefault() ?? new(StatType.NONE);
}
