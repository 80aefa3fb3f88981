namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Model.Mail;
using Velmora.ViewData;

/// <summary>One message; its kind decides which of the contents is seen.</summary>
public sealed class NotificationCell : Component
{
    public const float Seconds = 0.3f;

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

    public required CanvasGroup group { get; init; }

    /// <summary>How far left of its place the message begins.</summary>
    public required float way { get; init; }

    public sealed record Content(SceneObject root, Image iconImage, Label messageText);

    public void UpdateContent(MailType mailType, string message, NotificationType type)
    {
        Content[] contents = [informationContent, notificationContent, alertContent, informationContent, runeAcquisitionContent];
        var shown = contents[(int)type];
        foreach (var content in contents)
        {
            content.root.SetActive(content == shown);
        }

        shown.messageText.Text = message;
        if (type is NotificationType.UnlockCondition)
        {
            shown.iconImage.Sprite = Assets.Load<Sprite>("UI/Icons/Mail/icon_mail_unlockCondition");
        }
        else if (type is NotificationType.Information or NotificationType.Notification)
        {
            shown.iconImage.Sprite = SpriteHelper.GetMailIcon(mailType);
        }
    }

    /// <summary>Slides in from the left.</summary>
    public void Come(float y)
    {
        Tween.KillAll(Rect);
        Tween.KillAll(group);
        (Rect.AnchoredPosition, group.Alpha) = (new(-way, y), 0);
        Rect.MoveAnchoredX(0, Seconds).Ease(Ease.OutBack);
        group.Fade(1, Seconds);
        AudioController.instance.PlaySfx(SfxCode.Notice);
    }

    public void Go()
    {
        Rect.MoveAnchoredX(-way, Seconds).Ease(Ease.InCubic);
        group.Fade(0, Seconds);
    }
}
