namespace Velmora.UI;

using Velmora.Art;
using Velmora.Engine;

public sealed partial class GrindingLoadingScreen
{
    private const float Miller = -322;

    [Template("UI/Prefabs/UI_GrindingLoadingScreen")]
    private static SceneObject Create() => Kit.Screen("UI_GrindingLoadingScreen", "place/mill", page =>
    {
        var button = page.Anywhere();
        var ground = page.Ground();
        var wheel = ground.Image(At.Center(310, 310, 0, 82), "place/mill/wheel");
        var miller = ground.Person(FigureNames.Visitor("miller"), Miller, 74, 1.12f);
        return new GrindingLoadingScreen
        {
            Button = button,
            Npc = miller,
            Sparks = ground.Burst(At.Center(0, 0, -70, -72), "GrindingVFX"),
            SpeechBubble = ground.SpeechBubble(At.Bottom(326, 0, 0, Miller)),
            CrystalText = page.Plate(At.Bottom(84, 258, 64, 22), "icon/crystal", string.Empty),
            Wheel = wheel.Rect,
            ContinueText = page.Countdown(),
        };
    });
}
