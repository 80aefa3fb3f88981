namespace Velmora.Tools.Gallery;

using Velmora.L10n;

/// <summary>The texts of the game, in the language and as long as a page wants them.</summary>
public static class SampleTexts
{
    private static readonly AsyncLocal<(LanguageType Language, bool AreLong)> Wanted = new();

    /// <summary>Each test may have its own.</summary>
    public static LanguageType Language
    {
        get => Wanted.Value.Language;
        set => Wanted.Value = Wanted.Value with { Language = value };
    }

    /// <summary>Every item, skill, land and creature is called like the longest of its kind.</summary>
    public static bool AreLong
    {
        get => Wanted.Value.AreLong;
        set => Wanted.Value = Wanted.Value with { AreLong = value };
    }

    /// <summary>A time in the language of the page.</summary>
    public static string Time(int days, int hours, int minutes) => new TimeSpan(days, hours, minutes, 0).TimespanToString();

    public static void Tell()
    {
        if (L10nManager.IsInitialized)
        {
            L10nManager.SetLanguage(Language); // a game on the page has begun in that of the machine
        }
        else
        {
            L10nManager.Initialize(Language);
        }

        if (AreLong)
        {
            var texts = L10nManager.Texts;
            foreach (var kind in texts.Keys.Where(key => key.Contains("_NAME_", StringComparison.Ordinal)).GroupBy(KindOf).ToArray())
            {
                var longest = kind.Select(key => texts[key]).MaxBy(text => text.Length)!;
                foreach (var key in kind)
                {
                    texts[key] = longest;
                }
            }
        }
    }

    /// <summary>Numbers of one kind are equally long and begin with the same digits.</summary>
    private static string KindOf(string key)
    {
        var name = key.Contains("_NAME_HARD_", StringComparison.Ordinal) ? "_NAME_HARD_" : "_NAME_";
        var at = key.IndexOf(name, StringComparison.Ordinal) + name.Length;
        return char.IsDigit(key[at]) ? key[..Math.Min(at + 3, key.Length)] + key.Length : key[..at];
    }
}
