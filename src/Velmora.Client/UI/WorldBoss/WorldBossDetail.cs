namespace Velmora.UI;

using Velmora.Engine;

/// <summary>All about the great beast: how it fights, what it gives, and which of its runes one has.</summary>
public sealed partial class WorldBossDetail : Widget
{
    /// <summary>For the three panels, in their order.</summary>
    public required IReadOnlyList<Tab> categoryToggles { get; init; }

    public required WorldBossInformation information { get; init; }

    public required WorldBossReward reward { get; init; }

    public required WorldBossRuneStoneInventory rune { get; init; }

    public required Button backButton { get; init; }

    public required Badge notification { get; init; }

    public void TutorialActionCloseWorldBossDetail() => Close(ignoreCloseAnimation: true);
}
