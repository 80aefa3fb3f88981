namespace Velmora.UI;

using System.Text.RegularExpressions;
using Libzarn.Crypto;
using Libzarn.KeyStore;
using R3;
using Velmora.ApiClient.Portal;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Files;
using Velmora.Game;
using Velmora.L10n;
using Velmora.StartUp;

/// <summary>Brings a key from another device: through the camera, as a picture of its code, or as text.</summary>
public sealed partial class KeyImport : Component
{
    /// <summary>The player has asked for the import himself, so the portal need not know the account.</summary>
    private bool _byChoice;
    private int _page;

    /// <summary>The account that gives way to the new key.</summary>
    private Address? _leaving;

    /// <summary>The file in which the new key was found.</summary>
    private string? _picture;

    public required SceneObject Question { get; init; }

    public required Button CloseButton { get; init; }

    public required PushButton CameraButton { get; init; }

    public required PushButton GalleryButton { get; init; }

    public required SceneObject Guide { get; init; }

    public required Button GuideCloseButton { get; init; }

    public required IReadOnlyList<Image> GuideImages { get; init; }

    public required Label GuideText { get; init; }

    public required PushButton GuideNextButton { get; init; }

    public required CodeReaderView CodeReaderView { get; init; }

    /// <summary>Takes the path of a picture, also on machines without a dialog for files, or the key itself.</summary>
    public required TextField PathField { get; init; }

    public required Button PathButton { get; init; }

    public required Label QuestionText { get; init; }

    /// <summary>Shows the account that is left, and the one that takes its place.</summary>
    public required SceneObject Exchange { get; init; }

    public required Image OldFace { get; init; }

    public required Image NewFace { get; init; }

    public required Label ExchangeText { get; init; }

    public required Button ExchangeCloseButton { get; init; }

    public required Button SaveButton { get; init; }

    public required Button TakeButton { get; init; }

    /// <summary>The button that closes each page.</summary>
    public IReadOnlyList<Button> Crosses =>
        [CloseButton, GuideCloseButton, CodeReaderView.BackButton, ExchangeCloseButton];

    /// <summary>
    /// What Return presses on the open page. The exchange takes a key away, so it must be pressed; saving that key is harmless.
    /// </summary>
    public Button? Ok => Guide.ActiveSelf ? GuideNextButton
        : Exchange.ActiveSelf && !TakeButton.Interactable ? SaveButton
        : !Question.ActiveSelf ? null
        : PathField.Text.Length > 0 ? PathButton
        : GalleryButton;

    public Subject<Unit> Closed { get; } = new();

    /// <summary>The player is signed in with the imported key.</summary>
    public Subject<Unit> Imported { get; } = new();

    public void Show(bool byChoice)
    {
        _byChoice = byChoice;
        SceneObject.SetActive(true);
        Turn(Question);
    }

    protected override void OnCreated()
    {
        CloseButton.SetAction(() => Closed.OnNext(default));
        GuideCloseButton.SetAction(() => Turn(Question));
        CodeReaderView.BackButton.SetAction(() => Turn(Question));
        var hasCamera = EngineHost.Current.Services.CameraFeed.IsThere;
        CameraButton.SceneObject.SetActive(hasCamera);
        QuestionText.Text = L10nManager.Localize(hasCamera ? "UI_IMPORT_KEY_CONTENT" : "UI_IMPORT_KEY_PICTURE");
        PathButton.SetAction(() => ReadAsync(Bare(PathField.Text)).Forget("What was written of a key"));
        PathField.Changed.Subscribe(text =>
        {
            PathButton.Interactable = text.Length > 0;
            PathField.Masked = Digits().IsMatch(text) && !File.Exists(PathOf(Bare(text))); // a path can be read, a key cannot
        }).AddTo(this);
        ExchangeCloseButton.SetAction(() => Turn(Question));
        SaveButton.SetAction(() => KeyPictures.Share(_leaving!.Value));
        KeyPictures.Saved.Where(news => news.Account == _leaving)
            .Subscribe(news => ShowLeaving(news.Account, news.IsSaved)).AddTo(this);
        CameraButton.SetAction(() => ShowPage(0));
        GuideNextButton.SetAction(() => ShowPage(_page + 1));
        GalleryButton.SetAction(() => ScanPictureAsync().Forget("The picture of a key"));
        Widget.OnDeactivatedStaticObservable.Where(window => window is LoginSystem && Question.ActiveInTree)
            .Subscribe(_ => PathField.Focus()).AddTo(this); // the player has no password for the picture
    }

