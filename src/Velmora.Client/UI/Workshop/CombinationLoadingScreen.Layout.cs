namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class CombinationLoadingScreen
{
    [Template("UI/Prefabs/UI_CombinationLoadingScreen")]
    private static SceneObject Create() => Kit.Screen("UI_CombinationLoadingScreen", "place/workshop", page =>
    {
        var button = page.Anywhere();
        var ground = page.Ground();
        var smith = Smithy.Stand(ground);
        var bubble = ground.SpeechBubble(At.Center(0, 0, Smithy.Smith, 32), "SPEECH_COMBINATION_START_");
        ground.Rays(At.Center(210, 210, Smithy.Smith, 152));
        ground.Burst(At.Center(0, 0, Smithy.Smith, 152), "CombinationSparkVFX", isSteady: true);
        return new CombinationLoadingScreen
        {
            button = button,
            npc = smith,
            sparks = Smithy.Sparks(ground),
            speechBubble = bubble,
            itemView = ground.Cell(At.Center(96, 96, Smithy.Smith, 152)),
            continueText = page.Countdown(),
        };
    });
}
