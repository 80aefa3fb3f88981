namespace Velmora.UI;

using Velmora.Engine;
using Velmora.LiveAssets;

public sealed class EventBannerItem : Component
{
    public required Image bannerImage { get; init; }

    /// <summary>Null where the picture is too small for words.</summary>
    public Label? captionText { get; init; }

    public required Badge badge { get; init; }

    public required Button button { get; init; }

    /// <summary>The frame of the chosen banner; null in places where none can be chosen.</summary>
    public SceneObject? selectObject { get; init; }

    /// <summary>Null for an empty place.</summary>
    public EventNoticeData? Data { get; private set; }

    /// <summary>Without <paramref name="onClick"/>, a press opens the news at this banner.</summary>
    public void Set(EventNoticeData data, bool hasNotification = false, Action<EventBannerItem>? onClick = null)
    {
        Set(data.BannerImage, data.Title, onClick ?? (_ => Widget.Find<EventReleaseNotePopup>().Show(data)));
        Data = data;
        badge.Show(hasNotification);
    }

    public void Set(Sprite? picture, string caption, Action<EventBannerItem> onClick)
    {
        (Data, bannerImage.Sprite) = (null, picture);
        captionText?.Text = caption;
        badge.Show(false);
        button.SetAction(() => onClick(this));
    }

    public void Select()
    {
        selectObject?.SetActive(true);
        badge.Show(false);
    }

    public void DeSelect() => selectObject?.SetActive(false);
}
