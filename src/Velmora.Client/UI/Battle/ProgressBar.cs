namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A bar over somebody's head that shows how far something has come.</summary>
public partial class ProgressBar : HudWidget
{
    public required Bar slider { get; init; }

    public required Label label { get; init; }

    public Image bar => slider.Liquid;

    /// <summary>Green for the hero and his friends.</summary>
    public Dye greenBar { get; set; } = Dye.Leaf;

    public Dye redBar { get; init; } = Dye.Ember;

    public Colour greenColor { get; init; } = Colour.White;

    public Colour redColor { get; init; } = new(1, 0.56f, 0.52f);

    /// <summary>The share below which the bar has the colour of a warning.</summary>
    public float colorChangeThreshold { get; init; } = 0.35f;

    public void SetText(string text) => label.Text = text;

    public void SetValue(float value)
    {
        var warns = value < colorChangeThreshold;
        slider.FlowTo(value);
        var dye = warns ? redBar : greenBar;
        (bar.Sprite, slider.Front.Sprite) = (dye.Of("liquid"), dye.Of("front"));
        label.Colour = warns ? redColor : greenColor;
    }
}
