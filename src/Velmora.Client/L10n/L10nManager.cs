namespace Velmora.L10n;

using System.Globalization;
using Velmora.Engine;
using Velmora.TableData;

/// <summary>The texts of the game by key.</summary>
public static class L10nManager
{
    internal static RunLocal<Dictionary<string, string>> Texts { get; } = new(() => []);

    /// <summary>Reads the tables that came with the game. What nobody has translated yet stays English.</summary>
    public static void Initialize(LanguageType languageType = LanguageType.English)
    {
        foreach (var file in File.ReadLines(PathOf("DirectoryForAndroid.txt")).Select(name => name.Trim()).Where(name => name.Length > 0))
        {
            var rows = QuotedCsv.Read(File.ReadAllText(PathOf(file)));
            var (english, chosen) = (Array.IndexOf(rows[0], $"{LanguageType.English}"), Array.IndexOf(rows[0], $"{languageType}"));
            foreach (var row in rows.Skip(1))
            {
                Texts.Value.TryAdd(row[0], row[chosen].Length > 0 ? row[chosen] : row[english]);
            }
        }
    }

    /// <summary>A key that nobody has written down shows as !KEY!.</summary>
    public static string Localize(string key) => Texts.Value.GetValueOrDefault(key, $"!{key}!");

    public static string Localize(string key, params object[] args) => string.Format(CultureInfo.InvariantCulture, Localize(key), args);

    private static string PathOf(string file) => Platform.GetStreamingAssetsPath($"Localization/{file}");
}
