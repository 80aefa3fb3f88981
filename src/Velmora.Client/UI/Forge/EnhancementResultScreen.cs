namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The same piece, brighter: what it was, what it is, and by how much it grew.</summary>
public sealed partial class EnhancementResultScreen : ScreenWidget
{
    public required SceneObject _titleSuccessObject { get; init; }

    public required SceneObject _titleGreatSuccessObject { get; init; }

    public required SceneObject _titleFailSuccessObject { get; init; }

    public required ResultItem _resultItem { get; init; }

    public required CoveredItemOptionView _itemMainStatView { get; init; }

    public required IReadOnlyList<CoveredItemOptionView> _itemStatOptionViews { get; init; }

    public required IReadOnlyList<CoveredItemOptionView> _itemSkillOptionViews { get; init; }

    public required PushButton closeButton { get; init; }

    public sealed record ResultItem(Image itemView, Label itemNameText, Label beforeGradeText, Label afterGradeText, Label cpText);
}
