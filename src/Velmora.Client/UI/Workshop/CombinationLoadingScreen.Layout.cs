namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class CombinationLoadingScreen
{
    [Template("UI/Prefabs/UI_CombinationLoadingScreen")]
    private static SceneObject Create() => Kit.Screen("UI_CombinationLoadingScreen", "place/workshop", page =>
    {
        var button = page.Add("Touch", At.Fill(), new Image { Colour = Colour.Clear }).With(new Button());
        var bubble = page.SpeechBubble(At.Center(0, 0, 6, 32), "SPEECH_COMBINATION_START_");
        page.Rays(At.Center(210, 210, 6, 152));
        var chip = page.Add("Continue", At.Bottom(34, 300, 36), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false });
        return new CombinationLoadingScreen
        {
            button = button,
            speechBubble = bubble,
            itemView = page.Cell(At.Center(96, 96, 6, 152)),
            continueText = chip.Label(At.Fill(14, 0, 14, 1), Look.Caption.At(17)),
        };
    });
}
