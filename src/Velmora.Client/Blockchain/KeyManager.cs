namespace Velmora.Blockchain;

using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.KeyStore;
using Velmora.Engine;
using Velmora.Files;

/// <summary>
/// Keeps the player's keys: the files under their passphrases, and the one that he is signed in with. New files are always
/// written before old ones go. Wrong arguments are told to the log and do nothing.
/// </summary>
public sealed class KeyManager
{
    private const string Normal = "keystore", Aside = "backup_keystore";

    /// <summary>Begins the names of the files that keep remembered passphrases once more, as the preferences do: hidden.</summary>
    private const string PassphraseCopy = "PASSPHRASE_";

    /// <summary>The file that keeps the account once more that has played last.</summary>
    private const string LastCopy = "LAST_ACCOUNT";

    private static readonly RunLocal<KeyManager> Shared = new(() => new());

    /// <summary>Files whose keys are not those that they name. They stay where they are, and are passed over.</summary>
    private readonly HashSet<Guid> _damaged = [];

    /// <summary>Files that have been compared with their copies in this run.</summary>
    private readonly HashSet<Guid> _kept = [];

    /// <summary>
    /// Accounts that this run has found or made used. None becomes unused again: only a new key is marked so. Several threads ask.
    /// </summary>
    private readonly ConcurrentDictionary<Address, bool> _used = [];

    /// <summary>What the log tells of files that cannot be read. Every search for keys meets them again.</summary>
    private readonly HashSet<string> _told = [];

    private readonly HashSet<string> _barred = [];

    /// <summary>Ends the names of the preferences that tell of keys. Each folder has its own ending, the normal one none.</summary>
    private string _ending = string.Empty;

    private Web3KeyStore? _keyStore;
    private Func<string, string>? _encryptPassphrase;
    private Func<string, string>? _decryptPassphrase;

    private KeyManager()
    {
    }

    public static KeyManager Instance => Shared.Value;

    public bool IsInitialized => _keyStore is not null;

    public bool IsSignedIn => SignedInPrivateKey is not null;

    public PrivateKey? SignedInPrivateKey { get; private set; }

    public Address SignedInAddress => SignedInPrivateKey!.Address;

    /// <summary>
    /// The key to back up: of the signed-in account, else of the one that has played last, else the first with a known passphrase, else the
    /// first. Null while the key of the account that has played last is damaged: no other account takes its place unasked.
    /// </summary>
    public ProtectedPrivateKey? Own => Damaged is null ? Nearest : null;

    /// <summary>Whether there is a key to back up. Opens none.</summary>
    public bool HasOwn => IsInitialized && Damaged is null && Keys().Any();

    /// <summary>The key of another account, with which the player can go on in place of a damaged one.</summary>
    public ProtectedPrivateKey? Other => Damaged is null ? null : Nearest;

    /// <summary>The account that has played last, when its key cannot be read or is gone; other keys may open.</summary>
    public Address? Damaged =>
        HasStore(QmDebug.LogWarning) && Last is { } last && !Keys().Any(pair => pair.Key.Address == last) ? last : null;

    /// <summary>Whether somebody has an account here, also one whose key is damaged or gone.</summary>
    public bool HasAccount => IsInitialized && (_keyStore!.ListIds().Any() || Damaged is not null);

    /// <summary>The folder where keys are kept; null before there is one.</summary>
    public string? Folder => _keyStore?.Path;

    /// <summary>Where key files lie that could not be read when all keys were forgotten; null when there are none.</summary>
    public string? DamagedFolder { get; private set; }

    /// <summary>The folders where the last search for keys has met one that the system did not let the game read.</summary>
    public IReadOnlySet<string> Barred => _barred;

    /// <summary>The preference that names the key file that was last known to have no passphrase.</summary>
    private static string BareKey => $"BARE_KEY{Instance._ending}";

    /// <summary>The preference with the account that has played last.</summary>
    private string LastAccount => $"LAST_ACCOUNT{_ending}";

    /// <summary>The account that has played last; null before the first one.</summary>
    private Address? Last => Stored.Read(
        EngineHost.Current.Services.Preferences.GetText(LastAccount), text => (Address?)new Address(text));

