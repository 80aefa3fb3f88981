namespace Velmora.Engine.Tests;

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
    };
}
