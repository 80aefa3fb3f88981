namespace Velmora.GameData.Generation;

using System.Globalization;
using System.Text;
using Velmora.GameData.Design;
using Velmora.Model.Elemental;
using Velmora.TableData;

/// <summary>Names and descriptions of everything that the tables hold, and what guides say, in the form of the client's text tables.</summary>
public static class NameTexts
{
    public static readonly IReadOnlyList<string> Columns =
    [
        "Key", "English", "Korean", "Portuguese", "Japanese", "ChineseSimplified", "Thai", "Spanish", "Indonesian", "Russian",
        "ChineseTraditional", "Tagalog", "Vietnam",
    ];

    private static readonly string[] Tiers = ["Common", "Tough", "Bright"];

    /// <param name="design">What a designer edits.</param>
    /// <param name="tables">The tables made of it.</param>
    /// <param name="before">The texts so far. Their translations stay for as long as the English does.</param>
    public static string Write(DesignFiles design, TableSet tables, string before)
    {
        var known = QuotedCsv.Read(before).ToDictionary(row => (row[0], row[1]));
        StringBuilder text = new(QuotedCsv.Line(Columns));
        foreach (var line in Lines(design, tables))
        {
            text.Append(QuotedCsv.Line(known.GetValueOrDefault(line) ?? [line.Key, line.English, .. Enumerable.Repeat(string.Empty, Columns.Count - 2)]));
        }

        return text.ToString();
    }

    private static IEnumerable<(string Key, string English)> Lines(DesignFiles design, TableSet tables) =>
    [
        .. Worlds(design), .. Items(design), .. Equipment(design), .. Fighters(design), .. Skills(design, tables),
        .. Currencies(design, tables), .. Collections(design), .. Rest(design),
        .. design.Tutorial.Select(step => (step.Key, step.Text)), .. design.BattleHints.Select(hint => (hint.Key, hint.Text)),
        .. design.Help.SelectMany(page => page.Texts.Prepend((page.TitleKey, page.Title))),
    ];

    private static IEnumerable<(string, string)> Worlds(DesignFiles design)
    {
        foreach (var land in design.Lands)
        {
            yield return ($"WORLD_NAME_{land.Name.ToUpperInvariant()}", land.Name);
            yield return ($"WORLD_NAME_HARD_{land.Name.ToUpperInvariant()}", $"{land.Name} (Hard)");
        }

        yield return ("WORLD_NAME_VEDURUVERED", "Veduruvered");
    }

    private static IEnumerable<(string, string)> Items(DesignFiles design)
    {
        foreach (var word in design.Words.Where(word => word.Kind == "item"))
        {
            yield return ($"ITEM_NAME_{word.Key}", word.Name);
            yield return ($"ITEM_DESCRIPTION_{word.Key}", word.Description);
        }

        foreach (var word in design.Words.Where(word => word.Kind == "look"))
        {
            yield return ($"ITEM_NAME_CUSTOM_{word.Key}", word.Name);
        }

        foreach (var land in design.Lands)
        {
            for (var part = 1; part <= 3; part++)
            {
                yield return ($"ITEM_NAME_{land.Part(part)}", land.Parts[part - 1]);
                yield return ($"ITEM_DESCRIPTION_{land.Part(part)}", $"{Tiers[part - 1]} loot from {land.Place} of {land.Name}. Recipes of that land ask for it.");
            }
        }

        for (var grade = 1; grade <= Balance.Grades; grade++)
        {
            for (var type = 1; type <= 5; type++)
            {
                (var metal, var stock) = (design.Word("grade", grade), design.Word("stock", type));
                var id = 303000 + (100 * type) + grade;
                yield return ($"ITEM_NAME_{id}", $"{metal.Name} {stock.Name}");
                yield return ($"ITEM_DESCRIPTION_{id}", $"{metal.Name}, {metal.Description}. Smiths use it {stock.Description}.");
            }
        }
    }

