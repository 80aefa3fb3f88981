namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>A bar over somebody's head that shows how far something has come.</summary>
public partial class ProgressBar : HudWidget
{
    /// <summary>The share of life below which its bar warns.</summary>
    internal const float Danger = 0.35f;

    public required Bar Slider { get; init; }

    public required Label Label { get; init; }

    public Image Bar => Slider.Liquid;

    /// <summary>Green for the hero and his friends.</summary>
    public Dye GreenBar { get; set; } = Dye.Leaf;

    public Dye RedBar { get; init; } = Dye.Ember;

    /// <summary>The share below which the bar has the colour of a warning.</summary>
    public float ColorChangeThreshold { get; init; } = Danger;

    public void Set(int current, int max)
    {
        SetText(current, max);
        SetValue((float)current / Math.Max(1, max));
    }

    public void SetText(string text) => Label.Text = text;

    protected void SetText(long current, long max) => SetText($"{current.Parted()} / {max.Parted()}");

    public void SetValue(float value)
    {
        if (Slider.Value > 0)
        {
            Slider.FlowTo(value);
        }
        else
        {
            Slider.Value = value; // a bar that has just come does not fill up first
        }

        Slider.Pour(value < ColorChangeThreshold ? RedBar : GreenBar);
    }
}
