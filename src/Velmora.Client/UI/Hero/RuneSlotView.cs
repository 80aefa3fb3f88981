namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.EnumType;
using Velmora.Model.Item;

/// <summary>The place for one rune; further ones are bought.</summary>
public sealed class RuneSlotView : Component
{
    public required RuneType runeType { get; init; }

    public required ItemCell cell { get; init; }

    public required LockCover lockObject { get; init; }

    public required SceneObject lockPriceObject { get; init; }

    public required Label lockPrice { get; init; }

    public required Image priceIconImage { get; init; }

    public required SceneObject loadingObject { get; init; }

    /// <summary>A rune here works by itself in a fight.</summary>
    public required SceneObject skillRuneMarker { get; init; }
}
