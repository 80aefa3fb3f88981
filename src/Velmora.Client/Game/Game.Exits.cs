namespace Velmora.Game;

using R3;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Game.Effects;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.StartUp;
using Velmora.State;
using Velmora.UI;

/// <summary>The ways out of whatever the player is in.</summary>
public sealed partial class Game
{
    /// <summary>Brings the player back to the village after a failure, and tells it there. Can be called from any thread.</summary>
    /// <param name="exception">What went wrong.</param>
    /// <param name="showLoadingScreen">Whether a screen covers the way.</param>
    /// <param name="isPast">Whether it has come right since. The message then does not open, or closes.</param>
    public static void BackToMainAsync(Exception exception, bool showLoadingScreen = false, Func<bool>? isPast = null)
    {
        GoAsync().Forget("The way back to the village");

        async Task GoAsync()
        {
            await MainThread.Switch();
            var (_, _, message) = await ErrorCode.GetErrorCodeAsync(exception);
            Lobby.ShowOnEntering(() => ShowError(message, isPast));
            Lobby.BringHome(showLoadingScreen);
        }
    }

    /// <summary>Tells what went wrong, and leaves the player where he is.</summary>
    /// <param name="exception">What went wrong.</param>
    /// <param name="isPast">Whether it has come right since. The message then does not open, or closes.</param>
    public static void PopupError(Exception exception, Func<bool>? isPast = null)
    {
        TellAsync().Forget("The words for a failure");

        async Task TellAsync()
        {
            var (_, _, message) = await ErrorCode.GetErrorCodeAsync(exception);
            ShowError(message, isPast);
        }
    }

    /// <summary>Tells why the game cannot go on, and ends it.</summary>
    public static void QuitWithMessage(string message, string? detail = null) => Widget.Find<OneButtonSystem>().Show(
        string.IsNullOrEmpty(detail) ? message : $"{message}\n{detail}", L10nManager.Localize("UI_QUIT"), ApplicationQuit);

    /// <summary>Leads to the choice of heroes, unless a fight is running or its result is awaited.</summary>
    public static void BackToNest()
    {
        if (BattleRenderer.Instance.IsOnBattle.Value)
        {
            NotificationSystem.Tell("UI_BLOCK_EXIT");
            return;
        }

        if (LoadingHelper.ReceivingGradeRewards.Value)
        {
            OneLineSystem.Refuse("UI_CAN_NOT_CHANGE_CHARACTER");
            return;
        }

        Prologue.Instance.Cut();
        // The player may have bought a look meanwhile.
        Qel.LoadAsync(Instance.Agent.Address).Forget("The looks of the partner's collection");
        Event.OnNestEnter.OnNext(default);
        foreach (var widget in Widget.FindWidgets()
            .Where(widget => widget.IsActive() && widget is not (SystemWidget or MessageCatTooltip))
            .Reverse())
        {
            widget.Close(ignoreCloseAnimation: true);
        }

        Widget.Find<Login>().Show();
    }

    public static void Quit() => Widget.Find<QuitSystem>().Toggle();

    public static void ApplicationQuit() => EngineHost.Current.Services.System.Quit();

    /// <summary>Moves the stored chain aside, so that the next start loads it anew.</summary>
    public static void ResetStore() => ResetStore(Instance.CommandLineOptions.StoragePath!);

    public static void ResetStore(string path) =>
        Ask("UI_CONFIRM_RESET_STORE", () => LeaveAfter(() => StoreUtils.ResetStore(path), ApplicationQuit));

    /// <summary>
    /// Forgets all keys of this device once there are pictures of them and the player has read where they lie. The next player gets an
    /// account of his own.
    /// </summary>
    public static void ResetKeyStore()
    {
        Ask("UI_CONFIRM_RESET_KEYSTORE", Begin);

        static void Begin() => ForgetAsync().Forget("The keys of this device");

        static async Task ForgetAsync()
        {
            if (!await KeyPictures.SaveAllAsync())
            {
                return;
            }

            if (KeyPictures.Places is { Count: > 0 } pictures)
            {
                Widget.Find<TwoButtonSystem>().Show(
                    L10nManager.Localize("UI_FORGET_KEYS_NOW", Markup.Escape(string.Join('\n', pictures))),
                    L10nManager.Localize("UI_FORGET_KEYS_YES"), L10nManager.Localize("UI_CANCEL"), ForgetIfSaved, isFinal: true);
            }
            else
            {
                LeaveAfter(Forget, TellOfDamaged); // none was ever used, or none can be read
            }
        }

        // A picture may have been moved away while the question stood open.
        static void ForgetIfSaved()
        {
            if (KeyPictures.Unsaved is [])
            {
                LeaveAfter(Forget, TellOfDamaged);
            }
            else
            {
                Begin();
            }
        }

        static void Forget()
        {
            foreach (var account in KeyManager.Instance.UnregisterAll())
            {
                ApiClient.Portal.PortalConnect.Forget(account);
                KeyPictures.Forget(account);
            }

            LocalAccount.BeginAnew();
        }

        static void TellOfDamaged()
        {
            if (KeyManager.Instance.DamagedFolder is { } folder)
            {
                QuitWithMessage(L10nManager.Localize("UI_FORGET_KEYS_DAMAGED", Markup.Escape(folder)));
            }
            else
            {
                ApplicationQuit();
            }
        }
    }

    protected override void OnQuit()
    {
        if (IsInitialized)
        {
            Reminders.Reserve();
        }

        Analyzer.Track("Vantor/Player Quit");
        Analyzer.Flush();
    }

    /// <summary>Shows a flash of light at each touch. With no window open, Escape asks whether to leave the game.</summary>
    protected override void OnFrame()
    {
        if (Input.PointerWentUp && Camera2D.Main is { } camera)
        {
            VFXController.CreateAndChaseCam("MouseClickVFX", camera.ScreenToWorld(Input.PointerPosition) with { Z = 0 });
        }

        if (Input.WentDown(Key.Escape) && !Widget.IsOpenAnyPopup())
        {
            Input.Use(Key.Escape);
            Quit();
        }
    }

    private static void ShowError(string message, Func<bool>? isPast)
    {
        if (isPast?.Invoke() == true)
        {
            return;
        }

        var window = Widget.Find<IconAndButtonSystem>();
        window.Show(L10nManager.Localize("UI_ERROR"), message, L10nManager.Localize("UI_OK"), localize: false);
        window.IsPast = isPast;
    }

    private static void Ask(string question, System.Action yes)
    {
        var popup = Widget.Find<ConfirmPopup>();
        popup.CloseCallback = answer =>
        {
            if (answer == ConfirmResult.Yes)
            {
                yes();
            }
        };
        popup.Show($"{question}_TITLE", $"{question}_CONTENT", isFinal: true);
    }

    private static void LeaveAfter(System.Action wipe, System.Action leave)
    {
        try
        {
            wipe();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            QmDebug.LogException(e);
            Widget.Find<IconAndButtonSystem>().Show("UI_ERROR", "ERROR_FILE_HELD");
            return;
        }

        leave();
    }
}
