namespace Velmora.Game;

using Velmora.TableData;

/// <summary>All tables of the network that the player is on.</summary>
public sealed class TableSheets
{
    public static TableSheets Instance => Game.instance.TableSheets;

    public MaterialItemSheet MaterialItemSheet { get; set; } = new();

    public EquipmentItemSubRecipeSheetV2 EquipmentItemSubRecipeSheetV2 { get; set; } = new();

    public EquipmentItemRecipeSheet EquipmentItemRecipeSheet { get; set; } = new();
}