    private KeyCopies? Copies => _keyStore is null ? null : new(_keyStore.Path);

    private ProtectedPrivateKey? Nearest
    {
        get
        {
            var keys = HasStore(QmDebug.LogWarning) ? Keys().ToArray() : [];
            var own = keys.FirstOrDefault(pair => pair.Key.Address == SignedInPrivateKey?.Address).Key;
            return own
                ?? keys.FirstOrDefault(pair => IsLast(pair.Key) || Open(pair, GetCachedPassphrase(pair.Key.Address)) is not null).Key
                ?? Keys().FirstOrDefault().Key;
        }
    }

    /// <summary>Whoever has signed in plays, also when nothing can be written: the next start asks for the passphrase again.</summary>
    public static void CachePassphrase(Address address, string passphrase, Func<string, string>? encryptPassphraseFunc)
    {
        if (!Given(passphrase, nameof(passphrase)) || !Given(encryptPassphraseFunc, nameof(encryptPassphraseFunc)))
        {
            return;
        }

        try
        {
            var hidden = encryptPassphraseFunc!(passphrase);
            EngineHost.Current.Services.Preferences.Set(PreferenceOf(address), hidden);
            Instance.Copies?.Keep($"{PassphraseCopy}{address}", Encoding.UTF8.GetBytes(hidden));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            QmDebug.LogWarning($"[KeyManager] The passphrase is not remembered: {e.Message}");
        }
    }

    /// <summary>What cannot be read on this device counts as not remembered.</summary>
    public static string GetCachedPassphrase(Address address, Func<string, string>? decryptPassphraseFunc, string defaultValue = "")
    {
        var preferences = EngineHost.Current.Services.Preferences;
        if (!Given(decryptPassphraseFunc, nameof(decryptPassphraseFunc)))
        {
            return defaultValue;
        }

        return Decrypt(preferences.Has(PreferenceOf(address)) ? preferences.GetText(PreferenceOf(address)) : null)
            ?? Decrypt(Instance.Copies?.Read($"{PassphraseCopy}{address}") is { } copy ? Encoding.UTF8.GetString(copy) : null)
            ?? defaultValue;

        string? Decrypt(string? hidden)
        {
            try
            {
                return hidden is null ? null : decryptPassphraseFunc!(hidden);
            }
            catch (Exception e)
            {
                QmDebug.LogWarning($"[KeyManager] The remembered passphrase is damaged or of another device ({e.GetType().Name}).");
                return null;
            }
        }
    }

    public void CachePassphrase(Address address, string passphrase) => CachePassphrase(address, passphrase, _encryptPassphrase);

    public string GetCachedPassphrase(Address address, string defaultValue = "") =>
        GetCachedPassphrase(address, _decryptPassphrase, defaultValue);

    public void Initialize(string? keyStorePath, Func<string, string>? encryptPassphraseFunc, Func<string, string>? decryptPassphraseFunc)
    {
        if (!Given(encryptPassphraseFunc, nameof(encryptPassphraseFunc)) || !Given(decryptPassphraseFunc, nameof(decryptPassphraseFunc)))
        {
            return;
        }

        if (IsInitialized)
        {
            QmDebug.LogError("[KeyManager] KeyStore is already initialized.");
            return;
        }

        _encryptPassphrase = encryptPassphraseFunc;
        _decryptPassphrase = decryptPassphraseFunc;
        _keyStore = GetKeyStore(keyStorePath, Normal);
        if (keyStorePath is not null && WholePath(keyStorePath) is var folder
            && folder != WholePath(Platform.GetPersistentDataPath(Normal)))
        {
            _ending = $"_{folder}";
        }

        Copies!.Mend();
        if (Last is null && Copies.Read(LastCopy) is { } last)
        {
            EngineHost.Current.Services.Preferences.Set(LastAccount, Encoding.UTF8.GetString(last));
        }

        foreach (var file in _keyStore.ListOthers())
        {
            var name = string.Format(CultureInfo.InvariantCulture, Web3KeyStore.NameFormat, DateTime.UtcNow, Guid.NewGuid());
            QmDebug.LogWarning($"[KeyManager] {file} is passed over. If it is a key file, it needs a name such as {name}");
        }

        QmDebug.Log($"[KeyManager] Successfully initialize the key store: {_keyStore.Path}");
    }

