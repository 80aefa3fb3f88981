namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Model.Mail;

/// <summary>Messages at the left edge about what has happened elsewhere in the game.</summary>
public sealed partial class NotificationSystem : MessageSystem
{
    private static readonly RunLocal<NotificationQueue> Queue = new(() => new() { SaysOnce = false });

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

    /// <summary>Shows a message as soon as the chain has come to a block.</summary>
    public static void Reserve(MailType mailType, string message, long requiredBlockIndex, Guid itemId) =>
        Queue.Value.Reserve(new(mailType, message, NotificationCell.NotificationType.Notification), requiredBlockIndex, itemId);

    public static void CancelReserve(Guid itemId) => Queue.Value.CancelReserve(itemId);

    public override void Initialize()
    {
        base.Initialize();
        BattleRenderer.Instance.IsOnBattle.Subscribe(isFight => PlaceOf(isFight).Place(Scroll.Rect)).AddTo(this);
    }
}
