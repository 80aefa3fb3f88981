namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class StageLoadingEffect
{
    [Template("UI/Prefabs/UI_StageLoadingEffect")]
    private static SceneObject Create() => Kit.Screen("UI_StageLoadingEffect", null, page =>
    {
        var lands = page.PassingLands();
        var group = lands.SceneObject.Add(new CanvasGroup());
        page.Dusk();
        var stand = page.Add("Character", At.Bottom(112, 0, 0));
        stand.Rect.LocalScale = new(118, 118, 1);
        var module = page.LoadingModule();
        var film = page.Add(new Cover(), At.Fill(), null, null);
        film.SceneObject.SetActive(false);
        return new StageLoadingEffect
        {
            Images = lands, ImageGroup = group, Character = stand.Rect, LoadingModule = module,
            VideoPlayer = new Box(film.SceneObject).With(new Video { Screen = film }),
        };
    });
}
