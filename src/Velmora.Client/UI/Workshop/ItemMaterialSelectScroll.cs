namespace Velmora.UI;

using Velmora.Engine;

public sealed class ItemMaterialSelectScroll : Component
{
    public required ScrollView view { get; init; }

    public required Func<ItemMaterialSelectCell> cellTemplate { get; init; }
}
