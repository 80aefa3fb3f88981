namespace Velmora.UI;

using Velmora.Engine;

/// <summary>How many at once: drawn along a groove, or stepped one by one.</summary>
public sealed class StepSlider : Component
{
    public required SceneObject Container { get; init; }

    public required Slider Slider { get; init; }

    public required Button MinusButton { get; init; }

    public required Button PlusButton { get; init; }

    /// <summary>What the slider stands at.</summary>
    public required Label Count { get; init; }

    protected override void OnLateFrame() => Count.Text = $"{Slider.Value:0}";
}
