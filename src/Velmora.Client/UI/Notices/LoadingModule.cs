namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What is waited for, something worth knowing meanwhile, and a road that fills.</summary>
public sealed class LoadingModule : Component
{
    public required LoadingIndicator indicator { get; init; }

    public required Label toolTip { get; init; }

    public required Button toolTipChangeButton { get; init; }

    public required SceneObject sliderContainer { get; init; }

    public required Slider slider { get; init; }
}
