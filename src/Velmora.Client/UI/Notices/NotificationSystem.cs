namespace Velmora.UI;

using Velmora.Model.Mail;

public sealed partial class NotificationSystem : SystemWidget
{
    public static void Reserve(MailType mailType, string message, long requiredBlockIndex, Guid itemId)
    {
    }
}
