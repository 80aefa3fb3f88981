namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>The start of the game, step by step.</summary>
public sealed partial class GrayLoadingScreen : ScreenWidget
{
    private const float SliderAnimationDuration = 2, Shade = 0.25f;

    private int _progress;

    /// <summary>The share of the road that a wait before the first step has filled; the road never gets shorter.</summary>
    private float _filled;

    public required Label MessageText { get; init; }

    public required Image BackgroundImage { get; init; }

    public required LoadingSlider ProgressBar { get; init; }

    public sealed record LoadingSlider(SceneObject Container, Slider Slider, Label Text);

    /// <summary>For a wait of which nobody knows how long it takes: a message without a road.</summary>
    /// <param name="message">What is done meanwhile, or the key of that text.</param>
    /// <param name="localize">Whether it is a key.</param>
    /// <param name="alpha">How dark the picture is, from 0 to 1.</param>
    public void Show(string message, bool localize, float alpha)
    {
        MessageText.Text = localize ? L10nManager.Localize(message) : message;
        ProgressBar.Container.SetActive(false);
        BackgroundImage.Colour = BackgroundImage.Colour with { A = alpha };
        Show();
    }

    /// <summary>The words name the step, the road counts how many there were: not every start has all steps.</summary>
    public void ShowProgress(GameInitProgress progress)
    {
        _progress = progress is GameInitProgress.ProgressStart or GameInitProgress.ProgressCompleted ? (int)progress : _progress + 1;
        var share = _filled + ((1 - _filled) * Math.Min(1, _progress / (float)GameInitProgress.ProgressCompleted));
        MessageText.Text = L10nManager.Localize($"UI_LOADING_GAME_START_{(int)progress}");
        ShowRoad();
        ProgressBar.Text.Text = $"{MathF.Round(share * 100)}%";
        var slider = ProgressBar.Slider;
        Tween.KillAll(slider);
        Tween.To(() => slider.Share, value => slider.Share = value, share, SliderAnimationDuration).On(slider);
        Show(ignoreShowAnimation: true);
    }

    /// <summary>For a wait whose length is known: it fills half of the road, and the steps after it fill the rest.</summary>
    /// <param name="message">What is done meanwhile.</param>
    /// <param name="share">How much of it is done, from 0 to 1.</param>
    public void ShowProgress(string message, float share)
    {
        if (!IsActive())
        {
            Show(ignoreShowAnimation: true);
        }

        MessageText.Text = message;
        ShowRoad();
        ProgressBar.Slider.Share = _filled = share / 2;
        ProgressBar.Text.Text = $"{MathF.Round(_filled * 100)}%";
    }

    /// <summary>A message alone may have darkened the picture.</summary>
    private void ShowRoad()
    {
        ProgressBar.Container.SetActive(true);
        BackgroundImage.Colour = BackgroundImage.Colour with { A = Shade };
    }
}
