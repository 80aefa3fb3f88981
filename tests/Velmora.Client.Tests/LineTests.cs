namespace Velmora.Client.Tests;

using System.Text.RegularExpressions;
using Velmora.GameData;

/// <summary>Holds the length of lines that .editorconfig names, since no compiler does.</summary>
public partial class LineTests
{
    private const int Limit = 140;

    [Fact]
    public void No_line_is_longer_than_a_screen_is_wide()
    {
        var source = Path.Combine(GameDataFolder.Find().Path, "../src");
        var files = Directory.EnumerateFiles(source, "*.cs", SearchOption.AllDirectories)
            .Where(file => !file.Contains("/obj/", StringComparison.Ordinal)).ToArray();
        Assert.NotEmpty(files);
        Assert.Empty(
            from file in files
            from line in RawText().Replace(File.ReadAllText(file), string.Empty).Split('\n')
            where line.Length > Limit && !TextAlone().IsMatch(line)
            select $"{Path.GetFileName(file)}: {line.Trim()}");
    }

    [GeneratedRegex("\"\"\".*?\"\"\"", RegexOptions.Singleline)]
    private static partial Regex RawText();

    /// <summary>A text stays whole, so that whoever reads it somewhere finds where it comes from.</summary>
    [GeneratedRegex("^ *(return |[?:+] )?[$]?\"")]
    private static partial Regex TextAlone();
}
