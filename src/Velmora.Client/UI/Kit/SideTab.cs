namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A cloth at the side of a board. The chosen one is pulled out.</summary>
public sealed class SideTab : ToggleControl
{
    private const float Step = 14;

    private Glide _out = new(18);

    public required Image Cloth { get; init; }

    public required Label Label { get; init; }

    public Badge? Badge { get; init; }

    protected override void OnActivated()
    {
        base.OnActivated();
        _out.Reset();
        OnFrame();
    }

    protected override void OnFrame()
    {
        if (_out.Follow(IsOn ? Step : 0))
        {
            Cloth.Sprite = Assets.Load<Sprite>(IsOn ? "ui/side/on" : "ui/side/off");
            Cloth.Rect.SizeDelta = new(_out.Value - Step, 0);
            Cloth.Rect.AnchoredPosition = new((_out.Value - Step) / 2, 0);
            Label.Colour = IsOn ? Colour.White : new(0.78f, 0.72f, 0.86f);
        }
    }
}

public static class SideTabExtensions
{
    /// <summary>Cloths below one another, each with its word; one of them is chosen.</summary>
    public static IReadOnlyList<SideTab> SideTabs(this Box box, At at, params ReadOnlySpan<string> keys)
    {
        const float height = 46;
        var root = box.Add("SideTabs", at, 164, keys.Length * (height + 8), new RadioGroup(), new VerticalGroup { Spacing = 8 });
        var group = root.SceneObject.Get<RadioGroup>()!;
        List<SideTab> tabs = [];
        foreach (var key in keys)
        {
            var part = root.Add("SideTab", At.Size(root.Rect.Size.X, height));
            var cloth = part.Add(new Image(), At.Fill(), null, null);
            var label = LabelledPart.Of(part, part.Label(At.Fill(16, 0, 34, 1), Look.Flag.At(17).To(Align.MiddleLeft)), key).Label;
            var badge = part.Badge(At.TopRight(10, -6));
            badge.Count = 0;
            tabs.Add(part.With(new SideTab { Cloth = cloth, Label = label, Badge = badge, Group = group }));
        }

        root.With(new EvenLabels { Labels = [.. tabs.Select(tab => tab.Label)], Most = 17 });
        tabs[0].SetSilently(true);
        return tabs;
    }
}
