/*
 * Checks the life of scene objects, from creation through frames and contacts to destruction and
 * scene change. Each entry of the table pairs a sentence with a delegate that gets a host, builds
 * objects, drives time with the host's steps and compares what was written down. The components
 * under test log each hook as it is called, so a case proves order and count together by comparing
 * whole lists. Scene and Templates are static, so objects and templates are reached by name rather
 * than handed through the host.
 */
namespace Velmora.Engine.Tests;

using System.Numerics;
using R3;
using static Velmora.Engine.Tests.Stage;

/// <summary>Objects, their hooks and the order of a frame.</summary>
internal static class SceneCases
{
    public static readonly Cases All = new()
    {
        ["a hidden part is created when it is first shown"] = host =>
        {
            Probe root = new(), part = new();
            var child = new SceneObject("child", part);
            // Hidden before it is placed, so creating the root must not create it. It is shown
            // again while the root is still hidden, and its log is read once both are active: one
            // creation and one activation in all.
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
            // The object hides itself in the middle of its own creation. It was never activated,
            // so no deactivation may follow, and the second component, whose turn had not come,
            // gets no hook at all.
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
                // Asked inside the hook, straight after Destroy, since the object must be gone
                // before the frame ends. The flag starts as true, so the case also fails if the
                // hook never runs.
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
                // The first object has a frame in both steps, so this guard keeps the second from
                // being placed twice. In step one it exists but has had no call, in step two it
                // gets its first.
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
        ["what a component owns goes with it, also what comes too late"] = host =>
        {
            List<string> gone = [];
            var probe = Place<Probe>("o");
            probe.SceneObject.SetActive(false);
            // Handed over after hiding, when no deactivation is left to dispose of it. The same
            // holds for the next one, which comes after Destroy; both must still be disposed of,
            // in the order they were given.
            probe.OwnWhileActive(Disposable.Create(() => gone.Add("hidden")));
            probe.SceneObject.Destroy();
            probe.Own(Disposable.Create(() => gone.Add("late")));
            Assert.Equal(["hidden", "late"], gone);
        },
        ["templates share nothing"] = host =>
        {
            if (!Templates.Contains("test/box"))
            {
                // The factory builds a new object and a new Probe at each call, and that is what
                // lets the two results differ. The name is added only if it is not there yet.
                Templates.Add("test/box", () => new("box", new Probe()));
            }

            var a = Templates.Create("test/box")!;
            var b = Templates.Create("test/box")!;
            Assert.NotSame(a, b);
            Assert.NotSame(a.Get<Probe>(), b.Get<Probe>());
        },
        ["tagged boxes tell when they meet, touch and part"] = host =>
        {
            var a = new Touching();
            var b = new Touching();
            var left = Scene.Place(new("left", new BoxCollider(), a) { Tag = "Player" });
            var right = Scene.Place(new("right", new BoxCollider { Size = new(2, 2) }, b) { Tag = "Enemy" });
            // Lies where the left box starts, yet neither log may name it, because it has no tag.
            Scene.Place(new("untagged", new BoxCollider()));
            // Moved before the first step, as both boxes are placed at the same spot and would
            // otherwise meet at once. With a width of 2 around x = 5, this box begins at x = 4.
            right.Transform.Position = new(5, 0, 0);
            host.Step();
            left.Transform.Position = new(3.6f, 0, 0);
            host.Step(2);
            right.SetActive(false);
            host.Step();
            right.SetActive(true);
            host.Step();
            left.Transform.Position = default;
            host.Step(2);
            // Step by step: apart, nothing; moved to 3.6, Enter and then Stay; right hidden, no
            // Exit; right shown, Enter again; moved away, one Exit for two steps.
            Assert.Equal(["Enter right", "Stay right", "Enter right", "Exit right"], a.Log);
            Assert.Equal(["Enter left", "Stay left", "Enter left", "Exit left"], b.Log);
        },
        ["a new scene takes the place of the old one, but for what survives"] = host =>
        {
            if (!Templates.Contains("Scenes/test"))
            {
                Templates.Add("Scenes/test", () => new("new"));
            }

            Scene.Place(new("old"));
            Scene.Place(new("kept") { SurvivesSceneLoad = true });
            // The name is looked up under "Scenes/". The roots have already changed when Load
            // returns, but the task is completed only by the next step, so code that awaits it
            // goes on a step later.
            var loading = Scene.Load("test");
            Assert.Equal(["kept", "new"], Scene.Roots.Select(root => root.SceneObject.Name));
            Assert.False(loading.IsCompleted);
            host.Step();
            Assert.True(loading.IsCompleted);
        },
        ["who destroys himself while he leaves is discarded once, and no longer changes"] = host =>
        {
            var probe = new Probe();
            // Leaving calls Destroy from within its own OnDeactivated, so the destruction begins
            // while SetActive(false) is still at work. The probe on the same object must still get
            // both hooks, once each and in order.
            var o = Scene.Place(new("o", new Leaving(), probe));
            o.SetActive(false);
            Assert.Equal(["created", "activated", "deactivated", "discarded"], probe.Log);
            o.Transform.Position = Vector3.One;
            o.SetActive(true);
            // The position stays zero and the object stays dead. The two calls on the destroyed
            // object, one for the position and one for SetActive, leave one note each.
            Assert.Equal((false, Vector3.Zero, 2), (o.Alive(), o.Transform.Position, host.Notes.Count));
        },
        ["nobody meets a box that was destroyed in the same step"] = host =>
        {
            Touching first = new(), second = new();
            var gone = Scene.Place(new("gone", new Probe(), new BoxCollider()) { Tag = "x" });
            Scene.Place(new("first", first, new BoxCollider()) { Tag = "x" });
            Scene.Place(new("second", second, new BoxCollider()) { Tag = "x" });
            // The action stays set, so meeting the second box calls Destroy again on an object
            // already gone, which must do no harm. The second box must not hear of the destroyed
            // one, though all three began the step in one place.
            first.OnTouch = gone.Destroy;
            host.Step();
            Assert.Equal(["Enter gone", "Enter second"], first.Log);
            Assert.Equal(["Enter first"], second.Log);
        },
        ["a template of the world has its canvases laid out as well"] = host =>
        {
            // Filled by the factory, which runs only when the template is created.
            SceneObject? last = null;
            Templates.Add("test/world", () =>
            {
                var world = new SceneObject("world");
                var row = SceneObject.Ui("row", new HorizontalGroup());
                Scene.Place(row, world.Transform);
                Scene.Place(SceneObject.Ui("a"), row.Transform);
                Scene.Place(last = SceneObject.Ui("b"), row.Transform);
                return world;
            });
            Templates.Create("test/world");
            // Read with no step after Create, so the group must have set out its children by then,
            // although their root is a plain object and no canvas.
            Assert.Equal(150, last!.Rect().AnchoredPosition.X);
        },
    };

    private sealed class Touching : Component
    {
        public List<string> Log { get; } = [];

        /// <summary>
        /// Takes a number so that the Destroy method of an object can be assigned as it is;
        /// OnContact passes 0.
        /// </summary>
        public Action<float> OnTouch { get; set; } = _ => { };

        protected override void OnContact(BoxCollider other, Contact kind)
        {
            Log.Add($"{kind} {other.SceneObject.Name}");
            OnTouch(0);
        }
    }

    private sealed class Leaving : Component
    {
        protected override void OnDeactivated() => SceneObject.Destroy();
    }
}
