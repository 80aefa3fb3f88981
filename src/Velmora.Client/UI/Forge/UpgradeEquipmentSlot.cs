namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The piece that grows; a press takes it out again.</summary>
public sealed class UpgradeEquipmentSlot : Component
{
    public required IReadOnlyList<Button> removeButtons { get; init; }

    public required Image itemImage { get; init; }

    public required SceneObject plusContainer { get; init; }

    public required SceneObject emptyEffectContainer { get; init; }

    public required SceneObject stageEffectContainer { get; init; }

    public required SceneObject itemContainer { get; init; }
}
