namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class LoadingScreen
{
    private static readonly (LoadingType Type, string Picture)[] Ways =
        [
            (LoadingType.Entering, "place/nest"), (LoadingType.Shop, "place/lobby"), (LoadingType.Workshop, "place/forge"),
            (LoadingType.WorldUnlock, "place/tree/door"),
        ];

    [Template("UI/Prefabs/UI_LoadingScreen")]
    private static SceneObject Create() => Kit.Screen("UI_LoadingScreen", null, page =>
    {
        page.Add("Cover", At.Fill(), new Image { Colour = Colour.Clear }); // takes the presses, also where the place behind is seen
        var tree = page.Add(
            "Tree", At.Fill(), new Cover { Sprite = Assets.Load<Sprite>("place/tree"), Until = Cover.Lamplight, Below = 0 });
        tree.Fireflies();
        var image = page.Add(new Cover(), At.Fill(), null, null);
        image.SceneObject.SetActive(false);
        page.Dusk();
        return new LoadingScreen
        {
            AnimationContainer = tree.SceneObject,
            ImageContainer = image,
            VideoPlayer = new Box(image.SceneObject).With(new Video { Screen = image, Loops = true }),
            BackgroundItems = Ways.ToDictionary(way => way.Type, way => Assets.Load<Sprite>(way.Picture)!),
            LoadingModule = page.LoadingModule(),
        };
    });
}
