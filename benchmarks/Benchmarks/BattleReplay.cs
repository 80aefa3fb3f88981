namespace Velmora.Benchmarks;

using BenchmarkDotNet.Attributes;
using Velmora.Art;
using Velmora.Engine;
using Co = System.Collections.Generic.IEnumerator<Velmora.Engine.Wait?>;

/// <summary>
/// A battle shown to nobody: figures in motion, blows, bursts of particles and flying numbers. It should take a fiftieth of the battle's
/// own time or less, and ten times as many blows ten times as long.
/// </summary>
[MemoryDiagnoser]
[WarmupCount(2)]
[IterationCount(5)]
public class BattleReplay
{
    private const float SecondsPerBlow = 1.5f;

    private static readonly string[] Creatures = ["201000", "201001", "201002", "201003", "201004", "201005"];
    private static readonly EffectData Burst = new(
        "burst", new Emitter("fx/spark") { Burst = 12, Speed = 3, Gravity = 9 }, new Emitter("fx/spark") { Rate = 40, Duration = 0.3f });

    private TestHost _host = null!;
    private Puppet[] _figures = [];
    private Transform _canvas = null!;

    [Params(10, 100)]
    public int Blows { get; set; }

    [GlobalSetup]
    public void Setup()
    {
        _host = TestHost.Start();
        ArtCatalogue.Tell();
        Scene.Place(new("camera", new Camera2D()));
        _canvas = Scene.Place(SceneObject.Ui("canvas", new Canvas())).Transform;
        _figures =
            [.. Creatures.Select(name => Scene.Place(new(name, new Puppet { Data = Assets.Load<PuppetData>(name)! })).Get<Puppet>()!)];
        Console.WriteLine($"// {Blows} blows last {Blows * SecondsPerBlow / Clock.Scale} seconds on the screen.");
    }

    [GlobalCleanup]
    public void Cleanup() => _host.Dispose();

    [Benchmark]
    public int Replay()
    {
        var battle = _figures[0].StartRoutine(Fight());
        var frames = 0;
        for (; !battle.IsEnded; frames++)
        {
            _host.Step();
        }

        return frames;
    }

    private Co Fight()
    {
        for (var i = 0; i < Blows; i++)
        {
            var attacker = _figures[i % _figures.Length];
            var target = _figures[(i + 1) % _figures.Length];
            attacker.Tracks.Set(0, "Attack", false);
            attacker.Tracks.Queue(0, "Idle", true);
            attacker.Transform.MoveX(1, 0.2f);
            yield return Wait.Seconds(0.4f);

            target.Tracks.Set(0, "Hit", false);
            target.Tracks.Queue(0, "Idle", true);
            Scene.Place(new("burst", new ParticleEffect { Data = Burst })).Destroy(2);
            var number = Scene.Place(SceneObject.Ui("damage", new Label { Text = $"{i * 7}" }), _canvas);
            ((RectTransform)number.Transform).MoveAnchoredY(80, 1);
            number.Destroy(1.2f);
            attacker.Transform.MoveX(0, 0.2f);
            yield return Wait.Seconds(SecondsPerBlow - 0.4f);
        }
    }
}