    public void SignIn(string privateKeyHex)
    {
        if (GivenHex(privateKeyHex))
        {
            SignIn(new PrivateKey(ByteUtil.ParseHex(privateKeyHex)));
        }
    }

    public void SignIn(PrivateKey privateKey)
    {
        QmDebug.LogFormat("[KeyManager] SignIn(PrivateKey) invoked: {0}", privateKey.Address);
        SignedInPrivateKey = privateKey;
        RememberAccount();
    }

    /// <summary>For a sign-in that keeps the key under the player's own passphrase; today's windows choose one for him.</summary>
    public void SignInAndRegister(PrivateKey privateKey, string passphrase, bool replaceWhenAlreadyRegistered = false)
    {
        SignIn(privateKey);
        Register(privateKey, passphrase, replaceWhenAlreadyRegistered);
        RememberAccount();
    }

    public void SignInAndRegister(string privateKeyHex, string passphrase, bool replaceWhenAlreadyRegistered = false)
    {
        if (GivenHex(privateKeyHex))
        {
            SignInAndRegister(new PrivateKey(ByteUtil.ParseHex(privateKeyHex)), passphrase, replaceWhenAlreadyRegistered);
        }
    }

    public bool TrySigninWithTheFirstRegisteredKey(string passphrase)
    {
        if (!HasStore(QmDebug.LogWarning))
        {
            return false;
        }

        return TrySignIn(_ => [passphrase]);
    }

    /// <summary>Signs in with a remembered passphrase, and stores the passphrase again in the present encryption.</summary>
    /// <param name="staysWithLast">Whether nobody else may play in place of the account that has played last.</param>
    public bool TrySigninWithTheFirstRegisteredKey(bool staysWithLast = true)
    {
        // A key file that comes from an older copy may have no passphrase yet.
        if (!Platform.IsMobilePlatform()
            || !HasStore(QmDebug.Log)
            || !(TrySignInAsKnown() || (TryBringBack() && TrySignInAsKnown())))
        {
            return false;
        }

        if (GetCachedPassphrase(SignedInAddress) is { Length: > 0 } known)
        {
            CachePassphrase(SignedInAddress, known);
        }

        return true;

        bool TrySignInAsKnown() => TrySignIn(address => [GetCachedPassphrase(address), string.Empty], staysWithLast);
    }

    /// <summary>Gives a newcomer his key. Two programs that start at once find the same one.</summary>
    /// <param name="beside">Whether another account may be here already.</param>
    /// <returns>Whether somebody is signed in; else only the player can unlock what is here.</returns>
    public bool SignInNewcomer(bool beside)
    {
        using var turn = PrivateFile.TakeTurn(Path.Combine(_keyStore!.Path, ".lock"));
        if (!beside && (Keys().Any() || Damaged is not null))
        {
            return TrySigninWithTheFirstRegisteredKey();
        }

        PrivateKey made = new();
        Mark(MarkOf(made.Address));
        Register(made, string.Empty);
        SignIn(made);
        return true;
    }

    public void SignOut()
    {
        QmDebug.Log("[KeyManager] SignOut() invoked.");
        SignedInPrivateKey = null;
    }

    public IEnumerable<Guid>? GetListIds() => HasStore(QmDebug.LogError) ? _keyStore!.ListIds() : null;

    public IEnumerable<(Guid Id, ProtectedPrivateKey Key)>? GetList() => HasStore(QmDebug.LogError) ? Keys() : null;

    public bool TryGetProtectedPrivateKey(Guid keyId, [NotNullWhen(true)] out ProtectedPrivateKey? protectedPrivateKey)
    {
        protectedPrivateKey = HasStore(QmDebug.LogError) ? Keys().FirstOrDefault(pair => pair.Id == keyId).Key : null;
        if (protectedPrivateKey is null && IsInitialized)
        {
            QmDebug.LogError($"[KeyManager] KeyStore does not have the key: {keyId}");
        }

        return protectedPrivateKey is not null;
    }

