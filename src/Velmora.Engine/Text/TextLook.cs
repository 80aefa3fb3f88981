namespace Velmora.Engine;

using System.Numerics;

/// <summary>How letters look, whatever they say.</summary>
public sealed record TextLook
{
    public static readonly TextLook Plain = new();

    public Colour Fill { get; init; } = Colour.White;

    /// <summary>When set, the fill runs from the top of the letters to this colour at their foot.</summary>
    public Colour? FillBottom { get; init; }

    public Colour Outline { get; init; }

    /// <summary>In shares of the letters' size.</summary>
    public float OutlineWidth { get; init; }

    /// <summary>Fattens the letters and rounds their corners; in shares of their size.</summary>
    public float Weight { get; init; }

    public Colour Shadow { get; init; }

    public Vector2 ShadowOffset { get; init; }

    /// <summary>The colours of tags are made no lighter than this. Below 1 for what is read on light ground.</summary>
    public float MostLight { get; init; } = 1;

    public bool Bold { get; init; } = true;

    public string Family { get; init; } = "Noto Sans";
}
