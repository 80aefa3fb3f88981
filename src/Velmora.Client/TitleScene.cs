namespace Velmora;

using Velmora.Engine;
using Velmora.UI;

internal static class TitleScene
{
    [Template("Scenes/LoginScene")]
    private static SceneObject Create()
    {
        SceneObject scene = new("LoginScene", new EscapeQuits());
        Scene.Place(new("Camera", new Camera2D()), scene.Transform);
        var canvas = Scene.Place(SceneObject.Ui("Canvas", new Canvas()), scene.Transform);
        Scene.Place(Kit.Screen("Title", "place/title", Title), canvas.Transform);
        return scene;
    }

    private static PushButton Title(Box frame)
    {
        frame.Fireflies();
        return frame.MainButton(At.Bottom(6, 200, 61), "Start");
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
