/*
 * Keeps event consumable recipes in a separate table, parsed exactly like
 * ConsumableItemRecipeSheet rows.
 */
namespace Velmora.TableData;

public class EventConsumableItemRecipeSheet() : Sheet<int, EventConsumableItemRecipeSheet.Row>(nameof(EventConsumableItemRecipeSheet))
{
    public class Row : ConsumableItemRecipeSheet.Row;
}
