namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Two ways up: fight for new floors, or run through those that are won.</summary>
public sealed partial class AdventureBossBattlePopup : PopupWidget
{
    public required TowerWay challenge { get; init; }

    public required TowerWay breakThrough { get; init; }

    /// <summary>What a floor gives to whoever wins it for the first time.</summary>
    public required RewardRow firstClearItems { get; init; }

    public required SceneObject challengeLockObj { get; init; }

    public required SceneObject challengeContents { get; init; }

    /// <summary>To the next floors that can be opened.</summary>
    public required PushButton gotoUnlock { get; init; }

    public required SceneObject breakThroughContent { get; init; }

    public required SceneObject breakThroughNoContent { get; init; }

    public required Button closeButton { get; init; }
}
