namespace Velmora.Client.Tests;

using System.Text.RegularExpressions;
using Velmora.GameData;

/// <summary>Holds the length of lines that .editorconfig names, since no compiler does.</summary>
public partial class LineTests
{
    private const int Limit = 140;

    /// <summary>Folders of src that still have longer ones.</summary>
    private static readonly string[] Unfinished = ["LibZqCommonTool", "Velmora.Client", "Velmora.Desktop", "Velmora.Tools"];

    [Fact]
    public void No_line_is_longer_than_a_screen_is_wide()
    {
        var source = Path.Combine(GameDataFolder.Find().Path, "../src");
        var folders = Directory.GetDirectories(source).Where(folder => !Unfinished.Contains(Path.GetFileName(folder)));
        var files = folders.SelectMany(folder => Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories))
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
