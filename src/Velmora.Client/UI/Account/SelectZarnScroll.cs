namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.LiveAssets;
using Velmora.Multizarnary;

/// <summary>The networks that can be played on, one below the other.</summary>
public sealed class SelectZarnScroll : RectScroll<SelectZarnCell.ViewModel, SelectZarnScroll.ContextModel>
{
    /// <summary>A press on the network that was chosen already.</summary>
    public Subject<SelectZarnScroll> OnClickSelectedZarnSubject { get; } = new();

    public Subject<ZarnId> OnChangeSelectedZarnSubject { get; } = new();

    /// <summary>A press on a network that did not answer.</summary>
    public Subject<ZarnId> OnClickClosedZarnSubject { get; } = new();

    public void SetData(ZarnRegistry? zarnRegistry, ZarnId? selectedZarnId) => UpdateData(
        from info in zarnRegistry?.ZarnInfos ?? []
        where !info.ID.IsBrask || LiveAssetManager.Instance.BraskSchedule?.IsOpened == true
        select new SelectZarnCell.ViewModel(info.ID, info.Title(), info.ID.IsBrask, info.ID == selectedZarnId, info.ErrorType is not null));

    protected override void OnCreated()
    {
        base.OnCreated();
        Context.OnClickCellSubject.Subscribe(Choose).AddTo(this);
    }

    private void Choose(SelectZarnCell.ViewModel chosen)
    {
        if (chosen.HasError)
        {
            OnClickClosedZarnSubject.OnNext(chosen.ZarnId);
        }
        else if (chosen.IsSelected)
        {
            OnClickSelectedZarnSubject.OnNext(this);
        }
        else
        {
            UpdateData(ItemsSource.Select(item => item with { IsSelected = item == chosen }));
            OnChangeSelectedZarnSubject.OnNext(chosen.ZarnId);
        }
    }

    public sealed class ContextModel
    {
        public Subject<SelectZarnCell.ViewModel> OnClickCellSubject { get; } = new();
    }
}
