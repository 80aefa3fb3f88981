namespace Velmora.Tools.Gallery;

using Velmora.L10n;

/// <summary>The texts of the game, in the language and as long as a page wants them.</summary>
public static class SampleTexts
{
    private static readonly AsyncLocal<LanguageType> Wanted = new();

    /// <summary>Half as long again, as other languages are.</summary>
    public static bool AreLong { get; set; }

    /// <summary>Each test may have its own.</summary>
    public static LanguageType Language
    {
        get => Wanted.Value;
        set => Wanted.Value = value;
    }

    public static void Tell()
    {
        if (L10nManager.IsInitialized)
        {
            L10nManager.SetLanguage(Language); // a game on the page has begun in that of the machine
            return;
        }

        L10nManager.Initialize(Language);
        var texts = L10nManager.Texts;
        foreach (var (key, text) in AreLong ? texts.ToArray() : [])
        {
            texts[key] = text + text[..(text.Length / 2)].Replace(' ', 'e');
        }
    }
}
