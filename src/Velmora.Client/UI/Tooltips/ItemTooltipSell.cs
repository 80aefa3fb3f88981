namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.State;

/// <summary>Takes back what the player offers, or gives it another price. Both cost action points, or a stone that refills them.</summary>
public sealed class ItemTooltipSell : Component
{
    private IDisposable? _watch;

    public required LabelledPart Timer { get; init; }

    public required CostButton RetrieveButton { get; init; }

    public required CostButton RegisterButton { get; init; }

    public void Set(long? expiredBlockIndex, int apStoneCount, System.Action onRetrieve, System.Action onRegister)
    {
        var canPay = apStoneCount > 0 || ReactiveAvatarState.ActionPoint >= ShopSell.APCost;
        foreach (var (button, key, action) in ((CostButton, string, System.Action)[])
            [(RetrieveButton, "UI_RETRIEVE", onRetrieve), (RegisterButton, "UI_REREGISTER", onRegister)])
        {
            button.Button.Text = L10nManager.Localize(key);
            button.Button.SetAction(action);
            button.Ask(new Cost("icon/sap", ShopSell.APCost, ReactiveAvatarState.ActionPoint >= ShopSell.APCost));
            button.Button.Interactable = canPay;
        }

        Timer.Whole.SetActive(expiredBlockIndex is not null);
        _watch?.Dispose();
        _watch = expiredBlockIndex is { } end
            ? Game.Instance.Agent.BlockIndexSubject.OnMain()
                .Prepend(Game.Instance.Agent.BlockIndex)
                .Subscribe(tip => Timer.Label.Text = ItemTooltip.TimeLeft(end - tip))
            : null;
    }

    protected override void OnDeactivated() => _watch?.Dispose();
}
