namespace Velmora.GameData.Design;

using System.Globalization;
using System.Numerics;
using Velmora.Model.Elemental;

/// <summary>What a designer edits: the files of <c>data/design</c>.</summary>
public sealed class DesignFiles
{
    /// <summary>
    /// How many events there can be: a recipe for embers has room for their tokens, and each has a food for another value.
    /// </summary>
    private const int MostEventKinds = 6;

    /// <summary>One patch carries no table with so many lines, however short they are.</summary>
    private const int TooManySeasons = 15000;

    /// <summary>What a rune can raise.</summary>
    private static readonly string[] Stats = ["ATK", "HP", "DEF", "HIT", "SPD", "CRI", "CDMG"];

    /// <summary>What the value of a rune's skill is: a share of a stat, the part of a hit that heals, or nothing.</summary>
    private static readonly string[] Powers = ["ATK", "HP", "VAMP", "NONE"];

    private readonly Dictionary<(string Kind, string Key), Word> _words;

    public DesignFiles(GameDataFolder folder)
    {
        Balance = new(Read(folder, "curves", row => (row[0], Number(row[1]))).ToDictionary());
        Seasons = Read(folder, "calendar", row =>
            (row[0], new Season(Whole(row[1]), AboveZero(Whole(row[2])), AboveZero(Whole(row[3])), SeasonCount(Whole(row[4])))))
            .ToDictionary();
        Lands = Read(folder, "worlds", row =>
            new Land(Whole(row[0]), row[1], row[2], Enum.Parse<ElementalType>(row[3]), Whole(row[4])));
        if (!Lands.Select(land => land.Id).SequenceEqual(Enumerable.Range(1, 9)))
        {
            throw new FormatException("worlds.csv must hold nine lands, 1 to 9 in turn: the worlds after them are their hard twins.");
        }

        Monsters = Read(folder, "monsters", row =>
            new Monster(
                Whole(row[0]), row[1], row[2], AboveZero(Number(row[3])), AboveZero(Number(row[4])), Number(row[5]), Number(row[6])));
        int[] found = [.. Monsters.Select(monster => monster.Id)];
        int[] natives = [.. Lands.SelectMany(land => Enumerable.Range(0, 8).Select(land.Monster))];
        if (natives.Except(found).Concat(found.Except(natives)).ToArray() is [var odd, ..])
        {
            throw new FormatException($"monsters.csv must hold eight inhabitants of each land: {odd} is missing or too many.");
        }

        Runes = Read(folder, "runes", row =>
            new Rune(Whole(row[0]), Stat(row[1]), Stat(row[2]), Stat(row[3]), row[4] is "" ? null : new(
                Whole(row[4]), NotBelowZero(Whole(row[5])), AboveZero(Whole(row[6])), OneOf(Powers, row[7]), NotBelowZero(Number(row[8])),
                NotBelowZero(Number(row[9])), NotBelowZero(Whole(row[10])))));
        Pets = Read(folder, "pets", row => new Pet(Whole(row[0]), row[1], AboveZero(Number(row[2])), AboveZero(Number(row[3]))));
        Gifts = Read(folder, "gifts", row =>
            new Gift(Whole(row[0]), Whole(row[1]),
            [
                .. row[2..].Chunk(2).Where(thing => thing is not ["", ""]).Select(thing => (Whole(thing[0]), AboveZero(Whole(thing[1])))),
            ]));
        Words = Read(folder, "words", row => new Word(row[0], row[1], row[2], row[3]), keys: 2);
        _words = Words.ToDictionary(word => (word.Kind, word.Key));
        EventKinds = Words.Count(word => word.Kind == "event");
        if (EventKinds is < 1 or > MostEventKinds)
        {
            throw new FormatException($"words.csv names {EventKinds} events. The calendar takes 1 to {MostEventKinds} in turn.");
        }

        Tutorial = Read(folder, "tutorial", row =>
            new TutorialStep(row[0], Whole(row[1]), Whole(row[2]), row[3], row[4], row[5], row[6], row[7], row[8]), keys: 2);
        BattleHints = Read(folder, "battle-hints", row =>
            new BattleHint(Whole(row[0]), Whole(row[1]), Whole(row[2]), Whole(row[3]), row[4]));
        Help = [.. Read(folder, "help", row => (Topic: Whole(row[0]), Title: row[1], Picture: Whole(row[2]), Texts: row[3..]), keys: 4)
            .GroupBy(row => row.Topic)
            .SelectMany(topic => topic.Select((row, page) => new HelpPage(topic.Key, page + 1, row.Title, row.Picture, row.Texts)))];
    }

    public Balance Balance { get; }

