namespace Velmora.UI;

using Velmora.Engine;
using Velmora.TableData;

public sealed partial class CollectionResultScreen : ScreenWidget
{
    public required Label collectionText { get; init; }

    public required IReadOnlyList<CollectionEffectStat> collectionEffectStats { get; init; }

    public required Label collectionCountText { get; init; }

    public required Label collectionCountMaxText { get; init; }

    public required Button closeButton { get; init; }

    public sealed record CollectionEffectStat(SceneObject gameObject, Label text);

    public void Show(CollectionSheet.Row row, (int Filled, int All) completionRate, (long Before, long After) cp) => Show();
}
