namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Mail;

/// <summary>
/// A place for short messages, which come from a queue one after the other and go by themselves. All can be called from any thread, also
/// before the first window. A sentence that is told already keeps its place.
/// <para>
/// <see cref="OneLineSystem"/> answers what the player has just done, also when the chain refuses it. It tells as well of money and letters
/// that arrive, and of the last turns against a world boss.
/// </para>
/// <para>
/// <see cref="NotificationSystem"/> tells all other news, and what has begun. It answers only that a fight is on, an event over, a land
/// asleep, a price about to change or a record not there yet; how many things a merge takes; and what the windows for equipment,
/// enhancements, runes and sweeps refuse.
/// </para>
/// </summary>
/// <typeparam name="T">The place itself.</typeparam>
public abstract class MessageSystem<T> : SystemWidget
    where T : MessageSystem<T>
{
    private static readonly RunLocal<NotificationQueue> Queue = new(() => new() { SaysOnce = typeof(T) == typeof(OneLineSystem) });

    public required NotificationScroll Scroll { get; init; }

    /// <summary>The fresh piece that the player looks at.</summary>
    private static Guid? Shown => TryFind<CraftResultPopup>(out var result) && result.IsActive() ? result.ItemId : null;

    public static void Push(
        MailType mailType, string message, NotificationCell.NotificationType notificationType, Func<bool>? isPast = null) =>
        Push(new(mailType, message, notificationType, IsPast: isPast));

    /// <summary>Says why something cannot be done, or warns.</summary>
    public static new void Refuse(string key, params object?[] words) => Push(NotificationCell.NotificationType.Alert, key, words);

    /// <summary>Refuses in words that are made already.</summary>
    public static void Warn(string message) => Push(MailType.System, message, NotificationCell.NotificationType.Alert);

    /// <summary>Says how things stand.</summary>
    public static new void Tell(string key, params object?[] words) => Push(NotificationCell.NotificationType.Information, key, words);

    /// <summary>Says what has happened.</summary>
    public static void Announce(string key, params object?[] words) => Push(NotificationCell.NotificationType.Notification, key, words);

    /// <summary>Says what the player must do first.</summary>
    public static void Demand(string key, params object?[] words) => Push(NotificationCell.NotificationType.UnlockCondition, key, words);

    /// <summary>Shows a message as soon as the chain has come to a block.</summary>
    public static void Reserve(MailType mailType, string message, long requiredBlockIndex, Guid itemId) =>
        Queue.Value.Reserve(new(mailType, message, NotificationCell.NotificationType.Notification), requiredBlockIndex, itemId);

    public static void CancelReserve(Guid itemId) => Queue.Value.CancelReserve(itemId);

    public override void Initialize()
    {
        Scroll.Queue = Queue.Value;
        Game.Instance.Agent.BlockIndexSubject.OnMain().Subscribe(tip => Queue.Value.PushDue(tip, Shown)).AddTo(this);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
    }

    private protected static void Push(NotificationQueue.Message message) => Queue.Value.Push(message);

    private static void Push(NotificationCell.NotificationType type, string key, object?[] words) =>
        Push(MailType.System, words is [] ? L10nManager.Localize(key) : L10nManager.Localize(key, words), type);
}
