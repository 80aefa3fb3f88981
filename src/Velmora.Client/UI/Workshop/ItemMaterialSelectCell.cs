namespace Velmora.UI;

using Velmora.Engine;

public sealed class ItemMaterialSelectCell : Component
{
    public required ItemCell ItemView { get; init; }

    public required Label ItemNameText { get; init; }

    public required TextField CountInputField { get; init; }

    public required Button IncreaseCountButton { get; init; }

    public required Button DecreaseCountButton { get; init; }
}
