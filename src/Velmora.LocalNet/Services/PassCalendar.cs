namespace Velmora.LocalNet.Services;

using System.Globalization;
using Velmora.GameData;

public enum PassType
{
    CouragePass,
    AdventureBossPass,
    WorldClearPass,
}

public enum ActionType
{
    hack_and_slash,
    hack_and_slash_sweep,
    battle_arena,
    raid,
    event_dungeon,
    wanted,
    explore_adventure_boss,
    sweep_adventure_boss,
}

/// <summary>What a level of a pass gives, as the shipped table has it.</summary>
internal sealed record PassLevel(
    PassType Type, int Level, int Exp, (int Id, int Amount) Item, (int Id, int Amount) PremiumItem,
    (string Ticker, int Amount)? PremiumMoney);

/// <summary>Each month is a season. The way through the lands is one that never ends.</summary>
internal static class PassCalendar
{
    private const int FirstYear = 2025;

    public static ILookup<PassType, PassLevel> Levels { get; } = File.ReadLines(
        Path.Combine(GameDataFolder.Find().Path, "services", "season-pass.csv"))
        .Skip(1)
        .Select(line => line.Split(','))
        .Select(row => new PassLevel(
            Enum.Parse<PassType>(row[0]), Int(row[1]), Int(row[2]), (Int(row[3]), Int(row[4])), (Int(row[5]), Int(row[6])),
            row[7].Length > 0 ? (row[7], Int(row[8])) : null))
        .ToLookup(level => level.Type);

    /// <summary>What each such action earns.</summary>
    public static IReadOnlyDictionary<ActionType, int> ExpOf(PassType type) => type switch
    {
        PassType.CouragePass => new Dictionary<ActionType, int>
        {
            [ActionType.hack_and_slash] = 10,
            [ActionType.hack_and_slash_sweep] = 10,
            [ActionType.event_dungeon] = 15,
            [ActionType.battle_arena] = 50,
            [ActionType.wanted] = 50,
            [ActionType.explore_adventure_boss] = 50,
            [ActionType.sweep_adventure_boss] = 20,
            [ActionType.raid] = 100,
        },
        PassType.AdventureBossPass => new Dictionary<ActionType, int>
        {
            [ActionType.wanted] = 50, [ActionType.explore_adventure_boss] = 100, [ActionType.sweep_adventure_boss] = 50,
        },
        _ => new Dictionary<ActionType, int>(),
    };

    public static int IndexAt(PassType type, DateTimeOffset time) =>
        type is PassType.WorldClearPass ? 1 : ((time.Year - FirstYear) * 12) + time.Month;

    public static (DateTimeOffset Start, DateTimeOffset End) PeriodOf(int index)
    {
        var start = new DateTimeOffset(FirstYear, 1, 1, 0, 0, 0, TimeSpan.Zero).AddMonths(index - 1);
        return (start, start.AddMonths(1));
    }

    private static int Int(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
