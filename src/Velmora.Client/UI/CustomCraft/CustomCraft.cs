namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Item;

/// <summary>The player chooses how a piece looks; the smith sees to the rest.</summary>
public sealed partial class CustomCraft : Widget
{
    public static bool HasNotification => false;

    public required Button closeButton { get; init; }

    public required IReadOnlyList<SubTypeButton> subTypeButtons { get; init; }

    public required CostButton conditionalCostButton { get; init; }

    public required SceneObject buttonBlockerObject { get; init; }

    public required Button relationshipHelpButton { get; init; }

    public required Button skillListButton { get; init; }

    public required Label outfitNameText { get; init; }

    public required RelationshipGaugeView relationshipGaugeView { get; init; }

    public required CustomOutfitScroll outfitScroll { get; init; }

    public required RequiredItemRecipeView requiredItemRecipeView { get; init; }

    public required Image selectedOutfitImage { get; init; }

    public required SceneObject notSelected { get; init; }

    public required SceneObject selectedView { get; init; }

    public required SceneObject selectedImageView { get; init; }

    /// <summary>For the hero who tries the piece on.</summary>
    public required RectTransform characterView { get; init; }

    public required SceneObject craftedCountObject { get; init; }

    public required Label craftedCountText { get; init; }

    public required SceneObject randomOnlyOutfitInfoObject { get; init; }

    public required Button outfitRatioInfoButton { get; init; }

    public required SceneObject emptyScrollObject { get; init; }

    public required SpeechBubble speechBubbleObject { get; init; }

    public required CustomEquipmentStatView statView { get; init; }

    public sealed record SubTypeButton(ItemSubType itemSubType, ToggleControl toggleButton);
}
