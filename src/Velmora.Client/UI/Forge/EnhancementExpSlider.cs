namespace Velmora.UI;

using Velmora.Engine;

/// <summary>How far the piece is on its way to the next level, and how far what lies in the tray would bring it.</summary>
public sealed class EnhancementExpSlider : Component
{
    public required Bar Slider { get; init; }

    public required Bar Next { get; init; }

    public required Label PercentText { get; init; }

    /// <summary>Rounded down: what is not full is not called full.</summary>
    public static int PercentOf(float share) => (int)(share * 100);

    public void Show((float Now, float Then) progress)
    {
        Slider.Value = progress.Now;
        Next.FlowTo(progress.Then);
        PercentText.Text = $"{PercentOf(progress.Then)}%";
    }
}
