namespace Velmora.UI;

using Velmora.Engine;
using Velmora.LiveAssets;

public sealed class NoticeItem : Component
{
    public required ListStrip button { get; init; }

    public required Label headerText { get; init; }

    public required Label dateText { get; init; }

    public required Badge notificationObject { get; init; }

    public NoticeData? Data { get; private set; }

    public void Set(NoticeData data, bool hasNotification, Action<NoticeItem> onClick)
    {
        Data = data;
        (headerText.Text, dateText.Text) = (data.Header, data.Date);
        notificationObject.Show(hasNotification);
        button.SetAction(() => onClick(this));
    }

    public void Select()
    {
        Choose(true);
        notificationObject.Show(false);
    }

    public void DeSelect() => Choose(false);

    private void Choose(bool isChosen)
    {
        button.IsChosen = isChosen;
        dateText.Look = (isChosen ? Look.PaperQuiet : Look.Quiet).Letters;
    }
}
