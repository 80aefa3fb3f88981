namespace Velmora.Game;

using Velmora.Engine;
using Velmora.UI;

/// <summary>The ways out of whatever the player is in.</summary>
public sealed partial class Game
{
    public static void BackToMainAsync(Exception exception, bool showLoadingScreen = false)
    {
        QmDebug.LogException(exception);
        _ = showLoadingScreen;
    }

    public static void QuitWithMessage(string message, string detail) => QmDebug.LogError($"{message}\n{detail}");

    /// <summary>Tells what went wrong, and leaves the player where he is.</summary>
    public static void PopupError(Exception exception) => QmDebug.LogException(exception);

    /// <summary>Back to the heroes.</summary>
    public static void BackToNest() => Widget.Find<Login>().Show();

    public static void ApplicationQuit() => EngineHost.Current.Services.System.Quit();
}
