using System.Globalization;
using BenchmarkDotNet.Running;
using Velmora.Benchmarks;

// "crowd PLAYERS MINUTES [FOLDER]" and "replay FOLDER" run on their own; everything else is BenchmarkDotNet's.
switch (args)
{
    case ["crowd", var players, var minutes, .. var folder]:
        Crowd.Run(
            int.Parse(players, CultureInfo.InvariantCulture), double.Parse(minutes, CultureInfo.InvariantCulture), folder.FirstOrDefault());
        break;
    case ["replay", var folder]:
        Replay.Run(folder);
        break;
    default:
        BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args);
        break;
}
