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

    public required PushButton cancelButton { get; init; }

    public required PushButton submitButton { get; init; }

    public required Slider apSlider { get; init; }

    public required Label boostCountText { get; init; }

    public required Label needAPText { get; init; }

    public required Label ownAPText { get; init; }

    public required Button boostPlusButton { get; init; }

    public required Button boostMinusButton { get; init; }

    /// <param name="stageId">The stage; an unknown one costs more than anybody has.</param>
    /// <param name="maxCount">The most fights in one action, however many action points there are.</param>
    /// <param name="fight">Starts the fights; gets their number.</param>
    public void Show(int stageId, int maxCount, Action<int> fight)
    {
        (_cost, _most, _fight) =
            (TableSheets.Instance.StageSheet.TryGetValue(stageId, out var row) ? Math.Max(1, row.CostAP) : int.MaxValue, maxCount, fight);
        Count(ReactiveAvatarState.ActionPoint);
        apSlider.Value = apSlider.Maximum;
        Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        cancelButton.SetAction(() => Close());
        submitButton.SetAction(() =>
        {
            Close();
            _fight!((int)apSlider.Value);
        });
        boostPlusButton.SetAction(() => apSlider.Value++);
        boostMinusButton.SetAction(() => apSlider.Value--);
        apSlider.Changed.Subscribe(_ => Tell()).AddTo(this);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(ReactiveAvatarState.ObservableActionPoint.Subscribe(Count));
    }

    private void Count(long points)
    {
        apSlider.SetRange(0, Math.Min(points / _cost, _most));
        ownAPText.Text = $"{points}";
        Tell();
    }

    private void Tell()
    {
        var count = (int)apSlider.Value;
        (boostCountText.Text, needAPText.Text, submitButton.Interactable) = ($"{count}", count == 0 ? "0" : $"{count * _cost}", count > 0);
    }
}