    /// <summary>No key stays in the field.</summary>
    protected override void OnDeactivated() => PathField.Text = string.Empty;

    /// <summary>Half of a key's digits, so that a key with one wrong letter is found, too.</summary>
    [GeneratedRegex(@"(?:[0-9A-Fa-f]\s*){32}")]
    private static partial Regex Digits();

    private static string Bare(string text) => text.Trim().Trim('"', '\'');

    private void Turn(SceneObject seen)
    {
        foreach (var part in new[] { Question, Guide, CodeReaderView.SceneObject, Exchange })
        {
            part.SetActive(part == seen);
        }

        PathField.Text = string.Empty;
        PathButton.Interactable = false;
        if (seen == Question)
        {
            PathField.Focus();
        }
    }

    private void ShowPage(int page)
    {
        if (page == GuideImages.Count)
        {
            Turn(CodeReaderView.SceneObject);
            CodeReaderView.Show(code => ImportAsync(code, "ERROR_IMPORTKEY_SCANIMAGE"));
            return;
        }

        _page = page;
        Turn(Guide);
        Analyzer.Track($"Vantor/Intro/GuideWexla/{page + 1}");
        GuideText.Text = L10nManager.Localize($"INTRO_QR_CODE_GUIDE_{page + 1}");
        for (var i = 0; i < GuideImages.Count; i++)
        {
            GuideImages[i].SceneObject.SetActive(i == page);
        }
    }

    private async Task ScanPictureAsync()
    {
        try
        {
            if (await EngineHost.Current.Services.PicturePicker.Pick() is { } file)
            {
                await ScanAsync(file);
            }
            else
            {
                PathField.Focus();
            }
        }
        catch (NotSupportedException e)
        {
            QmDebug.Log($"[KeyImport] {e.Message}");
            OneLineSystem.Refuse("ERROR_NO_FILE_DIALOG");
            PathField.Focus();
        }
    }

    private async Task ReadAsync(string text)
    {
        if (KeyText.Parse(text) is { } key)
        {
            await AskAsync(key, isTyped: true);
        }
        else
        {
            await ScanAsync(PathOf(text));
        }
    }

    private async Task AskAsync(PrivateKey key, bool isTyped)
    {
        _picture = null;
        var password = KeyManager.Instance.GetCachedPassphrase(key.Address); // who has protected it once finds it protected
        Ask(await Workers.Run(() => ProtectedPrivateKey.Protect(key, password)), key, password, isTyped);
    }

