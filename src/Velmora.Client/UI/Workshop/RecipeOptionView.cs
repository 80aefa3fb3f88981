namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What may be added, and how likely each is.</summary>
public sealed class RecipeOptionView : Component
{
    public required IReadOnlyList<OptionView> optionViews { get; init; }

    public required IReadOnlyList<OptionView> skillViews { get; init; }

    public Label? greatSuccessRateText { get; init; }

    /// <param name="tooltipButton">Tells what the skill does.</param>
    public sealed record OptionView(SceneObject parentObject, Label optionText, Label percentText, Bar percentageSlider, Button? tooltipButton = null);
}
