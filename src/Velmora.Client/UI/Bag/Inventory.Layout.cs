namespace Velmora.UI;

public static class InventoryLayout
{
    private const float Cell = 68;

    /// <summary>A wooden board with cloths for the kinds of things and a grid of cells below them.</summary>
    public static Inventory Inventory(this Box box, At at)
    {
        var board = box.Panel(at);
        var cloths = board.Tabs(At.Top(24, 296, 56), "icon/weapon", "icon/hair", "icon/rune", "icon/loaf", "icon/material", "icon/coin")
            .Named("UI_EQUIPMENT", "UI_COSTUME", "UI_RUNES", "UI_CONSUMABLE", "UI_MATERIAL", "UI_PURSE");
        cloths[0].Group!.SceneObject.Add(new Fitting { Margin = 28 });
        MarkedTab[] tabs = [.. cloths.Select(tab => new MarkedTab(tab, tab.Badge(hints: true)))];
        var nothing = board.Nothing(At.Center(220, 160, 0, 10), "icon/bag");
        nothing.Whole.SetActive(false);
        return board.With(new Inventory
        {
            EquipmentButton = tabs[0],
            CostumeButton = tabs[1],
            RuneButton = tabs[2],
            ConsumableButton = tabs[3],
            MaterialButton = tabs[4],
            FungibleAssetButton = tabs[5],
            Scroll = board.List(At.Fill(14, 88, 9, 16), new InventoryScroll
            {
                Cell = () => InventoryCell.Create(Cell), CellsPerLine = 4, CellSize = new(Cell, Cell), Spacing = 8, LineSpacing = 8,
                PaddingHead = 8, PaddingTail = 8,
            }),
            EmptyContainer = nothing,
        });
    }
}
