namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A line of a list. The chosen one turns to paper; a locked one sinks back into the wood.</summary>
public sealed class ListEntry : Button
{
    public required Image Strip { get; init; }

    public required ItemCell Cell { get; init; }

    public required Label Title { get; init; }

    public required Label Line { get; init; }

    /// <summary>The sign at the end of the line, which tells what can be done with it.</summary>
    public required Image Sign { get; init; }

    public bool IsChosen
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    }

    public bool IsLocked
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
        Strip.Sprite = Assets.Load<Sprite>(IsChosen ? "ui/strip/chosen" : IsLocked ? "ui/strip/locked" : "ui/strip");
        Title.Look = (IsChosen ? Look.PaperTitle : Look.Heading).Letters;
        Line.Look = (IsChosen ? Look.PaperQuiet : Look.Quiet).Letters;
        Title.Colour = Line.Colour = IsLocked ? new(0.8f, 0.75f, 0.88f) : Colour.White;
        Sign.Enabled = Sign.Sprite is not null;
    }
}
