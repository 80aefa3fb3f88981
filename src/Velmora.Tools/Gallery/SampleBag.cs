namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.UI;

/// <summary>What a hero of some experience carries.</summary>
internal static class SampleBag
{
    private static readonly (int Id, int Count, int Level, CellMarks Marks)[] Bag =
    [
        (10151000, 0, 7, CellMarks.Chosen), (10254000, 0, 4, CellMarks.Worn), (10351000, 0, 3, CellMarks.Worn), (10460000, 0, 2, CellMarks.Worn), (10552000, 0, 5, CellMarks.Worn), (10144000, 0, 3, CellMarks.Worn),
        (10241000, 0, 0, CellMarks.New), (10343000, 0, 1, 0), (10442000, 0, 0, 0), (10540000, 0, 2, 0), (10133000, 0, 0, 0), (10231000, 0, 0, 0), (10330000, 0, 0, 0), (10434000, 0, 0, 0), (10532000, 0, 0, 0), (10122000, 0, 0, 0),
        (10221000, 0, 0, 0), (10324000, 0, 0, 0), (10420000, 0, 0, 0), (10523000, 0, 0, 0),
    ];

    public static void Fill(Inventory bag)
    {
        foreach (var (id, count, level, marks) in Bag)
        {
            bag.cell().Put(id, count, level, marks);
        }
    }
}
