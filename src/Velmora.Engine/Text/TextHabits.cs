namespace Velmora.Engine;

/// <summary>How a language changes every label: some scripts need more room than others. Sizes are added to those of the label.</summary>
public sealed record TextHabits
{
    public static readonly TextHabits None = new();

    public float Size { get; init; }

    public float CharacterSpacing { get; init; }

    public float WordSpacing { get; init; }

    public float LineSpacing { get; init; }

    public float MarginBottom { get; init; }

    /// <summary>For scripts whose letters run together when they are bold.</summary>
    public bool IsNeverBold { get; init; }
}
