namespace Velmora.Benchmarks;

using System.Numerics;
using BenchmarkDotNet.Attributes;
using Velmora.Engine;
using Co = System.Collections.Generic.IEnumerator<Velmora.Engine.Wait?>;

/// <summary>A hundred times as many things that nobody sees should cost a frame next to nothing.</summary>
[MemoryDiagnoser]
[WarmupCount(1)]
[IterationCount(5)]
[IterationTime(100)]
public class EngineGrowth
{
    private TestHost _host = null!;
    private Label _label = null!;
    private Numbers _list = null!;
    private int[] _items = [];

    [Params(100, 10_000)]
    public int Count { get; set; }

    [GlobalSetup]
    public void Setup()
    {
        _host = TestHost.Start();
        Scene.Place(new("camera", new Camera2D()));
        var canvas = Scene.Place(SceneObject.Ui("canvas", new Canvas())).Transform;
        _label = new() { Wraps = false };
        for (var i = 0; i < 50; i++)
        {
            var row = Scene.Place(SceneObject.Ui("row", new HorizontalGroup { ControlsWidth = true }), canvas);
            Scene.Place(SceneObject.Ui("label", i == 25 ? _label : new Label { Text = "text" }), row.Transform);
        }

        for (var i = 0; i < Count; i++)
        {
            var hidden = SceneObject.Ui("hidden", new Image(), new Button());
            hidden.SetActive(false);
            Scene.Place(hidden, canvas);
        }

        _list = new() { Cell = () => SceneObject.Ui("cell").Add(new Number()) };
        Scene.Place(SceneObject.Ui("list", _list), canvas);
        _list.Rect.SizeDelta = new Vector2(100, 400);
        _items = [.. Enumerable.Range(0, Count)];
        _host.Step(5);
        _list.UpdateContents(_items);
    }

    [GlobalCleanup]
    public void Cleanup() => _host.Dispose();

    [Benchmark(Baseline = true)]
    public void IdleFrame() => _host.Step();

    [Benchmark]
    public void OneLabelChanges()
    {
        _label.Text = _label.Text.Length > 3 ? "one" : "three";
        _host.Step();
    }

    [Benchmark]
    public int RefillList()
    {
        _list.UpdateContents(_items);
        return _list.Cells.Count;
    }

    private sealed class Numbers : ScrollList<int, object>;

    private sealed class Number : ListCell<int, object>
    {
        public override void UpdateContent(int item)
        {
        }
    }
}

/// <summary>Waiting for a time should cost a tenth of asking for a condition, or less.</summary>
[WarmupCount(1)]
[IterationCount(5)]
[IterationTime(100)]
public class RoutineWaits
{
    private TestHost _host = null!;

    [Params(false, true)]
    public bool Conditions { get; set; }

    [GlobalSetup]
    public void Setup()
    {
        _host = TestHost.Start();
        var owner = Scene.Place(new("owner", new Camera2D())).Get<Camera2D>()!;
        for (var i = 0; i < 10_000; i++)
        {
            owner.StartRoutine(Steps());
        }

        Co Steps()
        {
            yield return Conditions ? Wait.Until(() => false) : Wait.Seconds(1e9);
        }
    }

    [GlobalCleanup]
    public void Cleanup() => _host.Dispose();

    [Benchmark]
    public void Frame() => _host.Step();
}
