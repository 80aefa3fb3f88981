namespace Velmora.UI;

using Velmora.Engine;

public sealed class GuidedQuestCell : Component
{
    public required Label contentText { get; init; }

    /// <summary>The same words while the player is at it.</summary>
    public required Label effectedContentText { get; init; }

    public required Image effectedBodyImage { get; init; }

    public required RewardRow rewards { get; init; }

    public required Button bodyButton { get; init; }

    public required Image iconImage { get; init; }
}
