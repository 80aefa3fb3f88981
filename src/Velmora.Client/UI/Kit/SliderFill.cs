namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Sap stands in the groove as far as the knob.</summary>
internal sealed class SliderFill : Component
{
    public required Slider Slider { get; init; }

    public required Image Fill { get; init; }

    protected override void OnLateFrame() => Fill.Fill = Slider.Share;
}