    public void Register(string privateKeyHex, string passphrase, bool replaceWhenAlreadyRegistered = false)
    {
        if (GivenHex(privateKeyHex) && HasStore(QmDebug.LogError))
        {
            Register(new PrivateKey(ByteUtil.ParseHex(privateKeyHex)), passphrase, replaceWhenAlreadyRegistered);
        }
    }

    public void Register(PrivateKey privateKey, string passphrase, bool replaceWhenAlreadyRegistered = false)
    {
        if (Given(privateKey, nameof(privateKey)) && Given(passphrase, nameof(passphrase)) && HasStore(QmDebug.LogError))
        {
            var isTaken = replaceWhenAlreadyRegistered || KeysOf(privateKey.Address).Length == 0;
            Register(ProtectedPrivateKey.Protect(privateKey, passphrase), replaceWhenAlreadyRegistered);
            if (isTaken && passphrase.Length == 0)
            {
                NoteBare(KeysOf(privateKey.Address).FirstOrDefault().Id);
            }
        }
    }

    public void Register(ProtectedPrivateKey protectedPrivateKey, bool replaceWhenAlreadyRegistered = false)
    {
        var address = protectedPrivateKey.Address;
        QmDebug.Log(
            $"[KeyManager] Register(ProtectedPrivateKey, bool) invoked: {address}, replaceWhenAlreadyRegistered({replaceWhenAlreadyRegistered})");
        if (!HasStore(QmDebug.LogError))
        {
            return;
        }

        var old = KeysOf(address);
        if (old.Length > 0 && !replaceWhenAlreadyRegistered)
        {
            QmDebug.LogError($"[KeyManager] KeyStore already has the key: {address}");
            return;
        }

        Add(_keyStore!, protectedPrivateKey);
        Array.ForEach(old, pair => Remove(_keyStore!, pair.Id));
        QmDebug.Log($"[KeyManager] Successfully register the key: {address}");
    }

    public void Unregister(Address address)
    {
        QmDebug.Log("[KeyManager] Unregister(Address) invoked.");
        if (!HasStore(QmDebug.LogError))
        {
            return;
        }

        var keys = KeysOf(address);
        if (keys.Length == 0)
        {
            QmDebug.LogError($"[KeyManager] KeyStore does not have the key: {address}");
        }

        Array.ForEach(keys, pair => Remove(_keyStore!, pair.Id));
    }

    /// <summary>
    /// Deletes all key files, also those that were moved aside, and the passphrases of their keys. Files that cannot be read are moved
    /// aside, since there is no picture of them. Other files in the folders stay, and the normal folder while another one is in use: its
    /// keys must open at the next normal start.
    /// </summary>
    /// <returns>The accounts that nobody on this device can open any more.</returns>
    public IReadOnlyList<Address> UnregisterAll()
    {
        List<Address> forgotten = [];
        if (HasStore(QmDebug.LogError))
        {
            if (Damaged is { } unread)
            {
                forgotten.Add(unread);
            }

            var aside = GetKeyStore(null, Aside);
            foreach (var store in (Web3KeyStore[])[_keyStore!, aside])
            {
                var keys = ReadKeys(store).ToArray();
                forgotten.AddRange(keys.Select(pair => pair.Key.Address));
                Array.ForEach(keys, pair => Remove(store, pair.Id));
            }

            // What is left cannot be read. Of a file and its copy, one may still be mended.
            Copies!.MoveTo(aside.Path);
            Array.ForEach([.. _keyStore!.ListIds()], id => _keyStore.Move(id, aside.Path));
            DamagedFolder = Directory.EnumerateFiles(aside.Path, "UTC--*").Any() ? aside.Path : null;

            forgotten.ForEach(NoteUse);
            forgotten.ForEach(address => EngineHost.Current.Services.Preferences.Delete(PreferenceOf(address)));
            Copies!.Remove("*"); // those of passphrases, and of who has played last
            EngineHost.Current.Services.Preferences.Delete(LastAccount);
            EngineHost.Current.Services.Preferences.DeleteOlder();
        }

        return forgotten;
    }

