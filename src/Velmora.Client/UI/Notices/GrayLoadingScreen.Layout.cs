namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;

public sealed partial class GrayLoadingScreen
{
    [Template("UI/Prefabs/UI_GrayLoadingScreen")]
    private static SceneObject Create() => Kit.Screen("UI_GrayLoadingScreen", EventManager.GetEventInfo().Intro, page =>
    {
        page.LowGround();
        page.Fireflies();
        var shade = page.Add(new Image { Colour = LoadingPieces.Night with { A = Shade }, TakesHits = false }, At.Fill(), null, null);
        page.Dusk();
        var container = page.Add("Slider", At.Along(28, 70, LoadingPieces.Margin, LoadingPieces.Margin));
        var road = container.Road(At.Along(0, 20));
        return new GrayLoadingScreen
        {
            BackgroundImage = shade,
            MessageText = page.Label(At.BottomLeft(LoadingPieces.Margin, 88, 460, 40), LoadingPieces.Message),
            ProgressBar = new(
                container.SceneObject, road, container.Label(At.TopRight(0, -32, 140, 44), Look.Place.At(30).To(Align.MiddleRight))),
        };
    });
}
