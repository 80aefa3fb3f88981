namespace Velmora.Engine.Tests;

using System.Numerics;
using R3;

/// <summary>What all screens rely on, one case each.</summary>
public class ContractTests
{
    private static readonly Dictionary<string, Action<TestHost>> Cases = new()
    {
        ["a hidden part is created when it is first shown"] = host =>
        {
            Probe root = new(), part = new();
            var child = new SceneObject("child", part);
            child.SetActive(false);
            var o = new SceneObject("root", root);
            Scene.Place(child, o.Transform);
            Scene.Place(o);
            o.SetActive(false);
            Assert.Equal(["created", "activated", "deactivated"], root.Log);
            Assert.Empty(part.Log);
            child.SetActive(true);
            o.SetActive(true);
            Assert.Equal(["created", "activated"], part.Log);
        },
        ["hooks stay in pairs when an object hides itself"] = host =>
        {
            Probe first = new(), second = new();
            first.OnCreate = () => first.SceneObject.SetActive(false);
            Scene.Place(new("o", first, second));
            Assert.Equal(["created"], first.Log);
            Assert.Empty(second.Log);
        },
        ["an object destroyed in its own frame is gone at once"] = host =>
        {
            var seen = true;
            Probe probe = new(), other = new();
            probe.OnEachFrame = () =>
            {
                probe.SceneObject.Destroy();
                seen = probe.Exists || Scene.Find("o") is not null;
            };
            Scene.Place(new("o", probe));
            Scene.Place(new("other", other));
            host.Step(2);
            Assert.False(seen);
            Assert.Contains("frame", other.Log);
            Assert.Equal("discarded", probe.Log[^1]);
        },
        ["who comes into a frame gets his first call in the next"] = host =>
        {
            Probe first = new(), second = new();
            first.OnEachFrame = () =>
            {
                if (!second.Exists)
                {
                    Scene.Place(new("second", second));
                }
            };
            Scene.Place(new("first", first));
            host.Step();
            Assert.DoesNotContain("frame", second.Log);
            host.Step();
            Assert.Contains("frame", second.Log);
        },
        ["a routine runs to its first wait in the start call"] = host =>
        {
            List<string> log = [];
            Co Steps()
            {
                log.Add("a");
                yield return null;
                log.Add("b");
            }

            var probe = Place<Probe>("o");
            probe.StartRoutine(Steps());
            Assert.Equal(["a"], log);
            host.Step();
            Assert.Equal(["a", "b"], log);
        },
        ["a routine that hides its object still ends its stretch"] = host =>
        {
            List<string> log = [];
            var probe = Place<Probe>("o");
            Co Steps()
            {
                try
                {
                    yield return null;
                    probe.SceneObject.SetActive(false);
                    log.Add("flag");
                    yield return null;
                    log.Add("never");
                }
                finally
                {
                    log.Add("finally");
                }
            }

            probe.StartRoutine(Steps());
            host.Step(5);
            Assert.Equal(["flag", "finally"], log);
        },
        ["waiting for a failed routine goes on and finds its error"] = host =>
        {
            host.ExpectError("broken");
            var probe = Place<Probe>("o");
            Exception? error = null;
            Co Broken()
            {
                yield return null;
                throw new InvalidOperationException("broken");
            }

            Co Parent()
            {
                var part = probe.StartRoutine(Broken());
                yield return part;
                error = part.Error;
            }

            probe.StartRoutine(Parent());
            host.Step(5);
            Assert.Equal("broken", error?.Message);
        },
        ["a nested part fails with its parent, the inner finally first"] = host =>
        {
            host.ExpectError("broken");
            List<string> log = [];
            Co Inner()
            {
                try
                {
                    yield return null;
                    throw new InvalidOperationException("broken");
                }
                finally
                {
                    log.Add("inner");
                }
            }

            Co Outer()
            {
                try
                {
                    yield return Wait.Run(Inner());
                    log.Add("never");
                }
                finally
                {
                    log.Add("outer");
                }
            }

            Place<Probe>("o").StartRoutine(Outer());
            host.Step(5);
            Assert.Equal(["inner", "outer"], log);
            Assert.Single(host.Errors);
        },
        ["hiding a screen ends its routines but not its tasks"] = host =>
        {
            var probe = Place<Probe>("o");
            bool routine = false, task = false;
            Co Steps()
            {
                yield return Wait.Seconds(1);
                routine = true;
            }

            async Task Delay()
            {
                await Frames.Delay(1);
                task = true;
            }

            probe.StartRoutine(Steps());
            Delay().Forget("delay");
            probe.SceneObject.SetActive(false);
            host.Advance(2);
            Assert.False(routine);
            Assert.True(task);
        },
        ["routines wait in game time, streams in real time"] = host =>
        {
            TimeSpan routine = default, stream = default;
            Co Steps()
            {
                yield return Wait.Seconds(5);
                routine = Clock.Real;
            }

            Place<Probe>("o").StartRoutine(Steps());
            using var timeOut = new Subject<int>().TimeOut(TimeSpan.FromSeconds(5)).Subscribe(_ => { }, _ => { }, _ => stream = Clock.Real);
            host.Advance(6, real: true);
            Assert.Equal(4, routine.TotalSeconds, 0.1);
            Assert.Equal(5, stream.TotalSeconds, 0.1);
        },
        ["a time-out counts from the subscription and from each element"] = host =>
        {
            List<double> ends = [];
            var subject = new Subject<int>();
            new Subject<int>().TimeOut(TimeSpan.FromSeconds(60)).Subscribe(_ => { }, _ => { }, result => ends.Add(Clock.Real.TotalSeconds));
            subject.TimeOut(TimeSpan.FromSeconds(60)).Subscribe(_ => { }, _ => { }, result => ends.Add(Clock.Real.TotalSeconds));
            host.Advance(50, real: true);
            subject.OnNext(1);
            host.Advance(70, real: true);
            Assert.Equal([60, 110], ends.Select(end => Math.Round(end)));
        },
        ["all listeners end on the newest value, and a failing one starves nobody"] = host =>
        {
            host.ExpectError("listener");
            var value = new ReactiveValue<int>();
            List<int> first = [], last = [];
            value.Subscribe(v =>
            {
                first.Add(v);
                if (v == 1)
                {
                    value.Value = 2;
                }
            });
            value.Subscribe(_ => throw new InvalidOperationException("listener"));
            value.Subscribe(last.Add);
            Assert.Empty(last);
            value.Value = 1;
            Assert.Equal([1, 2], first);
            Assert.Equal([1, 2], last);
        },
        ["presses within a second of the last one are left out"] = host =>
        {
            var (presses, passed) = (new Subject<double>(), new List<double>());
            presses.ThrottleFirst(TimeSpan.FromSeconds(1)).Subscribe(passed.Add);
            presses.OnNext(0);
            host.Advance(0.9, real: true);
            presses.OnNext(0.9);
            host.Advance(0.1, real: true);
            presses.OnNext(1);
            Assert.Equal([0, 1], passed);
        },
        ["an interval keeps its beat from the first period on"] = host =>
        {
            List<double> ticks = [];
            Observable.Interval(TimeSpan.FromSeconds(0.5)).Subscribe(_ => ticks.Add(Clock.Real.TotalSeconds)).AddTo(Place<Probe>("o"));
            host.Advance(10.1, real: true);
            Assert.Equal(20, ticks.Count);
            Assert.InRange(ticks[0], 0.5, 0.54);
            Assert.InRange(ticks[^1], 10, 10.04);
        },
        ["a stream of frames begins with the next one"] = host =>
        {
            var (inside, outside) = (0, 0);
            var probe = Place<Probe>("o");
            probe.OnEachFrame = () =>
            {
                probe.OnEachFrame = () => { };
                Streams.EveryFrame().Subscribe(_ => inside++).AddTo(probe);
            };
            Streams.EveryFrame().Subscribe(_ => outside++).AddTo(probe);
            host.Step();
            Assert.Equal((0, 1), (inside, outside));
            host.Step();
            Assert.Equal((1, 2), (inside, outside));
            probe.SceneObject.Destroy();
            host.Step();
            Assert.Equal((1, 2), (inside, outside));
        },
        ["tasks wait for the next frame, and their token ends them"] = host =>
        {
            List<string> log = [];
            using var cancel = new CancellationTokenSource();
            async Task Steps()
            {
                log.Add("a");
                await Frames.Next();
                log.Add("b");
                await Frames.Until(() => false, 1e9, cancel.Token);
            }

            var task = Steps();
            host.Step();
            Assert.Equal(["a", "b"], log);
            cancel.Cancel();
            host.Step();
            Assert.True(task.IsCanceled);
        },
        ["waiting for a routine that was stopped or has ended goes on in a later frame"] = host =>
        {
            var probe = Place<Probe>("o");
            var frames = 0;
            Co Short()
            {
                yield break;
            }

            Co Endless()
            {
                while (true)
                {
                    yield return null;
                }
            }

            Co Parent()
            {
                yield return probe.StartRoutine(Short());
                frames = (int)EngineHost.Current.FrameCount;
                var endless = probe.StartRoutine(Endless());
                endless.Stop();
                yield return endless;
                frames = ((int)EngineHost.Current.FrameCount * 10) + frames;
            }

            probe.StartRoutine(Parent());
            Assert.Equal(0, frames);
            host.Step(3);
            Assert.Equal(21, frames);
            Assert.Equal(0, host.Counts.Routines);
        },
        ["a rectangle's size follows from its anchors at once"] = host =>
        {
            var parent = SceneObject.Ui("parent");
            ((RectTransform)parent.Transform).SizeDelta = new(400, 300);
            var child = SceneObject.Ui("child");
            Scene.Place(child, parent.Transform);
            var rect = (RectTransform)child.Transform;
            (rect.AnchorMin, rect.AnchorMax, rect.SizeDelta) = (Vector2.Zero, Vector2.One, new(-20, -10));
            Assert.Equal(new Vector2(380, 290), rect.Size);
        },
        ["a group follows its text in the same call"] = host =>
        {
            var canvas = PlaceCanvas();
            var label = new Label { Text = "a", Wraps = false };
            var group = SceneObject.Ui("group", new HorizontalGroup { ControlsWidth = true }, new FitContent { FitsWidth = true });
            Scene.Place(SceneObject.Ui("label", label), group.Transform);
            Scene.Place(group, canvas);
            Layout.Now((RectTransform)group.Transform);
            var before = ((RectTransform)group.Transform).Size.X;
            label.Text = "a much longer text";
            Layout.Now((RectTransform)group.Transform);
            Assert.True(((RectTransform)group.Transform).Size.X > before * 3);
        },
        ["a part outside of nested clips cannot be pressed"] = host =>
        {
            var canvas = PlaceCanvas();
            var outer = Box("outer", canvas, new(200, 200), new ClipRect());
            var inner = Box("inner", outer.Transform, new(400, 100), new ClipRect());
            var button = Box("button", inner.Transform, new(60, 60), new Image(), new Button());
            host.Press(button);
            ((RectTransform)button.Transform).AnchoredPosition = new(150, 0);
            Assert.Contains("outside of its clip", Assert.Throws<InvalidOperationException>(() => host.Press(button)).Message, StringComparison.Ordinal);
        },
        ["a cover is named, and a group that does not answer swallows the press"] = host =>
        {
            var canvas = PlaceCanvas();
            var clicks = 0;
            var button = new Button();
            var o = Box("button", canvas, new(60, 60), new Image(), button);
            button.SetAction(() => clicks++);
            host.Press(o);
            var cover = Box("cover", canvas, new(100, 100), new Image { Colour = Colour.Clear });
            Assert.Contains("covered by", Assert.Throws<InvalidOperationException>(() => host.Press(o)).Message, StringComparison.Ordinal);
            cover.Destroy();
            o.Add(new CanvasGroup { Interactable = false });
            Assert.Contains("does not answer", Assert.Throws<InvalidOperationException>(() => host.Press(o)).Message, StringComparison.Ordinal);
            Assert.Equal(1, clicks);
        },
        ["controls tell real changes only"] = host =>
        {
            var canvas = PlaceCanvas();
            var (toggle, slider, changes) = (new ToggleControl(), new Slider { Maximum = 10 }, new List<object>());
            Box("toggle", canvas, new(60, 60), new Image(), toggle);
            Box("slider", canvas, new(60, 60), new Image(), slider);
            slider.SetSilently(8);
            toggle.Changed.Subscribe(on => changes.Add(on));
            slider.Changed.Subscribe(value => changes.Add(value));
            toggle.IsOn = false;
            slider.Value = 8;
            slider.Maximum = 5;
            toggle.IsOn = true;
            Assert.Equal<object>([5f, true], changes);
        },
        ["a field keeps its keys and leaves the others to the window"] = host =>
        {
            var canvas = PlaceCanvas();
            var label = new Label();
            var field = new TextField { TextLabel = label };
            var o = Box("field", canvas, new(200, 40), new Image(), field);
            Scene.Place(SceneObject.Ui("text", label), o.Transform);
            List<string> log = [];
            var window = Place<Probe>("window");
            window.OnEachFrame = () =>
            {
                foreach (var key in new[] { Key.Backspace, Key.Return, Key.Escape }.Where(Input.WentDown))
                {
                    log.Add($"{key} {field.IsFocused}");
                }
            };
            field.EditEnded.Subscribe(text => log.Add($"ended {text}"));
            host.Type("field", "abc");
            host.Key(Key.Backspace);
            Assert.Equal("ab", field.Text);
            host.Key(Key.Return);
            host.Press(o);
            host.Key(Key.Escape);
            Assert.Equal(["ended ab", "Return False", "Escape True", "ended ab"], log);
        },
        ["a list binds its few cells anew"] = host =>
        {
            var canvas = PlaceCanvas();
            var list = new Numbers { CellSize = 100, Cell = () => SceneObject.Ui("cell").Add(new Number()) };
            Box("list", canvas, new(100, 400), list);
            list.UpdateContents([.. Enumerable.Range(0, 7)]);
            var cells = list.Cells.Count;
            list.JumpTo(6, 1);
            Assert.Equal(cells, list.Cells.Count);
            Assert.True(cells < 7);
            Assert.Equal([3, 4, 5, 6], list.Cells.Where(cell => cell.SceneObject.ActiveSelf).Select(cell => ((Number)cell).Shown).Order());
            list.UpdateContents([.. Enumerable.Range(0, 10_000)]);
            Assert.Equal(cells, list.Cells.Count);
        },
        ["tags colour and style, and strangers' tags are shown"] = host =>
        {
            TextStyles.Set("G5", new(0xff0000));
            var layout = new TextLayout(new($"<#ff5a5a>1</color>/2 <style=G5>x {Markup.Escape("<b>")}", TextLook.Plain, 20));
            Assert.Equal("1/2 x <b>", layout.PlainText);
            Assert.Equal([0xff5a5a, null, (Colour)0xff0000], layout.Runs.Select(run => run.Colour).Distinct());
        },
        ["a tween starts after its delay, ends exactly and completes once"] = host =>
        {
            var o = new SceneObject("o", new Probe());
            Scene.Place(o);
            o.SetActive(false);
            var (completed, killed) = (0, 0);
            var tween = o.Transform.MoveX(10, 1).Delay(1).OnComplete(() => completed++);
            var other = o.Transform.MoveY(10, 1).OnComplete(() => killed++);
            host.Advance(0.5);
            other.Kill();
            Assert.Equal(0, o.Transform.Position.X);
            host.Advance(1);
            Assert.InRange(o.Transform.Position.X, 0.1f, 9.9f);
            host.Advance(2);
            Assert.Equal((10f, 1, 0), (o.Transform.Position.X, completed, killed));
            Assert.True(tween.IsComplete);
        },
        ["an animator acts inside of the call and tells each event once"] = host =>
        {
            List<string> log = [];
            var animator = new Animator
            {
                Definition = new(
                    new AnimatorState("Idle", 0),
                    new AnimatorState("Show", 1) { Next = "Idle", Events = [new(0, _ => log.Add("begin")), new(0.5f, _ => log.Add("middle")), new(1, _ => log.Add("end"))] }),
            };
            Scene.Place(new("o", animator));
            animator.Play("Nothing");
            Assert.Equal("Idle", animator.Current().Name);
            animator.Play("Show");
            Assert.Equal(("Show", 1f), (animator.Current().Name, animator.Current().Length));
            host.Advance(5);
            Assert.Equal(["begin", "middle", "end"], log);
            Assert.Equal("Idle", animator.Current().Name);
            animator.Play("Show", at: 1);
            host.Advance(1);
            Assert.Equal(3, log.Count);
        },
        ["a puppet keeps its weapon, and loops at its own speed"] = host =>
        {
            var clip = new PuppetClip("idle", 1) { Bones = [new("body", BoneProperty.Rotation, new Keyframe(0, 0), new Keyframe(1, 90))] };
            var puppet = new Puppet { Data = new("p", [new("body", null, 0, 100)], [new("hand", "body", "fist")], [clip]) };
            Scene.Place(new("o", puppet));
            var rounds = 0;
            puppet.Tracks.Set(0, "idle", true)!.TimeScale = 2;
            puppet.Completed.Subscribe(_ => rounds++);
            puppet.Slot("hand")!.Override = "sword";
            host.Advance(3);
            puppet.SlotsToSetup();
            Assert.Equal("sword", puppet.Slot("hand")!.Override);
            Assert.InRange(rounds, 5, 6);
            Assert.Null(puppet.Tracks.Set(0, "nothing", false));
            Assert.Equal(new Vector3(0, 1, 0), puppet.Bone("body")!.Value.WorldPosition);
        },
        ["an effect ends once, seen or not"] = host =>
        {
            var ended = 0;
            var effect = new ParticleEffect { Data = new("e", new Emitter("spark") { Burst = 5, Lifetime = 0.5f }) };
            Scene.Place(new("o", effect)).Transform.Position = new(1000, 0, 0);
            effect.Ended += () => ended++;
            host.Advance(0.2);
            Assert.Equal(5, effect.ParticleCount);
            host.Advance(3);
            Assert.True(effect.IsStopped);
            Assert.Equal(1, ended);
        },
        ["a timeline loops while its switch is on, and puts back what it changed"] = host =>
        {
            var (on, rounds) = (true, 0);
            var camera = new Camera2D();
            var player = new TimelinePlayer();
            Scene.Place(new("camera", camera));
            Scene.Place(new("player", player));
            player.Bind("zoom", camera.SceneObject);
            player.Play(new(
                3,
                new LoopTrack("loop", () => on, new TimelineClip(0, 1)),
                new SignalTrack("signal", new TimelineClip(0.5f, 0.1f, (System.Action)(() => rounds++))),
                new CameraTrack("zoom", new TimelineClip(0, 3, 2f))));
            host.Advance(5);
            Assert.True(rounds >= 4);
            Assert.Equal(2f, camera.OrthographicSize);
            on = false;
            host.Advance(4);
            Assert.False(player.IsPlaying);
            Assert.Equal(3.2f, camera.OrthographicSize);
        },
        ["a canvas stays put on the screen while its camera shakes"] = host =>
        {
            var canvas = PlaceCanvas();
            var box = Box("box", canvas, new(50, 50), new Image());
            var camera = Camera2D.Main!;
            var before = camera.WorldToScreen(box.Transform.Position);
            camera.Transform.Position = new(5, 3, 0);
            Assert.Equal(before, camera.WorldToScreen(box.Transform.Position));
        },
        ["templates share nothing"] = host =>
        {
            if (!Templates.Contains("test/box"))
            {
                Templates.Add("test/box", () => new("box", new Probe()));
            }

            var (a, b) = (Templates.Create("test/box")!, Templates.Create("test/box")!);
            Assert.NotSame(a, b);
            Assert.NotSame(a.Get<Probe>(), b.Get<Probe>());
        },
        ["only addresses of the web are opened"] = host =>
        {
            EngineHost.Current.Services.System.OpenUrl("file:///etc/passwd");
            EngineHost.Current.Services.System.OpenUrl("https://example.org/a");
            Assert.Equal(["https://example.org/a"], host.Recorded.System.Opened);
        },
    };

