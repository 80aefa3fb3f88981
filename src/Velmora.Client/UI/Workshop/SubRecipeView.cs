namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One recipe from nearby: what comes of it, what it takes, and what luck may add.</summary>
public sealed class SubRecipeView : Component
{
    public required RecipeCell recipeCell { get; init; }

    public required Label titleText { get; init; }

    public required Label blockIndexText { get; init; }

    /// <summary>How many more things can be begun now.</summary>
    public required Label slotText { get; init; }

    public required Label levelText { get; init; }

    public Label? expText { get; init; }

    public required RequiredItemRecipeView requiredItemRecipeView { get; init; }

    public CostButton? button { get; init; }

    public required SceneObject lockedObject { get; init; }

    public required Label lockedText { get; init; }

    public required IReadOnlyList<Label> mainStatTexts { get; init; }

    public required RecipeTabGroup normalRecipeTabGroup { get; init; }

    public required RecipeTabGroup legendaryRecipeTabGroup { get; init; }

    public required SceneObject premiumCraftableIcon { get; init; }

    public required RecipeOptionView optionView { get; init; }

    public required HammerPointView hammerPointView { get; init; }

    /// <summary>What shines while the finer way is chosen.</summary>
    public required IReadOnlyList<Image> bgHsvModifiers { get; init; }

    /// <summary>For what may be made of any of several things: they are chosen first.</summary>
    public PushButton? materialSelectButton { get; init; }

    public required Image requiredNormalItemImage { get; init; }

    public Label? collectionCount { get; init; }

    /// <summary>Ways to make the same thing.</summary>
    public sealed record RecipeTabGroup(SceneObject toggleGroup, IReadOnlyList<WordTab> recipeTabs);

    /// <summary>Every craft strikes a spark; enough of them make the next one perfect.</summary>
    /// <param name="increasePointImage">Where the next craft leads.</param>
    public sealed record HammerPointView(
        SceneObject parentObject,
        Bar nowPoint,
        Bar increasePointImage,
        Label hammerPointText,
        SceneObject notEnoughHammerPointObject,
        SceneObject enoughHammerPointObject,
        Button superCraftButton);
}
