namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.State;
using Velmora.UI.Model;

public sealed class RuneStoneEnhancementInventoryCell : ListCell<RuneItem, RuneStoneEnhancementInventoryScroll.ContextModel>
{
    public required ItemCell View { get; init; }

    public override void UpdateContent(RuneItem item)
    {
        View.Show(
            new RuneState(item.Row.Id, item.Level),
            (item.Level == 0 ? CellMarks.Dim : CellMarks.None) | (item.HasNotification ? CellMarks.New : CellMarks.None)
                | (item.Row.Id == Context.SelectedId ? CellMarks.Chosen : CellMarks.None));
        View.SetAction(() => Context.OnClick.OnNext(item));
    }
}
