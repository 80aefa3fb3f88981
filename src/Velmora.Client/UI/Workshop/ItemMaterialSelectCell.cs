namespace Velmora.UI;

using Velmora.Engine;

public sealed class ItemMaterialSelectCell : Component
{
    public required ItemCell itemView { get; init; }

    public required Label itemNameText { get; init; }

    public required TextField countInputField { get; init; }

    public required Button increaseCountButton { get; init; }

    public required Button decreaseCountButton { get; init; }
}
