namespace Velmora.Tools.Tables;

using System.CommandLine;
using Velmora.Art;
using Velmora.GameData;
using Velmora.GameData.Checks;
using Velmora.GameData.Design;
using Velmora.GameData.Play;

/// <summary>Rewrites the game tables and names from <c>data/design</c> when no table breaks a rule, then checks all texts.</summary>
internal static class TablesCommand
{
    public static Command Create()
    {
        Option<bool> check = new("--check") { Description = "Check the tables without generating them." };
        Option<bool> play =
            new("--play") { Description = "Play through the first worlds without generating the tables, with and without crafting." };
        Command command = new("tables", "Generate the game tables from data/design, and check them.") { check, play };
        command.SetAction(
            result => result.GetValue(play) ? Play(GameDataFolder.Find()) : Run(GameDataFolder.Find(), result.GetValue(check)));
        return command;
    }

    /// <summary>Shows how the curves of the design feel: when the first defeat comes, and how long a world takes.</summary>
    private static int Play(GameDataFolder folder)
    {
        GameTables tables = new(folder);
        for (var seed = 1; seed <= 8; seed++)
        {
            Playthrough bare = new(tables, seed, crafts: false);
            while (bare.FirstLostStage is null)
            {
                bare.Step();
            }

            Console.WriteLine($"Seed {seed}, no crafting: first defeat at stage {bare.FirstLostStage} after {bare.Fights} fights");
        }

        for (var seed = 1; seed <= 4; seed++)
        {
            Playthrough crafting = new(tables, seed, crafts: true);
            foreach (var stage in (int[])[25, 50, 100])
            {
                var reached = crafting.PlayUntil(stage, lastDay: 60);
                Console.WriteLine(
                    $"Seed {seed}, crafting: {(reached ? "cleared" : "not yet cleared")} stage {stage} on day {crafting.Day}, level {crafting.Avatar.Level}, {crafting.Fights} fights, {crafting.Crafts} crafts, now at stage {crafting.Stage}");
            }
        }

        return 0;
    }

    private static int Run(GameDataFolder folder, bool checkOnly)
    {
        if (!checkOnly)
        {
            var changed = 0;
            foreach ((var file, var text) in GeneratedFiles.MakeChanged(folder))
            {
                GameDataFolder.Write(file, text);
                changed++;
            }

            Console.WriteLine($"{changed} files changed");
        }

        var tables = folder.ReadTables();
        DesignFiles design = new(folder);
        Finding[] findings =
        [
            .. checkOnly ? GeneratedFiles.Check(folder) : [], .. MusicRules.Run(tables, Music.Names),
            .. TextRules.Run(folder, tables), .. WordRules.OfNothing(design, tables), .. GuideRules.Run(design, tables),
            .. PassRules.Run(folder, tables), .. LiveRules.Run(folder),
        ];
        foreach (var finding in findings)
        {
            Console.WriteLine(finding);
        }

        Console.WriteLine($"{findings.Length} findings by {TableRules.All.Count} rules");
        return findings.All(finding => finding.IsMinor) ? 0 : 1;
    }
}
