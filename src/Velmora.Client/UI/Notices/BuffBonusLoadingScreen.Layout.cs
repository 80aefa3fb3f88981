namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class BuffBonusLoadingScreen
{
    [Template("UI/Prefabs/UI_BuffBonusLoadingScreen")]
    private static SceneObject Create() => Kit.Screen("UI_BuffBonusLoadingScreen", null, page =>
    {
        page.Add("Veil", At.Fill(), new Image { Colour = LoadingPieces.Night });
        page.Image(At.Center(520, 520), "ui/rays/won").SceneObject.Add(new Spinner { SecondsPerTurn = 24 });
        page.Image(At.Center(150, 150), "icon/star");
        page.Text(At.Center(600, 44, 0, -130), Look.Title.At(24), "UI_DRAWING");
        return new BuffBonusLoadingScreen();
    });
}
