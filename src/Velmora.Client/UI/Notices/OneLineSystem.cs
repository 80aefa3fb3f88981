namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Model.Mail;

/// <summary>Short messages below the header bar. One that waits or stands there already is not said twice.</summary>
public sealed partial class OneLineSystem : SystemWidget
{
    private static readonly RunLocal<NotificationQueue> Queue = new(() => new() { SaysOnce = true });

    public required NotificationScroll Scroll { get; init; }

    /// <summary>Can be called from any thread, also before the first window.</summary>
    public static void Push(MailType mailType, string message, NotificationCell.NotificationType notificationType) =>
        Queue.Value.Push(new(mailType, message, notificationType));

    /// <summary>Shows a message as soon as the chain has come to a block.</summary>
    public static void Reserve(MailType mailType, string message, long requiredBlockIndex, Guid itemId) =>
        Queue.Value.Reserve(new(mailType, message, NotificationCell.NotificationType.Notification), requiredBlockIndex, itemId);

    public static void CancelReserve(Guid itemId) => Queue.Value.CancelReserve(itemId);

    public override void Initialize()
    {
        Scroll.Queue = Queue.Value;
        Game.Instance.Agent.BlockIndexSubject.OnMain().Subscribe(Queue.Value.PushDue).AddTo(this);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
    }
}
