namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Mail;

/// <summary>What happened elsewhere, at the left edge.</summary>
public sealed partial class NotificationSystem : SystemWidget
{
    public required NotificationScroll scroll { get; init; }

    public static void Reserve(MailType mailType, string message, long requiredBlockIndex, Guid itemId)
    {
    }

    /// <summary>From any thread.</summary>
    public static void Push(MailType mailType, string message, NotificationCell.NotificationType notificationType)
    {
    }

    public static void CancelReserve(Guid itemId)
    {
    }
}
