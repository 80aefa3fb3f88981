namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Bars that show how much there is of something.</summary>
public static class Gauges
{
    /// <summary>A plain trough, as thick as its place is high.</summary>
    public static Bar Bar(this Box box, At at, Dye dye = Dye.Amber) => box.Trough(at, dye, "ui/groove");

    /// <summary>A trough in a brass rim, for what floats over a picture.</summary>
    public static Bar FloatingBar(this Box box, At at, Dye dye = Dye.Ember) => box.Trough(at, dye, "ui/groove/brass");

    private static Bar Trough(this Box box, At at, Dye dye, string picture)
    {
        var root = box.Add("Bar", at, 200, 16, new Image { Sprite = Assets.Load<Sprite>(picture), TakesHits = false });
        var inner = root.Add("Inside", At.Fill(1.8f, 2, 1.8f, 2));
        var pale = inner.Add(Liquid(Dye.Amber), At.Fill(), null, null);
        pale.Set("_FillPhase", 0.75f);
        var liquid = inner.Add(Liquid(dye), At.Fill(), null, null);
        var front = inner.Add(new Image { Sprite = dye.Of("front"), TakesHits = false }, At.Left(0, 8), null, null);
        front.Rect.AnchorMin = new(0, 0);
        front.Rect.AnchorMax = new(0, 1);
        front.Rect.Pivot = new(0, 0.5f);
        return root.With(new Bar { Liquid = liquid, Front = front, Pale = pale });

        static Image Liquid(Dye dye) => new() { Sprite = dye.Of("liquid"), Mode = SpriteMode.Filled, TakesHits = false };
    }

    /// <summary>How far something has come: sap between two ferrules.</summary>
    public static Bar ProgressBar(this Box box, At at, Dye dye = Dye.Amber)
    {
        var bar = box.Bar(at, dye);
        var root = new Box(bar.SceneObject);
        foreach (var place in (At[])[At.Left(-5, 10), At.Right(-5, 10)])
        {
            var ferrule = root.Surface(place, "ui/ferrule");
            ferrule.Rect.SizeDelta = ferrule.Rect.SizeDelta with { Y = 7 };
        }

        return bar;
    }

    /// <summary>A brass rail with a heart at its head and a number on it.</summary>
    public static Bar LifeBar(this Box box, At at, Dye dye = Dye.Rose, string? icon = "icon/heart")
    {
        var rail = box.Add("Rail", at, 300, 31, new Image { Sprite = Assets.Load<Sprite>("ui/rail"), TakesHits = false });
        var bar = rail.Bar(At.Fill(4), dye);
        bar.SceneObject.Get<Image>()!.Enabled = false;
        bar.Label = rail.Label(At.Fill(24, 4, 8, 4), Look.Amount); // a shade would hide where the liquid ends
        if (icon is not null)
        {
            rail.Image(At.Left(-22, 44, 44), icon);
        }

        return bar;
    }

    /// <summary>Figures over a gauge, with a shade as wide as they are: the liquid may end anywhere behind them.</summary>
    public static LabelledPart Figures(this Box box, At at, float size = 15)
    {
        var room = box.Add("Figures", at, Line(default));
        var shade = room.Add(
            "Shade", At.Size(),
            new Image { Sprite = Assets.Load<Sprite>("ui/veil"), Colour = new(1, 1, 1, 0.8f), TakesHits = false }, Line(new(8, 0, 8, 1)));
        return new(room.SceneObject, shade.Label(At.Size(), Look.Figures.At(size)));

        static HorizontalGroup Line(Sides padding) => new()
        {
            Padding = padding, Alignment = Align.MiddleCenter, ControlsWidth = true, ControlsHeight = true, ExpandsHeight = true,
        };
    }
}
