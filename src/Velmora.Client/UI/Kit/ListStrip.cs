namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A line with nothing but its name; the chosen one turns to paper, one that cannot be chosen sinks into the wood.</summary>
public sealed class ListStrip : Button
{
    public required Image Strip { get; init; }

    public required Label Label { get; init; }

    public bool IsChosen
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    }

    protected override void ShowState()
    {
        if (!Exists)
        {
            return;
        }

        base.ShowState();
        Strip.Sprite = Assets.Load<Sprite>(IsChosen ? "ui/strip/chosen" : Interactable ? "ui/strip" : "ui/strip/locked");
        Label.Look = (IsChosen ? Look.PaperTitle : Look.Heading).Letters;
        Label.Colour = Interactable ? Colour.White : new(0.8f, 0.75f, 0.88f);
    }
}

public static class ListStrips
{
    public static ListStrip Strip(this Box box, At at, string text = "")
    {
        var root = box.Add("ListStrip", at, null, 48);
        var strip = root.Add(new Image(), At.Fill(), null, null);
        return root.With(new ListStrip { Strip = strip, Target = strip, Label = root.Label(At.Fill(18, 0, 18, 1), Look.Heading, text) });
    }
}
