namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.UI;

/// <summary>Two whole screens put together from the kit, to see that its pieces agree.</summary>
internal static class ScreenPages
{
    private static readonly string[] Kinds = ["icon/weapon", "icon/armor", "icon/belt", "icon/necklace", "icon/ring"];

    private static readonly (string Icon, int Grade, int Count, int Level, CellMarks Marks)[] Things =
    [
        ("weapon", 5, 0, 7, CellMarks.Worn), ("necklace", 7, 0, 3, CellMarks.Worn), ("ring", 6, 0, 5, CellMarks.Worn), ("armor", 3, 0, 4, CellMarks.Worn), ("sabre", 4, 0, 1, CellMarks.New),
        ("armor", 5, 0, 3, CellMarks.Chosen), ("necklace", 3, 0, 2, 0), ("belt", 4, 0, 0, 0), ("grimoire", 4, 0, 0, 0), ("scroll", 3, 7, 0, 0),
        ("food", 2, 12, 0, 0), ("loaf", 1, 28, 0, 0), ("hammer", 6, 3, 0, 0), ("hourglass", 7, 310, 0, 0), ("amber", 5, 41, 0, 0),
        ("dust", 7, 64, 0, 0), ("spark", 4, 2, 0, 0), ("speed", 8, 6, 0, 0), ("spool", 2, 17, 0, 0),
    ];

    public static IEnumerable<Page> All =>
    [
        new("screen-bag", () => Stage.Draw(Bag, ground: "place/wardrobe")),
        new("screen-forge", () => Stage.Draw(Forge, ground: "place/forge")),
        new("screen-list", () => Stage.Draw(Shop, host => host.Press("Page/Frame/Board/DropDown"))),
    ];

    private static void Bag(Box page)
    {
        PlacePages.Hero(page, 548, 604, 150);
        page.Plate(Px.At(391, 626, 290, 72), "icon/power", "Power").Text = "48,210";
        Purse(page);

        var stats = page.Panel(Px.At(24, 62, 238, 628));
        stats.Banner("Wren", width: 126);
        stats.Label(At.Across(42, 26), Look.Caption, "Level 42");
        stats.ProgressBar(At.Top(68, 156, 16)).Value = 0.64f;
        var list = stats.Column(At.Fill(22, 92, 16, 16), 9);
        foreach (var (icon, name, value, gain) in ((string, string, string, string)[])
            [("heart", "Health", "8,420", "+640"), ("strike", "Strike", "1,206", "+412"), ("guard", "Guard", "584", "+96"), ("fury", "Fury", "23%", ""), ("aim", "Aim", "310", "+24"), ("speed", "Speed", "146", "")])
        {
            var stat = list.Stat(At.Size(172, 62), "icon/" + icon, name);
            (stat.Value.Text, stat.Gain.Text) = (value, gain);
        }

        foreach (var (i, icon, grade, level) in ((int, string, int, int)[])
            [(0, "weapon", 5, 7), (1, "armor", 3, 4), (2, "belt", 2, 2), (3, "aura", 9, 1), (4, "necklace", 7, 3), (5, "ring", 6, 5), (6, "ring", 3, 0), (7, "grimoire", 0, 0)])
        {
            page.Cell(Px.At(i < 4 ? 284 : 708, 134 + (i % 4 * 94), 78, 78)).Show("icon/" + icon, grade, level: level, marks: grade == 0 ? CellMarks.Wanted : CellMarks.None);
        }

        var bag = page.Panel(Px.At(810, 78, 446, 612));
        bag.Tabs(At.Top(28, 315, 66), "icon/chest", "icon/weapon", "icon/food", "icon/material", "icon/aura");
        bag.Scroll(At.Fill(22, 104, 18, 108), out var content);
        var grid = content.Grid(At.Size(360, 380), 65, 65, 7);
        foreach (var (icon, grade, count, level, marks) in Things)
        {
            grid.Cell(At.Size(65, 65)).Show("icon/" + icon, grade, count, level, marks);
        }

        grid.Cell(At.Size(65, 65));

        var piece = bag.Parchment(At.Along(22, 88, 22, 22));
        piece.Label(At.TopLeft(18, 14, 190, 28), Look.PaperTitle, "Mail of Embers");
        piece.Label(At.TopLeft(18, 44, 90, 26), Look.PaperValue.At(17), "Guard 612");
        piece.Label(At.TopLeft(114, 44, 60, 26), Look.PaperGain, "+28");
        piece.Button(At.Right(18, 112, 48), text: "Wear");
    }