    public bool Has(string privateKeyHex) => GivenHex(privateKeyHex) && Has(new PrivateKey(ByteUtil.ParseHex(privateKeyHex)).Address);

    public bool Has(Address address) => HasStore(QmDebug.LogError) && KeysOf(address).Length > 0;

    /// <summary>Whether a key of the address lies on this device, also one that was moved aside.</summary>
    public bool Keeps(Address address) => _keyStore is not null && GetAll().Any(key => key.Address == address);

    /// <summary>
    /// Whether nothing is lost with the account's key: it was made here, and has come to nothing in any network. A key without its mark may
    /// have heroes somewhere.
    /// </summary>
    public bool IsUnused(Address address) => _keyStore is not null && File.Exists(MarkOf(address));

    /// <summary>Whether the account's key was typed, and has shown no hero since: after a slip it is nobody's.</summary>
    public bool IsDoubtful(Address address) => _keyStore is not null && File.Exists(DoubtOf(address));

    /// <summary>Must be told before a typed key is stored that this device has not known.</summary>
    public void NoteDoubt(Address address)
    {
        if (_keyStore is not null && !_used.ContainsKey(address))
        {
            Mark(DoubtOf(address));
        }
    }

    /// <summary>
    /// Must be told before the account can come to anything here, and when it has elsewhere. Fails when that cannot be written down.
    /// </summary>
    public void NoteUse(Address address)
    {
        if (_keyStore is null || _used.ContainsKey(address))
        {
            return;
        }

        foreach (var mark in new[] { MarkOf(address), DoubtOf(address) }.Where(File.Exists))
        {
            File.Delete(mark);
        }

        _used[address] = true;
    }

    /// <summary>
    /// Must be told before others can learn of the account: from then on it may come to something elsewhere. A key that may be mistyped
    /// stays doubtful.
    /// </summary>
    public void NoteShared(Address address)
    {
        if (IsUnused(address))
        {
            File.Delete(MarkOf(address));
        }
    }

    /// <summary>One key of each account on this device, also of those whose keys were moved aside.</summary>
    public IReadOnlyList<ProtectedPrivateKey> GetAll() => HasStore(QmDebug.LogError)
        ? [.. Keys().Concat(ReadKeys(GetKeyStore(null, Aside))).Select(pair => pair.Key).DistinctBy(key => key.Address)]
        : [];

    /// <summary>Whether an account's key is here, and does not open with the passphrase.</summary>
    public bool IsLockedOtherwise(Address address, string passphrase) =>
        KeysOf(address) is { Length: > 0 } kept && !kept.Any(pair => Open(pair, passphrase) is not null);

    /// <summary>Moves an address's keys aside, so that another key file for it can be taken in.</summary>
    public void BackupKey(Address address, string? keyStorePathToBackup = null)
    {
        QmDebug.Log("[KeyManager] BackupKey(Address, string) invoked.");
        if (!HasStore(QmDebug.LogError))
        {
            return;
        }

        var backup = GetKeyStore(keyStorePathToBackup, Aside);
        foreach (var (id, key) in KeysOf(address))
        {
            Add(backup, key);
            Remove(_keyStore!, id);
        }
    }

    /// <summary>
    /// Whether at least one key of the address has now the new passphrase. Windows have the opened key, and register it anew instead.
    /// </summary>
    public bool TryChangePassphrase(Address address, string originPassphrase, string newPassphrase)
    {
        if (!Given(originPassphrase, nameof(originPassphrase))
            || !Given(newPassphrase, nameof(newPassphrase))
            || !HasStore(QmDebug.LogWarning))
        {
            return false;
        }

        var keys = KeysOf(address);
        var changed = 0;
        foreach (var (id, key) in keys)
        {
            if (Open((id, key), originPassphrase) is { } privateKey)
            {
                Add(_keyStore!, ProtectedPrivateKey.Protect(privateKey, newPassphrase));
                Remove(_keyStore!, id);
                changed++;
            }
        }

        QmDebug.Log($"[KeyManager] {changed} of {keys.Length} passphrases changed for the key: {address}");
        return changed > 0;
    }

