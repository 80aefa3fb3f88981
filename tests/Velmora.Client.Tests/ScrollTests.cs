namespace Velmora.Client.Tests;

using R3;
using Velmora.Engine;
using Velmora.Model.State;
using Velmora.UI;

public sealed class ScrollTests
{
    [Fact]
    public void Ten_thousand_items_have_as_many_cells_as_a_hundred()
    {
        using var host = TestHost.Start();
        var (list, grid) = Place();
        list.UpdateData(Enumerable.Range(1, 100).Select(i => $"{i}"));
        grid.UpdateData(Enumerable.Range(1, 100).Select(i => $"{i}"));
        var cells = (list.Cells.Count, grid.Cells.Count);
        list.UpdateData(Enumerable.Range(1, 10_000).Select(i => $"{i}"));
        grid.UpdateData(Enumerable.Range(1, 10_000).Select(i => $"{i}"));
        list.JumpTo("7000");
        grid.JumpTo("7000");
        host.Step(2);
        Assert.Equal(cells, (list.Cells.Count, grid.Cells.Count));
        Assert.Contains("7000", Shown(list));
        Assert.Contains("7000", Shown(grid));
    }

    /// <summary>Pages are 138 wide.</summary>
    [Theory]
    [InlineData(0, -40, 0)]
    [InlineData(0, -100, 1)]
    [InlineData(0, -230, 2)]
    [InlineData(1, 100, 0)]
    [InlineData(1, -900, 2)]
    public void Pages_follow_the_hand_and_turn_by_themselves(int first, float drag, int next)
    {
        using var game = new TestGame();
        var posters = Widget.Find<EventBanner>();
        for (var i = 0; i < 3; i++)
        {
            posters.Banner();
        }

        posters.Show();
        posters.PageView.Set(posters.Content, [posters.IndexOn(), posters.IndexOff(), posters.IndexOff()]);
        game.Host.Advance((first * 5) + 1);
        Assert.Equal(first, posters.PageView.Page);
        game.Host.Drag(posters.PageView.SceneObject, drag, 0);
        game.Host.Advance(1);
        Assert.Equal((next, -138 * next), (posters.PageView.Page, (int)posters.Content.AnchoredPosition.X));
        game.Host.Advance(4);
        Assert.Equal((next + 1) % 3, posters.PageView.Page);
    }

    [Fact]
    public void Heroes_by_experience_are_pressed_once_a_second()
    {
        using var game = new TestGame();
        RankingInfo hero = new(game.ChooseHero());
        var list = new Box(Scene.Place(SceneObject.Ui("Canvas", new Canvas()))).ExpRanks(At.Center(600, 400));
        list.UpdateData([new(1, hero), new(2, hero)]);
        game.Host.Step(2);
        var cells = list.Cells.OfType<ExpRankCell>().OrderBy(cell => cell.Index).ToArray();
        Assert.Equal([false, true], cells.Where(cell => cell.Index >= 0).Select(cell => cell.BackgroundImage.Enabled));

        var presses = 0;
        using var counting = list.OnClick.Subscribe(_ => presses++);
        cells[0].CharacterView.Button.Press();
        cells[0].CharacterView.Button.Press();
        Assert.Equal(1, presses);
        game.Host.Advance(1.1, real: true);
        cells[0].CharacterView.Button.Press();
        Assert.Equal(2, presses);
        Assert.Equal("rankingInfo", Assert.Throws<ArgumentNullException>(() => cells[0].UpdateContent(new(3, null))).ParamName);
    }

