namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>What a fresh piece can do, and how few of its kind can do it better.</summary>
public sealed class CraftResultOptionView : Component
{
    /// <summary>What nine in ten do not reach is praised.</summary>
    private const int Praised = 10;

    public required Label nameText { get; init; }

    public required Label valueText { get; init; }

    public required Pips optionCount { get; init; }

    public required Label ratingText { get; init; }

    public required Image ratingFlag { get; init; }

    /// <param name="name">Which stat or skill.</param>
    /// <param name="value">How much of it.</param>
    /// <param name="count">How often the same gift came.</param>
    /// <param name="rating">So many of a hundred are better.</param>
    public void Set(string name, string value, int count, int rating)
    {
        (nameText.Text, valueText.Text, optionCount.Value) = (name, value, count);
        ratingText.Text = L10nManager.Localize("UI_TOP_N_PERCENT_FORMAT", Math.Max(1, rating));
        ratingFlag.Sprite = (rating <= Praised ? Dye.Amber : Dye.Moss).Of("flag");
    }
}
