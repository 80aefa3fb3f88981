namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class HelpTooltip
{
    private const float Column = 440;

    [Template("UI/Prefabs/UI_HelpTooltip")]
    private static SceneObject Create() => Kit.Screen("UI_HelpTooltip", null, page =>
    {
        var night = page.Add("Background", At.Fill(), new Image { Colour = new(0.06f, 0.04f, 0.12f, 0.62f) });
        var board = night.Panel(At.Center(560, 430));
        board.With(new Button()); // keeps what touches the panel from the night behind it
        var text = board.Parchment(At.Fill(30, 44, 30, 98)).Add("Text", At.Fill(20, 16, 20, 16));
        return new HelpTooltip
        {
            backgroundImageButton = night.With(new Button()),
            panel = board.Rect,
            textArea = text.Rect,
            titleText = board.Banner(width: 300),
            imagePool = () => text.Image(At.Top(0, 90, 90), null),
            textPool = () => text.Label(At.Top(0, Column, 60), Look.Paper.At(17)),
            previousButton = board.TextButton(At.BottomLeft(32, 28, 150, 56), "UI_PREVIOUS", Dye.Heather),
            nextButton = board.TextButton(At.BottomRight(32, 28, 170, 56), "UI_NEXT"),
            gotItButton = board.TextButton(At.BottomRight(32, 28, 170, 56), "UI_GOT_IT"),
        };
    });
}
