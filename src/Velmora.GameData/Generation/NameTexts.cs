namespace Velmora.GameData.Generation;

using System.Text;
using Velmora.GameData.Design;
using Velmora.TableData;

/// <summary>
/// Names and descriptions of everything that the tables hold, and what guides say, in the form of the client's text tables.
/// </summary>
public static class NameTexts
{
    public static readonly IReadOnlyList<string> Columns =
    [
        "Key", "English", "Korean", "Portuguese", "Japanese", "ChineseSimplified", "Thai", "Spanish", "Indonesian", "Russian",
        "ChineseTraditional", "Tagalog", "Vietnam",
    ];

    /// <param name="design">What a designer edits.</param>
    /// <param name="tables">The tables made of it.</param>
    /// <param name="before">The texts so far. Their translations stay for as long as the English does.</param>
    public static string Write(DesignFiles design, TableSet tables, string before)
    {
        // A monster that was copied with its id has left two lines, of which only one may be translated.
        var known = HandCsv.Read("names.csv", before).GroupBy(row => (row[0], row[1]))
            .ToDictionary(twins => twins.Key, twins => twins.MaxBy(row => row.Count(cell => cell.Length > 0))!);
        StringBuilder text = new(QuotedCsv.Line(Columns));
        foreach (var line in Lines(design, tables))
        {
            var row = known.GetValueOrDefault(line) ?? [line.Key, line.English];
            text.Append(QuotedCsv.Line([.. row, .. Enumerable.Repeat(string.Empty, Math.Max(0, Columns.Count - row.Length))]));
        }

        return text.ToString();
    }

    private static IEnumerable<(string Key, string English)> Lines(DesignFiles design, TableSet tables) =>
    [
        .. Worlds(design), ("CHARACTER_NAME_100010", "Hero"),
        .. design.Monsters.Select(monster => ($"CHARACTER_NAME_{monster.Id}", monster.Name)),
        .. design.Words.SelectMany(Of), .. Currencies(design, tables),
        .. design.Tutorial.Select(step => (step.Key, step.Text)), .. design.BattleHints.Select(hint => (hint.Key, hint.Text)),
        .. design.Help.SelectMany(page => page.Texts.Prepend((page.TitleKey, page.Title))),
    ];

    private static IEnumerable<(string, string)> Worlds(DesignFiles design)
    {
        foreach (var land in design.Lands)
        {
            yield return ($"WORLD_NAME_{land.Key.ToUpperInvariant()}", land.Name);
            yield return ($"WORLD_NAME_HARD_{land.Key.ToUpperInvariant()}", $"{land.Name} (Hard)");
        }

        yield return ("WORLD_NAME_VEDURUVERED", "Veduruvered");
    }

    private static IEnumerable<(string, string)> Of(Word word)
    {
        var kind = word.Kind.ToUpperInvariant();
        return word.Kind switch
        {
            "item" or "skill" or "buff" => [($"{kind}_NAME_{word.Key}", word.Name), ($"{kind}_DESCRIPTION_{word.Key}", word.Description)],
            "collection" or "summon" => [($"{kind}_NAME_{word.Key}", word.Name)],
            "look" => [($"ITEM_NAME_CUSTOM_{word.Key}", word.Name)],
            "event" => [($"EVENT_DUNGEON_NAME_{word.Key}0001", word.Name)],
            "boss" => [($"CHARACTER_NAME_{word.Key}", word.Name), ($"UI_BOSS_{word.Key}_INFO", word.Description)],
            "boss_wave" => [($"UI_BOSS_{word.Key.Replace("_", "_INFO_WAVE", StringComparison.Ordinal)}", word.Name)],
            _ => [],
        };
    }

    private static IEnumerable<(string, string)> Currencies(DesignFiles design, TableSet tables)
    {
        yield return ("UI_CRYSTAL", "Crystal");
        yield return ("UI_QMZ", "QMZ");
        yield return ("UI_GARAGE", "Storehouse Fee");
        foreach (var row in tables["RuneSheet"].Rows)
        {
            var rune = design.Word("rune", row[0]);
            yield return ($"RUNE_NAME_{row[0]}", rune.Name);
            yield return ($"UI_{row[1]}", rune.Description);
        }

        foreach (var row in tables["PetSheet"].Rows)
        {
            var pet = design.Word("pet", row[0]);
            yield return ($"PET_NAME_{row[0]}", pet.Name);
            yield return ($"PET_DESCRIPTION_{row[0]}", pet.Description);
            yield return ($"UI_{row[2]}", pet.Name + " Soul Stone");
        }
    }
}
