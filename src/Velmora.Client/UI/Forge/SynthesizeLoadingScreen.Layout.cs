namespace Velmora.UI;

using Velmora.Art;
using Velmora.Engine;

public sealed partial class SynthesizeLoadingScreen
{
    private const float Melter = -312;

    [Template("UI/Prefabs/UI_SynthesizeLoadingScreen")]
    private static SceneObject Create() => Kit.Screen("UI_SynthesizeLoadingScreen", "place/spring", page =>
    {
        var button = page.Anywhere();
        var ground = page.Ground();
        ground.Rays(At.Center(280, 280, 0, 44), secondsPerTurn: 12);
        var melter = ground.Person(FigureNames.Visitor("melter"), Melter, 78, 1.1f);
        return new SynthesizeLoadingScreen
        {
            Button = button,
            Npc = melter,
            Sparks = ground.Burst(At.Center(0, 0, 0, 44), "RecipeUnlockVFX", 1.2f),
            SpeechBubble = ground.SpeechBubble(At.Bottom(336, 0, 0, Melter), "SPEECH_SYNTHESIZE_START"),
            ItemImage = ground.Image(At.Center(150, 150, 0, 44), null),
            ContinueText = page.Countdown(),
        };
    });
}
