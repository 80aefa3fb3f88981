namespace Velmora.Tools.Balance;

using System.CommandLine;

/// <summary>Plays the stages of a table, each with its hero, and writes how it went.</summary>
internal static class BalanceCommand
{
    public static Command Create()
    {
        Argument<FileInfo> file =
            new("file") { Description = "A table of heroes and the stages that they play; without one an empty table is written there" };
        Option<FileInfo?> output = new("--output") { Description = "Where the results go, in place of the console" };
        Option<int?> seed = new("--seed") { Description = "Lets chance fall the same way each time" };
        Option<int> plays = new("--plays") { Description = "How often each hero plays, whatever the table says" };
        Command command = new("balance", "Measure how hard stages are") { file, output, seed, plays };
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
            world, seed, blockIndex: 0, agent, avatarIndex: 0,
            HackAndSlashCalculator.ConvertToPlayDataList(await File.ReadAllTextAsync(file), plays));
        var csv = HackAndSlashCalculator.ConvertToCsv(results);
        await (output is null ? Console.Out.WriteAsync(csv) : File.WriteAllTextAsync(output, csv));
        return 0;
    }
}
