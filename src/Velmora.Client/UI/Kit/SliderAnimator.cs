namespace Velmora.UI;

using R3;
using Velmora.Engine;

/// <summary>Moves the slider beside it to a value, at once or in half a second.</summary>
public sealed class SliderAnimator : Component
{
    private const float Seconds = 0.5f;

    private readonly Subject<float> _maxima = new();
    private Tween? _motion;

    /// <summary>Tells each new value, and each new maximum.</summary>
    public Observable<SliderAnimator> OnSliderChange => Slider.Changed.Merge(_maxima).Select(_ => this);

    public bool IsFull => Math.Abs(Slider.Value - Slider.Maximum) < 0.001f;

    private Slider Slider => SceneObject.Get<Slider>()!;

    public void SetMaxValue(float value)
    {
        Slider.Maximum = value;
        _maxima.OnNext(value);
    }

    public void SetValue(float value, bool useAnimation)
    {
        Stop();
        if (useAnimation)
        {
            _motion = Tween.To(() => Slider.Value, now => Slider.Value = now, value, Seconds).On(this);
        }
        else
        {
            Slider.Value = value;
        }
    }

    /// <summary>Leaves the slider where it is.</summary>
    public void Stop() => _motion?.Kill();
}
