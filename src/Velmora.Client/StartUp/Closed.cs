namespace Velmora.StartUp;

using System.Diagnostics.CodeAnalysis;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.UI;

/// <summary>Tells the player why the game cannot be played now.</summary>
internal static class Closed
{
    private static ISystem System => EngineHost.Current.Services.System;

    /// <summary>Tells the player why the game is closed, if it is. Returns whether it is.</summary>
    public static bool Tell(CommandLineOptions options)
    {
        if (options.RequiredUpdate || IsRunning(options.MinRequiredVersion, (mine, least) => mine < least))
        {
            Tell("UI_REQUIRED_UPDATE_TITLE", "UI_REQUIRED_UPDATE_CONTENT", options.GoogleMarketUrl);
        }
        else if (options.Maintenance
            && (string.IsNullOrEmpty(options.MaintenanceMaxVersion)
                || IsRunning(options.MaintenanceMaxVersion, (mine, most) => mine <= most)))
        {
            Tell("UI_MAINTENANCE", "UI_MAINTENANCE_CONTENT", options.CommunityUrl);
        }
        else if (options.TestEnd)
        {
            SayGoodbye(options.CommunityUrl);
        }
        else
        {
            return false;
        }

        return true;
    }

    /// <summary>False when the text is no version.</summary>
    private static bool IsRunning(string? version, Func<Version, Version, bool> compare) =>
        Version.TryParse(version, out var other) && Version.TryParse(System.Version, out var mine) && compare(mine, other);

    /// <summary>A player with a key may save it first. The message comes back until the game is left.</summary>
    private static void Tell(string title, string content, string? url)
    {
        var message = Widget.Find<IconAndButtonSystem>();
        message.ShowWithTwoButton(
            title, content, Leads(url) ? "UI_OK" : "UI_QUIT", KeyManager.Instance.HasOwn ? "UI_KEY_BACKUP" : string.Empty,
            type: IconAndButtonSystem.SystemType.Information, isFree: true);
        message.ConfirmCallback = Leads(url) ? () => Return(() => System.OpenUrl(url)) : Game.ApplicationQuit;
        message.CancelCallback = () => SaveKeyAsync().Forget("The picture of the key");

        async Task SaveKeyAsync()
        {
            await KeyPictures.ShareAsync();
            Tell(title, content, url);
        }

        void Return(System.Action from)
        {
            from();
            Tell(title, content, url);
        }
    }

    private static void SayGoodbye(string? url)
    {
        if (!Leads(url))
        {
            Game.QuitWithMessage(L10nManager.Localize("UI_TEST_END"), L10nManager.Localize("UI_TEST_END_CONTENT"));
            return;
        }

        var question = Widget.Find<ConfirmPopup>();
        question.CloseCallback = answer =>
        {
            if (answer == ConfirmResult.Yes)
            {
                System.OpenUrl(url);
            }

            Game.ApplicationQuit();
        };
        question.Show("UI_TEST_END", "UI_TEST_END_CONTENT", "UI_GO_DISCORD", "UI_QUIT", isFree: true);
    }

    private static bool Leads([NotNullWhen(true)] string? url) => !string.IsNullOrEmpty(url);
}
