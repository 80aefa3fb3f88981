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
}
