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
            Button = button,
            Npc = smith,
            Sparks = Smithy.Sparks(ground),
            SpeechBubble = bubble,
            ItemView = ground.PassiveCell(At.Center(96, 96, Smithy.Smith, 152)),
            ContinueText = page.Countdown(),
        };
    });
}
