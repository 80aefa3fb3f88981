namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class DimmedLoadingScreen
{
    [Template("UI/Prefabs/UI_DimmedLoadingScreen")]
    private static SceneObject Create() => Kit.Screen("UI_DimmedLoadingScreen", null, page =>
    {
        page.Add("Veil", At.Fill(), new Image { Colour = LoadingPieces.Night });
        page.Spinner(At.Center(96, 96, 0, 34));
        return new DimmedLoadingScreen { TitleText = page.Label(At.Center(760, 44, 0, -52), Look.Title.At(24)) };
    });
}
