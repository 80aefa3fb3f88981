namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.State;

/// <summary>Chooses how often a stage is fought in one action.</summary>
public sealed partial class BoosterPopup : PopupWidget
{
    private int _cost = 1;
    private int _most;
    private Action<int>? _fight;

    public required PushButton CancelButton { get; init; }

    public required PushButton SubmitButton { get; init; }

    public required Slider ApSlider { get; init; }

    public required Label BoostCountText { get; init; }

    public required Label NeedAPText { get; init; }

    public required Label OwnAPText { get; init; }

    /// <param name="stageId">The stage; an unknown one costs more than anybody has.</param>
    /// <param name="maxCount">The most fights in one action, however many action points there are.</param>
    /// <param name="fight">Starts the fights; gets their number.</param>
    public void Show(int stageId, int maxCount, Action<int> fight)
    {
        _cost = TableSheets.Instance.StageSheet.TryGetValue(stageId, out var row) ? Math.Max(1, row.GetCostOfPlay()) : int.MaxValue;
        _most = maxCount;
        _fight = fight;
        Count(ReactiveAvatarState.ActionPoint);
        ApSlider.Value = ApSlider.Maximum;
        Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CancelButton.SetAction(() => Close());
        SubmitButton.SetAction(() =>
        {
            Close();
            _fight!((int)ApSlider.Value);
        });
        ApSlider.Changed.Subscribe(_ => Tell()).AddTo(this);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(ReactiveAvatarState.ObservableActionPoint.Subscribe(Count));
    }

    private void Count(long points)
    {
        ApSlider.SetRange(0, Math.Min(points / _cost, _most));
        OwnAPText.Text = $"{points}";
        Tell();
    }

    private void Tell()
    {
        var count = (int)ApSlider.Value;
        BoostCountText.Text = $"{count}";
        NeedAPText.Text = count == 0 ? "0" : $"{count * _cost}";
        SubmitButton.Interactable = count > 0;
    }
}
