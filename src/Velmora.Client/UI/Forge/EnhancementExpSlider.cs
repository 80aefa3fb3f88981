namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>
/// How far the piece is on its way to the next level, and how far what lies in the tray would bring it: through all levels that it gains.
/// </summary>
public sealed class EnhancementExpSlider : Component
{
    /// <summary>The level up to which the trough has been filled, and the share of the way to the next one.</summary>
    private float _way;
    private Tween? _flow;

    public required Bar Slider { get; init; }

    public required Bar Next { get; init; }

    public required Label PercentText { get; init; }

    /// <summary>Rounded down: what is not full is not called full.</summary>
    public static int PercentOf(float share) => (int)(share * 100);

    /// <summary>Empties the trough for another piece.</summary>
    public void Reset()
    {
        _flow?.Kill();
        _way = 0;
        Slider.Value = 0;
        Next.Value = 0;
    }

    public void Show(EnhancementPreview preview)
    {
        var (now, then) = preview.Progress;
        var (level, highest) = (preview.Equipment.Level, preview.MaxLevel);
        _flow?.Kill();
        _way = Math.Max(_way, level); // the levels that the piece has already are not run through
        var levels = Math.Abs(preview.TargetLevel - (int)_way);
        _flow = Tween.To(
            () => _way, Fill, Math.Min(preview.TargetLevel + then, highest),
            0.4f + (levels > 0 ? 1 + (2 * Math.Min(levels * 0.05f, 1)) : 0)).On(this);
        PercentText.Text = $"{PercentOf(then)}% {Numbers.Of(preview.TargetExp, preview.NextExp)}";

        void Fill(float way)
        {
            _way = way;
            Next.Value = way < highest ? way % 1 : 1;
            Slider.Value = (int)way == level ? Math.Min(now, Next.Value) : 0;
        }
    }
}
