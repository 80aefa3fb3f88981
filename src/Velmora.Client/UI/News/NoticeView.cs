namespace Velmora.UI;

using Velmora.Engine;
using Velmora.LiveAssets;

public sealed class NoticeView : Component
{
    public required Label Header { get; init; }

    public required Label Date { get; init; }

    public required Label Contents { get; init; }

    public required ScrollView Scroll { get; init; }

    public void Set(NoticeData data)
    {
        Header.Text = data.Header;
        Date.Text = data.Date;
        Contents.Text = data.Contents;
        Scroll.Position = default;
    }
}
