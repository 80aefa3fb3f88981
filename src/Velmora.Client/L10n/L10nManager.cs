namespace Velmora.L10n;

using System.Globalization;
using System.Text.RegularExpressions;
using R3;
using Velmora.Engine;
using Velmora.Game;

/// <summary>The texts of the game by key, in the language of the player. What nobody has translated yet stays English.</summary>
public static class L10nManager
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    private static readonly RunLocal<Book> Current = new(() => new());

    public static bool IsInitialized => Texts.Count > 0;

    /// <summary>Until there are texts, the language in which they will most likely come.</summary>
    public static LanguageType CurrentLanguage => IsInitialized ? Current.Value.Language : SystemLanguage;

    /// <summary>The language, once it is in force.</summary>
    public static Observable<LanguageType> OnLanguageChange => Current.Value.Changed;

    /// <summary>Tells the first language, once its texts are there.</summary>
    public static Observable<LanguageType> OnInitialize => Current.Value.Initialized;

    public static LanguageTypeSettings CurrentLanguageTypeSettings => L10nSettings.Of(CurrentLanguage);

    /// <summary>How labels are set from now on.</summary>
    public static Observable<LanguageTypeSettings> OnLanguageTypeSettingsChange => OnLanguageChange.Select(L10nSettings.Of);

    /// <summary>The machine's language, if the game has it, else English.</summary>
    public static LanguageType SystemLanguage => LanguageTypeMapper.Nearest(EngineHost.Current.Services.System.Language);

    internal static Dictionary<string, string> Texts => Current.Value.Texts;

    /// <summary>Reads the tables that came with the game.</summary>
    public static void Initialize(LanguageType? languageType = null)
    {
        if (IsInitialized)
        {
            QmDebug.LogWarning($"[L10nManager] Already initialized as {CurrentLanguage}.");
            return;
        }

        Choose(languageType ?? SystemLanguage);
        Current.Value.Initialized.OnNext(CurrentLanguage);
    }

    /// <summary>Changes the language of all texts on the screens. When its tables cannot be read, the old language stays.</summary>
    public static void SetLanguage(LanguageType languageType)
    {
        if (!IsInitialized)
        {
            throw new L10nNotInitializedException();
        }

        if (languageType != CurrentLanguage)
        {
            Choose(languageType);
        }
    }

    /// <summary>
    /// Adds texts from the web; they hold over those that came with the game. A failure is logged, and tried again beside the caller.
    /// </summary>
    public static async Task AdditionalL10nTableDownload(string url, bool forceDownload = false, int retryCount = 3)
    {
        var book = Current.Value;
        if (book.Merged.Contains(url) && !forceDownload)
        {
            return;
        }

        var answer = await EngineHost.Current.Services.Web.Send(new(url) { TimeOut = Patience });
        if (answer.Result == WebResult.StatusError)
        {
            QmDebug.LogError($"[AdditionalL10nTableDownload] Request Failed {answer.Result}");
        }
        else if (!answer.IsSuccess || !TextTable.TryRead(answer.Text, out var table))
        {
            QmDebug.LogError($"[AdditionalL10nTableDownload] {(answer.IsSuccess ? "The table cannot be read." : answer.Error)}");
            if (retryCount > 0)
            {
                AdditionalL10nTableDownload(url, forceDownload, retryCount - 1).Forget("More texts");
            }
        }
        else
        {
            Dictionary<string, TextTable.Row> all = new(book.Additional);
            foreach (var row in table)
            {
                all.TryAdd(row.Key, row);
            }

            book.Additional = all;
            book.Merged.Add(url);
        }
    }

    /// <summary>A key that nobody has written down shows as !KEY!.</summary>
    public static string Localize(string key) => TryLocalize(key, out var text) ? text : $"!{key}!";

    public static string Localize(string key, params object?[] args)
    {
        if (!TryLocalize(key, out var format))
        {
            return $"{format}{string.Join(", ", args)}";
        }

        try
        {
            return string.Format(Numbers.Culture, format, args);
        }
        catch (FormatException e)
        {
            QmDebug.LogError($"[L10nManager] {e.Message} key: {key}");
            return $"!{key}!";
        }
    }

    public static bool TryLocalize(string key, out string text)
    {
        if (Find(key) is { } found)
        {
            text = found;
            return true;
        }

        QmDebug.LogError($"[L10nManager] {(IsInitialized ? "There is no such text." : "There are no texts yet.")} key: {key}");
        text = $"!{key}!";
        return false;
    }

    public static bool ContainsKey(string key) => Find(key) is not null;

    /// <summary>How many texts there are of key0, key1 and so on.</summary>
    public static int LocalizedCount(string key)
    {
        var count = 0;
        while (ContainsKey($"{key}{count}"))
        {
            count++;
        }

        return count;
    }

    /// <summary>The texts that came with the game and whose key matches.</summary>
    public static Dictionary<string, string> LocalizePattern(string pattern)
    {
        Regex regex = new(pattern, RegexOptions.CultureInvariant);
        return Texts.Where(entry => regex.IsMatch(entry.Key)).ToDictionary();
    }

    public static string LocalizeCharacterName(int characterId) => Localize($"CHARACTER_NAME_{characterId}");

    public static string LocalizeItemName(int itemId) => LocalizeItem("ITEM_NAME_", itemId);

    public static string LocalizeItemDescription(int itemId) => LocalizeItem("ITEM_DESCRIPTION_", itemId);

    public static string LocalizeCustomItemName(int iconId) => Localize($"ITEM_NAME_CUSTOM_{iconId}");

    public static string LocalizeRuneName(int id) => Localize($"RUNE_NAME_{id}");

    public static string LocalizePetName(int id) => Localize($"PET_NAME_{id}");

    public static string LocalizeCurrencyName(string ticker) => TryLocalize($"UI_{ticker}", out var name) ? name : ticker;

    /// <summary>The name of a currency, or of the thing behind a ticker such as "Item_T_500000".</summary>
    public static string LocalizeWorldBossServiceTicker(string ticker) =>
        ticker.Split('_') is ["Item", _, var id] && int.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out var itemId)
            ? TryLocalize($"ITEM_NAME_{itemId}", out var name) ? name : ticker
            : LocalizeCurrencyName(ticker);

    public static string LocalizeCollectionName(int id) =>
        TryLocalize($"COLLECTION_NAME_{id}", out var name) ? name : Localize("NEW_COLLECTION_NAME");

    public static string LocalizeWorldName(int worldId)
    {
        string[] names = ["YGGDRASIL", "ALFHEIM", "SVARTALFHEIM", "ASGARD", "MUSPELHEIM", "JOTUNHEIM", "NIFLHEIM", "HEL", "VANAHEIM"];
        return worldId switch
        {
            >= 1 and <= 9 => Localize($"WORLD_NAME_{names[worldId - 1]}"),
            >= 10 and <= 18 => Localize($"WORLD_NAME_HARD_{names[worldId - 10]}"),
            10001 => Localize("WORLD_NAME_VEDURUVERED"),
            _ => $"Invalid_World_ID_{worldId}",
        };
    }

    /// <summary>Of an item that is newer than the program, only the kind is known.</summary>
    private static string LocalizeItem(string key, int itemId) =>
        TryLocalize(key + itemId, out var text) || !TableSheets.Instance.ItemSheet.TryGetValue(itemId, out var item)
            ? text
            : item.ItemSubType.GetLocalizedString();

    private static string? Find(string key)
    {
        var book = Current.Value;
        return book.Additional.TryGetValue(key, out var more) ? more[book.Language] : book.Texts.GetValueOrDefault(key);
    }

    /// <summary>Reads all tables of a language, then changes to it.</summary>
    private static void Choose(LanguageType languageType)
    {
        languageType = languageType.IsOffered() ? languageType : LanguageType.English;
        var book = Current.Value;
        book.Texts = TextTable.ReadShipped(languageType);
        book.Language = languageType;
        TextLanguage.Habits = L10nSettings.Of(languageType).FontAssetData;
        TextLanguage.Current = LanguageTypeMapper.CodeOf(languageType);
        book.Changed.OnNext(languageType);
    }

    /// <summary>Whole maps are exchanged, so that workers may read at any time.</summary>
    private sealed class Book
    {
        public Dictionary<string, string> Texts { get; set; } = [];

        public IReadOnlyDictionary<string, TextTable.Row> Additional { get; set; } = new Dictionary<string, TextTable.Row>();

        public HashSet<string> Merged { get; } = [];

        public LanguageType Language { get; set; }

        public Subject<LanguageType> Initialized { get; } = new();

        public Subject<LanguageType> Changed { get; } = new();
    }
}
