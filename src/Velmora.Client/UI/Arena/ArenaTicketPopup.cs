namespace Velmora.UI;

using System.Globalization;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using R3;
using Velmora.ApiClient;
using Velmora.ApiClient.Arena;
using Velmora.Dispatch;
using Velmora.Dispatch.Arena;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.State;
using Velmora.State.Subjects;

/// <summary>Tickets for this round of the arena, as many at once as it still sells.</summary>
public sealed partial class ArenaTicketPopup : PopupWidget
{
    private static readonly RunLocal<ReactiveValue<bool>> Buying = new(() => new(false));

    private int _count;

    /// <summary>Whether tickets are paid for that have not arrived yet.</summary>
    public static ReactiveValue<bool> IsBuyingTicket => Buying.Value;

    public required CountSlider TicketSlider { get; init; }

    public required Label TicketCountText { get; init; }

    public required Label TicketPriceText { get; init; }

    /// <summary>The tickets bought in this season, with those chosen now, and the most that can be bought.</summary>
    public required Label TicketTotalText { get; init; }

    /// <summary>Stands in place of the totals until tickets that are paid for have arrived.</summary>
    public required SceneObject OnTheirWay { get; init; }

    public required SceneObject Totals { get; init; }

    public required PushButton StartButton { get; init; }

    private static BattleTicketStatusResponse Tickets => RxProps.ArenaInfo.Value?.BattleTicketStatus ?? new();

    /// <summary>The most tickets that can be bought at once: those whose prices are known.</summary>
    private static int Most => Math.Min(Tickets.RemainingPurchasableTicketsPerRound, Tickets.NextQMZCosts.Count);

    public override void Show(bool ignoreShowAnimation = false)
    {
        Choose(Math.Min(1, Most));
        base.Show(ignoreShowAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        var buy = StartButton.Conditional();
        buy.OnSubmitSubject.Subscribe(_ => Buy()).AddTo(this);
        buy.OnClickDisabledSubject.Where(_ => RxProps.ArenaInfo.Value is not null && Most == 0 && !IsBuyingTicket.Value)
            .Subscribe(_ => TellLimit())
            .AddTo(this);
        TicketSlider.Slider.Changed.Subscribe(share => Choose((int)Math.Round(share * Most))).AddTo(this);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        // Each purchase and each new round changes how many tickets are for sale, and their prices.
        OwnWhileActive(
            IsBuyingTicket.AsUnitObservable()
                .Merge(RxProps.ArenaInfo.AsUnitObservable())
                .Merge(AgentStateSubject.Gold.AsUnitObservable())
                .Subscribe(_ => Choose(Math.Min(_count, Most))));
    }

    private static decimal PriceOf(int count) => Tickets.NextQMZCosts.Take(count).Sum();

    private static bool CanPay(int count) => States.Instance.GoldBalanceState?.Gold.ToDecimal() >= PriceOf(count);

    private static void TellLimit()
    {
        if (Tickets.RemainingPurchasableTicketsPerSeason > 0)
        {
            Refuse("ERROR_EXCEED_TICKET_PURCHASE_LIMIT_EXCEPTION");
        }
        else
        {
            Refuse("UI_REACHED_TICKET_BUY_LIMIT", TicketPurchasePopup.GetTicketName(CostType.ArenaTicket));
        }
    }

    private void Buy()
    {
        Close();
        if (CanPay(_count))
        {
            BuyAsync(_count, PriceOf(_count)).Forget("Tickets for the arena");
        }
        else
        {
            Find<IconAndButtonSystem>().Show("UI_ERROR", "UI_ARENATICKET_NOT_ENOUGH_GOLD");
        }
    }

    private static async Task BuyAsync(int count, decimal price)
    {
        IsBuyingTicket.Value = true;
        var buyer = States.Instance.CurrentAvatarState!.Address.ToHex(); // another hero may be chosen while the tickets are on their way
        try
        {
            if (await RxProps.ArenaInfo.UpdateAsync(Game.Instance.Agent.BlockTipStateRootHash) is null)
            {
                throw new ArenaServiceException("UI_ARENATICKET_PURCHASE_FAILED");
            }

            if (PriceOf(count) != price)
            {
                throw new ArenaServiceException("UI_BOOST_SCHEDULE_CHANGED"); // another program of the player has just bought some
            }

            var cost = FungibleAssetValue.Parse(
                States.Instance.GoldBalanceState!.Gold.Currency, price.ToString(CultureInfo.InvariantCulture));
            var number = await ActionManager.Instance.TransferAssetsForBattleTicketPurchase(
                States.Instance.AgentState!.Address, new Address(RxProps.OperationAccountAddress!), count, cost);
            if (number == -1)
            {
                throw new ArenaServiceException("UI_ARENATICKET_PURCHASE_FAILED");
            }

            var client = ApiClients.Instance.Arenaservicemanager.Client;
            var end = await ArenaPurchase.WaitAsync(
                () => client.GetTicketsBattlePurchaselogsAsync(number, ArenaServiceManager.TokenOf(buyer)), isPatient: true);
            await RxProps.ArenaInfo.UpdateAsync(Game.Instance.Agent.BlockTipStateRootHash);
            if (end is not PurchaseStatus.SUCCESS)
            {
                QmDebug.LogError($"[ArenaTicketPopup] The tickets have not arrived: {end}.");
                throw new ArenaServiceException(
                    end is PurchaseStatus.PENDING or PurchaseStatus.TRACKING
                        ? $"UI_ARENABOARD_GET_FAILED_{end}" // whoever tried again might pay twice
                        : "UI_ARENATICKET_PURCHASE_FAILED");
            }
        }
        catch (Exception e)
        {
            QmDebug.LogError($"[ArenaTicketPopup] Ticket purchase failed. {e.Message}");
            Find<IconAndButtonSystem>().Show("UI_ERROR", e is ArenaServiceException ? e.Message : "UI_ARENATICKET_PURCHASE_FAILED");
        }
        finally
        {
            IsBuyingTicket.Value = false;
        }
    }

    private void Choose(int count)
    {
        var tickets = Tickets;
        _count = count;
        TicketSlider.Show(count, Most);
        TicketCountText.Text = $"{count}";
        TicketPriceText.Text = PriceOf(count).ToString("#,0.##", Numbers.Culture);
        TicketPriceText.ColourPrice(CanPay(count));
        TicketTotalText.Text =
            $"<color=#FFD700>{tickets.TicketsPurchasedPerSeason}</color> <color=#32CD32>+ {count}</color> <color=#CCCCCC>/</color> "
            + $"<color=#FFD700>{tickets.TicketsPurchasedPerSeason + tickets.RemainingPurchasableTicketsPerSeason}</color>";
        // No second purchase before the first has arrived, since the next tickets may cost more.
        StartButton.Conditional().Interactable = count > 0 && !IsBuyingTicket.Value;
        StartButton.Dye = CanPay(count) ? Dye.Amber : Dye.Heather;
        OnTheirWay.SetActive(IsBuyingTicket.Value);
        Totals.SetActive(!IsBuyingTicket.Value);
    }
}