    /// <summary>Some file managers copy a file as an address.</summary>
    private static string PathOf(string text) =>
        text.StartsWith("~/", StringComparison.Ordinal)
            ? Path.Join(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), text[2..])
        : text.StartsWith("file:", StringComparison.Ordinal) && Uri.TryCreate(text, UriKind.Absolute, out var address) ? address.LocalPath
        : text;

    /// <summary>Whether the text says where something lies. A key with a slip has neither folders nor an ending.</summary>
    private static bool IsPath(string text) => Path.GetDirectoryName(text) is { Length: > 0 } || Path.HasExtension(text);

    private async Task ScanAsync(string file)
    {
        var why = IsPath(file) && !File.Exists(file) ? "ERROR_IMPORTKEY_NOFILE"
            : file.Length > 0 && !File.Exists(file) ? "ERROR_IMPORTKEY_SCANIMAGE"
            : file.Length > 0 && CodeReaderView.IsTooLarge(file) ? "ERROR_IMPORTKEY_LARGEIMAGE"
            : "ERROR_IMPORTKEY_LOADIMAGE";
        var text = file.Length == 0 ? null : await CodeReaderView.ScanAsync(file);
        if (text is not null && KeyText.Parse(text) is { } key)
        {
            await AskAsync(key, isTyped: false);
        }
        else if (!await ImportAsync(text, why, file))
        {
            PathField.Focus(); // for another try
            PathField.SelectAll();
        }
    }

    /// <param name="json">The text of the code; null when there was none.</param>
    /// <param name="otherwise">What the player is told when the text is no key.</param>
    /// <param name="file">Where the code was found; null when the camera has seen it.</param>
    private async Task<bool> ImportAsync(string? json, string otherwise, string? file = null)
    {
        _picture = file;
        ProtectedPrivateKey key;
        PrivateKey? opened;
        try
        {
            key = ProtectedPrivateKey.FromJson(json ?? string.Empty);
            opened = await Workers.Run(() => key.TryUnprotect(string.Empty)); // the key's own settings decide how long that takes
        }
        catch (Exception e)
        {
            Refuse(e, otherwise);
            return false;
        }

        Analyzer.Track("Vantor/Intro/QRCodeImported");
        Turn(Question);
        if (opened is not null)
        {
            Ask(key, opened, string.Empty);
        }
        else
        {
            Widget.Find<LoginSystem>().Unlock(key, (unlocked, password) => Ask(key, unlocked, password));
        }

        return true;
    }

    private static void Refuse(Exception e, string key, params object?[] words)
    {
        QmDebug.LogWarning($"[KeyImport] No key was taken in: {e.GetType().Name}");
        OneLineSystem.Refuse(key, words);
    }

    /// <summary>Shows which account the new key replaces, since the program plays with one key.</summary>
    private void Ask(ProtectedPrivateKey key, PrivateKey opened, string password, bool isTyped = false)
    {
        _leaving = KeyManager.Instance.Own is { Address: var known } && known != key.Address ? known : null;
        if (_leaving is not { } old)
        {
            Take(key, opened, password, isTyped);
            return;
        }

        OldFace.Sprite = Identicon.Of(old);
        NewFace.Sprite = Identicon.Of(key.Address);
        TakeButton.SetAction(() => Take(key, opened, password, isTyped));
        ShowLeaving(old, KeyPictures.IsSaved(old));
        Turn(Exchange);
    }

    private void ShowLeaving(Address old, bool isSaved)
    {
        // No tree can tell that a key has no heroes in another one. One with a slip has none, and it moves aside like all others.
        var isUnused = KeyManager.Instance.IsUnused(old) || KeyManager.Instance.IsDoubtful(old);
        var text = isUnused ? "UI_KEY_EXCHANGE_UNUSED" : isSaved ? "UI_KEY_EXCHANGE_SAVED" : "UI_KEY_EXCHANGE";
        ExchangeText.Text = L10nManager.Localize(text, $"{old}"[..8]);
        TakeButton.Interactable = isUnused || isSaved;
    }

    /// <summary>Stores the new key before the old one moves aside.</summary>
    private void Take(ProtectedPrivateKey key, PrivateKey opened, string password, bool isTyped)
    {
        var keys = KeyManager.Instance;
        var hadAnother = keys.IsLockedOtherwise(key.Address, password);
        try
        {
            if (isTyped && !keys.Keeps(key.Address) && !StoredSlot.IsKnown(key.Address))
            {
                keys.NoteDoubt(key.Address);
            }

            keys.Register(key, replaceWhenAlreadyRegistered: true);
            if (_leaving is { } old)
            {
                keys.BackupKey(old);
            }
        }
        catch (Exception e) when (e.FindTrouble() is Trouble.NoAccess) // also on a disk that can only be read
        {
            Refuse(e, "UI_KEY_UNWRITABLE_CONTENT", Markup.Escape(keys.Folder!));
            return;
        }
        catch (IOException e)
        {
            Refuse(e, "UI_LOGIN_CREATEACCOUNT_CONTENT");
            return;
        }

        if (_leaving is not null)
        {
            LocalAccount.BeginAnew(); // the portal knows the sign-in of this device by the account that is left
        }

        if (_picture is not null)
        {
            KeyPictures.NoteRead(key.Address, _picture);
        }

        SigninContext.SetHasSignedWithKeyImport(_byChoice);
        keys.CachePassphrase(key.Address, password); // also an empty one: a former one no longer opens the key
        keys.SignIn(opened);
        if (hadAnother)
        {
            OneLineSystem.Announce(password.Length > 0 ? "UI_KEY_OTHER_PASSWORD" : "UI_KEY_WITHOUT_PASSWORD");
        }

        Imported.OnNext(default);
    }
}
