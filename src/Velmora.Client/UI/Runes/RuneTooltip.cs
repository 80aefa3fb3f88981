namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Everything about one rune, on a sheet beside its place.</summary>
public sealed partial class RuneTooltip : NewVerticalTooltipWidget
{
    public required ScrollBar scrollbar { get; init; }

    public required PushButton confirmButton { get; init; }

    public required PushButton enhancementButton { get; init; }

    public required Label runeNameText { get; init; }

    public required Label currentLevelText { get; init; }

    public required Label maxLevelText { get; init; }

    public required Label levelLimitText { get; init; }

    public required Label gradeText { get; init; }

    public required Label subTypeText { get; init; }

    public required Label cpText { get; init; }

    /// <summary>Shows the rune on the ground of its grade.</summary>
    public required ItemCell runeImage { get; init; }

    public required IReadOnlyList<GrowthLine> statViewList { get; init; }

    public required SceneObject skillView { get; init; }

    public required Label skillTitle { get; init; }

    public required Label skillDescription { get; init; }

    public required Label skillCooldown { get; init; }

    public required Image adventure { get; init; }

    public required Image arena { get; init; }

    public required Image raid { get; init; }
}
