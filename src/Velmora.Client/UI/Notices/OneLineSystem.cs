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

    /// <summary>Shows a message as soon as the chain has come to a block.</summary>
    public static void Reserve(MailType mailType, string message, long requiredBlockIndex, Guid itemId) =>
        Queue.Value.Reserve(new(mailType, message, NotificationCell.NotificationType.Notification), requiredBlockIndex, itemId);

    public static void CancelReserve(Guid itemId) => Queue.Value.CancelReserve(itemId);
}
