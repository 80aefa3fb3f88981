namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The start of the game, step by step.</summary>
public sealed partial class GrayLoadingScreen : ScreenWidget
{
    public required Label messageText { get; init; }

    public required Image backgroundImage { get; init; }

    public required LoadingSlider loadingSlider { get; init; }

    public sealed record LoadingSlider(SceneObject Container, Slider Slider, Label Text);

    public void Show(string message, bool localize, float alpha) => Show();

    public void ShowProgress(GameInitProgress progress) => Show(ignoreShowAnimation: true);

    /// <summary>For a wait that knows how long it is.</summary>
    /// <param name="message">What is done meanwhile.</param>
    /// <param name="share">How much of it is done, from 0 to 1.</param>
    public void ShowProgress(string message, float share)
    {
        if (!IsActive())
        {
            Show(ignoreShowAnimation: true);
        }

        messageText.Text = message;
        loadingSlider.Container.SetActive(true);
        loadingSlider.Slider.Value = 100 * share;
        loadingSlider.Text.Text = $"{100 * share:0}%";
    }
}
