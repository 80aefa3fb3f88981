namespace Velmora.UI;

using Velmora.Action;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Renderers;
using Velmora.TableData;

/// <summary>Dust is given to a bud of the great tree, and what has ripened in it falls out.</summary>
public sealed partial class Summon : Widget
{
    /// <summary>In the order of the tabs.</summary>
    public enum SummonType
    {
        GRIMORE,
        ARUA,
        RUNE,
        COSTUME,
    }

    /// <summary>Whether the player can pay for a draw; clothes do not count.</summary>
    public static bool HasNotification => TableSheets.Instance.EquipmentSummonSheet.Values.Concat<SummonSheet.Row>(TableSheets.Instance.RuneSummonSheet.Values)
        .Any(row => ((CostType)row.CostMaterial).IsEnough(row.CostMaterialCount));

    public required Button infoButton { get; init; }

    /// <summary>The well inside the tree; each kind of thing ripens at another height.</summary>
    public required RectTransform backgroundRect { get; init; }

    public required Image bottomImage { get; init; }

    /// <summary>The first one takes silver dust.</summary>
    public required IReadOnlyList<SummonCostButton> costButtons { get; init; }

    public required IReadOnlyList<SummonObject> summonObjects { get; init; }

    public required Button closeButton { get; init; }

    /// <summary>1, 10 and 100 draws.</summary>
    public required IReadOnlyList<ToggleControl> countToggles { get; init; }

    public required Label descriptionText { get; init; }

    public sealed record SummonObject(SummonResult summonResult, ToggleControl tabToggle, IReadOnlyList<SceneObject> enableObj, Colour bottomImageColor, string descL10nKey);

    public void Show(SummonType summonType, bool ignoreShowAnimation = false) => Show(ignoreShowAnimation);

    /// <summary>The first draw is a gift.</summary>
    public void SetCostUIForTutorial()
    {
    }

    /// <summary>The chain has drawn; with its luck, the same things ripen here.</summary>
    public void OnActionRender<T, TSheet>(ActionEvaluation<T> evaluation, BoostScheduleSheet boosts)
        where T : SummonAction<TSheet>
        where TSheet : SummonSheet, new()
    {
    }
}
