namespace Velmora.StartUp;

using Velmora.Engine;

/// <summary>The places of the program. The title stands in the first, everything that is played in the last.</summary>
public enum SceneType
{
    Login,
    Loading,
    Game,
}

/// <summary>Changes between the places of the program. The loading scene lies between them for half a second.</summary>
public static class QmSceneManager
{
    private const double ChangeSceneDelay = 0.5;

    public static async Task LoadScene(SceneType type)
    {
        await Scene.Load(NameOf(SceneType.Loading));
        await Frames.Delay(ChangeSceneDelay);
        await Scene.Load(NameOf(type));
    }

    internal static string NameOf(SceneType type) => type == SceneType.Game ? "Game" : $"{type}Scene";

    [Template("Scenes/LoginScene")]
    private static SceneObject Login() => New(SceneType.Login);

    [Template("Scenes/LoadingScene")]
    private static SceneObject Loading() => New(SceneType.Loading);

    [Template("Scenes/Game")]
    private static SceneObject Game() => New(SceneType.Game);

    private static SceneObject New(SceneType type)
    {
        SceneObject scene = new(NameOf(type));
        Scene.Place(new("Camera", new Camera2D()), scene.Transform);
        return scene;
    }
}
