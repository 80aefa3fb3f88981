namespace Velmora.UI;

using Velmora.Engine;
using Velmora.LiveAssets;

public sealed class EventBannerItem : Component
{
    public required Image BannerImage { get; init; }

    /// <summary>Null where the picture is too small for words.</summary>
    public Label? CaptionText { get; init; }

    public required Badge Badge { get; init; }

    public required Button Button { get; init; }

    /// <summary>The frame of the chosen banner; null in places where none can be chosen.</summary>
    public SceneObject? SelectObject { get; init; }

    /// <summary>Null for an empty place.</summary>
    public EventNoticeData? Data { get; private set; }

    /// <summary>Without <paramref name="onClick"/>, a press opens the news at this banner.</summary>
    public void Set(EventNoticeData data, bool hasNotification = false, Action<EventBannerItem>? onClick = null)
    {
        Set(data.BannerImage, data.Title, onClick ?? (_ => Widget.Find<EventReleaseNotePopup>().Show(data)));
        Data = data;
        Badge.Show(hasNotification);
    }

    public void Set(Sprite? picture, string caption, Action<EventBannerItem> onClick)
    {
        Data = null;
        BannerImage.Sprite = picture;
        CaptionText?.Text = caption;
        Badge.Show(false);
        Button.SetAction(() => onClick(this));
    }

    public void Select()
    {
        SelectObject?.SetActive(true);
        Badge.Show(false);
    }

    public void DeSelect() => SelectObject?.SetActive(false);
}
