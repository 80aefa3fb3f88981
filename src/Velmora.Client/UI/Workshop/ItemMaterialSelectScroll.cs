namespace Velmora.UI;

using Velmora.Engine;

public sealed class ItemMaterialSelectScroll : Component
{
    public required ScrollView View { get; init; }

    public required Func<ItemMaterialSelectCell> CellTemplate { get; init; }
}
