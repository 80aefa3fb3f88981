namespace Velmora;

using Velmora.Art;
using Velmora.Engine;

internal static class TitleScene
{
    [Template("Scenes/LoginScene")]
    private static SceneObject Create()
    {
        Pictures.Add("place/title", Picture.Recipe(TitleScreen.Draw));
        var scene = new SceneObject("LoginScene", new EscapeQuits());
        var camera = new SceneObject("Camera", new Camera2D());
        var canvas = SceneObject.Ui("Canvas", new Canvas());
        var picture = SceneObject.Ui("Title", new Image { Sprite = Pictures.Find("place/title"), KeepsAspect = true });
        ((RectTransform)picture.Transform).Fill();
        Scene.Place(camera, scene.Transform);
        Scene.Place(canvas, scene.Transform);
        Scene.Place(picture, canvas.Transform);
        return scene;
    }
}

internal sealed class EscapeQuits : Component
{
    protected override void OnFrame()
    {
        if (Input.WentDown(Key.Escape))
        {
            EngineHost.Current.Services.System.Quit();
        }
    }
}
