namespace Velmora.Tools.Tables;

using System.CommandLine;
using Velmora.GameData;
using Velmora.GameData.Checks;

/// <summary>Rewrites the generated game tables and names from <c>data/design</c>, then checks every table.</summary>
internal static class TablesCommand
{
    public static Command Create()
    {
        Option<bool> check = new("--check") { Description = "Only check the tables as they stand" };
        Command command = new("tables", "Generate the game tables from data/design and check them") { check };
        command.SetAction(result => Run(GameDataFolder.Find(), result.GetValue(check)));
        return command;
    }

    private static int Run(GameDataFolder folder, bool checkOnly)
    {
        if (!checkOnly)
        {
            int changed = 0;
            foreach ((string file, string text) in GeneratedFiles.Make(folder))
            {
                if (!File.Exists(file) || File.ReadAllText(file) != text)
                {
                    GameDataFolder.Write(file, text);
                    changed++;
                }
            }

            Console.WriteLine($"{changed} files changed");
        }

        Finding[] findings = [.. TableRules.Run(folder.ReadTables())];
        foreach (Finding finding in findings)
        {
            Console.WriteLine(finding);
        }

        Console.WriteLine($"{findings.Length} findings by {TableRules.All.Count} rules");
        return findings.Length == 0 ? 0 : 1;
    }
}
