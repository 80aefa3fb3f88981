namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The fill of a slider's groove, up to the knob.</summary>
internal sealed class SliderFill : Component
{
    public required Slider Slider { get; init; }

    public required Image Fill { get; init; }

    protected override void OnActivated() => Fill.Fill = Slider.Share;

    protected override void OnLateFrame() => Fill.Fill = Slider.Share;
}
