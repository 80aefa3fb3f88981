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

    public required Content InformationContent { get; init; }

    public required Content NotificationContent { get; init; }

    public required Content AlertContent { get; init; }

    public required Content RuneAcquisitionContent { get; init; }

    public required CanvasGroup Group { get; init; }

    /// <summary>How far left of its place the message begins.</summary>
    public required float Way { get; init; }

    public sealed record Content(SceneObject Root, Image IconImage, Label MessageText);

    public void UpdateContent(MailType mailType, string message, NotificationType type, string? picture = null)
    {
        Content[] contents = [InformationContent, NotificationContent, AlertContent, InformationContent, RuneAcquisitionContent];
        var shown = contents[(int)type];
        foreach (var content in contents)
        {
            content.Root.SetActive(content == shown);
        }

        shown.MessageText.Text = message;
        if (type is NotificationType.UnlockCondition)
        {
            shown.IconImage.Sprite = Assets.Load<Sprite>("UI/Icons/Mail/icon_mail_unlockCondition");
        }
        else if (type is NotificationType.Information or NotificationType.Notification)
        {
            shown.IconImage.Sprite = picture is null ? SpriteHelper.GetMailIcon(mailType) : Assets.Load<Sprite>(picture);
        }
    }

    /// <summary>Slides in from the left.</summary>
    public void Come(float y)
    {
        Tween.KillAll(Rect);
        Tween.KillAll(Group);
        Rect.AnchoredPosition = new(-Way, y);
        Group.Alpha = 0;
        Rect.MoveAnchoredX(0, Seconds).Ease(Ease.OutBack);
        Group.Fade(1, Seconds);
        AudioController.Instance.PlaySfx(SfxCode.Notice);
    }

    public void Go()
    {
        Rect.MoveAnchoredX(-Way, Seconds).Ease(Ease.InCubic);
        Group.Fade(0, Seconds);
    }
}
