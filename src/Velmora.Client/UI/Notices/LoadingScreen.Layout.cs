namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class LoadingScreen
{
    [Template("UI/Prefabs/UI_LoadingScreen")]
    private static SceneObject Create() => Kit.Screen("UI_LoadingScreen", null, page =>
    {
        var tree = page.Add("Tree", At.Fill(), new Cover { Sprite = Assets.Load<Sprite>("place/tree") });
        tree.Fireflies();
        var image = page.Add(new RawImage { Texture = Assets.Load<Sprite>("place/tree"), TakesHits = false }, At.Fill(), null, null);
        image.SceneObject.SetActive(false);
        page.Dusk();
        return new LoadingScreen { animationContainer = tree.SceneObject, imageContainer = image, loadingModule = page.LoadingModule() };
    });
}
