namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;

/// <summary>A message of one of several kinds, told apart by who brings it.</summary>
public sealed partial class IconAndButtonSystem : SystemWidget
{
    private SystemType _type;

    public enum SystemType
    {
        Error,
        BlockChainError,
        Information,
    }

    /// <summary>The parts for each kind of message, in the order of <see cref="SystemType"/>.</summary>
    public required IReadOnlyList<IconAndButton> UiBySystemType { get; init; }

    public sealed record IconAndButton(
        SceneObject RootSceneObject, PushButton ConfirmButton, PushButton CancelButton, Label ContentText, Label TitleText,
        SceneObject TitleBorder, Button TextGroupButton);

    /// <summary>This, <see cref="CancelCallback"/> and <see cref="IsPast"/> are forgotten when the message closes.</summary>
    public System.Action? ConfirmCallback
    {
        get;
        set => field = value is not null && EndsGame ? field : value;
    }

    public System.Action? CancelCallback { get; set; }

    /// <summary>Whether what the message tells is over. It then closes without an answer.</summary>
    public Func<bool>? IsPast
    {
        get;
        set => field = value is not null && EndsGame ? field : value;
    }

    /// <summary>A no that does something is not given by chance.</summary>
    public override bool ClosesBeside => CancelCallback is null;

    public override bool IsQuestion => !EndsGame && UiBySystemType[(int)_type].CancelButton.SceneObject.ActiveSelf;

    /// <summary>False for a question whether to leave, to which a no leads back into the game.</summary>
    private bool EndsGame =>
        IsActive()
        && ConfirmCallback == Game.ApplicationQuit
        && (CancelCallback is not null || !UiBySystemType[(int)_type].CancelButton.SceneObject.ActiveSelf);

    public void Show(
        string title, string content, string labelYes = "UI_OK", bool localize = true, SystemType type = SystemType.Error,
        params object[] contentArgs) =>
        ShowWithTwoButton(title, content, labelYes, string.Empty, localize, type, isFinal: false, isFree: true, contentArgs);

    /// <summary>
    /// Parts without a text are hidden. A message that is still open takes the new texts and forgets its callbacks,
    /// but one that ends the game stays as it is. The yes of a final question is red, for nothing brings back what it takes. Return gives
    /// only a free yes, which takes nothing.
    /// </summary>
    public void ShowWithTwoButton(
        string title, string content, string labelYes = "UI_OK", string labelNo = "UI_CANCEL", bool localize = true,
        SystemType type = SystemType.Error, bool isFinal = false, bool isFree = false, params object[] contentArgs)
    {
        if (EndsGame)
        {
            return;
        }

        if (IsActive())
        {
            Forget();
        }

        _type = type;
        var shown = UiBySystemType[(int)type];
        shown.ConfirmButton.Weigh(isFinal, isFree);
        foreach (var kind in UiBySystemType)
        {
            kind.RootSceneObject.SetActive(kind == shown);
        }

        void Say(Label label, SceneObject part, string text)
        {
            part.SetActive(text.Length > 0);
            label.Text = localize && text.Length > 0 ? L10nManager.Localize(text, contentArgs) : text;
        }

        Say(shown.TitleText, shown.TitleBorder, title);
        Say(shown.ContentText, shown.TextGroupButton.SceneObject, content);
        Say(shown.ConfirmButton.Label!, shown.ConfirmButton.SceneObject, labelYes);
        Say(shown.CancelButton.Label!, shown.CancelButton.SceneObject, labelNo);
        if (!IsActive() || AnimationState.Value == AnimationStateType.Closing)
        {
            Show();
        }
    }

    /// <summary>The chain does not grow any more. The next block closes the message.</summary>
    public void ShowByBlockDownloadFail(long index)
    {
        Show(
            L10nManager.Localize("UI_ERROR"),
            Game.Instance.IsDiskFull()
                ? L10nManager.Localize("ERROR_DISK_FULL_NOW")
                : L10nManager.Localize("UI_ERROR_FORMAT", L10nManager.Localize("BLOCK_DOWNLOAD")),
            L10nManager.Localize("UI_OK"),
            localize: false, SystemType.BlockChainError);
        CancelCallback = () => EngineHost.Current.Services.System.Quit(21);
        IsPast = () => Game.Instance.Agent.BlockIndex != index;
    }

    public void SetConfirmCallbackToExit(bool forceExit = false)
    {
        ConfirmCallback = Game.ApplicationQuit;
        CancelCallback = forceExit ? Game.ApplicationQuit : CancelCallback;
    }

    public override void Close(bool ignoreCloseAnimation = false)
    {
        base.Close(ignoreCloseAnimation);
        Forget();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = () => UiBySystemType[(int)_type].ConfirmButton.Press();
        CloseWidget = () => Answer(CancelCallback);
        foreach (var kind in UiBySystemType)
        {
            kind.ConfirmButton.OnAgreed(() => Answer(ConfirmCallback));
            kind.CancelButton.SetAction(CloseWidget);
            kind.TextGroupButton.SetAction(() => Copy(kind.ContentText.PlainText));
        }
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (IsPast?.Invoke() == true)
        {
            Close();
        }
    }

    private void Forget()
    {
        ConfirmCallback = null;
        CancelCallback = null;
        IsPast = null;
    }

    /// <summary>Closes first, since the callback may open this message again.</summary>
    private void Answer(System.Action? callback)
    {
        Close(ignoreCloseAnimation: true);
        callback?.Invoke();
    }

    /// <summary>Lets the player send the text of an error to somebody.</summary>
    private void Copy(string text)
    {
        if (_type != SystemType.Information)
        {
            EngineHost.Current.Services.System.Clipboard = text;
            Tell("UI_COPIED");
        }
    }
}
