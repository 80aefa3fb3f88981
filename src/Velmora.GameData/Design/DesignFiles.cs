namespace Velmora.GameData.Design;

using System.Globalization;
using Velmora.Model.Elemental;
using Velmora.TableData;

/// <summary>What a designer edits: the files of <c>data/design</c>.</summary>
public sealed class DesignFiles
{
    private readonly Dictionary<(string Kind, string Key), Word> _words;

    public DesignFiles(GameDataFolder folder)
    {
        Balance = new(Rows(folder, "curves").ToDictionary(row => row[0], row => Number(row[1])));
        Seasons = Rows(folder, "calendar").ToDictionary(
            row => row[0], row => new Season(Whole(row[1]), Whole(row[2]), Whole(row[3]), Whole(row[4])));
        Lands = [.. Rows(folder, "worlds").Select(row =>
            new Land(Whole(row[0]), row[1], Enum.Parse<ElementalType>(row[2]), Whole(row[3])))];
        if (Lands.Count != 9)
        {
            throw new FormatException("worlds.csv must hold nine lands: the worlds after them are their hard twins.");
        }

        Monsters = [.. Rows(folder, "monsters").Select(row =>
            new Monster(Whole(row[0]), row[1], row[2], Number(row[3]), Number(row[4]), Number(row[5]), Number(row[6])))];
        Runes = [.. Rows(folder, "runes").Select(row =>
            new Rune(Whole(row[0]), row[1], row[2], row[3] is "" ? null : Whole(row[3]), row[4], row[5], row[6], row[7]))];
        Pets = [.. Rows(folder, "pets").Select(row => new Pet(Whole(row[0]), row[1], Number(row[2]), Number(row[3])))];
        Words = [.. Rows(folder, "words").Select(row => new Word(row[0], row[1], row[2], row[3]))];
        _words = Words.ToDictionary(word => (word.Kind, word.Key));
        Tutorial = [.. Rows(folder, "tutorial").Select(row =>
            new TutorialStep(row[0], Whole(row[1]), Whole(row[2]), row[3], row[4], row[5], row[6], row[7]))];
        BattleHints = [.. Rows(folder, "battle-hints").Select(row =>
            new BattleHint(Whole(row[0]), Whole(row[1]), Whole(row[2]), Whole(row[3]), row[4]))];
        Help = [.. Rows(folder, "help").GroupBy(row => Whole(row[0])).SelectMany(topic => topic.Select((row, page) =>
            new HelpPage(topic.Key, page + 1, row[1], Whole(row[2]), row[3..])))];
    }

    public Balance Balance { get; }

    public IReadOnlyDictionary<string, Season> Seasons { get; }

    public IReadOnlyList<Land> Lands { get; }

    public IReadOnlyList<Monster> Monsters { get; }

    public IReadOnlyList<Rune> Runes { get; }

    public IReadOnlyList<Pet> Pets { get; }

    public IReadOnlyList<Word> Words { get; }

    public IReadOnlyList<TutorialStep> Tutorial { get; }

    public IReadOnlyList<BattleHint> BattleHints { get; }

    public IReadOnlyList<HelpPage> Help { get; }

    public Word Word(string kind, object key) =>
        _words.TryGetValue((kind, Convert.ToString(key, CultureInfo.InvariantCulture)!), out var word)
            ? word
            : throw new KeyNotFoundException($"words.csv has no {kind} {key}");

    private static IEnumerable<string[]> Rows(GameDataFolder folder, string name) => QuotedCsv.Read(folder.ReadDesign(name)).Skip(1);

    private static int Whole(string cell) => int.Parse(cell, CultureInfo.InvariantCulture);

    private static double Number(string cell) => double.Parse(cell, CultureInfo.InvariantCulture);
}

/// <summary>One of the nine lands. Hard worlds and adventure bosses come back to them.</summary>
public sealed record Land(int Id, string Name, ElementalType Element, int Food)
{
    /// <summary>Monster parts 1 (common) to 3 (bright).</summary>
    public int Part(int number) => 306000 + (10 * Id) + number;

    /// <summary>Monsters 0–4 regular, 5 elite, 6 middle boss, 7 last boss.</summary>
    public int Monster(int number) => 200000 + (1000 * Id) + number;
}

public sealed record Monster(int Id, string Name, string Size, double Hp, double Atk, double Def, double Spd)
{
    public int Land => (Id / 1000) - 200;

    public int Number => Id % 1000;
}

public sealed record Rune(int Id, string Stat1, string Stat2, int? SkillId, string Cooldown, string Chance, string Power, string Duration);

public sealed record Pet(int Id, string Help, double First, double Last);

public sealed record Word(string Kind, string Key, string Name, string Description);

/// <summary>Days from the first playable block: first start, length, distance of two starts, number.</summary>
public sealed record Season(int FirstDay, int Days, int EveryDays, int Count);
