namespace Velmora.Lookup;

using Velmora.Game;
using Velmora.Model.Stat;
using Velmora.TableData;
using Velmora.UI.Model;

/// <summary>What comes out of a recipe.</summary>
public static class RecipeHelper
{
    /// <summary>
    /// Whether a recipe takes what events leave. No stage opens it and it is free, while that of a summoned piece has a price.
    /// </summary>
    public static bool IsEventEquipmentRecipe(this EquipmentItemRecipeSheet.Row recipe) =>
        recipe is { UnlockStage: RecipeModel.Never, CRYSTAL: 0 };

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
