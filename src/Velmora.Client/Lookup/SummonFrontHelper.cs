/*
 * Connects summon rows with the kinds of results they give, and with the boosts that change their
 * guarantee. Rows are sorted into kinds by looking up what their recipes make, and the way back
 * from a row to its kind searches those same lists. The boost lookup goes by the table that holds
 * the row instead.
 */
namespace Velmora.Lookup;

using Velmora.Game;
using Velmora.Model.Item;
using Velmora.TableData;
using Velmora.UI;

/// <summary>What can be summoned where.</summary>
public static class SummonFrontHelper
{
    private static TableSheets Tables => TableSheets.Instance;

    /// <summary>
    /// One matching recipe is enough, so a summon with mixed recipes can appear under several
    /// kinds.
    /// </summary>
    public static IReadOnlyList<SummonSheet.Row> GetSummonRowsBySummonResult(SummonResult summonResult) => summonResult switch
    {
        SummonResult.Aura => EquipmentsOf(ItemSubType.Aura),
        SummonResult.Grimoire => EquipmentsOf(ItemSubType.Grimoire),
        SummonResult.Rune => [.. Tables.RuneSummonSheet.Values],
        SummonResult.FullCostume => CostumesOf(ItemSubType.FullCostume),
        SummonResult.Title => CostumesOf(ItemSubType.Title),
        _ => throw new ArgumentOutOfRangeException(nameof(summonResult), summonResult, null),
    };

    /// <summary>
    /// Tries the kinds in the order of their values, and the first list with the row wins. A row in
    /// none of them gives the zero value of SummonResult. A new kind needs a case in
    /// GetSummonRowsBySummonResult, or this throws on reaching it.
    /// </summary>
    public static SummonResult GetSummonResultByRow(SummonSheet.Row row) =>
        Enum.GetValues<SummonResult>().FirstOrDefault(result => GetSummonRowsBySummonResult(result).Contains(row));

    /// <summary>The boost with which a summon guarantees rare results sooner.</summary>
    /// <param name="row">The summon.</param>
    /// <param name="blockIndex">The block.</param>
    /// <param name="boosts">The schedule; by default the present one.</param>
    public static BoostScheduleSheet.Row? FindGuaranteeBoost(SummonSheet.Row row, long blockIndex, BoostScheduleSheet? boosts = null) =>
        GetGuaranteeBoostTarget(Tables, row) is { } target
            ? (boosts ?? Tables.BoostScheduleSheet).FindActive(target, row.GroupId, blockIndex)
            : null;

    /// <summary>What a boost names that changes the guarantee of this summon; nothing for a row of no table.</summary>
    public static string? GetGuaranteeBoostTarget(TableSheets tables, SummonSheet.Row row) =>
        Contains(tables.EquipmentSummonSheet, row) ? "EQUIPMENT_SUMMON_GUARANTEE"
        : Contains(tables.RuneSummonSheet, row) ? "RUNE_SUMMON_GUARANTEE"
        : Contains(tables.CostumeSummonSheet, row) ? "COSTUME_SUMMON_GUARANTEE"
        : null;

    /// <summary>
    /// A missing table counts as one without the row.
    /// </summary>
    public static bool Contains(SummonSheet? sheet, SummonSheet.Row row) => sheet?.Values.Contains(row) == true;

    /// <summary>
    /// The recipe id leads to an equipment recipe, and that tells the kind. For costumes, below,
    /// the recipe id is the id of the costume itself. Ids that the tables lack are passed over.
    /// </summary>
    private static SummonSheet.Row[] EquipmentsOf(ItemSubType type) => [.. Tables.EquipmentSummonSheet.Values.Where(row => row.Recipes.Any(
        recipe => Tables.EquipmentItemRecipeSheet.TryGetValue(recipe.RecipeId, out var made) && made.ItemSubType == type))];

    private static SummonSheet.Row[] CostumesOf(ItemSubType type) => [.. Tables.CostumeSummonSheet.Values.Where(row => row.Recipes.Any(
        recipe => Tables.CostumeItemSheet.TryGetValue(recipe.RecipeId, out var costume) && costume.ItemSubType == type))];
}
