namespace Velmora.UI;

using R3;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Model.Mail;

/// <summary>Messages at the left edge.</summary>
public sealed partial class NotificationSystem : MessageSystem<NotificationSystem>
{
    /// <summary>Tells what the player may want to do; the picture is that of its kind.</summary>
    public static void Remind(string message, PushNotifier.PushType kind) =>
        Push(new(MailType.System, message, NotificationCell.NotificationType.Notification, $"UI/Icons/Push/{kind}"));

    public override void Initialize()
    {
        base.Initialize();
        Scroll.IsHeld = () => MainCanvas.Instance.IsTutorialMaskUp; // they would lie over the guide's words
        var isCovered = OnActivatedStaticObservable.Merge(OnDeactivatedStaticObservable).Select(_ => BackStack.Top is not null)
            .Prepend(BackStack.Top is not null);
        BattleRenderer.Instance.IsOnBattle.CombineLatest(isCovered, GuidedQuest.Goals, PlaceOf)
            .Subscribe(place => place.Place(Scroll.Rect))
            .AddTo(this);
    }
}