    public IReadOnlyDictionary<string, Season> Seasons { get; }

    public IReadOnlyList<Land> Lands { get; }

    public IReadOnlyList<Monster> Monsters { get; }

    public IReadOnlyList<Rune> Runes { get; }

    public IReadOnlyList<Pet> Pets { get; }

    public IReadOnlyList<Gift> Gifts { get; }

    public IReadOnlyList<Word> Words { get; }

    /// <summary>How many events come in turn.</summary>
    public int EventKinds { get; }

    public IReadOnlyList<TutorialStep> Tutorial { get; }

    public IReadOnlyList<BattleHint> BattleHints { get; }

    public IReadOnlyList<HelpPage> Help { get; }

    public Word Word(string kind, object key) =>
        _words.TryGetValue((kind, Convert.ToString(key, CultureInfo.InvariantCulture)!), out var word)
            ? word
            : throw new FormatException($"words.csv has no {kind} {key}.");

    /// <param name="folder">Where the files lie.</param>
    /// <param name="name">The file.</param>
    /// <param name="read">Makes a thing of its row.</param>
    /// <param name="keys">How many of its first cells tell it from the others.</param>
    private static List<T> Read<T>(GameDataFolder folder, string name, Func<string[], T> read, int keys = 1)
    {
        List<T> all = [];
        HashSet<string> seen = [];
        var rows = HandCsv.Read(name + ".csv", folder.ReadDesign(name));
        foreach (var row in rows.Skip(1))
        {
            if (row.Length != rows[0].Length)
            {
                throw new FormatException($"{name}.csv line {all.Count + 2} has {row.Length} of {rows[0].Length} cells.");
            }

            var key = string.Join(' ', row[..keys]);
            if (!seen.Add(key))
            {
                throw new FormatException($"{name}.csv names {key} twice.");
            }

            try
            {
                all.Add(read(row));
            }
            catch (Exception e) when (e is FormatException or OverflowException or ArgumentException or IndexOutOfRangeException)
            {
                throw new FormatException($"{name}.csv line {all.Count + 2}: {e.Message}", e);
            }
        }

        return all;
    }

    private static T AboveZero<T>(T number)
        where T : INumber<T> =>
        number > T.Zero ? number : throw new FormatException($"{number.ToString(null, CultureInfo.InvariantCulture)} must be above 0.");

    private static T NotBelowZero<T>(T number)
        where T : INumber<T> =>
        number >= T.Zero ? number : throw new FormatException($"{number.ToString(null, CultureInfo.InvariantCulture)} is below 0.");

    private static int SeasonCount(int count) => count < TooManySeasons
        ? AboveZero(count)
        : throw new FormatException($"{count.ToString(CultureInfo.InvariantCulture)} seasons are more than one patch of a table carries.");

    private static string Stat(string cell) => cell is "" ? cell : OneOf(Stats, cell);

    private static string OneOf(string[] names, string cell) =>
        names.Contains(cell) ? cell : throw new FormatException($"{cell} is none of {string.Join(", ", names)}.");

    private static int Whole(string cell) => int.Parse(cell, CultureInfo.InvariantCulture);

    /// <summary>Without a sign between thousands, which would make 85 of 0,85.</summary>
    private static double Number(string cell) => double.Parse(cell, NumberStyles.Float, CultureInfo.InvariantCulture);
}

/// <summary>One of the nine lands. Hard worlds and adventure bosses come back to them.</summary>
/// <param name="Key">Texts and music go by it, also when the land is called otherwise.</param>
public sealed record Land(int Id, string Key, string Name, ElementalType Element, int Food)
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

/// <summary>The third stat is for runes whose others do not rise with every level: it does, by a little.</summary>
public sealed record Rune(int Id, string Stat1, string Stat2, string Stat3, RuneSkill? Skill);

/// <summary>
/// The turn that a skill takes would have been an attack, which grows with each in a row: the skill must be worth more, or the hero is
/// stronger without the rune. In the arena each hit of a skill meets the whole defence.
/// </summary>
/// <param name="Value">Before the first level.</param>
/// <param name="Rise">What each level adds.</param>
public sealed record RuneSkill(int Id, int Cooldown, int Chance, string Power, double Value, double Rise, int Duration);

public sealed record Pet(int Id, string Help, double First, double Last);

/// <summary>What is in it, and the block of a round at which it comes.</summary>
public sealed record Gift(int Id, int Block, IReadOnlyList<(int ItemId, int Count)> Things);

public sealed record Word(string Kind, string Key, string Name, string Description);

/// <summary>Days from the first playable block: first start, length, distance of two starts, number.</summary>
public sealed record Season(int FirstDay, int Days, int EveryDays, int Count);
