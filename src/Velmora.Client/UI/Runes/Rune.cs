namespace Velmora.UI;

using Libzarn.Action;
using Libzarn.Types.Assets;
using Velmora.Engine;

/// <summary>Rune stones are laid on the old slab, and the signs on them grow stronger.</summary>
public sealed partial class Rune : Widget
{
    public required Button closeButton { get; init; }

    public required RuneLevelBonus runeLevelBonus { get; init; }

    public required RuneStoneEnhancementInventoryScroll scroll { get; init; }

    public required Label runeNameText { get; init; }

    public required Label gradeText { get; init; }

    public required Label levelBonusCoef { get; init; }

    public required RuneOptionView runeOptionView { get; init; }

    /// <summary>The next level can be paid.</summary>
    public required SceneObject requirement { get; init; }

    public required Image runeImage { get; init; }

    /// <summary>Rune stones, crystals and coins.</summary>
    public required IReadOnlyList<RuneCostItem> costItems { get; init; }

    public required StepSlider tryCountSlider { get; init; }

    public required PushButton levelUpButton { get; init; }

    public required SceneObject maxLevel { get; init; }

    public required Label loadingText { get; init; }

    public required IReadOnlyList<SceneObject> loadingObjects { get; init; }

    public required Animator animator { get; init; }

    /// <summary>With this rune on the slab.</summary>
    public void Show(int runeId, bool ignoreShowAnimation = false) => Show(ignoreShowAnimation);

    /// <summary>The chain has raised the rune; with its luck, the same steps are seen here.</summary>
    public void OnActionRender(IRandom random, FungibleAssetValue runeStone, (long Before, long After) cp)
    {
    }
}
