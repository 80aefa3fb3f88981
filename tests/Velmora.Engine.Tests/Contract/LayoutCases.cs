/*
 * Checks layout, drawing order, clipping and cameras through the same kind of table: a sentence
 * and a delegate that takes a host. A case builds a tree of parts, lets layout happen through a
 * step or Layout.Now, and compares sizes, positions, hit tests or pixels with values worked out by
 * hand. Most pixel and hit cases use a screen of 1280 by 720 with its middle at (640, 360), where
 * a canvas unit is 720 / 640 = 1.125 pixels. Seen gives the collected draw items for the cases
 * about order and visibility.
 */
namespace Velmora.Engine.Tests;

using System.Numerics;
using static Velmora.Engine.Tests.Stage;

/// <summary>Rectangles, groups, canvases and cameras.</summary>
internal static class LayoutCases
{
    /// <summary>
    /// Some cases read a result without a step and thereby demand that it is right at once; adding
    /// a step there would weaken them.
    /// </summary>
    public static readonly Cases All = new()
    {
        ["a rectangle's size follows from its anchors at once"] = host =>
        {
            var parent = SceneObject.Ui("parent");
            ((RectTransform)parent.Transform).SizeDelta = new(400, 300);
            var child = SceneObject.Ui("child");
            Scene.Place(child, parent.Transform);
            var rect = (RectTransform)child.Transform;
            // Anchors from corner to corner make the size the parent's plus SizeDelta: 400 - 20
            // and 300 - 10. No step or canvas is involved, so the size must be worked out on
            // reading.
            rect.AnchorMin = Vector2.Zero;
            rect.AnchorMax = Vector2.One;
            rect.SizeDelta = new(-20, -10);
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
            // Without wrapping, the text's width passes through the group to the fitted width. The
            // second Layout.Now has to notice the new text by itself, without a frame in between.
            label.Text = "a much longer text";
            Layout.Now((RectTransform)group.Transform);
            Assert.True(((RectTransform)group.Transform).Size.X > before * 3);
        },
        ["a canvas stays put on the screen while its camera shakes"] = host =>
        {
            var canvas = PlaceCanvas();
            var box = Box("box", canvas, new(50, 50), new Image());
            var camera = Camera2D.Main!;
            var before = camera.WorldToScreen(box.Transform.Position);
            // The canvas goes along with its camera. The box's world position is read anew after
            // the move, and its place on the screen must come out the same.
            camera.Transform.Position = new(5, 3, 0);
            Assert.Equal(before, camera.WorldToScreen(box.Transform.Position));
        },
        ["a canvas can move to another camera"] = host =>
        {
            var canvas = PlaceCanvas();
            var other = Scene.Place(new("other", new Camera2D { OrthographicSize = 1, Depth = 1 }));
            other.Transform.Position = new(50, 0, 0);
            var box = Box("box", canvas, new(64, 64), new Image());
            box.Rect().AnchoredPosition = new(320, 0);
            canvas.SceneObject.Get<Canvas>()!.Camera = other.Get<Camera2D>();
            // The other camera sees 2 world units in height, spread over the canvas height of 640,
            // so 320 units are 1 and the box is at 50 + 1.
            Assert.Equal(new Vector3(51, 0, 0), box.Transform.Position);
            // One world unit is 360 pixels for this camera, which puts the box at 640 + 360.
            Assert.Equal(new Vector2(1000, 360), other.Get<Camera2D>()!.WorldToScreen(box.Transform.Position));
        },
        ["a group centres what fits its content, however deep"] = host =>
        {
            var canvas = PlaceCanvas();
            var outer = Box("outer", canvas, new(400, 100), new HorizontalGroup { Alignment = Align.MiddleCenter, Spacing = 10 });
            // The inner group starts 5 wide and has to grow to 5 + 40 + 50 + 5 = 100 before the
            // outer one can centre it.
            var inner = Box("inner", outer.Transform, new(5, 50), new HorizontalGroup { Padding = 5 }, new FitContent { FitsWidth = true });
            Box("a", inner.Transform, new(40, 20));
            Box("b", inner.Transform, new(50, 20));
            var last = Box("last", outer.Transform, new(90, 50));
            host.Step();
            Assert.Equal(100, inner.Rect().Size.X);
            // The content is 100 + 10 + 90 = 200 wide and starts at 100 in the 400 wide row. The
            // centres are then 100 + 50 = 150 and 210 + 45 = 255.
            Assert.Equal((150f, 255f), (inner.Rect().AnchoredPosition.X, last.Rect().AnchoredPosition.X));
        },
        ["a text in a column grows downwards when it wraps"] = host =>
        {
            var column = Box(
                "column", PlaceCanvas(), new(200, 10),
                new VerticalGroup { ControlsWidth = true, ControlsHeight = true, ExpandsWidth = true },
                new FitContent { FitsHeight = true });
            var label = new Label { Text = "one" };
            Box("label", column.Transform, default, label);
            host.Step();
            // The height with a single line serves as the measure, so the case needs no knowledge
            // of the font.
            var one = column.Rect().Size.Y;
            label.Text = "one two three four five six seven eight nine ten";
            host.Step();
            Assert.Equal(200, label.Rect.Size.X);
            Assert.Equal(one * label.Layout.LineCount, column.Rect().Size.Y, 0.1f);
            // Makes sure that the text did wrap; with one line the comparison of heights would
            // prove nothing.
            Assert.True(label.Layout.LineCount > 1);
        },
        ["only what has changed is laid out"] = host =>
        {
            var canvas = PlaceCanvas();
            List<Label> labels = [];
            for (var i = 0; i < 50; i++)
            {
                var row = Box($"row {i}", canvas, new(100, 20), new HorizontalGroup { ControlsWidth = true });
                labels.Add(Box("label", row.Transform, new(10, 10), new Label { Text = "a", Wraps = false }).Get<Label>()!);
            }

            // The first step lays out all the new rows, so that the count taken after it starts
            // from a settled scene.
            host.Step();
            var before = LayoutState.Count;
            host.Step();
            // An idle frame must not lay out anything.
            Assert.Equal(before, LayoutState.Count);
            labels[7].Text = "longer";
            // One label gets a new text and another is only moved. Together they may cause at most
            // 8 layouts, far fewer than the 50 rows.
            labels[8].Transform.LocalPosition = default;
            host.Step();
            Assert.InRange(LayoutState.Count - before, 1, 8);
        },
        ["what changed while it was hidden is laid out when it is shown"] = host =>
        {
            var panel = Box("panel", PlaceCanvas(), new(400, 100));
            var row = Box("row", panel.Transform, new(400, 100), new HorizontalGroup());
            Box("a", row.Transform, new(50, 50));
            panel.SetActive(false);
            host.Step();
            // Added while the panel is hidden, and followed by a step that must not lose the
            // pending change.
            var added = Box("b", row.Transform, new(50, 50));
            host.Step();
            panel.SetActive(true);
            host.Step();
            // The second part follows the first one's 50 units, so its centre is at 50 + 25.
            Assert.Equal(75, added.Rect().AnchoredPosition.X);
        },
        ["a group leaves a moving part in peace"] = host =>
        {
            var row = Box("row", PlaceCanvas(), new(400, 100), new HorizontalGroup());
            var part = Box("part", row.Transform, new(50, 50));
            host.Step();
            // Moving a part is not a change that calls for layout. If it were, the group would
            // pull an animated part back in the next frame.
            part.Rect().AnchoredPosition += new Vector2(0, 30);
            var moved = part.Rect().AnchoredPosition;
            host.Step();
            Assert.Equal(moved, part.Rect().AnchoredPosition);
        },
        ["a canvas within another is drawn and pressed by its own order"] = host =>
        {
            var canvas = PlaceCanvas();
            var above = Box("above", canvas, new(50, 50), new Canvas { SortingOrder = 5 });
            Box("above image", above.Transform, new(50, 50), new Image { Colour = 0xff0000 });
            var below = Box("below", canvas, new(50, 50), new Canvas { SortingOrder = -1 });
            Box("below image", below.Transform, new(90, 90), new Image { Colour = 0x0000ff });
            Box("own", canvas, new(70, 70), new Image { Colour = 0x00ff00 });
            // The orders -1, 0 and 5 decide, not the order of placing: "below image" was placed
            // later than "above image" and is still drawn first.
            Assert.Equal(["below image", "own", "above image"], Seen().Select(item => item.Owner!.Name));
            Assert.Equal(
                ["above image", "own", "below image"],
                new[] { 0, 30, 40 }.Select(x => HitTest.At(new(640 + (x * 720 / 640f), 360))!.Object.Name));
        },
        ["layers, then orders, then the tree decide who is in front; a group counts as one"] = host =>
        {
            Scene.Place(new("camera", new Camera2D()));
            var sprite = new Sprite("x", 100, 100);
            // The group takes part with its own layer and default order. The 9 and 2 of its
            // children count only among themselves.
            var group = Scene.Place(new("group", new SortingGroup { SortingLayer = "Character" }));
            Scene.Place(new("in front", new SpriteRenderer { Sprite = sprite, SortingLayer = "Character", SortingOrder = 1 }));
            Scene.Place(new("head", new SpriteRenderer { Sprite = sprite, SortingOrder = 9 }), group.Transform);
            Scene.Place(new("body", new SpriteRenderer { Sprite = sprite, SortingOrder = 2 }), group.Transform);
            Scene.Place(new("sky", new SpriteRenderer { Sprite = sprite, SortingOrder = 100 }));
            // From back to front: "sky" stays behind despite its order of 100, because the layer
            // is compared first, and "in front" beats the group by order 1, although "head" has 9.
            Assert.Equal(["sky", "body", "head", "in front"], Seen().Select(item => item.Owner!.Name));
            Assert.Equal(-1, Layers.Number("nowhere"));
        },
        ["a screen that is too wide or too high has bars, and presses still hit"] = host =>
        {
            var camera = Scene.Place(new("camera", new Camera2D())).Get<Camera2D>()!;
            var canvas = Scene.Place(SceneObject.Ui("canvas", new Canvas()));
            Scene.Place(SceneObject.Ui("back", new Image()), canvas.Transform).Rect().Fill();
            var button = Box("button", canvas.Transform, new(50, 50), new Image(), new Button());
            // Ties the button to the upper right corner of the view, where a press misses if the
            // bars are left out of the reckoning.
            button.Rect().AnchorMin = Vector2.One;
            button.Rect().AnchorMax = Vector2.One;
            button.Rect().Pivot = Vector2.One;
            var clicks = 0;
            button.Get<Button>()!.SetAction(() => clicks++);
            // In the first round the bars are 128 pixels wide at the left and right, in the second
            // 90 pixels high above and below.
            foreach (var (width, height, view) in new[]
            {
                (1280, 512, new Rect(0.1f, 0, 0.8f, 1)), (960, 720, new Rect(0, 0.125f, 1, 0.75f)),
            })
            {
                host.Resize(width, height);
                camera.ViewportRect = view;
                host.Step();
                host.Press(button);
                using var picture = SkiaSharp.SKBitmap.FromImage(host.Snapshot());
                Assert.Equal(SkiaSharp.SKColors.Black, picture.GetPixel(5, 5));
                // Five pixels inside the view the white background must show, while the two
                // opposite corners of the screen lie in the bars.
                Assert.Equal(SkiaSharp.SKColors.White, picture.GetPixel((int)(width * view.X) + 5, (int)(height * view.Y) + 5));
                Assert.Equal(SkiaSharp.SKColors.Black, picture.GetPixel(width - 5, height - 5));
            }

            Assert.Equal(2, clicks);
        },
        ["nested clips cut the picture as they cut presses"] = host =>
        {
            var outer = Box("outer", PlaceCanvas(), new(200, 200), new ClipRect { Padding = 20 });
            var inner = Box("inner", outer.Transform, new(400, 100), new ClipRect());
            Box("image", inner.Transform, new(600, 600), new Image());
            using var picture = SkiaSharp.SKBitmap.FromImage(host.Snapshot());
            // The outer clip reaches 100 - 20 = 80 units sideways and the inner one 50 up. The
            // points lie 5 units to either side of these limits, singly and together.
            foreach (var (x, y) in new[] { (0, 0), (75, 0), (85, 0), (0, 45), (0, 55), (75, 45), (85, 55) })
            {
                var px = 640 + (x * 720 / 640f);
                var py = 360 + (y * 720 / 640f);
                // Hit tests count y from the bottom and the picture from the top, hence 720 - py.
                // Red at 255 means that the white image is there.
                Assert.Equal(HitTest.At(new(px, py)) is not null, picture.GetPixel((int)px, 720 - (int)py).Red == 255);
                Assert.Equal(x < 80 && y < 50, HitTest.At(new(px, py)) is not null);
            }
        },
        ["a canvas that changed while it was hidden is laid out when it is shown"] = host =>
        {
            var canvas = PlaceCanvas();
            var row = Box("row", canvas, new(400, 100), new HorizontalGroup());
            Box("a", row.Transform, new(50, 50));
            host.Step();
            // The canvas itself is hidden this time, not a part within it, so the note that the
            // row needs layout must outlast that.
            canvas.SceneObject.SetActive(false);
            var added = Box("b", row.Transform, new(50, 50));
            host.Step();
            canvas.SceneObject.SetActive(true);
            host.Step();
            // As above for a hidden panel: 50 for the first part and half of 50 for the added one.
            Assert.Equal(75, added.Rect().AnchoredPosition.X);
        },
        ["a part that is still growing has its whole room, or none, and keeps its size"] = host =>
        {
            var canvas = PlaceCanvas();
            // Without ScalesChildren a part at scale 0 still has its 50 units, and its centre is
            // at 25. With it the room is 50 * 0, so the part sits at 0. Its own size stays 50
            // either way.
            foreach (var (group, place) in new[] { (new HorizontalGroup(), 25f), (new HorizontalGroup { ScalesChildren = true }, 0f) })
            {
                var part = SceneObject.Ui("part");
                part.Rect().SizeDelta = new(50, 50);
                part.Transform.LocalScale = new(0, 0, 1);
                Scene.Place(part, Box("row", canvas, new(400, 100), group).Transform);
                host.Step();
                Assert.Equal((place, 50f), (part.Rect().AnchoredPosition.X, part.Rect().SizeDelta.X));
            }
        },
        ["a text that is switched off takes no room"] = host =>
        {
            var row = Box(
                "row", PlaceCanvas(), new(400, 100), new HorizontalGroup { ControlsWidth = true }, new FitContent { FitsWidth = true });
            var label = Box("label", row.Transform, default, new Label { Text = "text", Wraps = false }).Get<Label>()!;
            host.Step();
            Assert.InRange(row.Rect().Size.X, 10, 100);
            label.Enabled = false;
            host.Step();
            // Zero also means that the fitted width is worked out again when a component is
            // switched off, though its object stays active.
            Assert.Equal(0, row.Rect().Size.X);
        },
        ["a canvas within another can be switched off"] = host =>
        {
            // The image sits on the same object as the inner canvas, so switching that canvas off
            // must hide it although the outer canvas is still drawn.
            var inner = Box("inner", PlaceCanvas(), new(50, 50), new Canvas(), new Image());
            Assert.Single(Seen());
            inner.Get<Canvas>()!.Enabled = false;
            Assert.Empty(Seen());
        },
        ["a clip under a mask ends with its part"] = host =>
        {
            var mask = Box(
                "mask", PlaceCanvas(), new(300, 300), new SoftMask { Sprite = Sprite.FromPixels("white", 1, 1, [255, 255, 255, 255]) });
            var clip = Box("clip", mask.Transform, new(40, 40), new ClipRect());
            Box("cut", clip.Transform, new(200, 200), new Image { Colour = 0xff0000 });
            // Drawn after the clipped part and outside the clip's 40 units. It shows only if the
            // clip has ended while the mask goes on.
            Box("free", mask.Transform, new(20, 20), new Image { Colour = 0x00ff00 }).Rect().AnchoredPosition = new(100, 0);
            using var picture = SkiaSharp.SKBitmap.FromImage(host.Snapshot());
            // At 0 the red part shows, at 50 it is cut, since the clip ends at 20, and at 100 the
            // green part is free.
            Assert.Equal(
                [SkiaSharp.SKColors.Red, SkiaSharp.SKColors.Black, SkiaSharp.SKColors.Lime],
                new[] { 0, 50, 100 }.Select(x => picture.GetPixel(640 + (x * 720 / 640), 360)));
        },
        ["a window that fades shows nothing of what lies behind its parts"] = host =>
        {
            var canvas = PlaceCanvas();
            Box("ground", canvas, new(400, 400), new Image { Colour = 0x0000ff });
            // The window must be blended as one picture. If each part faded by itself, the middle
            // would keep only a quarter of the ground's blue, about 63.
            var window = Box("window", canvas, new(300, 300), new CanvasGroup { Alpha = 0.5f }, new ClipRect());
            Box("board", window.Transform, new(200, 200), new Image { Colour = 0x00ff00 });
            Box("cut", window.Transform, new(900, 40), new Image { Colour = 0xff0000 });
            using var picture = SkiaSharp.SKBitmap.FromImage(host.Snapshot());
            // Dividing by 100 makes 255 a 2 and half of it a 1, which forgives rounding. In the
            // middle, red over ground gives (1, 0, 1) with no green from the board, and at 160,
            // beyond the clip's edge at 150, only the ground is left.
            Assert.Equal(
                [(1, 0, 1), (1, 0, 1), (0, 0, 2), (0, 1, 1)],
                new[] { (0, 0), (140, 0), (160, 0), (0, 60) }
                    .Select(at => picture.GetPixel(640 + (at.Item1 * 720 / 640), 360 + (at.Item2 * 720 / 640)))
                    .Select(seen => (seen.Red / 100, seen.Green / 100, seen.Blue / 100)));
        },
        ["a narrow strip repeats its picture in the picture's own size"] = host =>
        {
            var canvas = PlaceCanvas();
            // The first ten columns are red and the other ten blue, so one repeat is 20 units wide
            // and fits twice into the strip of 40.
            var stripes = Sprite.FromPixels(
                "stripes", 20, 1, [.. Enumerable.Range(0, 20).SelectMany(x => x < 10 ? new byte[] { 255, 0, 0, 255 } : [0, 0, 255, 255])]);
            Box("strip", canvas, new(40, 40), new Image { Sprite = stripes, Mode = SpriteMode.Tiled });
            using var picture = SkiaSharp.SKBitmap.FromImage(host.Snapshot());
            // The strip starts at -20, so the colours change at -10, 0 and 10. The samples are the
            // middles of the four stripes.
            Assert.Equal(
                [SkiaSharp.SKColors.Red, SkiaSharp.SKColors.Blue, SkiaSharp.SKColors.Red, SkiaSharp.SKColors.Blue],
                new[] { -15, -5, 5, 15 }.Select(x => picture.GetPixel(640 + (x * 720 / 640), 360)));
        },
    };

    /// <summary>
    /// The items come in drawing order, the rearmost first. An empty collection would throw at the
    /// index, so Assert.Empty relies on there being an entry that holds no items.
    /// </summary>
    private static List<DrawItem> Seen() => DrawCollector.CollectAll()[0].Items;
}
