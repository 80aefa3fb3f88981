namespace Velmora.L10n;

/// <summary>Languages by the codes that options and machines use.</summary>
public static class LanguageTypeMapper
{
    private static readonly string[] Codes = ["en", "ko", "pt-BR", "ja", "zh-Hans", "th", "es", "id", "ru", "zh-Hant", "tl", "vi"];

    /// <summary>All languages that are offered, with their codes, for the help of the command line.</summary>
    public static string All => string.Join(
        ", ", Enum.GetValues<LanguageType>().Where(IsOffered).Select(language => $"{CodeOf(language)} ({language})"));

    /// <summary>Russian has a code and a column in the tables, but no texts.</summary>
    public static bool IsOffered(this LanguageType language) => language != LanguageType.Russian;

    public static string CodeOf(LanguageType language) => Codes[(int)language];

    /// <summary>The language for a machine that is set to a culture such as "zh-Hant-TW"; English when the game lacks its own.</summary>
    public static LanguageType Nearest(string culture) => culture.Split('-', '_') switch
    {
        ["ko", ..] => LanguageType.Korean,
        ["pt", ..] => LanguageType.Portuguese,
        ["ja", ..] => LanguageType.Japanese,
        ["zh", "Hant" or "TW" or "HK" or "MO", ..] => LanguageType.ChineseTraditional,
        ["zh", ..] => LanguageType.ChineseSimplified,
        ["th", ..] => LanguageType.Thai,
        ["es", ..] => LanguageType.Spanish,
        ["id", ..] => LanguageType.Indonesian,
        ["tl" or "fil", ..] => LanguageType.Tagalog,
        ["vi", ..] => LanguageType.Vietnam,
        _ => LanguageType.English,
    };

    public static LanguageType ISO639(string iso639)
    {
        if (!TryFind(iso639, out var language))
        {
            QmDebug.LogWarning($"Does not support LanguageType for {iso639}");
        }

        return language;
    }

    /// <summary>Finds a language by its code or its name.</summary>
    public static bool TryFind(string text, out LanguageType language)
    {
        var index = Array.FindIndex(Codes, code => code.Equals(text.Replace('_', '-'), StringComparison.OrdinalIgnoreCase));
        language = (LanguageType)Math.Max(0, index);
        return index >= 0 || (text.All(char.IsLetter) && Enum.TryParse(text, ignoreCase: true, out language));
    }
}
