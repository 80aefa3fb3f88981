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
    /// <summary>The player has asked for it himself, so the portal need not know him.</summary>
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

    public Subject<Unit> Closed { get; } = new();

    /// <summary>Whether the key is open; else its password must be asked for.</summary>
    public Subject<bool> Imported { get; } = new();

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
        cameraButton.SetAction(() => ShowPage(0));
        guideNextButton.SetAction(() => ShowPage(_page + 1));
        galleryButton.SetAction(() => ScanPictureAsync().Forget("The picture of a key"));
    }

    private void Turn(SceneObject seen)
    {
        foreach (var part in new[] { question, guide, codeReaderView.SceneObject })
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
        if (await EngineHost.Current.Services.PicturePicker.Pick() is { } file)
        {
            await ImportAsync(await CodeReaderView.ScanAsync(file), "ERROR_IMPORTKEY_LOADIMAGE");
        }
    }

    /// <param name="json">What was read; nothing when there was no code.</param>
    /// <param name="otherwise">What the player is told when that is no key. Nothing has changed then.</param>
    private async Task<bool> ImportAsync(string? json, string otherwise)
    {
        PrivateKey? opened;
        try
        {
            var key = ProtectedPrivateKey.FromJson(json ?? string.Empty);
            Replace(key);
            opened = await Workers.Run(() => TryOpen(key)); // its own settings say how long that takes
        }
        catch (Exception e)
        {
            QmDebug.LogWarning($"[KeyImport] No key was taken in: {e.GetType().Name}");
            OneLineSystem.Push(
                MailType.System, L10nManager.Localize(e is IOException ? "UI_LOGIN_CREATEACCOUNT_CONTENT" : otherwise), NotificationCell.NotificationType.Alert);
            return false;
        }

        Analyzer.Track("Vantor/Intro/QRCodeImported");
        SigninContext.SetHasSignedWithKeyImport(_byChoice);
        if (opened is not null)
        {
            KeyManager.Instance.SignIn(opened);
        }

        Imported.OnNext(opened is not null);
        return true;
    }

    /// <summary>The program plays with the first key of its store, so the others move aside. They come back if the new one cannot be stored.</summary>
    private static void Replace(ProtectedPrivateKey key)
    {
        var keys = KeyManager.Instance;
        ProtectedPrivateKey[] old = [.. keys.GetList()?.Select(pair => pair.Key) ?? []];
        foreach (var address in old.Select(known => known.Address).Distinct())
        {
            keys.BackupKey(address);
        }

        keys.SignOut();
        try
        {
            keys.Register(key);
        }
        catch
        {
            Array.ForEach(old, known => keys.Register(known));
            throw;
        }
    }

    private static PrivateKey? TryOpen(ProtectedPrivateKey key)
    {
        try
        {
            return key.Unprotect(string.Empty);
        }
        catch (IncorrectPassphraseException)
        {
            return null;
        }
    }
}
