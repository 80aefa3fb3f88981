namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One message; its kind decides which of the contents is seen.</summary>
public sealed class NotificationCell : Component
{
    public enum NotificationType
    {
        Information,
        Notification,
        Alert,
        UnlockCondition,
        RuneAcquisition,
    }

    public required Content informationContent { get; init; }

    public required Content notificationContent { get; init; }

    public required Content alertContent { get; init; }

    public required Content runeAcquisitionContent { get; init; }

    public sealed record Content(SceneObject root, Image iconImage, Label messageText);
}
