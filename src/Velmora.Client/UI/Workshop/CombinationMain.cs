namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The smith's fire, and around it the ways to everything that the workshop can do.</summary>
public sealed partial class CombinationMain : Widget
{
    public required Button summonButton { get; init; }

    public required Button combineButton { get; init; }

    public required Button upgradeButton { get; init; }

    public required Button grindButton { get; init; }

    public required Button runeButton { get; init; }

    public required Button customCraftButton { get; init; }

    public required Button synthesisButton { get; init; }

    public required Button closeButton { get; init; }

    public required Badge craftNotificationImage { get; init; }

    public required Badge runeNotificationImage { get; init; }

    public required Badge summonNotificationImage { get; init; }

    public required Badge customCraftNotificationImage { get; init; }

    public required SpeechBubble speechBubble { get; init; }

    public required IReadOnlyList<LockObject> lockObjects { get; init; }

    /// <summary>What stays closed until a stage is won.</summary>
    public sealed record LockObject(SceneObject lockObject, int requiredStageId, Button lockedButton, IReadOnlyList<SceneObject> unlockObjects);
}
