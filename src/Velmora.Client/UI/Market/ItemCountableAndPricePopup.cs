namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What the player wants to sell: how many, for how much.</summary>
public sealed partial class ItemCountableAndPricePopup : ItemCountPopup<Model.ItemCountableAndPricePopup>
{
    public required CostButton reregisterButton { get; init; }

    public Button? overrideCancelButton { get; init; }

    public required TextField priceInputField { get; init; }

    public required TextField countInputField { get; init; }

    public required Button addCountButton { get; init; }

    public required Button addMaximumCountButton { get; init; }

    public required Button removeCountButton { get; init; }

    public required Button resetPriceButton { get; init; }

    /// <summary>Tells why the count stays as it is.</summary>
    public required Button notificationButton { get; init; }

    /// <summary>Each adds ten times as much as the one before it.</summary>
    public required IReadOnlyList<PushButton> addPriceButton { get; init; }

    public required Label unitPrice { get; init; }

    public required SceneObject unitPriceInvalidText { get; init; }
}
