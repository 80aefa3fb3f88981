namespace Velmora.UI;

using Velmora.Engine;

public sealed class BountyCell : Component
{
    public required PlaceMark rankText { get; init; }

    public required Label nameText { get; init; }

    public required Label countText { get; init; }

    public required Label qmzText { get; init; }

    public required SceneObject bonusObj { get; init; }

    public required Label bonusText { get; init; }
}
