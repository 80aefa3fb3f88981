namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class StageLoadingEffect
{
    private const string First = "chapter_01_01";

    [Template("UI/Prefabs/UI_StageLoadingEffect")]
    private static SceneObject Create() => Kit.Screen("UI_StageLoadingEffect", null, page =>
    {
        CanvasGroup group = new();
        var road = page.Add("Road", At.Fill(), group);
        Scenery[] lands = [Land(road, 0), Land(road, 1)];
        page.Dusk();
        var stand = page.Add("Character", At.Bottom(112, 0, 0));
        stand.Rect.LocalScale = new(118, 118, 1);
        return new StageLoadingEffect { images = lands, imageGroup = group, character = stand.Rect, loadingModule = page.LoadingModule() };
    });

    /// <summary>Every other one is seen in a mirror, so that their edges meet.</summary>
    private static Scenery Land(Box road, int i)
    {
        var land = road.Add("Land", At.Fill(), new ClipRect());
        (land.Rect.AnchorMin, land.Rect.AnchorMax) = (new(i, 0), new(i + 1, 1));
        land.Rect.LocalScale = new(i % 2 == 0 ? 1 : -1, 1, 1);
        return land.Scenery(First, 0);
    }
}