    [Fact]
    public void Only_what_is_out_of_sight_moves_the_list()
    {
        using var host = TestHost.Start();
        var (list, _) = Place();
        list.UpdateData(Enumerable.Range(1, 100).Select(i => $"{i}"));
        list.JumpTo("3");
        Assert.Equal(0, list.CurrentPosition, 3);
        list.JumpTo("10");
        Assert.Equal(5.83, list.CurrentPosition, 2); // the tenth cell ends where the view does
        list.JumpTo("8");
        Assert.Equal(5.83, list.CurrentPosition, 2);
        list.JumpTo("2");
        Assert.Equal(1, list.CurrentPosition, 3);
        list.JumpTo("nobody");
        Assert.Equal(1, list.CurrentPosition, 3);
        list.JumpTo("30", alignment: 0);
        Assert.Equal(29, list.CurrentPosition, 3);
        list.ScrollTo("10", seconds: 1);
        host.Advance(0.5);
        Assert.InRange(list.CurrentPosition, 9.1f, 28.9f);
        host.Advance(1);
        Assert.Equal(9, list.CurrentPosition, 3);
        list.ScrollTo(10, seconds: 1);
        host.Advance(2);
        Assert.Equal(9, list.CurrentPosition, 3);
    }

    [Theory]
    [InlineData(0, false, false, 0, 0)]
    [InlineData(0, true, false, 0, 20)]
    [InlineData(7, false, true, 0, 10)]
    [InlineData(7, false, true, 12, 15)]
    public void Short_lists_are_filled_up(int items, bool fillsView, bool fillsLines, int least, int cells)
    {
        using var host = TestHost.Start();
        var (_, grid) = Place(fillsView, fillsLines, least);
        grid.UpdateData(Enumerable.Repeat("x", items));
        Assert.Equal(cells, grid.ItemsSource.Sum(line => line.Count));
    }

    [Fact]
    public void A_grid_that_takes_as_many_cells_as_fit_can_be_empty_from_the_start()
    {
        using var host = TestHost.Start();
        var (_, grid) = Place(cellsPerLine: 0);
        grid.ClearData();
        grid.JumpTo(0);
        grid.UpdateData(Enumerable.Repeat("x", 7));
        Assert.Equal([5, 2], grid.ItemsSource.Select(line => line.Count));
    }

    /// <summary>Only whole cells count, and the room between them.</summary>
    [Theory]
    [InlineData(500, 100, 10, 4)]
    [InlineData(540, 100, 10, 5)]
    [InlineData(416, 62, 7, 6)]
    [InlineData(90, 100, 10, 1)]
    public void A_row_has_as_many_cells_as_fit(float width, float size, float gap, int cells)
    {
        using var host = TestHost.Start();
        Box canvas = new(Scene.Place(SceneObject.Ui("Canvas", new Canvas())));
        canvas.CellGrid(At.TopLeft(0, 0, width, 400), out var content, size, size, gap);
        ItemCell[] row = [.. Enumerable.Range(0, 9).Select(_ => content.Cell(At.Size(size, size)))];
        Layout.Now(content.Rect);
        Assert.Equal(cells, row.Count(cell => cell.Rect.Corners[0].Y == row[0].Rect.Corners[0].Y));
    }

    private static (RectScroll<string, object> List, GridScroll<string, object> Grid) Place(
        bool fillsView = false, bool fillsLines = false, int least = 0, int cellsPerLine = 5)
    {
        Scene.Place(new("Camera", new Camera2D()));
        RectScroll<string, object> list = new() { Cell = Word.Create, CellSize = 120 };
        GridScroll<string, object> grid = new()
        {
            Cell = Word.Create, CellSize = new(100, 120), CellsPerLine = cellsPerLine, FillsView = fillsView,
            FillsLines = fillsLines, LeastCount = least,
        };
        Scene.Place(Kit.Screen("S", null, page =>
        {
            page.List(At.TopLeft(0, 0, 500, 500), list);
            return page.List(At.TopLeft(500, 0, 500, 500), grid);
        }), Scene.Place(SceneObject.Ui("Canvas", new Canvas())).Transform);
        return (list, grid);
    }

    private static string[] Shown(Component list) => [.. list.SceneObject.GetAllInChildren<Word>().Select(word => word.Text)];

    private sealed class Word : ListCell<string, object>
    {
        public string Text { get; private set; } = string.Empty;

        public static Word Create() => SceneObject.Ui("Word").Add(new Word());

        public override void UpdateContent(string item) => Text = item;
    }
}
