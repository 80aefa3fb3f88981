namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Item;

/// <summary>The curtain opens on what was made; its gifts are uncovered one after another.</summary>
public sealed partial class CombinationResultScreen : ScreenWidget
{
    public required Image _iconImage { get; init; }

    public required Sprite _equipmentIconSprite { get; init; }

    public required Sprite _consumableIconSprite { get; init; }

    public required SceneObject _titleSuccessObject { get; init; }

    public required SceneObject _titleGreatSuccessObject { get; init; }

    public required SceneObject _titleFoodSuccessObject { get; init; }

    public required ResultItem _resultItem { get; init; }

    public required IReadOnlyList<CoveredItemOptionView> _itemStatOptionViews { get; init; }

    public required IReadOnlyList<CoveredItemOptionView> _itemSkillOptionViews { get; init; }

    /// <summary>One for each gift that was found.</summary>
    public required IReadOnlyList<Image> _itemOptionIconViews { get; init; }

    public required PushButton closeButton { get; init; }

    public sealed record ResultItem(Label itemNameText, Image itemView, Label mainStatText, Label cpText);

    public void Show(ItemUsable itemUsable, int? subRecipeOptionCount = null) => Show();
}
