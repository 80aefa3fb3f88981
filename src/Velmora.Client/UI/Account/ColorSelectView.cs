namespace Velmora.UI;

using Velmora.Engine;

public sealed class ColorSelectView : Component
{
    public required Image plain { get; init; }

    public required Image gradation { get; init; }

    public required Image light { get; init; }

    public required Image light2 { get; init; }

    public required IReadOnlyList<SceneObject> leopardPrints { get; init; }

    public required Button button { get; init; }

    public required SceneObject selected { get; init; }
}
