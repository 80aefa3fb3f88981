namespace Velmora.UI;

using System.Globalization;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.ApiClient.Arena;
using Velmora.Dispatch;
using Velmora.Dispatch.Arena;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.State;

/// <summary>
/// Finds other opponents: a few times free, then for money. A payment is kept until it has brought new opponents,
/// so that nobody pays twice.
/// </summary>
public sealed partial class ArenaBoard
{
    private const string NothingLeft = "UI_ARENA_SERVICE_POST_AVAILABLE_OPPONENTS_REFRESH_FAILED_400";

    /// <summary>A payment for which no new opponents have come yet: its number, and the hero and the round for which it counts.</summary>
    private (int Number, Address Hero, int? Round)? _payment;

    private static TicketStatusResponse Refreshes => RxProps.ArenaInfo.Value?.RefreshTicketStatus ?? new();

    private static decimal? Price => Refreshes is { RemainingPurchasableTicketsPerRound: > 0, NextQMZCosts: [var next, ..] } ? next : null;

    private static int? Round => RxProps.RoundAt(Game.Instance.Agent.BlockIndex)?.Id;

    private int? Payment => _payment is { } paid && paid.Hero == ActionManager.Hero && paid.Round == Round ? paid.Number : null;

    public void RefreshArenaBoard()
    {
        if (LoadingObj.ActiveSelf)
        {
            return;
        }

        if (Refreshes.RemainingTicketsPerRound > 0)
        {
            Find<TwoButtonSystem>().Show(
                L10nManager.Localize("UI_ARENA_BOARD_FREE_REFRESH_NOTICE"), L10nManager.Localize("UI_YES"),
                L10nManager.Localize("UI_NO"), () => Begin(null));
        }
        else if (Payment is not null)
        {
            Begin(null);
        }
        else if (Price is { } price)
        {
            var gold = States.Instance.GoldBalanceState!.Gold;
            var cost = FungibleAssetValue.Parse(gold.Currency, price.ToString(CultureInfo.InvariantCulture));
            var key = RxProps.ArenaInfo.Value!.HasMetAll ? "UI_ARENA_BOARD_REFRESH_KNOWN" : "UI_ARENA_BOARD_REFRESH_QMZ_REQUIRE";
            Find<PaymentPopup>().ShowCheckPaymentQMZ(gold, cost, L10nManager.Localize(key, price), () => Begin(cost));
        }
        else
        {
            Find<OneButtonSystem>().Show(L10nManager.Localize("UI_ARENA_BOARD_REFRESH_MAX_LIMIT"), L10nManager.Localize("UI_YES"), null);
        }
    }

    private void Begin(FungibleAssetValue? cost) => RefreshArenaBoardAsync(cost).Forget("New opponents");

    /// <summary>Looks for new opponents; goes on when the board is closed.</summary>
    /// <param name="cost">What the player has agreed to pay.</param>
    private async Task RefreshArenaBoardAsync(FungibleAssetValue? cost)
    {
        LoadingObj.SetActive(true);
        RefreshStateUpdate();
        try
        {
            if (Refreshes.RemainingTicketsPerRound > 0)
            {
                _boundedData = await FindOpponentsAsync(_boundedData);
                return;
            }

            if (cost is { } amount)
            {
                var hero = ActionManager.Hero;
                var round = Round;
                _payment = (await PayAsync(amount), hero, round);
            }

            if (Payment is { } number)
            {
                await WaitForPaymentAsync(number);
            }

            _boundedData = await FindOpponentsAsync(_boundedData);
            _payment = null;
        }
        catch (Exception e)
        {
            var key = e is ArenaServiceException ? e.Message : "UI_ARENABOARD_GET_LOCKED"; // the payment has failed on its way
            if (key == NothingLeft)
            {
                _payment = null; // the service has used the payment for a search that was thought free
            }

            QmDebug.LogWarning($"[ArenaBoard] Refresh failed. {e.Message}");
            Find<IconAndButtonSystem>().Show("UI_ERROR", key);
        }
        finally
        {
            await RxProps.ArenaInfo.UpdateAsync(Game.Instance.Agent.BlockTipStateRootHash);
            LoadingObj.SetActive(false);
            UpdateScrolls();
            RefreshStateUpdate();
        }
    }

    /// <summary>Sends the payment, and returns the number under which the arena's service waits for it.</summary>
    private static async Task<int> PayAsync(FungibleAssetValue cost)
    {
        if (await RxProps.ArenaInfo.UpdateAsync(Game.Instance.Agent.BlockTipStateRootHash) is null)
        {
            throw new ArenaServiceException("UI_ARENABOARD_GET_FAILED");
        }

        // Another program of the player may have paid meanwhile.
        if (Price is not { } now
            || cost != FungibleAssetValue.Parse(cost.Currency, now.ToString(CultureInfo.InvariantCulture))
            || RxProps.OperationAccountAddress is not { } payee)
        {
            throw new ArenaServiceException("UI_ARENABOARD_GET_FAILED_INSUFFICIENT_PAYMENT");
        }

        var number = await ActionManager.Instance.TransferAssetsForArenaBoardRefresh(States.Instance.AgentState!.Address, new(payee), cost);
        return number != -1 ? number : throw new ArenaServiceException("UI_ARENABOARD_GET_FAILED");
    }

    private async Task WaitForPaymentAsync(int number)
    {
        var status = await ArenaPurchase.WaitAsync(() => Client.GetTicketsRefreshPurchaselogsAsync(number, Token));
        if (status is PurchaseStatus.SUCCESS)
        {
            return;
        }

        if (status is not (PurchaseStatus.PENDING or PurchaseStatus.TRACKING))
        {
            _payment = null; // the service will never accept this payment
        }

        throw new ArenaServiceException($"UI_ARENABOARD_GET_FAILED_{status}");
    }

    private void RefreshStateUpdate()
    {
        var left = Refreshes;
        var policy = _seasonData?.RefreshTicketPolicy;
        var all = (policy?.DefaultTicketsPerRound ?? 0) + (policy?.MaxPurchasableTicketsPerRound ?? 0) - 1;
        RefeshCountText.Text = $"{left.RemainingTicketsPerRound + left.RemainingPurchasableTicketsPerRound}/{all}";
        var isFree = left.RemainingTicketsPerRound > 0 || Payment is not null;
        RefreshBtn.Text = !isFree && Price is { } price
            ? L10nManager.Localize("UI_ARENA_REFRESH_BTN_WITH_QMZ", price)
            : L10nManager.Localize("UI_ARENA_REFRESH_BTN");
        RefreshBtn.Interactable = !LoadingObj.ActiveSelf && (isFree || Price is not null);
    }
}
