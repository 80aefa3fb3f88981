namespace Velmora.StartUp;

using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.LiveAssets;
using Velmora.UI;

/// <summary>When the game stays closed, the player hears why.</summary>
internal static class Closed
{
    private static ISystem System => EngineHost.Current.Services.System;

    /// <summary>Whether there was something to tell.</summary>
    public static bool Tell(CommandLineOptions options)
    {
        if (options.RequiredUpdate || IsRunning(options.MinRequiredVersion, (mine, least) => mine < least))
        {
            Tell("UI_REQUIRED_UPDATE_TITLE", "UI_REQUIRED_UPDATE_CONTENT", options.GoogleMarketUrl);
        }
        else if (options.Maintenance && (string.IsNullOrEmpty(options.MaintenanceMaxVersion) || IsRunning(options.MaintenanceMaxVersion, (mine, most) => mine <= most)))
        {
            Tell("UI_MAINTENANCE", "UI_MAINTENANCE_CONTENT", GameConfig.DiscordLink);
        }
        else if (options.TestEnd)
        {
            SayGoodbye();
        }
        else
        {
            return false;
        }

        return true;
    }

    /// <summary>What is no version is not compared.</summary>
    private static bool IsRunning(string? version, Func<Version, Version, bool> compare) =>
        Version.TryParse(version, out var other) && Version.TryParse(System.Version, out var mine) && compare(mine, other);

    /// <summary>Whoever has a key may save it before he goes. The message comes back until the game is left.</summary>
    private static void Tell(string title, string content, string? url)
    {
        var message = Widget.Find<IconAndButtonSystem>();
        var hasKey = KeyManager.Instance.GetListIds()?.Any() == true;
        message.ShowWithTwoButton(title, content, "UI_OK", hasKey ? "UI_KEY_BACKUP" : string.Empty, type: IconAndButtonSystem.SystemType.Information);
        message.ConfirmCallback = () =>
        {
            Open(url);
            Tell(title, content, url);
        };
        message.CancelCallback = () =>
        {
            LoginSystem.ShareKey();
            Tell(title, content, url);
        };
    }

    private static void SayGoodbye()
    {
        var question = Widget.Find<ConfirmPopup>();
        question.CloseCallback = answer =>
        {
            if (answer == ConfirmResult.Yes)
            {
                Open(GameConfig.DiscordLink);
            }

            Game.ApplicationQuit();
        };
        question.Show("UI_TEST_END", "UI_TEST_END_CONTENT", "UI_GO_DISCORD", "UI_QUIT");
    }

    private static void Open(string? url)
    {
        if (!string.IsNullOrEmpty(url))
        {
            System.OpenUrl(url);
        }
    }
}
