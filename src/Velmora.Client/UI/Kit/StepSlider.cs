namespace Velmora.UI;

using Velmora.Engine;

/// <summary>How many at once: drawn along a groove, or stepped one by one.</summary>
public sealed class StepSlider : Component
{
    public required SceneObject container { get; init; }

    public required Slider slider { get; init; }

    public required Button minusButton { get; init; }

    public required Button plusButton { get; init; }

    /// <summary>What the slider stands at.</summary>
    public required Label Count { get; init; }

    protected override void OnLateFrame() => Count.Text = $"{slider.Value:0}";
}
