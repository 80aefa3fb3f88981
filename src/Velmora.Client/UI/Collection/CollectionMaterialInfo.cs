namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What one of the things must be, and where it is found.</summary>
public sealed class CollectionMaterialInfo : Component
{
    public required Button closeButton { get; init; }

    public required Label itemNameText { get; init; }

    public required ItemCell itemView { get; init; }

    public required Label gradeText { get; init; }

    public required Label subTypeText { get; init; }

    public required SceneObject skillRequired { get; init; }

    public required SceneObject skillNotRequired { get; init; }

    public required Label requiredAmount { get; init; }

    public required Label currentAmount { get; init; }

    public required Image elementalImage { get; init; }

    public required Label elementalText { get; init; }

    public required Label description { get; init; }

    public required IReadOnlyList<PushButton> acquisitionPlaceButtons { get; init; }
}
