namespace Velmora.Tools.Balance;

using System.Globalization;

/// <summary>Set-ups as tables: what was written with its results can be read and played again.</summary>
public static partial class HackAndSlashCalculator
{
    public const int EquipmentCount = 6;
    public const int FoodCount = 4;
    public const int CostumeCount = 6;
    public const int RuneCount = 4;
    public const int WaveCountDefault = 3;
    public const int RewardCountDefault = 10;

    private static readonly string[] Header =
    [
        "world_id", "stage_id", "avatar_level",
        .. Pairs("equipment", "level", EquipmentCount), .. Pairs("food", "count", FoodCount),
        .. Enumerable.Range(0, CostumeCount).Select(i => $"costume_{i:00}_id"),
        .. Pairs("rune", "level", RuneCount), "crystal_random_buff_id", "play_count",
        .. Enumerable.Range(1, WaveCountDefault).Select(Wave), .. Pairs("reward", "count", RewardCountDefault), "total_exp",
    ];

    /// <param name="playDataCsv">Columns are found by their names; those that nobody knows are passed over.</param>
    /// <param name="globalPlayCount">How often each set-up plays, whatever it says itself; 0 leaves that to it.</param>
    /// <param name="waveCount">How many waves the results tell of.</param>
    /// <exception cref="FormatException">A number that must be there is not.</exception>
    public static List<PlayData> ConvertToPlayDataList(string playDataCsv, int globalPlayCount = 0, int waveCount = WaveCountDefault)
    {
        var lines = playDataCsv.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        var columns = lines.FirstOrDefault(string.Empty)
            .Split(',', StringSplitOptions.TrimEntries)
            .Index()
            .ToDictionary(column => column.Item, column => column.Index);
        return [.. lines.Skip(1).Select(line => Read(new(columns, line.Split(','))))];

        PlayData Read(Row row) => new(row.Required("world_id"), row.Required("stage_id"), row.Required("avatar_level"))
        {
            Equipments = [.. row.Pairs("equipment", "level", EquipmentCount).Where(item => item.Id > 0)],
            Foods = [.. row.Pairs("food", "count", FoodCount).Where(food => food is { Id: > 0, Second: > 0 })],
            CostumeIds = [.. Enumerable.Range(0, CostumeCount).Select(i => row.Optional($"costume_{i:00}_id")).Where(id => id > 0)],
            Runes = [.. row.Pairs("rune", "level", RuneCount)
                .Index()
                .Where(rune => rune.Item.Id > 0)
                .Select(rune => (rune.Index, rune.Item.Id, rune.Item.Second))],
            CrystalRandomBuffId = row.Optional("crystal_random_buff_id"),
            PlayCount = globalPlayCount > 0 ? globalPlayCount : row.Optional("play_count"),
            Result = row.Find(Wave(1)) is null ? null : new(
                Enumerable.Range(1, waveCount)
                    .Select(wave => (Wave: wave, Count: row.Required(Wave(wave))))
                    .Where(wave => wave.Count > 0)
                    .ToDictionary(wave => wave.Wave, wave => wave.Count),
                new OrderedDictionary<int, int>(Enumerable.Range(0, RewardCountDefault)
                    .Select(i => KeyValuePair.Create(row.Required($"reward_{i:00}_id"), row.Required($"reward_{i:00}_count")))
                    .Where(reward => reward is { Key: > 0, Value: > 0 })),
                row.Required("total_exp")),
        };
    }

    public static string ConvertToCsv(IEnumerable<PlayData> playDataList) =>
        string.Concat(playDataList.Select(play => Numbers(play).Select(number => number.ToString(CultureInfo.InvariantCulture)))
            .Prepend(Header)
            .Select(record => $"{string.Join(',', record)}\r\n"));

    private static IEnumerable<int> Numbers(PlayData play)
    {
        var result = play.Result ?? new();
        return
        [
            play.WorldId, play.StageId, play.AvatarLevel,
            .. Fill(play.Equipments, EquipmentCount), .. Fill(play.Foods, FoodCount),
            .. play.CostumeIds.Concat(new int[CostumeCount]).Take(CostumeCount),
            .. Fill(play.Runes.Select(rune => (rune.Id, rune.Level)), RuneCount), play.CrystalRandomBuffId, play.PlayCount,
            .. Enumerable.Range(1, WaveCountDefault).Select(wave => result.ClearedWaves.GetValueOrDefault(wave)),
            .. Fill(result.TotalRewards.Select(reward => (reward.Key, reward.Value)), RewardCountDefault), result.TotalExp,
        ];
    }

    private static IEnumerable<int> Fill(IEnumerable<(int, int)> pairs, int count) =>
        pairs.Concat(new (int, int)[count]).Take(count).SelectMany(pair => new[] { pair.Item1, pair.Item2 });

    private static IEnumerable<string> Pairs(string group, string second, int count) =>
        Enumerable.Range(0, count).SelectMany(i => new[] { $"{group}_{i:00}_id", $"{group}_{i:00}_{second}" });

    private static string Wave(int wave) => $"wave_{wave:00}_cleared";

    private sealed class Row(Dictionary<string, int> columns, string[] fields)
    {
        public int? Find(string name) =>
            columns.TryGetValue(name, out var place)
                && place < fields.Length
                && int.TryParse(fields[place], CultureInfo.InvariantCulture, out var number)
                ? number
                : null;

        public int Optional(string name) => Find(name) ?? 0;

        public int Required(string name) => Find(name) ?? throw new FormatException($"There is no number in {name}.");

        public IEnumerable<(int Id, int Second)> Pairs(string group, string second, int count) =>
            Enumerable.Range(0, count).Select(i => (Optional($"{group}_{i:00}_id"), Optional($"{group}_{i:00}_{second}")));
    }
}
