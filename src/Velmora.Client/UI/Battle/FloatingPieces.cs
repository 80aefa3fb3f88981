namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What floats over a fight: small, without a frame, and never in the way of a press.</summary>
internal static class FloatingPieces
{
    private static readonly TextLook Dark = new() { Fill = 0x0c0719 };

    public static SceneObject Float(string name, float width, float height, Func<Box, CanvasGroup, HudWidget> content)
    {
        Box root = new(SceneObject.Ui(name));
        At.Center(width, height).Place(root.Rect);
        root.With(content(root, root.With(new CanvasGroup { TakesHits = false })));
        return root.SceneObject;
    }

    /// <summary>A label for each kind of number: a blow, a wound or a cure. One of them is seen.</summary>
    public static (IReadOnlyList<Label> Labels, IReadOnlyList<Label> Shadows) Numbers(this Box box, Sides room, float size)
    {
        Look[] looks = [Look.Hit.At(size), Look.FierceHit.At(size), Look.Heal.At(size)];
        Label[] shadows = [.. looks.Select(
            look => box.Label(At.Fill(room.Left + 2, room.Top + 4, room.Right - 2, room.Bottom - 4), look with { Letters = Dark }))];
        return ([.. looks.Select(look => box.Label(At.Fill(room.Left, room.Top, room.Right, room.Bottom), look))], shadows);
    }

    public static void Tell(IReadOnlyList<Label> labels, IReadOnlyList<Label> shadows, int kind, string text)
    {
        for (var i = 0; i < labels.Count; i++)
        {
            foreach (var label in (Label[])[labels[i], shadows[i]])
            {
                label.SceneObject.SetActive(i == kind);
                label.Text = text;
            }
        }
    }

    /// <summary>A brass trough with its number on it; what lies in it comes from the caller.</summary>
    public static (Box Trough, Label Number) Trough(this Box box, At at)
    {
        var trough = box.Add("Trough", at, new Image { Sprite = Assets.Load<Sprite>("ui/groove/brass"), TakesHits = false });
        return (trough, box.Label(at, Look.Caption.At(13)));
    }

    public static Bar Liquid(this Box trough, Dye dye)
    {
        var bar = trough.Bar(At.Fill(), dye);
        bar.SceneObject.Get<Image>()!.Enabled = false;
        return bar;
    }
}
