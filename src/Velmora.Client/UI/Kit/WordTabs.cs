namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A strip of cloth with one word. The chosen one takes the light.</summary>
public sealed class WordTab : ToggleControl
{
    private Glide _down = new(18);

    public required Image Cloth { get; init; }

    public required Label Label { get; init; }

    /// <summary>A red dot: something waits in this tab.</summary>
    public required Image Sign { get; init; }

    protected override void OnActivated()
    {
        base.OnActivated();
        _down.Reset();
        OnFrame();
    }

    protected override void OnFrame()
    {
        if (_down.Follow(IsOn ? 6 : 0))
        {
            Cloth.Sprite = (IsOn ? Dye.Wine : Dye.Plum).Of("pennant");
            Cloth.Rect.SizeDelta = new(0, _down.Value);
            Cloth.Rect.AnchoredPosition = new(0, -_down.Value / 2);
            Label.Colour = IsOn ? Colour.White : new(0.78f, 0.72f, 0.86f);
        }
    }
}

public static class WordTabExtensions
{
    /// <summary>Cloths side by side on a rod, each with its word; one of them is chosen. Their group is the whole of them.</summary>
    /// <param name="box">Where they hang.</param>
    /// <param name="at">The place of the whole row.</param>
    /// <param name="keys">A text of the tables for each; where one is empty, the window writes it.</param>
    public static IReadOnlyList<WordTab> WordTabs(this Box box, At at, params ReadOnlySpan<string> keys)
    {
        const float gap = 6;
        var root = box.Add("WordTabs", at, keys.Length * 92, 44, new RadioGroup());
        var group = root.SceneObject.Get<RadioGroup>()!;
        var row = root.Add(
            "Row", At.Fill(0, 4, 0, 0),
            new HorizontalGroup { Spacing = gap, ControlsWidth = true, ControlsHeight = true, ExpandsWidth = true, ExpandsHeight = true });
        List<WordTab> tabs = [];
        foreach (var key in keys)
        {
            var part = row.Add("WordTab", At.Size(80, 36));
            part.Add(new Image { Colour = Colour.Clear }, At.Fill(0, -5, 0, -11), null, null); // fingers need more room than the tab takes
            var cloth = part.Add(new Image(), At.Fill(), null, null);
            var label = LabelledPart.Of(part, part.Label(At.Fill(10, 0, 10, 7), Look.Flag.At(15)), key).Label;
            var sign = part.Image(At.TopRight(-3, 18, 14, 14), "ui/badge"); // on the corner of the cloth, beside the longest word
            sign.SceneObject.SetActive(false);
            tabs.Add(part.With(new WordTab { Cloth = cloth, Label = label, Sign = sign, Group = group }));
        }

        root.Surface(At.Across(-2, 10, -8, -8), "ui/rod");
        tabs[0].SetSilently(true);
        return tabs;
    }
}