    private static void Forge(Box page)
    {
        page.Image(Px.At(516, 170, 250, 250), "icon/weapon");
        page.Add("Name", Px.At(636, 60, 0, 0)).Banner("First Leaf", width: 222);
        Purse(page);

        var recipes = page.Panel(Px.At(24, 62, 356, 628));
        recipes.Tabs(At.Top(34, 242, 62), Kinds);
        var list = recipes.Column(At.Fill(18, 114, 18, 18), 9);
        foreach (var (title, line, grade, chosen, locked) in ((string, string, int, bool, bool)[])
            [("Thorn", "Strike 210", 2, false, false), ("First Leaf", "Strike 380", 5, true, false), ("Ember Fang", "Strike 340", 4, false, false), ("Tide Leaf", "Opens in land 4", 6, false, true), ("Wind Leaf", "Opens in land 6", 8, false, true)])
        {
            var entry = list.Entry(At.Size(280, 74));
            (entry.Title.Text, entry.Line.Text, entry.IsChosen, entry.IsLocked) = (title, line, chosen, locked);
            entry.Cell.Show("icon/weapon", grade, marks: locked ? CellMarks.Locked : CellMarks.None);
            entry.Sign.Sprite = locked ? null : Assets.Load<Sprite>("icon/hammer");
        }

        var needs = page.Panel(Px.At(892, 78, 364, 612));
        foreach (var (i, icon, grade, has, wants) in ((int, string, int, int, int)[])[(0, "icon/material", 3, 12, 8), (1, "icon/amber", 5, 41, 5), (2, "icon/log", 1, 84, 20), (3, "icon/speed", 8, 1, 2)])
        {
            var place = needs.Add("Need", At.TopLeft(38 + (i % 2 * 138), 32 + (i / 2 * 152), 104, 140));
            place.Cell(At.Top(0, 104, 104)).Show(icon, grade);
            place.Label(At.Bottom(0, 130, 30), Look.Amount.At(21), has >= wants ? $"<#a6e08a>{has}</color> / {wants}" : $"<#ff8f84>{has}</color> / {wants}");
        }

        needs.Surface(At.Across(346, 6, 28, 28), "ui/notch");
        needs.Image(At.TopLeft(68, 366, 60, 60), "icon/hourglass");
        needs.Label(At.TopLeft(142, 378, 150, 36), Look.Amount.At(22).To(Align.MiddleLeft), "2 minutes");
        needs.PriceButton(At.Bottom(24, 272, 66), "icon/coin", out var price, "Forge");
        price.Text = "1,200";

        var gifts = page.Parchment(Px.At(414, 622, 444, 70));
        foreach (var (x, icon, name, value) in ((float, string, string, string)[])[(16, "icon/strike", "Strike", "380–460"), (182, "icon/fury", "Fury", "60%"), (290, "icon/speed", "Speed", "20%")])
        {
            gifts.Image(At.TopLeft(x, 11, 40, 40), icon);
            gifts.Label(At.TopLeft(x + 48, 8, 90, 18), Look.PaperQuiet.At(12.5f), name);
            gifts.Label(At.TopLeft(x + 48, 26, 100, 26), Look.PaperValue, value);
        }
    }

    private static void Shop(Box page)
    {
        page.Header("Market");
        Purse(page);
        var board = page.Board(At.Fill(60, 90, 60, 40));
        board.Field(At.TopLeft(24, 22, 330, 46), "Search");
        var order = board.DropDown(At.TopRight(24, 22, 220, 46));
        order.Options = ["Newest first", "Cheapest first", "Strongest first"];
        var bar = board.ScrollBar(At.DownRight(20, 15, 86, 22));
        board.Scroll(At.Fill(24, 84, 50, 20), out var content, 8, bar);
        for (var i = 0; i < 9; i++)
        {
            var entry = content.Entry(At.Size(900, 74));
            (entry.Title.Text, entry.Line.Text, entry.IsChosen) = ($"Offer {i + 1}", "Somebody parts with this.", i == 1);
            entry.Cell.Show(Kinds[i % 5], i + 1);
        }
    }

    private static void Purse(Box page)
    {
        page.Counter(Px.At(924, 18, 168, 36), "icon/coin").Amount = 12480;
        page.Counter(Px.At(1120, 18, 128, 36), "icon/crystal").Amount = 36;
    }
}
