namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A recipe: what comes of it, or what still keeps it closed.</summary>
public sealed class RecipeCell : Component
{
    public required Button button { get; init; }

    public required CanvasGroup canvasGroup { get; init; }

    public required Image gradeEffectObject { get; init; }

    public required RecipeView equipmentView { get; init; }

    public required RecipeView consumableView { get; init; }

    /// <summary>While the recipe is being opened.</summary>
    public required RecipeView loadingView { get; init; }

    public required LockedObject lockedObject { get; init; }

    public required SceneObject notificationObject { get; init; }

    public required SceneObject lockOpenVFXObject { get; init; }

    public required SceneObject selectedObject { get; init; }

    /// <summary>Closed by a stage, or for sale.</summary>
    public sealed record LockedObject(SceneObject container, Image gradeBg, SceneObject vfxObject, Label unlockConditionText, SceneObject unlockInfoContainer, Label unlockPriceText);
}
