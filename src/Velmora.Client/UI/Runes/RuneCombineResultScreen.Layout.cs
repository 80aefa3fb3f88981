namespace Velmora.UI;

using Velmora.Art;
using Velmora.Engine;

public sealed partial class RuneCombineResultScreen
{
    private const float Merchant = -286, Altar = -26;

    [Template("UI/Prefabs/UI_RuneCombineResultScreen")]
    private static SceneObject Create() => Kit.Screen("UI_RuneCombineResultScreen", "place/stones", page =>
    {
        page.Add("Night", At.Fill(), new Image { Colour = new(0.07f, 0.05f, 0.2f, 0.3f) });
        var button = page.Anywhere();
        var ground = page.Ground();
        ground.Rays(At.Bottom(92, 360, 360, Altar), secondsPerTurn: 20);
        var rune = ground.Image(At.Bottom(186, 170, 170, Altar), null);
        var merchant = ground.Person(FigureNames.Visitor("merchant"), Merchant, 66, 0.95f);
        return new RuneCombineResultScreen
        {
            Button = button,
            Npc = merchant,
            Sparks = ground.Burst(At.Bottom(270, 0, 0, Altar), "GatheringVFX", 0.6f),
            SpeechBubble = ground.SpeechBubble(At.Bottom(344, 0, 0, Merchant)),
            RuneImage = rune,
            ContinueText = page.Countdown(),
        };
    });
}
