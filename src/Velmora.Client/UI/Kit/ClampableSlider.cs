namespace Velmora.UI;

using R3;
using Velmora.Engine;

/// <summary>Lets the slider beside it fall back to zero from small values.</summary>
public sealed class ClampableSlider : Component
{
    /// <summary>The least share of the whole that the slider keeps.</summary>
    public float ThresholdRatio { get; set; }

    public Slider Slider => SceneObject.Get<Slider>()!;

    public void Clamp(float value, float maxValue)
    {
        if (value / maxValue < ThresholdRatio)
        {
            Slider.Value = 0;
        }
    }

    protected override void OnCreated() => Slider.Changed.Subscribe(value => Clamp(value, Slider.Maximum)).AddTo(this);
}
