namespace Velmora.Tools.Gallery;

using Velmora.L10n;

/// <summary>The texts of the game, as long as a page wants them.</summary>
internal static class SampleTexts
{
    /// <summary>Half as long again, as other languages are.</summary>
    public static bool AreLong { get; set; }

    public static void Tell()
    {
        var texts = L10nManager.Texts;
        if (texts.Count > 0)
        {
            return;
        }

        L10nManager.Initialize();
        foreach (var (key, text) in AreLong ? texts.ToArray() : [])
        {
            texts[key] = text + text[..(text.Length / 2)].Replace(' ', 'e');
        }
    }
}
