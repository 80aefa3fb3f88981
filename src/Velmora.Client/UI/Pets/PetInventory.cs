namespace Velmora.UI;

using Velmora.Engine;

/// <summary>All companions, those that can help now first.</summary>
public sealed class PetInventory : Component
{
    public required RectTransform descriptionViewParent { get; init; }

    /// <summary>Stands for no companion.</summary>
    public PetDescriptionView? emptyDescriptionView { get; init; }

    public required ScrollView scrollRect { get; init; }

    public required Func<PetDescriptionView> descriptionViewTemplate { get; init; }
}
