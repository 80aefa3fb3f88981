namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Rewards that came with a new grade, or with the beast's end. They are seen for a moment.</summary>
public sealed partial class WorldBossRewardScreen : ScreenWidget
{
    public required Label titleText { get; init; }

    public required Label continueText { get; init; }

    public required Label crystalCountText { get; init; }

    public required RewardRow runes { get; init; }

    public void Show(IReadOnlyList<MailReward> gains) => Show();
}
