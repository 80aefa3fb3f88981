namespace Velmora.UI;

using Libzarn.Crypto;
using Libzarn.KeyStore;
using R3;
using Velmora.ApiClient.Portal;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Mail;

/// <summary>Brings a key from another device: through the camera, or as a picture of its code.</summary>
public sealed class KeyImport : Component
{
    /// <summary>The player has asked for the import himself, so the portal need not know the account.</summary>
    private bool _byChoice;
    private int _page;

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

    /// <summary>A field for the path of the picture, for machines without a dialog for files.</summary>
    public required SceneObject Path { get; init; }

    public required Button PathCloseButton { get; init; }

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
        [CloseButton, GuideCloseButton, CodeReaderView.BackButton, PathCloseButton, ExchangeCloseButton];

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
        PathCloseButton.SetAction(() => Turn(Question));
        PathButton.SetAction(() => ScanAsync(PathField.Text.Trim().Trim('"', '\'')).Forget("The picture of a key"));
        ExchangeCloseButton.SetAction(() => Turn(Question));
        SaveButton.SetAction(LoginSystem.ShareKey);
        CameraButton.SetAction(() => ShowPage(0));
        GuideNextButton.SetAction(() => ShowPage(_page + 1));
        GalleryButton.SetAction(() => ScanPictureAsync().Forget("The picture of a key"));
    }

    private void Turn(SceneObject seen)
    {
        foreach (var part in new[] { Question, Guide, CodeReaderView.SceneObject, Exchange, Path })
        {
            part.SetActive(part == seen);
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
        }
        catch (NotSupportedException e)
        {
            QmDebug.Log($"[KeyImport] {e.Message}");
            Turn(Path);
        }
    }

    private async Task ScanAsync(string file) =>
        await ImportAsync(file.Length == 0 ? null : await CodeReaderView.ScanAsync(file), "ERROR_IMPORTKEY_LOADIMAGE");

    /// <param name="json">The text of the code; null when there was none.</param>
    /// <param name="otherwise">What the player is told when the text is no key.</param>
    private async Task<bool> ImportAsync(string? json, string otherwise)
    {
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

    private static void Refuse(Exception e, string key)
    {
        QmDebug.LogWarning($"[KeyImport] No key was taken in: {e.GetType().Name}");
        OneLineSystem.Push(MailType.System, L10nManager.Localize(key), NotificationCell.NotificationType.Alert);
    }

    /// <summary>Shows which account the new key replaces, since the program plays with one key.</summary>
    private void Ask(ProtectedPrivateKey key, PrivateKey opened, string password)
    {
        var known = KeyManager.Instance.Own;
        if (known is null || known.Address == key.Address)
        {
            Take(key, opened, password);
            return;
        }

        OldFace.Sprite = Identicon.Of(known.Address);
        NewFace.Sprite = Identicon.Of(key.Address);
        ExchangeText.Text = L10nManager.Localize("UI_KEY_EXCHANGE", $"{known.Address}"[..8]);
        TakeButton.SetAction(() => Take(key, opened, password));
        Turn(Exchange);
    }

    /// <summary>Stores the new key before the old ones move aside.</summary>
    private void Take(ProtectedPrivateKey key, PrivateKey opened, string password)
    {
        var keys = KeyManager.Instance;
        try
        {
            keys.Register(key, replaceWhenAlreadyRegistered: true);
            foreach (var other in keys.GetList()!
                .Select(pair => pair.Key.Address)
                .Where(address => address != key.Address)
                .Distinct()
                .ToArray())
            {
                keys.BackupKey(other);
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Refuse(e, "UI_LOGIN_CREATEACCOUNT_CONTENT");
            return;
        }

        SigninContext.SetHasSignedWithKeyImport(_byChoice);
        keys.SignIn(opened);
        if (password.Length > 0)
        {
            keys.CachePassphrase(key.Address, password);
        }

        Imported.OnNext(default);
    }
}
