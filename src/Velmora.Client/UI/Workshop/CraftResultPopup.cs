namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Item;

/// <summary>How well a piece has turned out, line by line.</summary>
public sealed partial class CraftResultPopup : PopupWidget
{
    public required ItemCell itemView { get; init; }

    public required Label itemNameText { get; init; }

    public required Label baseStatText { get; init; }

    public required IReadOnlyList<CraftResultOptionView> optionViews { get; init; }

    public required CraftResultOptionView skillView { get; init; }

    public required SceneObject itemViewEffect { get; init; }

    /// <summary>One for each line, in the order in which they are uncovered.</summary>
    public required IReadOnlyList<SceneObject> viewEffects { get; init; }

    public required PushButton closeButton { get; init; }

    public void Show(Equipment equipment, int subRecipeId)
    {
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
    }
}
