namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Shows the bonus that the levels of all runes give together.</summary>
public sealed class RuneLevelBonus : Component
{
    public required Label BonusText { get; init; }

    public required RuneLevelBonusDiff Reward { get; init; }

    public required Button InfoButton { get; init; }
}
