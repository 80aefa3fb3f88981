namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The thing itself, its numbers, what it can do, and a few words about it.</summary>
public sealed class ItemTooltipDetail : Component
{
    public required Label itemName { get; init; }

    public required TooltipItemView itemView { get; init; }

    public required IconArea iconArea { get; init; }

    public required DescriptionArea descriptionArea { get; init; }

    /// <summary>What the thing is for, in large numbers.</summary>
    public required IReadOnlyList<FactLine> statViewList { get; init; }

    public required SceneObject optionSpacer { get; init; }

    public required SceneObject optionAreaRoot { get; init; }

    /// <summary>What luck has added; a star for each time.</summary>
    public required IReadOnlyList<FactLine> statRows { get; init; }

    public required IReadOnlyList<SkillView> skills { get; init; }

    public required Tooltip skillTooltip { get; init; }

    public required Label expText { get; init; }

    public required Label tradableText { get; init; }

    public sealed record IconArea(
        Label gradeText, Image gradeAndSubTypeSpacer, Label subTypeText, SceneObject combatPowerObject, Label combatPowerText, SceneObject elementalTypeObject, Image elementalTypeImage, Label elementalTypeText,
        SceneObject countObject, Label countText);

    public sealed record DescriptionArea(
        SceneObject itemDescriptionSceneObject, Label itemDescriptionText, SceneObject crystalSceneObject, Label crystalText, SceneObject levelLimitSceneObject, Label levelLimitText);
}
