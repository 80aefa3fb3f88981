namespace Velmora.UI;

using Velmora.Engine;
using Velmora.LiveAssets;

public sealed class EventBannerItem : Component
{
    public required Image bannerImage { get; init; }

    /// <summary>Not where the picture is too small for it.</summary>
    public Label? captionText { get; init; }

    public required Badge newMark { get; init; }

    public required Button button { get; init; }

    /// <summary>Lies round the chosen one. Where nothing is chosen there is none.</summary>
    public SceneObject? selectObject { get; init; }

    /// <summary>Nothing for something that is still to come.</summary>
    public EventNoticeData? Data { get; private set; }

    /// <summary>Without somebody who wants to know, a press opens the news there.</summary>
    public void Set(EventNoticeData data, bool hasNotification = false, Action<EventBannerItem>? onClick = null)
    {
        Set(data.BannerImage, data.Title, onClick ?? (_ => Widget.Find<EventReleaseNotePopup>().Show(data)));
        Data = data;
        newMark.Call(hasNotification);
    }

    public void Set(Sprite? picture, string caption, Action<EventBannerItem> onClick)
    {
        (Data, bannerImage.Sprite) = (null, picture);
        captionText?.Text = caption;
        newMark.Call(false);
        button.SetAction(() => onClick(this));
    }

    public void Select()
    {
        selectObject?.SetActive(true);
        newMark.Call(false);
    }

    public void DeSelect() => selectObject?.SetActive(false);
}
