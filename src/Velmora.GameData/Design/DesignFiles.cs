namespace Velmora.GameData.Design;

using System.Globalization;
using Velmora.Model.Elemental;

/// <summary>What a designer edits: the files of <c>data/design</c>.</summary>
public sealed class DesignFiles
{
    /// <summary>A recipe for embers has room for the tokens of so many, and each has a food that raises another value.</summary>
    private const int MostEventKinds = 6;

    private readonly Dictionary<(string Kind, string Key), Word> _words;

    public DesignFiles(GameDataFolder folder)
    {
        Balance = new(Read(folder, "curves", row => (row[0], Number(row[1]))).ToDictionary());
        Seasons = Read(folder, "calendar", row => (row[0], new Season(Whole(row[1]), Whole(row[2]), Whole(row[3]), Whole(row[4]))))
            .ToDictionary();
        Lands = Read(folder, "worlds", row =>
            new Land(Whole(row[0]), row[1], row[2], Enum.Parse<ElementalType>(row[3]), Whole(row[4])));
        if (Lands.Count != 9)
        {
            throw new FormatException("worlds.csv must hold nine lands: the worlds after them are their hard twins.");
        }

        Monsters = Read(folder, "monsters", row =>
            new Monster(Whole(row[0]), row[1], row[2], Number(row[3]), Number(row[4]), Number(row[5]), Number(row[6])));
        Runes = Read(folder, "runes", row =>
            new Rune(Whole(row[0]), row[1], row[2], row[3], row[4] is "" ? null : new(
                Whole(row[4]), Whole(row[5]), Whole(row[6]), row[7], Number(row[8]), Number(row[9]), Whole(row[10]))));
        Pets = Read(folder, "pets", row => new Pet(Whole(row[0]), row[1], Number(row[2]), Number(row[3])));
        Gifts = Read(folder, "gifts", row =>
            new Gift(Whole(row[0]), Whole(row[1]),
            [
                .. row[2..].Chunk(2).Where(thing => thing is not ["", ""]).Select(thing => (Whole(thing[0]), Whole(thing[1]))),
            ]));
        Words = Read(folder, "words", row => new Word(row[0], row[1], row[2], row[3]));
        if (Words.CountBy(word => (word.Kind, word.Key)).FirstOrDefault(word => word.Value > 1) is { Value: > 1, Key: var twice })
        {
            throw new FormatException($"words.csv names {twice.Kind} {twice.Key} twice.");
        }

        _words = Words.ToDictionary(word => (word.Kind, word.Key));
        EventKinds = Words.Count(word => word.Kind == "event");
        if (EventKinds is < 1 or > MostEventKinds)
        {
            throw new FormatException($"words.csv names {EventKinds} events. The calendar takes 1 to {MostEventKinds} in turn.");
        }

        Tutorial = Read(folder, "tutorial", row =>
            new TutorialStep(row[0], Whole(row[1]), Whole(row[2]), row[3], row[4], row[5], row[6], row[7], row[8]));
        BattleHints = Read(folder, "battle-hints", row =>
            new BattleHint(Whole(row[0]), Whole(row[1]), Whole(row[2]), Whole(row[3]), row[4]));
        Help = [.. Read(folder, "help", row => (Topic: Whole(row[0]), Title: row[1], Picture: Whole(row[2]), Texts: row[3..]))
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

    /// <summary>So many events come in turn.</summary>
    public int EventKinds { get; }

    public IReadOnlyList<TutorialStep> Tutorial { get; }

    public IReadOnlyList<BattleHint> BattleHints { get; }

    public IReadOnlyList<HelpPage> Help { get; }

    public Word Word(string kind, object key) =>
        _words.TryGetValue((kind, Convert.ToString(key, CultureInfo.InvariantCulture)!), out var word)
            ? word
            : throw new FormatException($"words.csv has no {kind} {key}.");

    private static List<T> Read<T>(GameDataFolder folder, string name, Func<string[], T> read)
    {
        List<T> all = [];
        var rows = HandCsv.Read(name + ".csv", folder.ReadDesign(name));
        foreach (var row in rows.Skip(1))
        {
            if (row.Length != rows[0].Length)
            {
                throw new FormatException($"{name}.csv line {all.Count + 2} has {row.Length} of {rows[0].Length} cells.");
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
