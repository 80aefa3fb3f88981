namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Small signs that mean the same on every screen.</summary>
public static class Marks
{
    /// <summary>How long something still takes or lasts.</summary>
    public static LabelledPart Timer(this Box box, At at, string left = "")
    {
        var chip = box.Add("Timer", at, 96, 26, new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false });
        chip.Image(At.Left(4, 20, 20), "icon/clock");
        return new(chip.SceneObject, chip.Label(At.Fill(26, 0, 10, 1), Look.Caption.At(14), left));
    }

    /// <summary>
    /// Dusk over a part, through which it can still be made out, a small lock, and what opens the part. It takes
    /// the presses meant for what it covers.
    /// </summary>
    public static LockCover LockCover(this Box box, string opens = "", bool round = false, float? foot = null)
    {
        var size = box.Rect.Size;
        var isWide = size.X > size.Y * 1.5f;
        var padlock = Math.Clamp(size.Y * 0.76f, 40, isWide ? 56 : 96);
        var root = box.Add(
            "LockCover", At.Fill(),
            new Image { Sprite = Assets.Load<Sprite>(round ? "ui/veil/round" : "ui/veil"), Colour = new(1, 1, 1, 0.7f) });
        root.Image(isWide ? At.Right(-18, padlock, padlock) : At.Center(padlock, padlock, 0, 6), "ui/lock");
        var flag = root.Add(
            "Flag", At.Bottom(foot ?? (round ? -4 : 5), Math.Clamp(size.X + (round ? 14 : -12), round ? 72 : 74, 96), 22),
            new Image { Sprite = Dye.Heather.Of("flag"), TakesHits = false });
        return root.With(new LockCover
        {
            Label = flag.Label(At.Fill(round ? 6 : 9, 0, round ? 6 : 9, 1), Look.Flag.At(13), opens), Flag = flag.SceneObject,
        });
    }

    /// <summary>A number of stars, of which some are lit.</summary>
    public static Stars Stars(this Box box, At at, int count = 3, float size = 24)
    {
        var row = box.Row(at, size * 0.08f);
        return row.With(
            new Stars { Signs = [.. Enumerable.Range(0, count).Select(_ => row.Image(At.Size(size, size), "icon/star/empty"))] });
    }

    /// <summary>Dots that tell which of several pages is open.</summary>
    public static PagerDots Dots(this Box box, At at, int count)
    {
        var row = box.Row(at, 8);
        return row.With(new PagerDots { Studs = [.. Enumerable.Range(0, count).Select(_ => row.Image(At.Size(15, 15), null))] });
    }

    /// <summary>Turns while something is on its way.</summary>
    public static Spinner Spinner(this Box box, At at)
    {
        var place = box.Add("Spinner", at, 44, 44);
        var ring = place.Image(At.Center(), "ui/spinner");
        ring.Rect.AnchorMin = default;
        ring.Rect.AnchorMax = new(1, 1);
        ring.Rect.SizeDelta = default;
        return ring.SceneObject.Add(new Spinner { Place = place.SceneObject });
    }

    /// <summary>A few words between two lines that run out to the sides.</summary>
    public static LabelledPart Heading(this Box box, At at, string key = "", bool onPaper = false)
    {
        var root = box.Add("Heading", at, null, 24);
        var label = root.Label(
            At.Fill(), onPaper ? Look.PaperTitle.At(16).To(Align.MiddleCenter) : Look.Heading.At(17).To(Align.MiddleCenter));
        root.With(new HeadingRules { Label = label, Left = Rule(1), Right = Rule(0) });
        return LabelledPart.Of(root, label, key);

        RectTransform Rule(float anchor)
        {
            var line = root.Surface(At.Center(10, 6), onPaper ? "ui/rule" : "ui/notch").Rect;
            line.Pivot = new(anchor, 0.5f);
            return line;
        }
    }

    /// <summary>A box to tick, in brass, and the text beside it.</summary>
    public static CheckLine Check(this Box box, At at, string text = "")
    {
        var root = box.Add("CheckLine", at, 260, 40, new Image { Colour = Colour.Clear });
        var hole = root.Add(new Image { Sprite = Assets.Load<Sprite>("ui/tick"), TakesHits = false }, At.Left(0, 30, 30), null, null);
        var tick = root.Image(At.Left(2, 34, 34, 3), "icon/check");
        return root.With(new CheckLine
        {
            OnObject = tick.SceneObject, Target = hole,
            Label = root.Label(At.Fill(42, 0, 0, 1), Look.Body.At(16).To(Align.MiddleLeft), text),
        });
    }

    /// <summary>What a list shows that has nothing in it: a trace of what belongs there, and why there is none.</summary>
    public static LabelledPart Nothing(this Box box, At at, string icon, string key = "")
    {
        var root = box.Add("Nothing", at, 300, 150);
        root.Image(At.Top(0, 84, 84), icon).Colour = new(0.62f, 0.5f, 0.85f, 0.4f);
        return LabelledPart.Of(root, root.Label(At.Fill(0, 90, 0, 0), Look.Body.At(16).To(Align.TopCenter)), key);
    }

    /// <summary>The board at the right of a workbench while nothing is chosen.</summary>
    public static SceneObject NothingYet(this Box page)
    {
        var board = page.Panel(At.BottomRight(14, 16, 320, 240));
        board.Nothing(At.Center(250, 160, 0, -6), "icon/growth", "UI_WORKSHOP_NOTHING_YET");
        return board.SceneObject;
    }
}