    public static TheoryData<string> Names => [.. Cases.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void Contract(string name)
    {
        using var host = TestHost.Start();
        Cases[name](host);
    }

    private static T Place<T>(string name)
        where T : Component, new() => Scene.Place(new(name, new T())).Get<T>()!;

    private static Transform PlaceCanvas()
    {
        Scene.Place(new("camera", new Camera2D()));
        return Scene.Place(SceneObject.Ui("canvas", new Canvas())).Transform;
    }

    private static SceneObject Box(string name, Transform parent, Vector2 size, params Component[] components)
    {
        var o = SceneObject.Ui(name, components);
        ((RectTransform)o.Transform).SizeDelta = size;
        return Scene.Place(o, parent);
    }

    private sealed class Numbers : ScrollList<int, object>;

    private sealed class Number : ListCell<int, object>
    {
        public int Shown { get; private set; }

        public override void UpdateContent(int item) => Shown = item;
    }

    private sealed class Probe : Component
    {
        public List<string> Log { get; } = [];

        public System.Action OnCreate { get; set; } = () => { };

        public System.Action OnEachFrame { get; set; } = () => { };

        protected override void OnCreated()
        {
            Log.Add("created");
            OnCreate();
        }

        protected override void OnActivated() => Log.Add("activated");

        protected override void OnDeactivated() => Log.Add("deactivated");

        protected override void OnDiscarded() => Log.Add("discarded");

        protected override void OnFrame()
        {
            Log.Add("frame");
            OnEachFrame();
        }
    }
}
