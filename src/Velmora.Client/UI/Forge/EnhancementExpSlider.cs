namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>How far the piece is on its way to the next level, and how far what lies in the tray would bring it.</summary>
public sealed class EnhancementExpSlider : Component
{
    public required Bar Slider { get; init; }

    public required Bar Next { get; init; }

    public required Label PercentText { get; init; }

    /// <summary>Rounded down: what is not full is not called full.</summary>
    public static int PercentOf(float share) => (int)(share * 100);

    public void Show(EnhancementPreview preview)
    {
        var (now, then) = preview.Progress;
        Slider.Value = now;
        Next.FlowTo(then);
        PercentText.Text = preview.IsEnough
            ? $"{PercentOf(then)}%"
            : $"{PercentOf(then)}%  {Numbers.Of(preview.TargetExp, preview.NextExp)}";
    }
}
