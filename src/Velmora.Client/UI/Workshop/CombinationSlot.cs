namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One place on the bench. One of its containers is seen at a time.</summary>
public sealed class CombinationSlot : Component
{
    public required Button touchHandler { get; init; }

    public required ItemCell itemView { get; init; }

    public required ItemCell waitingReceiveItemView { get; init; }

    public required Bar progressBar { get; init; }

    public required Badge hasNotificationImage { get; init; }

    public required Label requiredBlockIndexText { get; init; }

    public required Label requiredTimeText { get; init; }

    public required Label itemNameText { get; init; }

    public required Label hourglassCountText { get; init; }

    public required Label preparingText { get; init; }

    public required Label waitingReceiveText { get; init; }

    public required CombinationSlotLockObject lockContainer { get; init; }

    public required SceneObject baseContainer { get; init; }

    public required SceneObject noneContainer { get; init; }

    public required SceneObject preparingContainer { get; init; }

    public required SceneObject workingContainer { get; init; }

    public required SceneObject waitReceiveContainer { get; init; }

    public required PetSign petSelectButton { get; init; }

    /// <summary>A piece of one's own design.</summary>
    public required SceneObject customCraftObject { get; init; }

    public required SceneObject randomOnlyIcon { get; init; }

    /// <summary>The companion who helps.</summary>
    public sealed record PetSign(Button Button, Image iconImage, SceneObject emptyObject);
}
