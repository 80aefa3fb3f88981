namespace Velmora.Tools.Balance;

using System.CommandLine;
using Velmora.Action;
using Velmora.Game;

/// <summary>Plays the stages of a table, each with its hero, and writes how it went.</summary>
internal static class BalanceCommand
{
    public static Command Create()
    {
        Argument<FileInfo> file =
            new("file") { Description = "A table of heroes and their stages. When there is none, an empty one is written." };
        Option<FileInfo?> output = new("--output") { Description = "A file for the results, which are printed otherwise." };
        Option<int?> seed = new("--seed") { Description = "The same seed gives the same fights." };
        Option<int> plays = new("--plays") { Description = "Plays of each hero, whatever the table says." };
        Command command = new("balance", "Measure how often heroes win on their stages.") { file, output, seed, plays };
        command.SetAction((result, _) => Run(
            result.GetValue(file)!.FullName, result.GetValue(output)?.FullName, result.GetValue(seed), result.GetValue(plays)));
        return command;
    }

    private static async Task<int> Run(string file, string? output, int? seed, int plays)
    {
        if (!File.Exists(file))
        {
            await File.WriteAllTextAsync(file, HackAndSlashCalculator.ConvertToCsv([]));
            throw new FileNotFoundException($"There was no {file}. Now it is there, and waits for heroes.");
        }

        var (tables, agent, _, world) = InitializeUtil.InitializeStates();
        var heroes = HackAndSlashCalculator.ConvertToPlayDataList(await File.ReadAllTextAsync(file), plays);
        if (heroes.SelectMany(hero => Unknown(hero, tables)).FirstOrDefault() is { } unknown)
        {
            throw new FormatException($"{file}: there is no {unknown}.");
        }

        try
        {
            var results = await HackAndSlashCalculator.CalculateAsync(
                world, seed, HackAndSlashCalculator.WhenAllLandsAreOpen(world), agent, avatarIndex: 0, heroes);
            var csv = HackAndSlashCalculator.ConvertToCsv(results);
            await (output is null ? Console.Out.WriteAsync(csv) : File.WriteAllTextAsync(output, csv));
            return 0;
        }
        catch (Exception e) when (e.GetType().Assembly == typeof(HackAndSlash).Assembly)
        {
            throw new FormatException($"{file}: the rules refuse a hero. {e.Message}", e);
        }
    }

    /// <summary>What a hero has or does that stands in no table.</summary>
    private static IEnumerable<string> Unknown(PlayData hero, TableSheets tables) =>
    [
        .. Missing($"stage {hero.StageId} in world {hero.WorldId}", tables.WorldSheet.TryGetValue(hero.WorldId, out var world)
            && hero.StageId >= world.StageBegin
            && hero.StageId <= world.StageEnd),
        .. Missing($"hero of level {hero.AvatarLevel}", tables.CharacterLevelSheet.ContainsKey(hero.AvatarLevel)),
        .. hero.Equipments.SelectMany(item => Missing($"equipment {item.Id} +{item.Level}", IsMade(item.Id, item.Level, tables))),
        .. hero.Foods.SelectMany(food => Missing($"food {food.Id}", tables.ConsumableItemSheet.ContainsKey(food.Id))),
        .. hero.CostumeIds.SelectMany(id => Missing($"costume {id}", tables.CostumeItemSheet.ContainsKey(id))),
        .. hero.Runes.SelectMany(
            rune => Missing($"rune {rune.Id} of level {rune.Level}", tables.RuneOptionSheet.TryGetOptionInfo(rune.Id, rune.Level, out _))),
        .. Missing(
            $"stage buff {hero.CrystalRandomBuffId}",
            hero.CrystalRandomBuffId == 0 || tables.CrystalRandomBuffSheet.ContainsKey(hero.CrystalRandomBuffId)),
    ];

    private static string[] Missing(string what, bool isThere) => isThere ? [] : [what];

    private static bool IsMade(int id, int level, TableSheets tables) =>
        tables.EquipmentItemSheet.TryGetValue(id, out var item)
        && (level == 0 || tables.EnhancementCostSheetV3.Values.Any(
            row => row.ItemSubType == item.ItemSubType && row.Grade == item.Grade && row.Level == level));
}
