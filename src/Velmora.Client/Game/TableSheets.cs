namespace Velmora.Game;

using Velmora.TableData;

/// <summary>All tables of the network that the player is on.</summary>
public sealed class TableSheets : ITables
{
    public static TableSheets Instance => Game.instance.TableSheets;

    /// <summary>Fights ask by class. Each table stands in the property of its name.</summary>
    T ITables.Get<T>() => (T)typeof(TableSheets).GetProperty(typeof(T).Name)!.GetValue(this)!;

    public MaterialItemSheet MaterialItemSheet { get; set; } = new();

    public EquipmentItemSubRecipeSheetV2 EquipmentItemSubRecipeSheetV2 { get; set; } = new();

    public EquipmentItemRecipeSheet EquipmentItemRecipeSheet { get; set; } = new();
}
