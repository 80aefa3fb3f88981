namespace Velmora.UI;

using Velmora.Engine;

public sealed class GuideBackground : Component
{
    public required RectTransform mask { get; init; }

    public required Image background { get; init; }
}
