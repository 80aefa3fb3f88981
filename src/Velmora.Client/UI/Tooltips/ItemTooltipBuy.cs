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

    public required LabelledPart Timer { get; init; }

    public required CostButton Button { get; init; }

    public void Set(long? expiredBlockIndex, decimal price, System.Action onSubmit)
    {
        Button.Button.Text = L10nManager.Localize("UI_BUY");
        Button.Button.SetAction(onSubmit);
        Timer.Whole.SetActive(expiredBlockIndex is not null);
        var whole = (BigInteger)price;
        var isEnough = States.Instance.GoldBalanceState?.Gold is { } gold && gold >= gold.Currency * whole;
        _watch?.Dispose();
        _watch = Game.Instance.Agent.BlockIndexSubject.OnMain().Prepend(Game.Instance.Agent.BlockIndex).Subscribe(tip =>
        {
            if (expiredBlockIndex is { } end && end <= tip)
            {
                Button.Sleep();
            }
            else
            {
                Button.Ask(new Cost("icon/coin", (long)whole, isEnough));
            }

            Timer.Label.Text = expiredBlockIndex is { } block ? ItemTooltip.TimeLeft(block - tip) : string.Empty;
        });
    }

    protected override void OnDeactivated() => _watch?.Dispose();
}
