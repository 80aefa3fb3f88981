namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class RuneCombineResultScreen
{
    [Template("UI/Prefabs/UI_RuneCombineResultScreen")]
    private static SceneObject Create() => Kit.Screen("UI_RuneCombineResultScreen", "place/stones", page =>
    {
        CanvasGroup night = new(), way = new();
        page.Add("Night", At.Fill(), new Image { Colour = new(0.07f, 0.05f, 0.2f, 0.5f) }, night);
        var close = page.Add("Close", At.Fill(), new Image { Colour = Colour.Clear }, way);
        var speech = page.Speech(At.Center(600, 136, 0, 20), "merchant");
        Box paper = new(speech.Words.Transform.Parent!.SceneObject);
        speech.Name.Margins = speech.Words.Margins = new(100, 0, 0, 0);
        return new RuneCombineResultScreen
        {
            button = close.With(new Button()),
            closeButtonGroup = way,
            backgroundGroup = night,
            continueText = close.Label(At.Bottom(40, 420, 28), Look.Caption.At(18)),
            speechBubble = speech,
            speechItem = paper.Image(At.Left(16, 88, 88), null),
        };
    });
}
