namespace Velmora.Benchmarks;

using System.Numerics;
using BenchmarkDotNet.Attributes;
using SkiaSharp;
using Velmora.Engine;

/// <summary>A picture whose colours are moved should be drawn as fast as a plain one.</summary>
[WarmupCount(2)]
[IterationCount(5)]
[IterationTime(200)]
public class ShiftedPictures
{
    private TestHost _host = null!;

    [Params(false, true)]
    public bool Shifted { get; set; }

    [GlobalSetup]
    public void Setup()
    {
        _host = TestHost.Start();
        Pictures.Add("benchmark/disc", 96, 96, canvas =>
        {
            using var paint = new SKPaint { Color = SKColors.Crimson, IsAntialias = true };
            canvas.DrawCircle(48, 48, 46, paint);
        });
        Scene.Place(new("camera", new Camera2D()));
        var canvas = Scene.Place(SceneObject.Ui("canvas", new Canvas())).Transform;
        for (var i = 0; i < 200; i++)
        {
            var disc = SceneObject.Ui(
                "disc", new Image { Sprite = Pictures.Find("benchmark/disc"), Shift = Shifted ? new(0xdc143c, 0.2f, 0.4f, 0, 0) : null });
            var rect = (RectTransform)disc.Transform;
            rect.SizeDelta = new(96, 96);
            rect.AnchoredPosition = new Vector2((i % 20 * 50) - 475, (i / 20 * 50) - 225);
            Scene.Place(disc, canvas);
        }

        _host.Step();
    }

    [GlobalCleanup]
    public void Cleanup() => _host.Dispose();

    [Benchmark]
    public void Draw() => _host.Snapshot().Dispose();
}
