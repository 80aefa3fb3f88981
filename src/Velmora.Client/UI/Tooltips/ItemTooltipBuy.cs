namespace Velmora.UI;

using System.Numerics;
using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.State;

/// <summary>Buys what somebody else offers, as long as the offer stands.</summary>
public sealed class ItemTooltipBuy : Component
{
    private IDisposable? _watch;

    public required LabelledPart timer { get; init; }

    public required CostButton button { get; init; }

    public void Set(long? expiredBlockIndex, decimal price, System.Action onSubmit)
    {
        button.Button.Text = L10nManager.Localize("UI_BUY");
        button.Button.SetAction(onSubmit);
        timer.Whole.SetActive(expiredBlockIndex is not null);
        var whole = (BigInteger)price;
        var isEnough = States.Instance.GoldBalanceState?.Gold is { } gold && gold >= gold.Currency * whole;
        _watch?.Dispose();
        _watch = Game.instance.Agent.BlockIndexSubject.OnMain().Prepend(Game.instance.Agent.BlockIndex).Subscribe(tip =>
        {
            if (expiredBlockIndex is { } end && end <= tip)
            {
                button.Sleep();
            }
            else
            {
                button.Ask(new Cost("icon/coin", (long)whole, isEnough));
            }

            timer.Label.Text = expiredBlockIndex is { } block ? (block - tip).BlockRangeToTimeSpanString(limitUnit: true) : string.Empty;
        });
    }

    protected override void OnDeactivated() => _watch?.Dispose();
}
