namespace Velmora.UI;

using Velmora.Engine;

public sealed class NoticeView : Component
{
    public required Label header { get; init; }

    public required Label date { get; init; }

    public required Label contents { get; init; }
}
