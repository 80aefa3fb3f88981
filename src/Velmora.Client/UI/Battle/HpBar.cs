namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Life, level and what works on a fighter, over his head.</summary>
public sealed partial class HpBar : ProgressBar
{
    public required BuffLayout buffLayout { get; init; }

    public required Label levelText { get; init; }

    /// <summary>Life that is only lent.</summary>
    public required Bar additionalSlider { get; init; }

    public void Set(long current, long additional, long max)
    {
    }

    public void SetLevel(int level)
    {
    }
}
