namespace Velmora.UI;

using Velmora.Engine;

public sealed class RecipeView : Component
{
    public required Image iconImage { get; init; }

    public required Image enabledBgImage { get; init; }

    public required Image levelBg { get; init; }

    public required Label normalLevelText { get; init; }

    public required Label lockedLevelText { get; init; }

    public required Image elementImage { get; init; }

    public required Label countText { get; init; }
}
