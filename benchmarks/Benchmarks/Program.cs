using System.Globalization;
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Running;
using Libzarn.RocksDBStore;
using Libzarn.Types.Blocks;
using Velmora.Benchmarks;

switch (args)
{
    case [] or ["-?" or "-h" or "--help"]:
        Console.WriteLine(
            """
            --list flat                      Name all benchmarks.
            --filter NAME                    Run those whose names fit, such as '*Bag*'. More options are those of BenchmarkDotNet.
            crowd PLAYERS MINUTES [FOLDER]   Let many players share one chain: how long they wait, and what it takes.
            replay FOLDER                    Compute the chain in a folder anew; its states must come out the same.
            """);
        break;
    case ["crowd", var first, var second, .. var folder]
        when int.TryParse(first, CultureInfo.InvariantCulture, out var players) && players > 0
            && double.TryParse(second, NumberStyles.Float, CultureInfo.InvariantCulture, out var minutes)
            && minutes is > 0 and < int.MaxValue:
        Crowd.Run(players, minutes, folder.FirstOrDefault());
        break;
    case ["replay", var folder]:
        try
        {
            Replay.Run(folder);
        }
        catch (Exception e) when (e is ReplayException or InvalidBlockException or RocksDbException)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }

        break;
    case ["crowd" or "replay", ..]:
        Console.Error.WriteLine("Write crowd PLAYERS MINUTES [FOLDER], with numbers above 0 such as 3 and 0.5, or replay FOLDER.");
        return 1;
    default:
        // Each run builds the whole game anew, which a busy machine does not finish in the usual two minutes.
        BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly)
            .Run(args, ManualConfig.Create(DefaultConfig.Instance).WithBuildTimeout(TimeSpan.FromMinutes(15)));
        break;
}

return 0;
