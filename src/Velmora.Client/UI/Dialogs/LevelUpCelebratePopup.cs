namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class LevelUpCelebratePopup : PopupWidget
{
    public required Triumph hero { get; init; }

    public Label levelText => hero.Word.Label;

    public required Label cpText { get; init; }

    public required Label increaseCpText { get; init; }

    public required IReadOnlyList<StatLine> comparisonStatViews { get; init; }

    public void Show(int beforeLevel, int afterLevel, bool ignoreShowAnimation = false) => Show(ignoreShowAnimation);
}
