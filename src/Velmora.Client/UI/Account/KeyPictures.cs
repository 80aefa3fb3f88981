namespace Velmora.UI;

using Libzarn.Crypto;
using Libzarn.KeyStore;
using R3;
using SkiaSharp;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;

/// <summary>Pictures of keys, with which players take their accounts along: how they are written, and where they lie.</summary>
public static class KeyPictures
{
    private static readonly RunLocal<Subject<(Address, bool)>> News = new(() => new());

    /// <summary>The accounts of whose keys this run has written pictures.</summary>
    private static readonly RunLocal<HashSet<Address>> Written = new(() => []);

    /// <summary>Tells that a picture of an account's key was written, or that the last one no longer counts.</summary>
    public static Subject<(Address Account, bool IsSaved)> Saved => News.Value;

    /// <summary>Where the pictures lie that this run has written of the keys on this device.</summary>
    public static IReadOnlyList<string> Places =>
        [.. KeyManager.Instance.GetAll().Where(key => Written.Value.Contains(key.Address)).Select(key => PlaceOf(key.Address))];

    /// <summary>
    /// The used keys of this device, also those that were moved aside, of which this run has written no picture yet. The password of an
    /// older picture may be forgotten.
    /// </summary>
    public static IReadOnlyList<ProtectedPrivateKey> Unsaved =>
    [
        .. KeyManager.Instance.GetAll().Where(key => !(Written.Value.Contains(key.Address) && IsSaved(key.Address))
            && !KeyManager.Instance.IsUnused(key.Address)),
    ];

    private static IPreferences Preferences => EngineHost.Current.Services.Preferences;

    /// <summary>Whether there is a picture of the account's key that still counts and can still be read.</summary>
    public static bool IsSaved(Address account)
    {
        try
        {
            return PlaceOf(account) is { Length: > 0 } file
                && CodeReaderView.Scan(file) is { } json && ProtectedPrivateKey.FromJson(json).Address == account;
        }
        catch (Exception e)
        {
            QmDebug.LogWarning($"[KeyPictures] The picture of a key can no longer be read: {e.GetType().Name}");
            return false;
        }
    }

    /// <summary>
    /// Saves the player's own key as a picture, with a password: without one, whoever sees the picture could open the account.
    /// </summary>
    public static void Share()
    {
        var keys = KeyManager.Instance;
        if (!Game.Instance.IsGuestLogin && keys.SignedInPrivateKey is { } given && !keys.Has(given.Address))
        {
            Widget.Find<LoginSystem>().ShowResetPassword(given); // a key that came with the command is stored nowhere yet
        }
        else if (keys.Own is { } own)
        {
            Share(own);
        }
    }

    /// <summary>Saves the stored key of one account, whoever is signed in.</summary>
    public static void Share(Address account)
    {
        if (KeyManager.Instance.GetList()?.FirstOrDefault(pair => pair.Key.Address == account).Key is { } key)
        {
            Share(key);
        }
    }

    /// <summary>Ends when the player has saved his key, or has given it up.</summary>
    public static Task ShareAsync()
    {
        Share();
        return UntilShared();
    }

    /// <summary>Saves all keys that have no picture yet. Returns false as soon as one stays without.</summary>
    public static async Task<bool> SaveAllAsync()
    {
        var unsaved = Unsaved;
        if (KeyManager.Instance.Barred.FirstOrDefault() is { } folder)
        {
            OneLineSystem.Refuse("UI_KEY_BARRED_CONTENT", Markup.Escape(folder));
            return false;
        }

        foreach (var key in unsaved)
        {
            var isSaved = false;
            using var news = Saved.Where(news => news.Account == key.Address).Subscribe(news => isSaved = news.IsSaved);
            Share(key);
            await UntilShared();
            if (!isSaved)
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>
    /// Saves locked keys, each as a picture of its own, so that none overwrites another. Tells where they lie, and goes on after that; or
    /// tells why they were not written.
    /// </summary>
    /// <param name="keys">The keys.</param>
    /// <param name="then">What follows.</param>
    /// <param name="opened">The one key, where this device opens it: whoever has forgotten its password may choose another.</param>
    /// <param name="failure">What the player is told when there is no picture.</param>
    public static void Save(
        IReadOnlyList<ProtectedPrivateKey> keys, System.Action? then = null, PrivateKey? opened = null, string failure = "UI_KEY_NOT_SAVED")
    {
        var message = Widget.Find<OneButtonSystem>();
        var ok = L10nManager.Localize("UI_OK");
        List<string> places = [];
        try
        {
            foreach (var key in keys)
            {
                KeyManager.Instance.NoteShared(key.Address); // the picture may open it on another computer
                Forget(key.Address); // the last picture may have another password
                places.Add(EngineHost.Current.Services.System.SharePicture(
                    KeyExport.Draw(key), $"Velmora key {$"{key.Address}"[..8]}"));
                Preferences.Set(PreferenceOf(key.Address), places[^1]);
                Written.Value.Add(key.Address);
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            message.Show(L10nManager.Localize(failure, Markup.Escape(e.Message)), ok, null);
            return;
        }

        var pictures = Markup.Escape(string.Join('\n', places));
        message.Show(
            Directory.Exists(Game.Instance.TreeFolder) // also while the player is in another tree
                ? WithTreeByHand(L10nManager.Localize("UI_KEY_AND_TREE_SAVED", pictures, Markup.Escape(Game.Instance.TreeFolder)))
                : L10nManager.Localize("UI_KEY_SAVED", pictures),
            ok,
            then,
            opened is null ? null : (L10nManager.Localize("UI_NEW_PASSWORD"), () => Widget.Find<LoginSystem>().ShowResetPassword(opened)));
        foreach (var key in keys)
        {
            Saved.OnNext((key.Address, true));
        }
    }

    /// <summary>Adds to words about the network's folder that a network which was started by hand does not end with the game.</summary>
    public static string WithTreeByHand(string words) =>
        Game.Instance.IsTreeByHand ? $"{words}\n\n{L10nManager.Localize("UI_TREE_BY_HAND")}" : words;

    /// <summary>
    /// Remembers the picture from which a key was taken. A key file is none: it may be the one in which this device keeps the key.
    /// </summary>
    internal static void NoteRead(Address account, string file)
    {
        using var picture = SKCodec.Create(file);
        if (picture is not null)
        {
            Preferences.Set(PreferenceOf(account), Path.GetFullPath(file));
        }
    }

    /// <summary>The last picture of the account's key no longer counts.</summary>
    internal static void Forget(Address account)
    {
        Written.Value.Remove(account);
        Preferences.Delete(PreferenceOf(account));
        Saved.OnNext((account, false));
    }

    private static void Share(ProtectedPrivateKey key)
    {
        if (key.TryUnprotect(string.Empty) is { } bare)
        {
            Widget.Find<LoginSystem>().ShowResetPassword(bare);
        }
        else
        {
            Save([key], opened: key.TryUnprotect(KeyManager.Instance.GetCachedPassphrase(key.Address)));
        }
    }

    private static Task UntilShared() => Frames.Until(
        () => !Widget.Find<LoginSystem>().IsActive() && !Widget.Find<OneButtonSystem>().IsActive(), double.PositiveInfinity);

    private static string PlaceOf(Address account) => Preferences.GetText(PreferenceOf(account));

    private static string PreferenceOf(Address account) => $"KEY_PICTURE_{account}";
}
