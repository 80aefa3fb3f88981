namespace Velmora.Lookup;

using Velmora.Game;
using Velmora.Model.Item;
using Velmora.TableData.CustomEquipmentCraft;

/// <summary>What friendship with the smith makes possible.</summary>
public static class CustomCrafts
{
    /// <summary>The last step that the friendship has reached.</summary>
    public static CustomEquipmentCraftRelationshipSheet.Row? GetRelationshipRow(long relationship) =>
        TableSheets.Instance.CustomEquipmentCraftRelationshipSheet.Values.LastOrDefault(row => row.Relationship <= relationship);

    /// <summary>The grade of the pieces that the smith makes at such a friendship; their looks have none.</summary>
    public static int GetGrade(ItemSubType kind, long relationship) =>
        GetRelationshipRow(relationship) is { } step ? TableSheets.Instance.EquipmentItemSheet[step.GetItemId(kind)].Grade : 1;

    /// <summary>The least and the most power that the extras of a piece have together.</summary>
    public static (long Least, long Most) GetPower(CustomEquipmentCraftRelationshipSheet.Row step) =>
        (step.CpGroups.Min(group => group.MinCp), step.CpGroups.Max(group => group.MaxCp));
}
