namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Mail;

/// <summary>Short messages below the header bar.</summary>
public sealed partial class OneLineSystem : SystemWidget
{
    public required NotificationScroll scroll { get; init; }

    /// <summary>From any thread.</summary>
    public static void Push(MailType mailType, string message, NotificationCell.NotificationType notificationType)
    {
    }

    public static void Reserve(MailType mailType, string message, long requiredBlockIndex, Guid itemId)
    {
    }

    public static void CancelReserve(Guid itemId)
    {
    }
}
