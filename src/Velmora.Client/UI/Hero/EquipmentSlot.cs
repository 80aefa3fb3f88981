namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.EnumType;
using Velmora.Model.Item;

/// <summary>The place for one worn thing. Empty, it shows a trace of what belongs there; a low level keeps it shut.</summary>
public sealed class EquipmentSlot : Component
{
    public required ItemType itemType { get; init; }

    public required ItemSubType itemSubType { get; init; }

    /// <summary>Tells the two rings and the five dishes apart.</summary>
    public int itemSubTypeIndex { get; init; } = 1;

    public required ItemCell cell { get; init; }

    public required string defaultImage { get; init; }

    public required LockCover lockImage { get; init; }
}
