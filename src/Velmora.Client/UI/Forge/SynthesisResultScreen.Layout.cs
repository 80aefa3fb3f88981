namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class SynthesisResultScreen
{
    private const float Cell = 96;

    [Template("UI/Prefabs/UI_SynthesisResultScreen")]
    private static SceneObject Create() => Kit.Screen("UI_SynthesisResultScreen", "place/stage/empty", page =>
    {
        var title = page.Celebration(At.Top(58, 390, 78));
        title.Rays.Enabled = false;
        title.Label.Says("UI_WORKSHOP_SYNTHESIS_SUCCESS");
        var view = page.Middle(At.Center(680, 300, 0, -12), "Things", 10)
            .Add("ScrollView", At.Fill(), new Image { Colour = Colour.Clear }, new ClipRect { Padding = new(-40, -30, -40, -10) });
        CenteredGridLayout rows = new()
        {
            CellSize = new(Cell + 15, Cell + 32), Spacing = new(2, 14), Alignment = Align.TopCenter,
            Columns = Synthesis.MaxSynthesisCount / 2,
        };
        var content = view.Add("Content", At.Across(0, 0), rows, new FitContent { FitsHeight = true });
        var scroll = view.With(new ScrollView { Content = content.Rect });
        return new SynthesisResultScreen
        {
            CloseButton = Theatre.Close(page), ScrollView = scroll,
            ItemViewParent = content.Rect, CellTemplate = () => Thing(content),
        };
    });

    private static SynthesisResultItemView Thing(Box grid)
    {
        var root = grid.Add("SynthesisResultItemView", At.Size());
        var rays = root.Rays(At.Top(-32, Cell + 64, Cell + 64));
        var name = root.Surface(At.Along(-10, 42, 1, 1), "ui/chip"); // the colours of grades are too near to the curtain's
        return root.With(new SynthesisResultItemView
        {
            Cell = root.Cell(At.Top(0, Cell, Cell)),
            NameText = name.Label(At.Fill(6, 1, 6, 2), Look.Caption.At(14.5f) with { Wraps = true }),
            SuccessObject = rays.SceneObject,
        });
    }
}
