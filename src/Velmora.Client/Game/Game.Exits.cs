namespace Velmora.Game;

using Velmora.Engine;

/// <summary>The ways out of whatever the player is in.</summary>
public sealed partial class Game
{
    public static void BackToMainAsync(Exception exception, bool showLoadingScreen = false)
    {
        QmDebug.LogException(exception);
        _ = showLoadingScreen;
    }

    public static void QuitWithMessage(string message, string detail) => QmDebug.LogError($"{message}\n{detail}");

    public static void ApplicationQuit() => EngineHost.Current.Services.System.Quit();
}
