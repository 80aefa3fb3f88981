namespace Velmora.Engine.Tests;

using R3;
using static Velmora.Engine.Tests.Stage;

/// <summary>The pointer, keys and controls.</summary>
internal static class ControlCases
{
    public static readonly Cases All = new()
    {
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
    };
}
