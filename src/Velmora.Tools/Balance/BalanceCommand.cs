namespace Velmora.Tools.Balance;

using System.CommandLine;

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
            return 0;
        }

        var (_, agent, _, world) = InitializeUtil.InitializeStates();
        var results = await HackAndSlashCalculator.CalculateAsync(
            world, seed, HackAndSlashCalculator.WhenAllLandsAreOpen(world), agent, avatarIndex: 0,
            HackAndSlashCalculator.ConvertToPlayDataList(await File.ReadAllTextAsync(file), plays));
        var csv = HackAndSlashCalculator.ConvertToCsv(results);
        await (output is null ? Console.Out.WriteAsync(csv) : File.WriteAllTextAsync(output, csv));
        return 0;
    }
}
