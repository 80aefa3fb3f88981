namespace Velmora.UI;

using Velmora.Engine;

/// <summary>All that a recipe asks for: what it is made of, and what is added.</summary>
public sealed class RequiredItemRecipeView : Component
{
    public required IReadOnlyList<RequiredItemView> requiredItemViews { get; init; }

    /// <summary>Between the first and the others.</summary>
    public required SceneObject plusImage { get; init; }
}
