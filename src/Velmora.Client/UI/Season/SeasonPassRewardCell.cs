namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One level of a pass: what everybody gets above the way, what the pass adds below it.</summary>
public sealed partial class SeasonPassRewardCell : Component
{
    public required IReadOnlyList<Label> levels { get; init; }

    /// <summary>Not reached yet.</summary>
    public required SceneObject levelNormal { get; init; }

    /// <summary>Reached, and something waits.</summary>
    public required SceneObject levelLast { get; init; }

    public required SceneObject levelReceived { get; init; }

    public required RewardCell normal { get; init; }

    public required IReadOnlyList<RewardCell> premiums { get; init; }

    public required SceneObject Light { get; init; }

    public required Button ReceiveBtn { get; init; }

    public sealed record RewardCell(SceneObject Root, SceneObject Light, ItemCell ItemView);
}