    private static string PreferenceOf(Address address) => $"LOCAL_PASSPHRASE_{address}{Instance._ending}";

    private static string WholePath(string path) => Path.TrimEndingDirectorySeparator(Path.GetFullPath(path));

    private static Web3KeyStore GetKeyStore(string? path, string fileNameOnMobile)
    {
        var folder = path ?? (Platform.IsMobilePlatform() ? Platform.GetPersistentDataPath(fileNameOnMobile) : Web3KeyStore.DefaultPath);
        PrivateFile.MakeFolder(folder);
        return new(folder);
    }

    private static void Mark(string file)
    {
        PrivateFile.MakeFolder(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, []);
    }

    /// <summary>
    /// The file that marks an unused account. It lies beside the keys, for all programs that share them, and can be deleted on a full disk.
    /// </summary>
    private string MarkOf(Address address) => Path.Combine(_keyStore!.Path, "unused", $"{address}");

    private string DoubtOf(Address address) => Path.Combine(_keyStore!.Path, "typed", $"{address}");

    /// <summary>Brings back the key that has played last, when it is damaged or gone and was once moved aside.</summary>
    private bool TryBringBack()
    {
        if (Damaged is not { } lost || Barred.Contains(_keyStore!.Path))
        {
            return false;
        }

        try
        {
            var aside = GetKeyStore(null, Aside);
            var passphrase = GetCachedPassphrase(lost);
            var kept = ReadKeys(aside).Where(pair => pair.Key.Address == lost)
                .OrderBy(pair => pair.Key.TryUnprotect(passphrase) is null).FirstOrDefault();
            if (kept.Key is null)
            {
                return false;
            }

            Add(_keyStore!, kept.Key);
            Remove(aside, kept.Id);
            QmDebug.LogWarning($"[KeyManager] The key of {lost} could not be read. One that was moved aside has taken its place.");
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or CryptographicException or ArgumentException)
        {
            QmDebug.LogWarning($"[KeyManager] The key of {lost} could not be brought back: {e.Message}");
            return false;
        }
    }

    private bool TrySignIn(Func<Address, string[]> passphrasesOf, bool staysWithLast = false)
    {
        foreach (var key in Keys())
        {
            if (staysWithLast && Damaged is not null)
            {
                return false;
            }

            var tries = passphrasesOf(key.Key.Address).Distinct().Select(passphrase => Open(key, passphrase));
            if (tries.FirstOrDefault(key => key is not null) is { } opened)
            {
                SignIn(opened);
                return true;
            }

            if (staysWithLast && IsLast(key.Key) && !_damaged.Contains(key.Id))
            {
                return false; // its password is asked for; nobody else plays in its place
            }
        }

        Debug.Notice("[KeyManager] KeyStore does not have any key that opens.");
        return false;
    }

    private static void Add(Web3KeyStore store, ProtectedPrivateKey key) =>
        new KeyCopies(store.Path).Keep(Patience.Try(Patience.ForFiles, () => store.Add(key)));

    private static void Remove(Web3KeyStore store, Guid id)
    {
        new KeyCopies(store.Path).Remove(id);
        store.Remove(id);
    }

    private static void NoteBare(Guid id) => EngineHost.Current.Services.Preferences.Set(BareKey, $"{id}");

