namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What the courier has brought from the market.</summary>
public sealed partial class BuyItemInformationPopup : PopupWidget
{
    public required VerticalGroup verticalLayoutGroup { get; init; }

    public required Label itemNameText { get; init; }

    public required ItemTooltipDetail itemInformation { get; init; }

    public required Label materialText { get; init; }

    public required IReadOnlyList<ItemCell> materialItems { get; init; }

    public required PushButton submitButton { get; init; }

    public required SceneObject materialView { get; init; }

    public required UIBackground touchHandler { get; init; }

    public required SceneObject consumableHeader { get; init; }

    public required SceneObject equipmentHeader { get; init; }

    public required Label cpText { get; init; }
}
