namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Five times the beast gets up again. Each time that it is down lights a star.</summary>
public sealed class RaidProgressBar : Component
{
    public required Label scoreText { get; init; }

    public required Image grade { get; init; }

    /// <summary>As far as the waves are won, and behind it as far as the present one reaches.</summary>
    public required Bar slider { get; init; }

    public required Bar currentWaveSlider { get; init; }

    public required IReadOnlyList<Image> stars { get; init; }
}