    /// <summary>The opened key; null when the passphrase is wrong or the file damaged.</summary>
    private PrivateKey? Open((Guid Id, ProtectedPrivateKey Key) pair, string passphrase)
    {
        try
        {
            var opened = pair.Key.Unprotect(passphrase);
            QmDebug.Log($"[KeyManager] Successfully unprotect the key: {pair.Key.Address}");
            if (passphrase.Length == 0)
            {
                NoteBare(pair.Id);
            }

            if (_kept.Add(pair.Id))
            {
                Copies!.Keep(pair.Id);
            }

            return opened;
        }
        catch (IncorrectPassphraseException)
            when (passphrase.Length == 0 && EngineHost.Current.Services.Preferences.GetText(BareKey) == $"{pair.Id}")
        {
            QmDebug.LogWarning($"[KeyManager] The key file {pair.Id} is damaged: it had no passphrase.");
            _damaged.Add(pair.Id);
        }
        catch (IncorrectPassphraseException)
        {
            QmDebug.LogWarning($"[KeyManager] The passphrase is incorrect for the key: {pair.Key.Address}");
        }
        catch (Exception e) when (e is MismatchedAddressException or CryptographicException or ArgumentException)
        {
            QmDebug.LogWarning($"[KeyManager] The key file {pair.Id} is damaged ({e.GetType().Name}).");
            _damaged.Add(pair.Id);
        }

        return null;
    }

    private static bool Given(object? argument, string name)
    {
        if (argument is null)
        {
            QmDebug.LogError($"[KeyManager] argument {name} is null.");
        }

        return argument is not null;
    }

    private static bool GivenHex(string privateKeyHex)
    {
        if (string.IsNullOrEmpty(privateKeyHex))
        {
            QmDebug.LogError("[KeyManager] argument privateKeyHex is null or empty.");
        }

        return !string.IsNullOrEmpty(privateKeyHex);
    }

    /// <summary>The keys of an address, as an array, so that files can be written and removed meanwhile.</summary>
    private (Guid Id, ProtectedPrivateKey Key)[] KeysOf(Address address) =>
        [.. Keys().Where(pair => pair.Key.Address == address)];

    /// <summary>
    /// A key that is not kept here, as that of all guests, is no account to come back to. A new account is written down at once: if the
    /// program were killed before, the next start would ask for the key of the former one.
    /// </summary>
    private void RememberAccount()
    {
        var preferences = EngineHost.Current.Services.Preferences;
        if (_keyStore is null || KeysOf(SignedInAddress).Length == 0)
        {
            return;
        }

        if (Last != SignedInAddress)
        {
            preferences.Set(LastAccount, $"{SignedInAddress}");
            preferences.Save();
        }

        Copies!.Keep(LastCopy, Encoding.UTF8.GetBytes($"{SignedInAddress}"));
    }

    /// <summary>
    /// The account that was signed in last comes first, and of its files the one without a passphrase: the order of the files is chance.
    /// Unused accounts come after all others: a key file may have been put beside them since.
    /// </summary>
    private IEnumerable<(Guid Id, ProtectedPrivateKey Key)> Keys() => ReadKeys(_keyStore!).OrderBy(pair => IsUnused(pair.Key.Address))
        .ThenBy(pair => !IsLast(pair.Key))
        .ThenBy(pair => $"{pair.Id}" != EngineHost.Current.Services.Preferences.GetText(BareKey));

    private bool IsLast(ProtectedPrivateKey key) => key.Address == Last;

    /// <summary>A file that cannot be read does not hide the others.</summary>
    private IEnumerable<(Guid Id, ProtectedPrivateKey Key)> ReadKeys(Web3KeyStore store)
    {
        _barred.Remove(store.Path);
        foreach (var id in store.ListIds().Except(_damaged).ToArray())
        {
            ProtectedPrivateKey? key = null;
            try
            {
                key = Patience.Try(Patience.ForFiles, () => store.Get(id));
            }
            catch (Exception e) when (e is KeyJsonException or JsonException or KeyStoreException or IOException
                or UnauthorizedAccessException)
            {
                var told = $"[KeyManager] The key file {id} in {store.Path} cannot be read: {e.Message}";
                if (_told.Add(told))
                {
                    QmDebug.LogWarning(told);
                }

                if (e.FindTrouble() is not null)
                {
                    _barred.Add(store.Path);
                }
            }

            if (key is not null)
            {
                yield return (id, key);
            }
        }
    }

    private bool HasStore(Action<object> log)
    {
        if (_keyStore is null)
        {
            log("[KeyManager] KeyStore is not initialized.");
        }

        return _keyStore is not null;
    }
}
