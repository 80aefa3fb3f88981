namespace Velmora.Engine;

/// <summary>Everything on which the shape of a text depends.</summary>
public sealed record TextSettings(string Text, TextLook Look, float Size)
{
    /// <summary>Where lines break; without it only at line feeds.</summary>
    public float? MaxWidth { get; init; }

    /// <summary>Whether a word that is wider than a line goes on in the next one.</summary>
    public bool BreaksWords { get; init; } = true;

    /// <summary>Where a line that goes on ends in "…".</summary>
    public float? LongestLine { get; init; }

    public Align Alignment { get; init; }

    public float CharacterSpacing { get; init; }

    public float WordSpacing { get; init; }

    public float LineSpacing { get; init; }

    public bool Markup { get; init; } = true;

    public bool Bold { get; init; }

    public bool Italic { get; init; }
}
