namespace Velmora.Tools.Gallery;

using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.TableData;
using Velmora.UI;
using Velmora.UI.Model;
using Inventory = Velmora.UI.Inventory;

/// <summary>What a hero of some experience carries.</summary>
internal static class SampleBag
{
    private static readonly (int Id, int Level, CellMarks Marks)[] Bag =
    [
        (10151000, 7, CellMarks.Chosen), (10254000, 4, CellMarks.Worn), (10351000, 3, CellMarks.Worn), (10460000, 2, CellMarks.Worn),
        (10552000, 5, CellMarks.Worn), (10144000, 3, CellMarks.Worn),
        (10241000, 0, CellMarks.New), (10343000, 1, 0), (10442000, 0, 0), (10540000, 2, 0), (10133000, 0, 0), (10231000, 0, 0),
        (10330000, 0, 0), (10434000, 0, 0), (10532000, 0, 0), (10122000, 0, 0),
        (10221000, 0, 0), (10324000, 0, 0), (10420000, 0, 0), (10523000, 0, 0),
    ];

    public static void Fill(Inventory bag) => bag.Scroll.UpdateData(Bag.Select(thing =>
    {
        var item = ((ItemSheet.Row)SampleTables.All.Items[thing.Id]).ToItem();
        ((Equipment)item).Level = thing.Level;
        InventoryItem carried = new(item, 1, limited: false, tradable: true);
        carried.Selected.Value = thing.Marks == CellMarks.Chosen;
        carried.Equipped.Value = thing.Marks == CellMarks.Worn;
        carried.HasNotification.Value = thing.Marks == CellMarks.New;
        return carried;
    }));
}
