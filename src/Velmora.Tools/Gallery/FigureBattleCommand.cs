namespace Velmora.Tools.Gallery;

using System.CommandLine;
using System.Diagnostics;
using Velmora.Engine;

/// <summary>Measures how many frames a second a full battle reaches, on whatever draws here.</summary>
internal static class FigureBattleCommand
{
    private static readonly TimeSpan Frame = TimeSpan.FromSeconds(1 / 30.0);

    public static Command Create()
    {
        var seconds = new Option<int>("--seconds") { Description = "How long each way of drawing is measured.", DefaultValueFactory = _ => 10 };
        var command = new Command("battle", "Plays a battle without a display and tells how many frames a second it reaches.") { seconds };
        command.SetAction(parsed =>
        {
            foreach (var raster in (bool[])[false, true])
            {
                Measure(raster, TimeSpan.FromSeconds(parsed.GetValue(seconds)));
            }
        });
        return command;
    }

    private static void Measure(bool raster, TimeSpan length)
    {
        using var window = new WindowHost(new("Battle") { VideoDriver = raster ? "dummy" : "offscreen", AudioDriver = "dummy", Raster = raster });
        using var engine = new EngineHost(new() { Painter = window, ScreenSize = window.Size });
        FigureBattle.Build();

        // Half a minute of the fight draws every picture once.
        for (var i = 0; i < 900; i++)
        {
            engine.Frame(Frame);
        }

        List<double> times = [];
        var all = Stopwatch.StartNew();
        while (all.Elapsed < length)
        {
            var one = Stopwatch.StartNew();
            engine.Frame(Frame);
            times.Add(one.Elapsed.TotalMilliseconds);
        }

        times.Sort();
        Console.WriteLine(FormattableString.Invariant(
            $"{(window.UsesOpenGl ? "OpenGL" : "Without OpenGL")}: {times.Count / all.Elapsed.TotalSeconds:F0} frames a second; half of them within {times[times.Count / 2]:F1} ms, all but one in a hundred within {times[times.Count * 99 / 100]:F1} ms"));
    }
}
