namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The hero as he goes into a fight: what he wears around him, what he carries beside him, and how strong that makes him.</summary>
public sealed class AvatarInformation : Component
{
    public required Inventory inventory { get; init; }

    /// <summary>The hero's feet.</summary>
    public required RectTransform stand { get; init; }

    /// <summary>For the title that he bears.</summary>
    public required RectTransform titleSocket { get; init; }

    public required EquipmentSlots equipmentSlots { get; init; }

    public required EquipmentSlots costumeSlots { get; init; }

    public required EquipmentSlots consumeSlots { get; init; }

    public required RuneSlots runeSlots { get; init; }

    public required Label cp { get; init; }

    public bool withCp { get; init; }

    public required AvatarStats stats { get; init; }

    /// <summary>To what his album adds.</summary>
    public required Button collectionEffectButton { get; init; }
}
