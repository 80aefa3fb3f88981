/*
 * Checks pointer, key, control and list behaviour through a table that pairs a sentence with a
 * delegate taking a host. A case builds a small scene with helpers such as PlaceCanvas and Box,
 * drives it through the host with presses, keys, drags and steps, and asserts on the controls or
 * on a log. Events posted to the engine are followed by a step before the result is read, so the
 * order of post, step and assert matters. Part sizes are in canvas units, while drags and posted
 * pointers are in screen pixels: on the starting screen 640 units cover 720 pixels, so 100 units
 * are 112.5 pixels.
 */
namespace Velmora.Engine.Tests;

using System.Numerics;
using R3;
using static Velmora.Engine.Tests.Stage;

/// <summary>The pointer, keys and controls.</summary>
internal static class ControlCases
{
    /// <summary>
    /// The entries share no locals: each delegate builds what it needs from the host it gets. State
    /// that the engine keeps statically, such as Input, BackStack and Screen, is reached directly
    /// and not through the host.
    /// </summary>
    public static readonly Cases All = new()
    {
        ["a part outside of nested clips cannot be pressed"] = host =>
        {
            var canvas = PlaceCanvas();
            var outer = Box("outer", canvas, new(200, 200), new ClipRect());
            var inner = Box("inner", outer.Transform, new(400, 100), new ClipRect());
            var button = Box("button", inner.Transform, new(60, 60), new Image(), new Button());
            // This press must pass without an exception, so that the later one can fail only
            // because the button has moved.
            host.Press(button);
            ((RectTransform)button.Transform).AnchoredPosition = new(150, 0);
            // After the move the button spans x from 120 to 180. That is inside inner, which
            // reaches to 200, but outside outer, which ends at 100, so looking at the nearest clip
            // alone would not be enough.
            Assert.Contains(
                "outside of its clip", Assert.Throws<InvalidOperationException>(() => host.Press(button)).Message,
                StringComparison.Ordinal);
        },
        ["a cover is named, and a group that does not answer swallows the press"] = host =>
        {
            var canvas = PlaceCanvas();
            var clicks = 0;
            var button = new Button();
            var o = Box("button", canvas, new(60, 60), new Image(), button);
            button.SetAction(() => clicks++);
            host.Press(o);
            // The cover is fully transparent and placed after the button, so it lies in front. It
            // has to block the press all the same: what counts is the hit, not what can be seen.
            var cover = Box("cover", canvas, new(100, 100), new Image { Colour = Colour.Clear });
            Assert.Contains("covered by", Assert.Throws<InvalidOperationException>(() => host.Press(o)).Message, StringComparison.Ordinal);
            cover.Destroy();
            // The group sits on the button's own object. The cover is destroyed first, or the
            // message would again be about covering.
            o.Add(new CanvasGroup { Interactable = false });
            Assert.Contains(
                "does not answer", Assert.Throws<InvalidOperationException>(() => host.Press(o)).Message, StringComparison.Ordinal);
            // Only the very first press reached the action; the two refused ones must not have
            // counted before they threw.
            Assert.Equal(1, clicks);
        },
        ["controls tell real changes only"] = host =>
        {
            var canvas = PlaceCanvas();
            var toggle = new ToggleControl();
            var slider = new Slider { Maximum = 10 };
            var changes = new List<object>();
            Box("toggle", canvas, new(60, 60), new Image(), toggle);
            Box("slider", canvas, new(60, 60), new Image(), slider);
            // Gives the slider its starting value of 8 before anyone listens, so that the later
            // assignment of 8 is no change.
            slider.SetSilently(8);
            toggle.Changed.Subscribe(on => changes.Add(on));
            slider.Changed.Subscribe(value => changes.Add(value));
            toggle.IsOn = false;
            slider.Value = 8;
            // Lowering the maximum from 10 to 5 pulls the value from 8 down to 5. That is a real
            // change and is told, whereas setting false on a toggle that is off and 8 on a slider
            // at 8 tells nothing.
            slider.Maximum = 5;
            toggle.IsOn = true;
            // The order counts too: the 5 from the new maximum comes before the true of the
            // toggle.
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
            // Stands for a window that looks at keys each frame. It logs the focus along with the
            // key, which shows whether the field had already let go when the window saw it.
            window.OnEachFrame = () =>
            {
                foreach (var key in new[] { Key.Backspace, Key.Return, Key.Escape }.Where(Input.WentDown))
                {
                    log.Add($"{key} {field.IsFocused}");
                }
            };
            field.EditEnded.Subscribe(text => log.Add($"ended {text}"));
            // A second onlooker that runs as a routine. "quit?" is missing from the expected log,
            // so Escape must no longer be reported as down when the routine looks.
            Co Root()
            {
                while (true)
                {
                    log.AddRange(Input.WentDown(Key.Escape) ? ["quit?"] : Array.Empty<string>());
                    yield return null;
                }
            }

            window.StartRoutine(Root());
            host.Type("field", "abc");
            // Backspace belongs to the field while it is being edited: the text shrinks from "abc"
            // to "ab", and the window's log gets no Backspace entry.
            host.Key(Key.Backspace);
            Assert.Equal("ab", field.Text);
            host.Key(Key.Return);
            // Return has ended the edit, so the field needs a press to get the focus back before
            // Escape is tried.
            host.Press(o);
            host.Key(Key.Escape);
            // The two keys differ in order. With Return the field ends first and the window then
            // sees the key with the focus gone; with Escape the window sees the key while the
            // field is still focused, and the end follows.
            Assert.Equal(["ended ab", "Return False", "Escape True", "ended ab"], log);
        },
        ["a list binds its few cells anew"] = host =>
        {
            var canvas = PlaceCanvas();
            // The factory is called when the list needs another cell, so the number of cells tells
            // how often it made one.
            var list = new Numbers { CellSize = 100, Cell = () => SceneObject.Ui("cell").Add(new Number()) };
            Box("list", canvas, new(100, 400), list);
            list.UpdateContents([.. Enumerable.Range(0, 7)]);
            var cells = list.Cells.Count;
            // Alignment 1 puts item 6 at the far end. The window of 400 holds four cells of 100,
            // hence the items 3 to 6.
            list.JumpTo(6, 1);
            Assert.Equal(cells, list.Cells.Count);
            Assert.True(cells < 7);
            // Cells are reused, so their order in the list need not follow the items. Inactive
            // ones may still hold an old number, which is why they are filtered out before
            // sorting.
            Assert.Equal([3, 4, 5, 6], list.Cells.Where(cell => cell.SceneObject.ActiveSelf).Select(cell => ((Number)cell).Shown).Order());
            // The number of cells depends on the window and not on the contents: 10,000 items must
            // get by with the cells that served 7.
            list.UpdateContents([.. Enumerable.Range(0, 10_000)]);
            Assert.Equal(cells, list.Cells.Count);
        },
        ["a dialog that Escape opens stays open, whoever opens it"] = host =>
        {
            var canvas = PlaceCanvas();
            var dialog = Box("dialog", canvas, new(100, 100));
            var closer = dialog.Add(new Probe());
            // The dialog closes itself on Escape. If it saw the same key press that opened it, it
            // would be shut again within that frame.
            closer.OnEachFrame = () => CloseOn(Key.Escape, closer);
            var opener = Place<Probe>("opener");
            // Opens on Escape and otherwise leaves the dialog as it is. Without the second operand
            // an opener that runs each frame would close the dialog one frame after opening it.
            void Open() => dialog.SetActive(Input.WentDown(Key.Escape) || dialog.ActiveSelf);
            Co Watch()
            {
                while (true)
                {
                    Open();
                    yield return null;
                }
            }

            // Each round opens the dialog from another place in the frame, since the place decides
            // whether the dialog's own component still gets to run after the opening.
            foreach (var step in new[] { "posted work", "component", "stream", "routine" })
            {
                dialog.SetActive(false);
                // Disposed at the end of the round, so that the stream does not open the dialog in
                // later rounds; on the other rounds it is null, which using accepts.
                using var stream = step == "stream" ? Observable.EveryUpdate().Subscribe(_ => Open()) : null;
                // Replaced with an empty action on the other rounds, or the component would go on
                // opening the dialog in place of the way under test.
                opener.OnEachFrame = step == "component" ? Open : () => { };
                var routine = step == "routine" ? opener.StartRoutine(Watch()) : null;
                host.Step();
                if (step == "posted work")
                {
                    // Posted after the idle step and before the key, so that the work is still
                    // waiting when the frame with Escape begins.
                    MainThread.Post(Open);
                }

                host.Key(Key.Escape);
                Assert.True(dialog.ActiveSelf, step);
                // One more frame without the key shows that the closing was not merely put off.
                host.Step();
                Assert.True(dialog.ActiveSelf, step);
                routine?.Stop();
            }
        },
        ["Escape closes the top window only, and the program is asked to end when nobody uses it"] = host =>
        {
            var canvas = PlaceCanvas();
            var root = Place<Probe>("root");
            var quits = 0;
            // Stands for the program's own quit handling. It counts an Escape only if no window
            // has used the key by the time the routine looks.
            Co Watch()
            {
                while (true)
                {
                    quits += Input.WentDown(Key.Escape) ? 1 : 0;
                    yield return null;
                }
            }

            root.StartRoutine(Watch());
            // ToArray makes the windows now and once. Left lazy, the query would place and push
            // new windows each time it was enumerated.
            var windows = new[] { "below", "tutorial", "popup" }.Select(name =>
            {
                var probe = new Probe();
                Box(name, canvas, new(100, 100), probe);
                probe.OnEachFrame = () => CloseOn(Key.Escape, probe);
                BackStack.Push(probe);
                return probe.SceneObject;
            }).ToArray();
            host.Step();
            // The tutorial is hidden but not taken off the stack, so the stack still has to cope
            // with an entry that can no longer answer.
            windows[1].SetActive(false); // without taking its leave
            host.Key(Key.Escape);
            // The popup was pushed last and takes the key alone; "below" stays open because
            // CloseOn found another window on top and the key was used up.
            Assert.Equal([true, false, false], windows.Select(window => window.ActiveSelf));
            // With the popup and the tutorial gone, the key must reach "below" although the
            // tutorial never left the stack.
            host.Key(Key.Escape);
            Assert.False(windows[0].ActiveSelf);
            Assert.Equal(0, quits);
            // No window is left to use the key, so the routine sees it and counts the one request
            // to quit.
            host.Key(Key.Escape);
            Assert.Equal(1, quits);
        },
        ["quick clicks are counted, and a way of ten pixels is a drag"] = host =>
        {
            var listener = new Pointed();
            var view = new Dragged();
            var back = Box("back", PlaceCanvas(), new(300, 300), new Image(), view);
            var o = Box("o", back.Transform, new(100, 100), new Image(), listener);
            host.Press(o);
            host.Press(o);
            // The pause breaks the series of quick clicks: the next click counts as 1 again and
            // not as 3.
            host.Step(20);
            host.Press(o);
            host.Step(20);
            // Five pixels are too short for a drag, so the listener still gets a click. Thirty are
            // enough, and the last "down 1" stays without one.
            host.Drag(o, 5, 0);
            host.Drag(o, 30, 0);
            Assert.Equal(
                ["enter", "down 1", "click 1", "down 1", "click 2", "down 1", "click 1", "down 1", "click 1", "down 1"], listener.Log);
            // The drag starts on the child, which does not handle drags, and goes to the parent,
            // which does. Distinct drops repeats, so the case does not depend on how often the
            // pointer enters.
            Assert.Equal(["enter", "drag begin", "drag end"], view.Log.Distinct());
        },
        ["a price that comes to the pointer waits, and one that the pointer goes to does not"] = host =>
        {
            var canvas = PlaceCanvas();
            var clicks = 0;
            Button button = new();
            Box("button", canvas, new(200, 200), new Image(), button);
            button.SetAction(() => clicks++);
            var cover = Box("cover", canvas, new(400, 400), new Image(), new Button());
            // The pointer works in pixels around the screen's middle. The button is 200 units wide
            // and so reaches 112.5 pixels to each side; the cover reaches 225.
            var middle = Screen.Size / 2;
            Uncover(middle);
            Press(after: 0, expected: 1);

            // From here on a button that turns up under a resting pointer has to wait 1.5 seconds
            // before a press counts.
            button.Settle = TimeSpan.FromSeconds(1.5);
            Uncover(middle);
            Press(after: 0.1, expected: 1);
            // This comes about 1.1 seconds after the uncovering and is still refused. The next
            // wait of 1.6 is longer than 1.5 by itself, so it is enough even if counted from this
            // press.
            Press(after: 1, expected: 1);
            Press(after: 1.6, expected: 2);

            // Now the pointer starts 150 pixels from the middle, outside the button, and walks in
            // by steps of 5 down to 80. As it came to the button by itself, the press counts
            // without any wait.
            Uncover(middle + new Vector2(150, 0));
            for (var way = 145; way >= 80; way -= 5)
            {
                Move(middle + new Vector2(way, 0));
            }

            Press(after: 0, expected: 3);

            // With the largest possible span the press counts at once, where the same uncovering
            // with 1.5 seconds refused it.
            button.Settle = TimeSpan.MaxValue; // until something is known, and only for a hand that rests
            Uncover(middle);
            Press(after: 0, expected: 4);

            void Uncover(Vector2 pointer)
            {
                cover.SetActive(true);
                // Presses the cover beside the button, 150 pixels left of the middle, so that the
                // click lands on the cover and leaves the count alone. The pointer then moves to
                // its place before the cover goes.
                host.Press(middle - new Vector2(150, 0));
                Move(pointer);
                cover.SetActive(false);
                host.Step();
            }

            void Move(Vector2 pointer)
            {
                host.Engine.Post(new InputEvent.PointerMoved(pointer));
                host.Step();
            }

            void Press(double after, int expected)
            {
                // Waits in real time before the press. The posted down and up carry no position,
                // so they happen wherever the pointer was last moved to.
                host.Advance(after, real: true);
                host.Engine.Post(new InputEvent.PointerDown());
                host.Engine.Post(new InputEvent.PointerUp());
                host.Step();
                Assert.Equal(expected, clicks);
            }
        },
        ["a part that does not answer swallows presses but lets its list be dragged"] = host =>
        {
            var content = SceneObject.Ui("content");
            var scroll = new ScrollView { Content = content.Rect() };
            var view = Box("view", PlaceCanvas(), new(200, 200), new Image(), new ClipRect(), scroll);
            Scene.Place(content, view.Transform).Rect().SizeDelta = new(200, 1000);
            var clicks = 0;
            // The button fills most of the content and its group does not answer, so a drag in the
            // view begins on a part that refuses presses.
            var button = Box(
                "button", content.Transform, new(200, 900), new Image(), new Button(), new CanvasGroup { Interactable = false });
            button.Get<Button>()!.SetAction(() => clicks++);
            // A drag of 90 pixels is 80 units, which lies within the range asked for below.
            host.Drag(view, 0, 90);
            Assert.InRange(scroll.Position.Y, 75, 100);
            host.Advance(3);
            var rolled = scroll.Position.Y;
            // The list rolls on after the release, but at most to 800: a content of 1000 less the
            // window of 200.
            Assert.InRange(rolled, 100, 800);
            host.Wheel(view, 100);
            Assert.Equal(0, scroll.Position.Y);
            // Puts the list 50 units before its start; given time it must spring back to exactly
            // 0.
            scroll.Position = new(0, -50);
            host.Advance(2);
            Assert.Equal(0, scroll.Position.Y);
            Assert.Equal(0, clicks);
        },
        ["a scroll bar is seen only where there is something to scroll"] = host =>
        {
            var content = SceneObject.Ui("content");
            var canvas = PlaceCanvas();
            var bar = new ScrollBar();
            Box("bar", canvas, new(10, 200), new Image(), bar);
            var view = Box("view", canvas, new(200, 200), new ScrollView { Content = content.Rect(), VerticalBar = bar });
            Scene.Place(content, view.Transform);
            // The window is 200 high. A content of 200 just fits and needs no bar, 300 needs one,
            // and 100 shows that the bar goes away again.
            foreach (var (height, isSeen) in ((float, bool)[])[(200, false), (300, true), (100, false)])
            {
                content.Rect().SizeDelta = new(200, height);
                host.Advance(0.1);
                Assert.Equal(isSeen, bar.SceneObject.ActiveSelf);
            }
        },
        ["a button has one action, a group one toggle that is on"] = host =>
        {
            List<string> log = [];
            var canvas = PlaceCanvas();
            var button = Box("button", canvas, new(50, 50), new Image(), new Button()).Get<Button>()!;
            button.Clicked.Subscribe(_ => log.Add("first"));
            // Setting the action replaces whoever listened before, so "first" does not appear in
            // the log.
            button.SetAction(() => log.Add("second"));
            button.Press();
            // The direct press above was logged. The one through the pointer, on a button that is
            // switched off, must add nothing.
            button.Interactable = false;
            host.Press(button.SceneObject);
            Assert.Equal(["second"], log);
            log.Clear();

            var group = Place<RadioGroup>("group");
            // ToArray runs the query once; otherwise the toggles would be made at each
            // enumeration. The offsets of 100 and 200 keep the two from covering each other.
            var toggles = new[] { "a", "b" }.Select((name, i) =>
            {
                var toggle = new ToggleControl { Group = group };
                Box(name, canvas, new(50, 50), new Image(), toggle).Rect().AnchoredPosition = new((i + 1) * 100, 0);
                toggle.Changed.Subscribe(on => log.Add($"{name} {on}"));
                return toggle;
            }).ToArray();
            host.Press("a");
            host.Press("b");
            // Pressing the toggle that is already on does not switch it off in a group, so the log
            // gets no fourth entry.
            host.Press("b");
            Assert.Equal(["a True", "a False", "b True"], log);
        },
        ["a slider follows the pointer, and what follows from its end is told"] = host =>
        {
            var slider = new Slider { Maximum = 10, WholeSteps = true };
            List<float> values = [];
            slider.Changed.Subscribe(values.Add);
            var o = Box("slider", PlaceCanvas(), new(200, 20), new Image(), slider);
            // A press on the middle of the 200 wide slider gives 5. The drag of 112.5 pixels is
            // 100 units, which leads to the right end and gives 10.
            host.Press(o);
            host.Drag(o, 112.5f, 0, 1);
            Assert.Equal([5, 10], values);
            o.Destroy();
            // Changed ends with the destroyed object: the new value is no longer told, and the
            // count stays at 2.
            slider.Value = 3;
            Assert.Equal(2, values.Count);
        },
        ["a drop-down closes when something else is pressed"] = host =>
        {
            var canvas = PlaceCanvas();
            var caption = new Label();
            var list = SceneObject.Ui("list", new VerticalGroup());
            var o = Box("drop", canvas, new(100, 30), new Image(), new DropDown
            {
                Caption = caption, List = list,
                Item = text => Line(text),
            });
            Scene.Place(SceneObject.Ui("caption", caption), o.Transform);
            Scene.Place(list, o.Transform).Rect().AnchoredPosition = new(0, -150);
            var drop = o.Get<DropDown>()!;
            List<int> chosen = [];
            drop.Changed.Subscribe(chosen.Add);
            drop.Options = ["one", "two", "three"];
            host.Press(o);
            // Finds the entry by its object name, which Line takes from the option's text.
            host.Press("three");
            Assert.Equal("three", caption.Text);
            // The chosen index 2 does not exist among two options. The value falls back to the
            // last one, 1, and this is told, which makes the second entry in chosen.
            drop.Options = ["one", "two"];
            host.Press(o);
            Assert.True(drop.IsOpen);
            // Makes a box and moves it 300 units aside before pressing it, so that it covers
            // neither the drop-down nor its list. The pattern serves to name the new transform
            // within the expression.
            host.Press(Box("elsewhere", canvas, new(20, 20), new Image()).Transform is { } other ? Moved(other, 300) : o);
            Assert.False(drop.IsOpen);
            Assert.Equal([2, 1], chosen);
        },
        ["a field selects, copies, cuts and writes back"] = host =>
        {
            var text = new Label { Alignment = Align.MiddleLeft };
            var caret = new Image();
            var selection = new Image();
            var field = new TextField { TextLabel = text, Caret = caret, Selection = selection, MaxLength = 12 };
            var o = Box("field", PlaceCanvas(), new(100, 40), new Image(), field);
            Scene.Place(SceneObject.Ui("text", text), o.Transform).Rect().Fill();
            Scene.Place(SceneObject.Ui("caret", caret), text.Transform).Rect().SizeDelta = new(2, 20);
            Scene.Place(SceneObject.Ui("selection", selection), text.Transform);
            host.Type("field", "abcd");
            // Two steps to the left with Shift select the last two letters, "cd", from the caret
            // at the end.
            host.Key(Key.Left, Key.Shift);
            host.Key(Key.Left, Key.Shift);
            Assert.Equal("cd", field.SelectedText);
            Assert.True(selection.Enabled);
            Assert.InRange(selection.Rect.Size.X, 20, 40);
            // Cutting leaves "ab" and puts "cd" on the clipboard. After Home the paste goes in
            // front, which gives "cdab".
            host.Key(Key.X, Key.Control);
            host.Key(Key.Home);
            host.Key(Key.V, Key.Control);
            Assert.Equal("cdab", field.Text);
            // Writes back into the field from within its own notice. The capitals of capitals are
            // the same text, so a second round has nothing left to change.
            field.Changed.Subscribe(value => field.Text = value.ToUpperInvariant());
            host.Key(Key.A, Key.Control);
            host.Key(Key.V, Key.Control);
            Assert.Equal("CD", field.Text);
            // Only twelve characters fit. After "CD" there is room for ten, which are just the
            // digits before the line break.
            host.Recorded.System.Clipboard = "0123456789\n0123456789";
            host.Key(Key.V, Key.Control);
            Assert.Equal("CD0123456789", field.Text);
            // The field is 100 units wide, so its right edge lies at 0.5 in the world. The long
            // text must slide left to keep the caret inside.
            Assert.InRange(caret.Transform.Position.X, 0, 0.51f); // moved along with the text
            field.Masked = true;
            host.Key(Key.A, Key.Control);
            host.Key(Key.C, Key.Control);
            // The clipboard held only digits before, so "CD" could get there only by copying the
            // masked text. The label shows one dot for each of the twelve characters.
            Assert.DoesNotContain("CD", host.Recorded.System.Clipboard, StringComparison.Ordinal);
            Assert.Equal("••••••••••••", text.Text);
        },
        ["the caret stays behind a number that the field corrects"] = host =>
        {
            var field = new TextField { TextLabel = new() };
            Scene.Place(SceneObject.Ui("text", field.TextLabel), Box("field", PlaceCanvas(), new(100, 40), new Image(), field).Transform);
            // The correction is one character longer than what was typed, so a caret kept at its
            // old index would no longer be at the end.
            field.Changed.Subscribe(value => field.Text = value == "1044" ? "1,043" : value);
            host.Type("field", "1044");
            host.Key(Key.Backspace);
            // Backspace takes the 3 behind which the caret stands. Kept at index 4, the caret
            // would have removed the 4 and left "1,03".
            Assert.Equal("1,04", field.Text);
        },
        ["the caret of an empty field stands before its example"] = host =>
        {
            var caret = new Image();
            var (text, example) = (new Label { Alignment = Align.MiddleCenter }, new Label { Alignment = Align.MiddleCenter });
            var field = new TextField { TextLabel = text, Placeholder = example, Caret = caret };
            var o = Box("field", PlaceCanvas(), new(200, 40), new Image(), field);
            Scene.Place(SceneObject.Ui("text", text), o.Transform).Rect().Fill();
            Scene.Place(SceneObject.Ui("example", example), o.Transform).Rect().Fill();
            Scene.Place(SceneObject.Ui("caret", caret), text.Transform).Rect().SizeDelta = new(2, 20);
            example.Text = "Rowan";
            // The example gets its layout before the focus comes; the caret is then checked
            // without another step.
            host.Step();
            field.Focus();
            // The bounds fit positions counted from the left edge of the 200 wide field: the
            // centred example begins left of 100, and the caret behind a centred "ab" is right of
            // it.
            Assert.InRange(caret.Rect.AnchoredPosition.X, 50, 90);
            host.Type("field", "ab");
            Assert.InRange(caret.Rect.AnchoredPosition.X, 100, 130);
        },
        ["a grid has a few lines of cells, and counts items"] = host =>
        {
            var grid = new NumberGrid
            {
                CellsPerLine = 5, CellSize = new(50, 100), LineSpacing = 10, Cell = () => SceneObject.Ui("cell").Add(new Number()),
            };
            Box("grid", PlaceCanvas(), new(400, 250), grid);
            grid.UpdateContents([.. Enumerable.Range(0, 1003)]);
            // A cell of the grid is a whole line. The height of 250 at 100 a line needs three
            // lines, however many of the 1003 items there are.
            Assert.Equal(3, grid.Cells.Count);
            grid.JumpTo(1002, 1);
            // Unpacks the lines into their number cells. ActiveInTree also leaves out cells whose
            // line is hidden, which their own flag would not show.
            var cells =
                grid.Cells.SelectMany(line => ((GridLine<int, object>)line).Cells).Where(cell => cell.SceneObject.ActiveInTree).ToArray();
            Assert.Equal(Enumerable.Range(990, 13), cells.Select(cell => ((Number)cell).Shown).Order());
            // A line is 5 * 50 + 4 * 10 = 290 wide, so its first centre is at -145 + 25 = -120,
            // and the next is 60 further. The last line's centre is 50 above the lower edge at
            // -125, which gives -75. A hundred units make 1 in the world.
            Assert.Equal((-1.2f, 0.6f, -0.75f), Corner(1000));

            (float, float, float) Corner(int item)
            {
                var first = cells.Single(cell => ((Number)cell).Shown == item).Transform.Position;
                return (MathF.Round(first.X, 3), MathF.Round(
                    cells.Single(cell => ((Number)cell).Shown == item + 1).Transform.Position.X - first.X, 3), MathF.Round(first.Y, 3));
            }
        },
        ["a snapping list comes to rest on whole cells and goes round"] = host =>
        {
            var list = new Wheel { CellInterval = 0.25f, Loop = true, Cell = () => SceneObject.Ui("cell").Add(new Number()) };
            var o = Box("list", PlaceCanvas(), new(400, 100), new Image(), list);
            list.UpdateContents([0, 1, 2, 3, 4, 5, 6]);
            host.Drag(o, 70, 0);
            host.Advance(4);
            Assert.Equal(list.CurrentPosition, MathF.Round(list.CurrentPosition));
            // The exact comparison works because steps of 0.25 have no rounding error in binary,
            // and the list rests on a whole position.
            var middle = list.Cells.Cast<Number>().Single(cell => cell.SceneObject.ActiveSelf && cell.Place == 0.5f);
            // A looping position may be negative, and the remainder in C# keeps the sign. Adding 7
            // mends that: -1 gives -1, then 6.
            Assert.Equal((((int)list.CurrentPosition % 7) + 7) % 7, middle.Shown);
            var done = false;
            // The scroll takes 0.35 seconds: after 0.1 it must not have reported its end, after
            // 0.5 in all it must.
            list.ScrollTo(6, 0.35f, done: () => done = true);
            host.Advance(0.1);
            Assert.False(done);
            host.Advance(0.4);
            Assert.True(done);
            // Adding 70, a multiple of 7, keeps the remainder positive for positions down to -70:
            // -1 becomes 69, and 69 % 7 is 6.
            Assert.Equal(6, ((int)list.CurrentPosition + 70) % 7);
        },
        ["a list keeps a visible item where it is, and shows none beyond its ends"] = host =>
        {
            var list = new Numbers
            {
                CellSize = 90, Spacing = 10, PaddingHead = 20, PaddingTail = 30, Cell = () => SceneObject.Ui("cell").Add(new Number()),
            };
            Box("list", PlaceCanvas(), new(100, 400), list);
            list.UpdateContents([.. Enumerable.Range(0, 20)]);
            list.JumpTo(9, 0);
            Assert.Equal(9, list.CurrentPosition, 0.001f);
            // The way, in cells, that an item travels between alignment 0 and 1. The 15 is the
            // head padding of 20 less half the spacing, and 100 is a cell with its spacing.
            var length = (1 / list.CellInterval) - 1 - ((20 - 5) / 100f) - 1;
            // Asks for item 11 at the very alignment it already has, its distance from the current
            // position over that way, so the list must not move.
            list.JumpTo(11, (11 - list.CurrentPosition) / length);
            Assert.Equal(9, list.CurrentPosition, 0.001f);
            list.JumpTo(19, 1);
            var last = list.Cells.Cast<Number>().Single(cell => cell.SceneObject.ActiveSelf && cell.Shown == 19);
            // The window ends at -200. Half the spacing, 5, and half a cell, 45, lead up to the
            // centre of the last cell at -150 units, which is -1.5 in the world.
            Assert.Equal((-200 + 5 + 45) / 100f, last.Transform.Position.Y, 0.001f);
            list.UpdateContents([]);
            Assert.DoesNotContain(list.Cells, cell => cell.SceneObject.ActiveSelf);
        },
        ["a slider that is hidden lets go of the pointer"] = host =>
        {
            var slider = Box("slider", PlaceCanvas(), new(200, 20), new Image(), new Slider()).Get<Slider>()!;
            host.Engine.Post(new InputEvent.PointerMoved(new(640, 360)));
            host.Engine.Post(new InputEvent.PointerDown());
            host.Step();
            // The slider is hidden while the button is still down, and no release is ever posted.
            slider.SceneObject.SetActive(false);
            host.Engine.Post(new InputEvent.PointerMoved(new(700, 360)));
            host.Step();
            // Had the slider kept the pointer, the 60 pixels would be about 53 of its 200 units
            // and lift the value from 0.5 to about 0.77.
            Assert.Equal(0.5f, slider.Value, 0.01f);
        },
        ["a list fills its window when that grows"] = host =>
        {
            var list = new Numbers { Direction = Axis.Horizontal, Cell = () => SceneObject.Ui("cell").Add(new Number()) };
            Scene.Place(SceneObject.Ui("list", list), PlaceCanvas()).Rect().Fill();
            list.UpdateContents([.. Enumerable.Range(0, 100)]);
            host.Resize(640, 640);
            // At 640 pixels high a unit is a pixel. The counts fit cells 100 apart: 6.4 of them
            // need 7, and the doubled width of 12.8 needs 13.
            Assert.Equal(7, list.Cells.Count(cell => cell.IsActive));
            host.Resize(1280, 640);
            host.Step();
            Assert.Equal(13, list.Cells.Count(cell => cell.IsActive));
        },
        ["a key that is still held does not end an edit"] = host =>
        {
            var field = new TextField { TextLabel = new() };
            Scene.Place(SceneObject.Ui("text", field.TextLabel), Box("field", PlaceCanvas(), new(200, 40), field).Transform);
            field.Focus();
            // Repeated marks a key held since earlier, such as the Return that led to the field.
            // Only a fresh key press may end the edit.
            host.Engine.Post(new InputEvent.KeyDown(Key.Return, Repeated: true));
            host.Step();
            Assert.True(field.IsFocused);
        },
        ["a field that is switched off takes no more letters"] = host =>
        {
            var field = new TextField { TextLabel = new() };
            Scene.Place(SceneObject.Ui("text", field.TextLabel), Box("field", PlaceCanvas(), new(200, 40), new Image(), field).Transform);
            host.Type("field", "ab");
            field.Interactable = false;
            // Posted as a bare event, without first going to the field, so that the letter meets
            // whatever focus is left.
            host.Engine.Post(new InputEvent.Typed("c"));
            host.Step();
            Assert.Equal(("ab", false), (field.Text, field.IsFocused));
        },
    };

