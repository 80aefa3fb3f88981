namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class BuffBonusLoadingScreen
{
    [Template("UI/Prefabs/UI_BuffBonusLoadingScreen")]
    private static SceneObject Create() => Kit.Screen("UI_BuffBonusLoadingScreen", null, page =>
    {
        page.Add("Veil", At.Fill(), new Image { Colour = LoadingPieces.Night });
        page.Image("ui/rays/won", At.Center(520, 520)).SceneObject.Add(new Spinner { SecondsPerTurn = 24 });
        page.Image("icon/star", At.Center(150, 150));
        page.Text(Look.Title.At(24), At.Center(600, 44, 0, -130), "UI_DRAWING");
        return new BuffBonusLoadingScreen();
    });
}
