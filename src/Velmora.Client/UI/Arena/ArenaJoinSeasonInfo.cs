namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What the chosen season is called, how long it lasts and what it gives.</summary>
public sealed class ArenaJoinSeasonInfo : Component
{
    public required Label _titleText { get; init; }

    public required Bar _seasonProgressSlider { get; init; }

    public required Label _seasonProgressSliderFillText { get; init; }

    public required ItemCell _medalReward { get; init; }

    public required ItemCell _qmzReward { get; init; }

    public required ItemCell _foodReward { get; init; }

    public required ItemCell _costumeReward { get; init; }

    public required ItemCell _courageReward { get; init; }

    public required Label _totalPrice { get; init; }

    /// <summary>Opens the page on which the prizes are listed.</summary>
    public required PushButton _viewDetail { get; init; }
}