    private static void CloseOn(Key key, Probe window)
    {
        // A window closes only if it is on top or the stack has no top, so cases that push nothing
        // can use this too. Using the key hides it from those who look later in the frame, such as
        // a window below or the quit routine.
        if (Input.WentDown(key) && (BackStack.Top is null || BackStack.Top == window))
        {
            Input.Use(key);
            window.SceneObject.SetActive(false);
        }
    }

    private static Button Line(string text)
    {
        // Names the object after its text, so that a case can press an entry by its option, and
        // gives it a size that can be hit.
        var line = SceneObject.Ui(text, new Image(), new Button());
        line.Rect().SizeDelta = new(100, 30);
        return line.Get<Button>()!;
    }

    private static SceneObject Moved(Transform transform, float x)
    {
        ((RectTransform)transform).AnchoredPosition = new(x, 0);
        // Returns the object, so that a part can be moved and pressed within one expression.
        return transform.SceneObject;
    }

    /// <summary>
    /// The type arguments must match the GridLine cast in the grid case, which would otherwise fail
    /// at run time.
    /// </summary>
    private sealed class NumberGrid : ScrollGrid<int, object>;

    private sealed class Wheel : SnapList<int, object>;

    /// <summary>Writes down what it hears of the pointer.</summary>
    private class Pointed : Component, IPointerEnter, IPointerDown, IPointerClick
    {
        public List<string> Log { get; } = [];

        public void OnPointerEnter(PointerEvent e) => Log.Add("enter");

        public void OnPointerDown(PointerEvent e) => Log.Add($"down {e.ClickCount}");

        public void OnPointerClick(PointerEvent e) => Log.Add($"click {e.ClickCount}");
    }

    private sealed class Dragged : Pointed, IPointerDrag
    {
        public void OnDragBegin(PointerEvent e) => Log.Add("drag begin");

        /// <summary>
        /// Stays empty, so that the log does not depend on how many moves a drag is split into.
        /// </summary>
        public void OnDrag(PointerEvent e)
        {
        }

        public void OnDragEnd(PointerEvent e) => Log.Add("drag end");
    }
}
