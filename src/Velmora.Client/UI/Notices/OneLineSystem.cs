namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Mail;

/// <summary>Short messages below the header bar. One that waits or stands there already is not added again.</summary>
public sealed partial class OneLineSystem : MessageSystem
{
    private static readonly RunLocal<NotificationQueue> Queue = new(() => new() { SaysOnce = true });

    private protected override NotificationQueue Messages => Queue.Value;

    /// <summary>Can be called from any thread, also before the first window.</summary>
    public static void Push(MailType mailType, string message, NotificationCell.NotificationType notificationType) =>
        Queue.Value.Push(new(mailType, message, notificationType));

    /// <summary>Says why something cannot be done, or warns.</summary>
    public static new void Refuse(string key, params object?[] words) =>
        Queue.Value.Push(NotificationCell.NotificationType.Alert, key, words);

    /// <summary>Says how things stand.</summary>
    public static new void Tell(string key, params object?[] words) =>
        Queue.Value.Push(NotificationCell.NotificationType.Information, key, words);

    /// <summary>Says what has happened.</summary>
    public static void Announce(string key, params object?[] words) =>
        Queue.Value.Push(NotificationCell.NotificationType.Notification, key, words);

    /// <summary>Says what the player must do first.</summary>
    public static void Demand(string key, params object?[] words) =>
        Queue.Value.Push(NotificationCell.NotificationType.UnlockCondition, key, words);

    /// <summary>Shows a message as soon as the chain has come to a block.</summary>
    public static void Reserve(MailType mailType, string message, long requiredBlockIndex, Guid itemId) =>
        Queue.Value.Reserve(new(mailType, message, NotificationCell.NotificationType.Notification), requiredBlockIndex, itemId);

    public static void CancelReserve(Guid itemId) => Queue.Value.CancelReserve(itemId);
}
