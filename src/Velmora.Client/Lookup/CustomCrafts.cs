namespace Velmora.Lookup;

using Velmora.Game;
using Velmora.TableData.CustomEquipmentCraft;

/// <summary>What friendship with the smith makes possible.</summary>
public static class CustomCrafts
{
    /// <summary>The last step that the friendship has reached.</summary>
    public static CustomEquipmentCraftRelationshipSheet.Row? GetRelationshipRow(long relationship) =>
        TableSheets.Instance.CustomEquipmentCraftRelationshipSheet.Values.LastOrDefault(row => row.Relationship <= relationship);
}
