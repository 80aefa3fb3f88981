namespace Velmora.Game;

using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.UI;

/// <summary>The ways out of whatever the player is in.</summary>
public sealed partial class Game
{
    public static void BackToMainAsync(Exception exception, bool showLoadingScreen = false)
    {
        QmDebug.LogException(exception);
        _ = showLoadingScreen;
    }

    /// <summary>There is no way on; the player reads why, and leaves.</summary>
    public static void QuitWithMessage(string message, string? detail = null) => Widget.Find<OneButtonSystem>().Show(
        string.IsNullOrEmpty(detail) ? message : $"{message}\n{detail}", L10nManager.Localize("UI_QUIT"), ApplicationQuit);

    /// <summary>Tells what went wrong, and leaves the player where he is.</summary>
    public static void PopupError(Exception exception) => QmDebug.LogException(exception);

    /// <summary>Back to the heroes.</summary>
    public static void BackToNest() => Widget.Find<Login>().Show();

    public static void ApplicationQuit() => EngineHost.Current.Services.System.Quit();

    /// <summary>Loads the whole world anew, with the next start. The old one is only moved aside.</summary>
    public static void ResetStore() => LeaveAfter("UI_CONFIRM_RESET_STORE", () => StoreUtils.ResetStore(CommandLineParser.GetCommandLineOptions<CommandLineOptions>()!.StoragePath!));

    /// <summary>Forgets all keys of this device.</summary>
    public static void ResetKeyStore() => LeaveAfter("UI_CONFIRM_RESET_KEYSTORE", KeyManager.Instance.UnregisterAll);

    private static void LeaveAfter(string question, System.Action wipe)
    {
        var popup = Widget.Find<ConfirmPopup>();
        popup.CloseCallback = answer =>
        {
            if (answer == ConfirmResult.Yes)
            {
                wipe();
                ApplicationQuit();
            }
        };
        popup.Show($"{question}_TITLE", $"{question}_CONTENT");
    }
}
