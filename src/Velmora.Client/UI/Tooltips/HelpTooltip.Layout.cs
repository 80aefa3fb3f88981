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
        board.With(new Button()); // otherwise a press on the panel would reach the veil behind it, which closes the window
        var text = board.Parchment(At.Fill(30, 44, 30, 98)).Add("Text", At.Fill(20, 16, 20, 16));
        return new HelpTooltip
        {
            BackgroundImageButton = night.With(new Button()),
            Panel = board.Rect,
            TextArea = text.Rect,
            TitleText = board.Banner(width: 300),
            ImagePool = () => text.Image(At.Top(0, 90, 90), null),
            TextPool = () => text.Label(At.Top(0, Column, 60), Look.Paper.At(17)),
            PreviousButton = board.TextButton(At.BottomLeft(32, 28, 150, 56), "UI_PREVIOUS", Dye.Heather),
            NextButton = board.TextButton(At.BottomRight(32, 28, 170, 56), "UI_NEXT"),
            GotItButton = board.TextButton(At.BottomRight(32, 28, 170, 56), "UI_GOT_IT"),
        };
    });
}
