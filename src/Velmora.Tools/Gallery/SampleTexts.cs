namespace Velmora.Tools.Gallery;

using Velmora.GameData;
using Velmora.L10n;

/// <summary>The English texts of the repository.</summary>
internal static class SampleTexts
{
    private static readonly Lazy<Dictionary<string, string>> All = new(() => Directory.EnumerateFiles(GameDataFolder.Find().Texts, "*.csv").Order(StringComparer.Ordinal)
        .SelectMany(file => QuotedCsv.Read(File.ReadAllText(file)).Skip(1)).Where(line => line.Length > 1).ToDictionary(line => line[0], line => line[1]));

    /// <summary>Half as long again, as other languages are.</summary>
    public static bool AreLong { get; set; }

    public static void Tell()
    {
        foreach (var (key, text) in All.Value)
        {
            L10nManager.Texts.Value.TryAdd(key, AreLong ? text + text[..(text.Length / 2)].Replace(' ', 'e') : text);
        }
    }
}
