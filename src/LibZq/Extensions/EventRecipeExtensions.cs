/*
 * Finds the recipes of an event and checks the materials a player offers for one. The sheet
 * overloads of ValidateFromAction return the row or throw through NotFound, and the row overload
 * then checks the chosen materials against the recipe. The GetRecipeRows methods instead list a
 * schedule's recipes and treat a null sheet as empty.
 */
namespace Velmora.Extensions;

using Velmora.Exceptions;
using Velmora.TableData;

public static class EventRecipeExtensions
{
    /// <summary>
    /// Returns the row so that the caller can use it without a second lookup.
    /// </summary>
    public static EventConsumableItemRecipeSheet.Row ValidateFromAction(
        this EventConsumableItemRecipeSheet sheet, int eventConsumableItemRecipeId, string actionTypeText, string addressesHex) =>
        sheet.TryGetValue(eventConsumableItemRecipeId, out var row)
            ? row
            : throw NotFound(actionTypeText, addressesHex, nameof(eventConsumableItemRecipeId), sheet.Name, eventConsumableItemRecipeId);

    public static EventMaterialItemRecipeSheet.Row ValidateFromAction(
        this EventMaterialItemRecipeSheet sheet, int eventMaterialItemRecipeId, string actionTypeText, string addressesHex) =>
        sheet.TryGetValue(eventMaterialItemRecipeId, out var row)
            ? row
            : throw NotFound(actionTypeText, addressesHex, nameof(eventMaterialItemRecipeId), sheet.Name, eventMaterialItemRecipeId);

    /// <summary>The player picks freely among the recipe's materials, but exactly as many as it takes, and some of each.</summary>
    public static void ValidateFromAction(
        this EventMaterialItemRecipeSheet.Row recipeRow,
        MaterialItemSheet materialItemSheet,
        Dictionary<int, int> materialsToUse,
        string actionTypeText,
        string addressesHex)
    {
        var total = 0;
        // Sorted by id so that, with several bad entries, the same one is reported whatever order
        // the dictionary yields.
        foreach (var (id, count) in materialsToUse.OrderBy(pair => pair.Key))
        {
            if (!materialItemSheet.ContainsKey(id))
            {
                throw new SheetRowNotFoundException(addressesHex, nameof(MaterialItemSheet), id);
            }

            // Applies to every entry, also to materials outside the recipe, so a negative count
            // cannot offset a larger one in the total.
            if (count < 1)
            {
                throw new InvalidMaterialCountException(actionTypeText, addressesHex, recipeRow.RequiredMaterialsCount, count);
            }

            // A material outside the recipe adds 0. If 5 are needed from ids 1 and 2, then 2 of id
            // 1 and 3 of id 2 pass, while 2 of id 1 and 3 of id 9 total 2 and fail. The checked
            // sum throws on overflow rather than wrapping to a value that might match.
            total = checked(total + (recipeRow.RequiredMaterialsId.Contains(id) ? count : 0));
        }

        // Too many fails as well as too few; an empty selection passes only when the recipe
        // requires 0.
        if (total != recipeRow.RequiredMaterialsCount)
        {
            throw new InvalidMaterialCountException(actionTypeText, addressesHex, recipeRow.RequiredMaterialsCount, total);
        }
    }

    /// <summary>
    /// The schedule is derived from the recipe's id, and the sheet's order is kept.
    /// </summary>
    public static List<EventConsumableItemRecipeSheet.Row> GetRecipeRows(this EventConsumableItemRecipeSheet? sheet, int eventScheduleId) =>
        [.. (sheet?.OrderedList ?? []).Where(row => row.Id.ToEventScheduleId() == eventScheduleId)];

    public static List<EventMaterialItemRecipeSheet.Row> GetRecipeRows(this EventMaterialItemRecipeSheet? sheet, int eventScheduleId) =>
        [.. (sheet?.OrderedList ?? []).Where(row => row.Id.ToEventScheduleId() == eventScheduleId)];

    /// <summary>
    /// Builds the exception without throwing it, so that callers can use it in a throw expression;
    /// the inner exception names the sheet and the id.
    /// </summary>
    private static InvalidActionFieldException NotFound(
        string actionTypeText, string addressesHex, string field, string sheetName, int id) => new(
            actionTypeText,
            addressesHex,
            field,
            " Aborted because the event recipe is not found.",
            new SheetRowNotFoundException(addressesHex, sheetName, id));
}