    private static IEnumerable<(string, string)> Equipment(DesignFiles design)
    {
        foreach (var piece in Piece.All.Where(piece => piece.Kind == PieceKind.Crafted))
        {
            Word grade = design.Word("grade", piece.Grade), element = design.Word("element", (int)piece.Element), type = design.Word("type", piece.Type);
            yield return ($"ITEM_NAME_{piece.Id}", $"{element.Name} {grade.Name} {type.Name}".TrimStart());
            yield return ($"ITEM_DESCRIPTION_{piece.Id}", $"{type.Description} of {grade.Name.ToLowerInvariant()}, {grade.Description}. {element.Description}");
        }
    }

    private static IEnumerable<(string, string)> Fighters(DesignFiles design)
    {
        yield return ("CHARACTER_NAME_100010", "Hero");
        foreach (var monster in design.Monsters)
        {
            yield return ($"CHARACTER_NAME_{monster.Id}", monster.Name);
        }

        foreach (var boss in design.Words.Where(word => word.Kind == "boss"))
        {
            yield return ($"CHARACTER_NAME_{boss.Key}", boss.Name);
            yield return ($"UI_BOSS_{boss.Key}_INFO", boss.Description);
        }

        foreach (var wave in design.Words.Where(word => word.Kind == "boss_wave"))
        {
            var parts = wave.Key.Split('_');
            yield return ($"UI_BOSS_{parts[0]}_INFO_WAVE{parts[1]}", wave.Name);
        }
    }

    private static IEnumerable<(string, string)> Skills(DesignFiles design, TableSet tables)
    {
        foreach (var id in tables["SkillSheet"].Ids())
        {
            var word = design.Skill(id);
            var element = DesignFiles.IsElementalAttack(id) ? design.Word("element", (id / 10000) - 10).Name + " " : "";
            yield return ($"SKILL_NAME_{id}", (element + word.Name).TrimStart());
            yield return ($"SKILL_DESCRIPTION_{id}", word.Description);
        }

        foreach (var id in tables["StatBuffSheet"].Ids().Concat(tables["ActionBuffSheet"].Ids()))
        {
            var word = design.Word("buff", id);
            yield return ($"BUFF_NAME_{id}", word.Name);
            yield return ($"BUFF_DESCRIPTION_{id}", word.Description);
        }
    }

    private static IEnumerable<(string, string)> Currencies(DesignFiles design, TableSet tables)
    {
        yield return ("UI_CRYSTAL", "Crystal");
        yield return ("UI_QMZ", "QMZ");
        yield return ("UI_GARAGE", "Garage Fee");
        foreach (var row in tables["RuneSheet"].Rows)
        {
            var name = design.Word("rune", row[0]).Name;
            yield return ($"RUNE_NAME_{row[0]}", name);
            yield return ($"UI_{row[1]}", name + " Stone");
        }

        foreach (var row in tables["PetSheet"].Rows)
        {
            var pet = design.Word("pet", row[0]);
            yield return ($"PET_NAME_{row[0]}", pet.Name);
            yield return ($"PET_DESCRIPTION_{row[0]}", pet.Description);
            yield return ($"UI_{row[2]}", pet.Name + " Soul Stone");
        }
    }

    private static IEnumerable<(string, string)> Collections(DesignFiles design)
    {
        var id = 0;
        foreach (var land in design.Lands)
        {
            yield return ($"COLLECTION_NAME_{++id}", $"Finds of {land.Name}");
        }

        for (var grade = 1; grade <= Balance.Grades; grade++)
        {
            foreach (var element in Enum.GetValues<ElementalType>())
            {
                yield return ($"COLLECTION_NAME_{++id}", $"{design.Word("element", (int)element).Name} {design.Word("grade", grade).Name} Arms".TrimStart());
            }
        }

        foreach (var word in design.Words.Where(word => word.Kind == "wardrobe"))
        {
            yield return ($"COLLECTION_NAME_{++id}", word.Name);
        }
    }

    private static IEnumerable<(string, string)> Rest(DesignFiles design)
    {
        foreach (var word in design.Words.Where(word => word.Kind == "summon"))
        {
            yield return ($"SUMMON_NAME_{word.Key}", word.Name);
        }

        foreach (var word in design.Words.Where(word => word.Kind == "event"))
        {
            var dungeon = (10000 * int.Parse(word.Key, CultureInfo.InvariantCulture)) + 1;
            yield return ($"EVENT_DUNGEON_NAME_{dungeon}", word.Name);
        }
    }
}
