namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.L10n;

/// <summary>What is waited for, something worth knowing meanwhile, and a road that fills.</summary>
public sealed class LoadingModule : Component
{
    private string[] _tips = [];
    private Routine? _travel;
    private Tween? _step;

    public required LoadingIndicator Indicator { get; init; }

    public required SceneObject ToolTipContainer { get; init; }

    public required Label ToolTip { get; init; }

    public required Button ToolTipChangeButton { get; init; }

    public required SceneObject SliderContainer { get; init; }

    public required Slider Slider { get; init; }

    public void Show(string? message = null, bool hideTooltip = false, bool hideSlider = false)
    {
        SceneObject.SetActive(true);
        SetMessage(message);
        ToolTipContainer.SetActive(!hideTooltip);
        SliderContainer.SetActive(!hideSlider);
        SetToolTipText();
        StopSliderAnimation();
        if (!hideSlider)
        {
            _travel = StartRoutine(Travel());
        }
    }

    /// <summary>Shows what is waited for; without a message, that is the chain.</summary>
    public void SetMessage(string? message) =>
        Indicator.Show(string.IsNullOrEmpty(message) ? $"{L10nManager.Localize("BLOCK_CHAIN_MINING_TX")}..." : message);

    public void SetToolTipText()
    {
        if (_tips.Length > 0)
        {
            ToolTip.Text = _tips[PresentationRandom.Range(0, _tips.Length)];
        }
    }

    public void StopSliderAnimation()
    {
        _travel?.Stop();
        _step?.Kill();
    }

    public void Close() => SceneObject.SetActive(false);

    protected override void OnCreated()
    {
        LoadL10N();
        Own(L10nManager.OnLanguageChange.Subscribe(_ => LoadL10N()));
        ToolTipChangeButton.SetAction(SetToolTipText);
    }

    protected override void OnDeactivated() => StopSliderAnimation();

    private void LoadL10N() => _tips = [.. L10nManager.LocalizePattern("^UI_TIPS_[0-9]+$").Values];

    /// <summary>Fills the road again and again, since nobody knows how long the wait is.</summary>
    private Co Travel()
    {
        yield return Wait.Seconds(1);
        while (true)
        {
            Slider.Value = Slider.Minimum;
            yield return _step = Tween.To(
                () => Slider.Value, value => Slider.Value = value, Slider.Maximum, PresentationRandom.Range(0.05f, 1.5f)).On(Slider);
        }
    }
}
