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

    public required SceneObject question { get; init; }

    public required Button closeButton { get; init; }

    public required PushButton cameraButton { get; init; }

    public required PushButton galleryButton { get; init; }

    public required SceneObject guide { get; init; }

    public required Button guideCloseButton { get; init; }

    public required IReadOnlyList<Image> guideImages { get; init; }

    public required Label guideText { get; init; }

    public required PushButton guideNextButton { get; init; }

    public required CodeReaderView codeReaderView { get; init; }

    /// <summary>A field for the path of the picture, for machines without a dialog for files.</summary>
    public required SceneObject path { get; init; }

    public required Button pathCloseButton { get; init; }

    public required TextField pathField { get; init; }

    public required Button pathButton { get; init; }

    public required Label questionText { get; init; }

    /// <summary>Shows the account that is left, and the one that takes its place.</summary>
    public required SceneObject exchange { get; init; }

    public required Image oldFace { get; init; }

    public required Image newFace { get; init; }

    public required Label exchangeText { get; init; }

    public required Button exchangeCloseButton { get; init; }

    public required Button saveButton { get; init; }

    public required Button takeButton { get; init; }

    /// <summary>The button that closes each page.</summary>
    public IReadOnlyList<Button> Crosses =>
        [closeButton, guideCloseButton, codeReaderView.backButton, pathCloseButton, exchangeCloseButton];

    public Subject<Unit> Closed { get; } = new();

    /// <summary>The player is signed in with the imported key.</summary>
    public Subject<Unit> Imported { get; } = new();

    public void Show(bool byChoice)
    {
        _byChoice = byChoice;
        SceneObject.SetActive(true);
        Turn(question);
    }

    protected override void OnCreated()
    {
        closeButton.SetAction(() => Closed.OnNext(default));
        guideCloseButton.SetAction(() => Turn(question));
        codeReaderView.backButton.SetAction(() => Turn(question));
        var hasCamera = EngineHost.Current.Services.CameraFeed.IsThere;
        cameraButton.SceneObject.SetActive(hasCamera);
        questionText.Text = L10nManager.Localize(hasCamera ? "UI_IMPORT_KEY_CONTENT" : "UI_IMPORT_KEY_PICTURE");
        pathCloseButton.SetAction(() => Turn(question));
        pathButton.SetAction(() => ScanAsync(pathField.Text.Trim().Trim('"', '\'')).Forget("The picture of a key"));
        exchangeCloseButton.SetAction(() => Turn(question));
        saveButton.SetAction(LoginSystem.ShareKey);
        cameraButton.SetAction(() => ShowPage(0));
        guideNextButton.SetAction(() => ShowPage(_page + 1));
        galleryButton.SetAction(() => ScanPictureAsync().Forget("The picture of a key"));
    }

    private void Turn(SceneObject seen)
    {
        foreach (var part in new[] { question, guide, codeReaderView.SceneObject, exchange, path })
        {
            part.SetActive(part == seen);
        }
    }

    private void ShowPage(int page)
    {
        if (page == guideImages.Count)
        {
            Turn(codeReaderView.SceneObject);
            codeReaderView.Show(code => ImportAsync(code, "ERROR_IMPORTKEY_SCANIMAGE"));
            return;
        }

        _page = page;
        Turn(guide);
        Analyzer.Track($"Vantor/Intro/GuideWexla/{page + 1}");
        guideText.Text = L10nManager.Localize($"INTRO_QR_CODE_GUIDE_{page + 1}");
        for (var i = 0; i < guideImages.Count; i++)
        {
            guideImages[i].SceneObject.SetActive(i == page);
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
            Turn(path);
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
        Turn(question);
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

        (oldFace.Sprite, newFace.Sprite) = (Identicon.Of(known.Address), Identicon.Of(key.Address));
        exchangeText.Text = L10nManager.Localize("UI_KEY_EXCHANGE", $"{known.Address}"[..8]);
        takeButton.SetAction(() => Take(key, opened, password));
        Turn(exchange);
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
