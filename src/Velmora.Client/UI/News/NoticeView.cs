namespace Velmora.UI;

using Velmora.Engine;
using Velmora.LiveAssets;

public sealed class NoticeView : Component
{
    public required Label header { get; init; }

    public required Label date { get; init; }

    public required Label contents { get; init; }

    public void Set(NoticeData data) => (header.Text, date.Text, contents.Text) = (data.Header, data.Date, data.Contents);
}
