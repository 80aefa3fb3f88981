namespace Velmora.L10n;

/// <summary>Languages by the codes that options and machines use.</summary>
public static class LanguageTypeMapper
{
    private static readonly string[] Codes = ["en", "ko", "pt-BR", "ja", "zh-Hans", "th", "es", "id", "ru", "zh-Hant", "tl", "vi"];

    public static string CodeOf(LanguageType language) => Codes[(int)language];

    public static LanguageType ISO639(string iso396)
    {
        var index = Array.IndexOf(Codes, iso396.Replace('_', '-'));
        if (index < 0)
        {
            QmDebug.LogWarning($"Does not support LanguageType for {iso396}");
        }

        return (LanguageType)Math.Max(0, index);
    }
}
