namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Item;

/// <summary>A new dress or title, worn at once.</summary>
public sealed partial class ClaimGiftsResultScreen : ScreenWidget
{
    public required PushButton closeButton { get; init; }

    public required ResultItem resultItem { get; init; }

    public required SceneObject fullCostumeBg { get; init; }

    public required SceneObject titleBg { get; init; }

    public required Image fullCostumeImage { get; init; }

    public required RectTransform titleSocket { get; init; }

    public required RectTransform background { get; init; }

    /// <summary>Here stands the one who wears it.</summary>
    public required RectTransform stand { get; init; }

    public sealed record ResultItem(Label itemNameText, Label cpText, IReadOnlyList<Label> statTexts);

    public void Show(Costume costume, bool ignoreShowAnimation = false) => Show(ignoreShowAnimation);
}
