namespace Velmora.Tools.Gallery;

using System;
using System.Collections.Generic;
using System.CommandLine;
using System.Diagnostics;
using Velmora.Engine;

/// <summary>Measures how many frames a second full scenes reach, on whatever draws here, and where the time goes.</summary>
internal static class FramesCommand
{
    private static readonly TimeSpan Frame = TimeSpan.FromSeconds(1 / 30.0);

    private const int FramesOfSecond = 30;

    private static readonly (string Name, Action Build)[] Scenes =
        [("A battle", () => FigureBattle.Build()), ("A busy screen", BusyScreen.Build)];

    public static Command Create()
    {
        var seconds = new Option<int>("--seconds") { Description = "Seconds for each scene.", DefaultValueFactory = _ => 10 };
        var command =
            new Command("frames", "Play full scenes without a display, and tell their frames in a second.") { seconds };
        command.SetAction(parsed =>
        {
            var length = TimeSpan.FromSeconds(parsed.AtLeast(1, seconds));
            foreach (var (name, build) in Scenes)
            {
                foreach (var raster in (bool[])[false, true])
                {
                    Measure(name, build, raster, length);
                }
            }
        });
        return command;
    }

    private static void Measure(string name, Action build, bool raster, TimeSpan length)
    {
        using var window = new WindowHost(
            new(name) { VideoDriver = raster ? "dummy" : "offscreen", AudioDriver = "dummy", Raster = raster });
        Watched painter = new(window);
        using var engine = new EngineHost(new() { Painter = painter, ScreenSize = window.Size });
        build();

        // Half a minute of the scene draws every picture once.
        for (var i = 0; i < 900; i++)
        {
            engine.Frame(Frame);
        }

        painter.Time.Reset();
        var frames = 0;
        var all = Stopwatch.StartNew();
        var worst = TimeSpan.Zero;
        for (; all.Elapsed < length; frames += FramesOfSecond)
        {
            var before = Environment.CpuUsage.TotalTime; // others may be at work on this machine
            for (var i = 0; i < FramesOfSecond; i++)
            {
                engine.Frame(Frame);
            }

            var took = Environment.CpuUsage.TotalTime - before;
            worst = took > worst ? took : worst;
        }

        // The graphics card may still be at work; its picture can only be taken when it has done.
        window.Snapshot().Dispose();
        var whole = all.Elapsed.TotalMilliseconds / frames;
        var drawing = painter.Time.Elapsed.TotalMilliseconds / frames;
        Console.WriteLine(FormattableString.Invariant(
            $"{name} {(window.UsesOpenGl ? "with" : "without")} OpenGL: {1000 / whole:F0} frames a second; {whole:F1} ms each, {whole - drawing:F1} of them for everything but drawing; {worst.TotalMilliseconds / FramesOfSecond:F1} ms of the processor in the worst second"));
    }

    private sealed class Watched(WindowHost window) : IPainter
    {
        public Stopwatch Time { get; } = new();

        public bool ShowsFrames => true;

        public void Paint(IReadOnlyList<DrawList> lists)
        {
            Time.Start();
            window.Paint(lists);
            Time.Stop();
        }
    }
}
