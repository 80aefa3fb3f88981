namespace Velmora.UI;

using Velmora.Engine;
using Velmora.LiveAssets;

public sealed class NoticeItem : Component
{
    public required ListStrip Button { get; init; }

    public required Label HeaderText { get; init; }

    public required Label DateText { get; init; }

    public required Badge NotificationObject { get; init; }

    public NoticeData? Data { get; private set; }

    public void Set(NoticeData data, bool hasNotification, Action<NoticeItem> onClick)
    {
        Data = data;
        HeaderText.Text = data.Header;
        DateText.Text = data.Date;
        NotificationObject.Show(hasNotification);
        Button.SetAction(() => onClick(this));
    }

    public void Select()
    {
        Choose(true);
        NotificationObject.Show(false);
    }

    public void DeSelect() => Choose(false);

    private void Choose(bool isChosen)
    {
        Button.IsChosen = isChosen;
        DateText.Look = (isChosen ? Look.PaperQuiet : Look.Quiet).Letters;
    }
}
