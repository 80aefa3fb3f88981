namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Cells, lines and windows on long content.</summary>
public static class Lists
{
    public static ItemCell Cell(this Box box, At at)
    {
        var root = box.Add("ItemCell", at, 72, 72);
        var size = root.Rect.Size.X;
        Image Layer(string? picture) => root.Add(
            new Image { Sprite = picture is null ? null : Assets.Load<Sprite>(picture), TakesHits = false }, At.Fill(), null, null);
        var halo = Layer("ui/tray/halo");
        var tray = root.Add(new Image(), At.Fill(), null, null);
        var shine = root.Image(At.Fill(size * 0.07f), "ui/rays/won");
        var icon = root.Image(At.Fill(size * 0.115f), null);
        var worn = Layer("ui/tray/worn");
        var recent = Layer("ui/tray/new");
        // The lock covers only a corner, so that goods on the market can still be seen.
        var locked = root.Image(At.TopLeft(size * -0.04f, size * -0.04f, size * 0.42f, size * 0.42f), "ui/lock");
        var options = root.MakeSign(size);
        var design = root.Image(At.TopLeft(size * 0.06f, size * 0.34f, size * 0.28f, size * 0.28f), "icon/hammer");
        var taken = root.Add(
            "Taken", At.Fill(1), new Image { Sprite = Assets.Load<Sprite>("ui/veil"), Colour = new(1, 1, 1, 0.5f), TakesHits = false });
        taken.Image(At.Center(size * 0.5f, size * 0.5f), "icon/check");
        var cell = root.With(new ItemCell
        {
            Halo = halo, Tray = tray, Icon = icon, Lock = locked, Worn = worn, New = recent, Taken = taken.SceneObject, Target = tray,
            Shine = shine, Options = options, OwnDesign = design.SceneObject,
            Count = root.Label(At.Fill(4, 4, size * 0.07f, size * 0.06f), Look.Count.At(size * 0.21f)),
            Level = root.Label(At.Fill(4, size * 0.02f, size * 0.05f, 4), Look.Level.At(size * 0.22f)),
        });
        cell.Clear();
        return cell;
    }

    /// <summary>A cell that only shows its item: a press on it is one on what lies behind it.</summary>
    public static ItemCell PassiveCell(this Box box, At at)
    {
        var cell = box.Cell(at);
        cell.Tray.TakesHits = false;
        return cell;
    }

    /// <summary>A window on a longer content; what is added to the content finds its place below the rest.</summary>
    public static ScrollView Scroll(this Box box, At at, out Box content, float spacing = 8, ScrollBar? bar = null)
    {
        var root = box.Add("ScrollView", at, new Image { Colour = Colour.Clear }, new ClipRect { Padding = new(-26, -6, -26, -6) });
        content = root.Add(
            "Content", At.Across(0, 0), new VerticalGroup { Spacing = spacing, ControlsWidth = true, ExpandsWidth = true },
            new FitContent { FitsHeight = true });
        return root.With(new ScrollView { Content = content.Rect, VerticalBar = bar });
    }

    /// <summary>A brass handle in a groove, for the right edge of a list.</summary>
    public static ScrollBar ScrollBar(this Box box, At at)
    {
        var root = box.Add("ScrollBar", at, 13, null, new Image { Sprite = Assets.Load<Sprite>("ui/groove") });
        var handle = root.Add(new Image { Sprite = Assets.Load<Sprite>("ui/ferrule"), TakesHits = false }, At.Fill(), null, null);
        return root.With(new ScrollBar { Handle = handle.Rect, Target = handle });
    }

    /// <summary>One line of a list: a thing in its cell, its name and a few words.</summary>
    public static ListEntry Entry(this Box box, At at)
    {
        var root = box.Add("ListEntry", at, null, 73);
        var strip = root.Add(new Image(), At.Fill(), null, null);
        var content = root.Add("Content", At.Fill(9, 8, 12, 8));
        return root.With(new ListEntry
        {
            Strip = strip, Cell = content.PassiveCell(At.Left(0, 57, 57)),
            Title = content.Label(At.Fill(69, 0, 44, 24), Look.Heading with { Wraps = true }),
            Line = content.Label(At.Fill(69, 30, 44, 0), Look.Quiet), Sign = content.Image(At.Right(0, 34, 34), null), Target = strip,
        });
    }

    /// <summary>A number of the hero with its sign and name.</summary>
    public static StatLine Stat(this Box box, At at, string icon, string name = "")
    {
        var root = box.Add("StatLine", at, null, 62);
        return root.With(new StatLine
        {
            Icon = root.Image(At.Left(0, 44, 44), icon),
            Name = root.Label(At.Fill(55, 4, 0, 38), Look.Quiet, name), Value = root.Label(At.Fill(55, 22, 0, 4), Look.Value),
            Gain = root.Label(At.Fill(100, 24, 0, 4), Look.Gain),
        });
    }
}
