namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.UI;

/// <summary>Every piece of the kit, live, on a workbench.</summary>
internal static class KitPage
{
    public static IEnumerable<Page> All => [new("kit", () => Stage.Draw(Build, Use))];

    public static void Build(Box page)
    {
        Message(page);
        Board(page);
        Tabs(page);
        Buttons(page);
        Cells(page);
        var sword = page.Cell(Px.At(530, 474, 116, 116));
        sword.Show("icon/weapon", 5, level: 7, marks: CellMarks.Worn | CellMarks.Chosen);
        sword.SceneObject.Name = "Explained";
        page.Label(Px.At(656, 458, 90, 50), Look.Hit, "412");
        page.Label(Px.At(766, 458, 90, 50), Look.Heal, "+80");
        page.Toast(Px.At(520, 628, 330, 48), "icon/necklace", "Amulet forged!");
        page.Add("Land", At.TopLeft(1070 * Px.Unit, 646 * Px.Unit, 0, 0)).Banner(dye: Dye.Moss, width: 222).Label.Text = "Land awake!";
        page.Tooltip();
        page.Counter(Px.At(892, 22, 176, 36), "icon/coin").Amount = 12480;
        page.Counter(Px.At(1100, 22, 144, 36), "icon/crystal").Amount = 36;
    }

    /// <summary>What can only be seen once the page stands.</summary>
    public static void Use(TestHost host)
    {
        foreach (var button in Scene.Roots.SelectMany(root => root.SceneObject.GetAllInChildren<PushButton>())
            .Where(button => button.SceneObject.Name == "Pressed"))
        {
            button.OnPointerDown(new(0, default, default, null));
        }

        host.Find("Page/Frame/Tooltip").Get<Tooltip>()!.PointAt(
            (RectTransform)host.Find("Page/Frame/Explained").Transform, "Sword of the First Leaf", "It hums when sap is near.");
    }

    private static void Message(Box page)
    {
        var panel = page.Panel(Px.At(34, 66, 410, 338));
        panel.Banner().Label.Text = "The sap wakes";
        var paper = panel.Parchment(Px.At(26, 50, 358, 188));
        paper.Label(At.Across(16, 52, 12, 12), Look.Paper, "The first lantern burns again.\nYour road leads up.");
        var gifts = paper.Row(At.Bottom(18, 280, 66), 12);
        gifts.Cell(At.Size(64, 64)).Show("icon/ring", 3, level: 3);
        gifts.Cell(At.Size(64, 64)).Show("icon/dust", 7, 40);
        gifts.Cell(At.Size(64, 64)).Show("icon/food", 5, 12);
        panel.Button(Px.At(32, 260, 160, 56), Dye.Heather, "Stay");
        panel.Button(Px.At(212, 260, 166, 56), Dye.Amber, "Climb");
    }

    private static void Board(Box page)
    {
        var board = page.Board(Px.At(34, 434, 410, 256));
        var life = board.LifeBar(Px.At(46, 26, 340, 34));
        life.Value = 0.74f;
        life.FlowTo(0.62f);
        life.Label!.Text = "1,240 / 2,000";
        board.ProgressBar(Px.At(38, 78, 338, 21)).Value = 0.7f;
        board.Field(Px.At(32, 118, 350, 52)).Text = "Wren of the Roots";
        board.Toggle(Px.At(32, 198, 66, 32)).SetSilently(true);
        board.Toggle(Px.At(116, 198, 66, 32));
        board.Slider(Px.At(204, 196, 176, 34)).SetSilently(0.6f);
    }

    private static void Tabs(Box page) =>
        page.Tabs(Px.At(492, 42, 344, 72), "icon/chest", "icon/weapon", "icon/food", "icon/crystal", "icon/aura")[1].IsOn = true;

    private static void Buttons(Box page)
    {
        foreach (var (row, text, dye) in ((int, string, Dye)[])
            [(0, "Climb", Dye.Amber), (1, "Equip", Dye.Heather), (2, "Discard", Dye.Ember)])
        {
            page.Button(Px.At(476, 146 + row * 72, 118, 58), dye, text, size: 18);
            page.Button(Px.At(606, 146 + row * 72, 118, 58), dye, text, size: 18).SceneObject.Name = "Pressed";
            page.Button(Px.At(736, 146 + row * 72, 118, 58), dye, text, size: 18).Interactable = false;
        }
    }

    private static void Cells(Box page)
    {
        (string Icon, int Grade, long Count, int Level, CellMarks Marks)[] items =
        [
            ("icon/log", 1, 84, 0, 0), ("icon/belt", 2, 0, 2, 0), ("icon/armor", 3, 0, 4, CellMarks.Worn), ("icon/grimoire", 4, 0, 0, 0),
            ("icon/amber", 5, 41, 0, CellMarks.Chosen), ("icon/ring", 6, 0, 5, 0), ("icon/hourglass", 7, 310, 0, 0),
            ("icon/speed", 8, 6, 0, CellMarks.New), ("icon/aura", 9, 0, 9, 0), ("icon/hammer", 4, 0, 0, CellMarks.Locked),
            ("icon/necklace", 1, 0, 0, CellMarks.Wanted),
        ];
        for (var i = 0; i < items.Length; i++)
        {
            var (icon, grade, count, level, marks) = items[i];
            page.Cell(Px.At(892 + i % 3 * 123, 92 + i / 3 * 121, 108, 108)).Show(icon, grade, count, level, marks);
        }

        page.Cell(Px.At(1138, 455, 108, 108));
    }
}
