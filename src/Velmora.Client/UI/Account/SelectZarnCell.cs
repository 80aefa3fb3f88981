namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Multizarnary;

public sealed partial class SelectZarnCell : ListCell<SelectZarnCell.ViewModel, SelectZarnScroll.ContextModel>
{
    public required ListStrip Button { get; init; }

    /// <summary>Green while the network answers.</summary>
    public required Image Lamp { get; init; }

    /// <summary>Marks a network that is open for a while only.</summary>
    public required Image NewMark { get; init; }

    public override void UpdateContent(ViewModel item)
    {
        Button.Label.Text = item.ZarnName + (item.HasError ? $" ({L10nManager.Localize("ERROR_UNABLE_CONNECT_MARK")})" : string.Empty);
        Button.IsChosen = item.IsSelected;
        Button.SetAction(() => Context.OnClickCellSubject.OnNext(item));
        Lamp.Sprite = Assets.Load<Sprite>(item.HasError ? "ui/lamp/off" : "ui/lamp/on");
        NewMark.SceneObject.SetActive(item is { IsNew: true, HasError: false });
    }

    public sealed record ViewModel(ZarnId ZarnId, string ZarnName, bool IsNew, bool IsSelected, bool HasError);
}
