namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A block of resin on a dark foot. Switched off, it turns to grey wood.</summary>
public sealed class PushButton : Button
{
    public PushButton() => Colours = new(Colour.White, new(1.06f, 1.06f, 1.06f), new(0.93f, 0.93f, 0.93f), Colour.White);

    public required Image Foot { get; init; }

    public required Image Block { get; init; }

    /// <summary>The part that goes down when the button is pressed, with all that lies on it.</summary>
    public required RectTransform Face { get; init; }

    /// <summary>The button with its brass setting, if it has one: what is hidden when there is nothing to press.</summary>
    public SceneObject Whole => Setting ?? SceneObject;

    public Label? Label { get; internal set; }

    public Image? Icon { get; internal set; }

    internal SceneObject? Setting { get; set; }

    /// <summary>Whether a press reaches the button while the sheet of a thing lies over the page.</summary>
    internal bool HearsUnderSheets { get; set; }

    /// <summary>Where prices stand: cut into resin, which shines through them, or into something dull.</summary>
    internal List<Image> Hollows { get; } = [];

    public Dye Dye
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    }

    public string Text
    {
        get => Label?.Text ?? string.Empty;
        set => Label!.Text = value;
    }

    protected override void ShowState()
    {
        if (!Exists)
        {
            return;
        }

        base.ShowState();
        var dye = Interactable ? Dye : Dye.Asleep;
        Foot.Sprite = dye.Of("foot");
        Block.Sprite = dye.Of("block");
        if (Label is { } label)
        {
            var look = dye switch { Dye.Amber => Look.OnAmber, Dye.Asleep => Look.OnSleep, _ => Look.OnDye };
            label.Look = look.Letters with { Family = (Dye == Dye.Amber ? Look.OnAmber : Look.OnDye).Letters.Family };
        }

        foreach (var hollow in Hollows)
        {
            hollow.Sprite = Assets.Load<Sprite>(dye == Dye.Amber ? "ui/hollow" : "ui/hollow/dull");
        }

        Icon?.Set("_Color", Interactable ? Colour.White : new(0.55f, 0.5f, 0.62f));
    }
}
