namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One thing, and how many of it.</summary>
public abstract class ItemCountPopup : PopupWidget
{
    public required Label titleText { get; init; }

    public Label? informationText { get; init; }

    public PushButton? cancelButton { get; init; }

    public required ItemCell itemView { get; init; }

    public required CostButton submitButton { get; init; }
}
