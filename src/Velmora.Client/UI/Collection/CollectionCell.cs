namespace Velmora.UI;

using Velmora.Engine;

public sealed class CollectionCell : Component
{
    public required Animator animator { get; init; }

    public required CanvasGroup canvasGroup { get; init; }

    public required CollectionStat complete { get; init; }

    public required CollectionStat incomplete { get; init; }

    public required IReadOnlyList<CollectionItemView> collectionItemViews { get; init; }

    public required PushButton activeButton { get; init; }

    public required ActiveButtonLoading activeButtonLoading { get; init; }

    public sealed record ActiveButtonLoading(SceneObject container, Button button, SceneObject indicator, SceneObject text);
}
