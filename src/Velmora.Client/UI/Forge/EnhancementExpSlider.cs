namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;

/// <summary>How far the piece is on its way to the next level, and how far what lies in the tray would bring it.</summary>
public sealed class EnhancementExpSlider : Component
{
    public required Bar slider { get; init; }

    public required Bar next { get; init; }

    public required Label percentText { get; init; }

    public void Show((float Now, float Then) progress)
    {
        slider.Value = progress.Now;
        next.FlowTo(progress.Then);
        percentText.Text = progress.Then.ToString("0%", CultureInfo.InvariantCulture);
    }
}
