namespace Velmora.UI;

using System.Numerics;
using Libzarn.Types.Assets;
using R3;
using Velmora.Dispatch;
using Velmora.Dispatch.Account;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.State;
using Velmora.State.Subjects;
using Velmora.TableData;

/// <summary>What something costs, and where to get it when there is too little.</summary>
public sealed partial class PaymentPopup : PopupWidget
{
    private System.Action? _yes;
    private System.Action? _judge; // looks whether there is still enough, or enough by now
    private string? _locked;
    private CostType _owned;

    public required Image CostIcon { get; init; }

    public required Label CostText { get; init; }

    /// <summary>What the player owns, since this window hides the header bar.</summary>
    public required Label OwnedText { get; init; }

    public required Label TitleText { get; init; }

    public required Label ContentText { get; init; }

    public required PushButton ButtonYes { get; init; }

    /// <summary>Lies over the button while the place to which it leads is closed.</summary>
    public required StageLock YesLock { get; init; }

    public required PushButton ButtonNo { get; init; }

    public required Button ButtonClose { get; init; }

    public required SceneObject TitleBorder { get; init; }

    public override bool IsQuestion => true;

    /// <summary>Whether a question about a price may lead to the market.</summary>
    public static bool CanAttractShop() => false;

    /// <summary>Asks for a cost of any kind. Whoever has too little reads what the caller says, and is led on by him.</summary>
    public void ShowCheckPaymentLegacy(
        CostType costType, BigInteger balance, BigInteger cost, string checkCostMessage, string insufficientMessage,
        System.Action onPaymentSucceed, System.Action onAttract) =>
        Ask(costType, balance, cost, checkCostMessage, onPaymentSucceed, () =>
        {
            if (costType is CostType.QMZ or CostType.Crystal)
            {
                ShowLack(costType, cost);
            }
            else
            {
                ShowLackPaymentLegacy(costType, cost, insufficientMessage, L10nManager.Localize("UI_YES"), onAttract);
            }
        });

    public void ShowCheckPaymentDust(
        CostType costType, BigInteger balance, BigInteger cost, string checkCostMessage, System.Action onPaymentSucceed) =>
        Ask(costType, balance, cost, checkCostMessage, onPaymentSucceed, () => ShowLackPaymentDust(costType, cost));

    public void ShowCheckPaymentQMZ(
        FungibleAssetValue balance, FungibleAssetValue cost, string checkCostMessage, System.Action onPaymentSucceed) =>
        Ask(
            CostType.QMZ, cost.ToPrice(), checkCostMessage, balance >= cost, () => States.Instance.GoldBalanceState?.Gold >= cost,
            onPaymentSucceed, () => ShowLackPaymentQMZ(cost.ToPrice()));

    public void ShowCheckPaymentQMZ(
        BigInteger balance, BigInteger cost, string checkCostMessage, System.Action onPaymentSucceed) =>
        Ask(CostType.QMZ, balance, cost, checkCostMessage, onPaymentSucceed, () => ShowLackPaymentQMZ(cost.Parted()));

    public void ShowCheckPaymentCrystal(BigInteger balance, BigInteger cost, string checkCostMessage, System.Action onPaymentSucceed) =>
        Ask(CostType.Crystal, balance, cost, checkCostMessage, onPaymentSucceed, () => ShowLackPaymentCrystal(cost));

    /// <summary>
    /// Asks whether a potion shall restore the action points that are missing. Without a potion, the free refill of the day is shown if
    /// it waits.
    /// </summary>
    public void ShowCheckPaymentApPotion(BigInteger cost, System.Action onPaymentSucceed)
    {
        var potions = CostTypeExtensions.GetUsableItemCount((int)CostType.ApPotion);
        if (potions == 0 && ActionPoint.IsRefillReady)
        {
            ActionPoint.ShowRefills();
            return;
        }

        Ask(
            CostType.ActionPoint, cost.Parted(), L10nManager.Localize("UI_CHECK_ACTION_POINT", potions.Parted()), potions > 0,
            () => CostType.ApPotion.IsEnough(1), onPaymentSucceed, () => ShowLackApPotion(1));
    }

    /// <summary>
    /// For a move that drinks the potion itself, and may sell others: whoever has none for it, and no refill either, is told so at once.
    /// </summary>
    public void ShowPotionForMove(BigInteger cost, System.Action onPaymentSucceed, int sold = 0)
    {
        if (CostType.ApPotion.IsEnough(1 + sold))
        {
            ShowCheckPaymentApPotion(cost, onPaymentSucceed);
        }
        else if (ActionPoint.IsRefillReady)
        {
            ActionPoint.ShowRefills();
        }
        else
        {
            ShowLackApPotion(1);
        }
    }

    /// <summary>Shows the question that fits a kind of cost.</summary>
    /// <param name="type">What the player has too little of.</param>
    /// <param name="cost">The price.</param>
    public void ShowLack(CostType type, BigInteger cost)
    {
        switch (type)
        {
            case CostType.QMZ:
                ShowLackPaymentQMZ(cost.Parted());
                break;
            case CostType.ActionPoint when ActionPoint.NowCharging:
                Tell("UI_CHARGING_AP");
                break;
            case CostType.ActionPoint:
                ShowCheckPaymentApPotion(cost, () => ActionManager.Instance.ChargeActionPoint());
                break;
            case CostType.Hourglass:
                ShowLackHourglass(cost);
                break;
            case CostType.Crystal:
                ShowLackPaymentCrystal(cost);
                break;
            case CostType.ApPotion:
                ShowLackApPotion(cost);
                break;
            case CostType.CatalystPotion:
                ShowLackCatalystPotion(cost);
                break;
            default:
                ShowLackPaymentDust(type, cost);
                break;
        }
    }

    /// <summary>Tells what is missing in the words of the caller, with a button that does what he wants.</summary>
    public void ShowLackPaymentLegacy(
        CostType costType, BigInteger cost, string content, string attractMessage, System.Action onAttract) =>
        ShowLackPaymentLegacy(costType, cost.Parted(), content, attractMessage, onAttract);

    public void ShowLackPaymentLegacy(CostType costType, string cost, string content, string attractMessage, System.Action onAttract)
    {
        Lack(costType, cost, content, new(attractMessage, onAttract));
        TitleText.Text = L10nManager.Localize("UI_TOTAL_COST");
    }

    /// <summary>Tells where more stones come from. A button leads there only if the stones cannot be sold.</summary>
    public void ShowLackRuneStone(RuneListSheet.Row rune, BigInteger cost)
    {
        var ticker = TableSheets.Instance.RuneSheet[rune.Id].Ticker;
        var way = Way.ToStones(ticker, this);
        var content = RuneFrontHelper.TryGetRunStoneInformation(Game.Instance.Agent.BlockIndex, rune.Id, out var boss, out _) || way is null
            ? boss
            : L10nManager.Localize("UI_LACK_RUNESTONE", LocalizationExtensions.GetLocalizedFavName(ticker), way.Label);
        Lack(
            $"UI/Icons/FungibleAssetValue/{ticker}", cost.Parted(), content,
            RestrictionHelper.CanRegisterTicker(ticker) ? null : way);
    }

    /// <summary>Tables may ask for a material of which the game has nothing to say; then only the cost is shown.</summary>
    public void ShowLackPaymentDust(CostType costType, BigInteger cost)
    {
        var content = costType switch
        {
            CostType.GoldDust => "UI_LACK_GOLD_DUST",
            CostType.RubyDust => "UI_LACK_RUBY_DUST",
            CostType.EmeraldDust when LiveAssets.GameConfig.IsKoreanBuild => "UI_LACK_EMERALD_DUST_KR",
            CostType.EmeraldDust => "UI_LACK_EMERALD_DUST",
            CostType.SapphireDust when Way.WebMarket is not null => "UI_LACK_SAPPHIRE_DUST_WEB",
            CostType.SapphireDust => "UI_LACK_SAPPHIRE_DUST",
            CostType.SilverDust => "UI_LACK_SILVER_DUST",
            _ => null,
        };
        if (content is null)
        {
            QmDebug.LogWarning("[PaymentPopup] AttractDust: Invalid costType.");
            Lack(costType, cost.Parted(), string.Empty);
            return;
        }

        Lack(costType, cost.Parted(), L10nManager.Localize(content), Way.ToMore(costType, this));
    }

    public void ShowLackPaymentCrystal(BigInteger cost) =>
        Lack(CostType.Crystal, cost.Parted(), L10nManager.Localize("UI_LACK_CRYSTAL"), Way.Grinding);

    /// <summary>Tells that the player has too little QMZ. No button leads to more: QMZ comes from other players.</summary>
    /// <param name="cost">The price as it is shown.</param>
    public void ShowLackPaymentQMZ(string cost) => Lack(CostType.QMZ, cost, L10nManager.Localize("UI_LACK_QMZ_PC"));

    /// <summary>Leads to the market, where QMZ can be earned.</summary>
    public void ShowLackPaymentQMZForSellers(BigInteger cost) =>
        Lack(CostType.QMZ, cost.Parted(), L10nManager.Localize("UI_NOT_ENOUGH_QMZ_WITH_SUPPLIER_INFO"), Way.Selling);

    /// <summary>Tells that a place for a rune costs more than the player has.</summary>
    public void ShowLackForRuneSlot(CostType type, BigInteger cost)
    {
        if (type == CostType.Crystal)
        {
            Lack(
                type, cost.Parted(), L10nManager.Localize("UI_NOT_ENOUGH_CRYSTAL"),
                Way.Grinding with { Label = L10nManager.Localize("UI_GO_GRINDING") });
        }
        else
        {
            ShowLackPaymentQMZForSellers(cost);
        }
    }

    /// <summary>Tells where more potions come from. No button leads there.</summary>
    public void ShowLackApPotion(BigInteger cost) =>
        Lack(CostType.ApPotion, cost.Parted(), L10nManager.Localize("UI_LACK_AP_PORTION_PC"));

    public void ShowLackCatalystPotion(BigInteger cost) =>
        Lack(
            CostType.CatalystPotion, cost.Parted(), L10nManager.Localize("UI_LACK_CATALYST_POTION"),
            Way.ToMore(CostType.CatalystPotion, this));

    public void ShowLackHourglass(BigInteger cost) =>
        Lack(
            CostType.Hourglass, cost.Parted(), L10nManager.Localize("UI_LACK_HOURGLASS_MONSTER_COLLECTION"),
            Way.ToMore(CostType.Hourglass, this));

    /// <summary>Tells that something asks for a higher level of savings.</summary>
    public void ShowLackMonsterCollection(int stakeLevel)
    {
        Lack(
            "icon/acorn", L10nManager.Localize("UI_MONSTER_COLLECTION_LEVEL_FORMAT", stakeLevel),
            L10nManager.Localize("UI_LACK_MONSTER_COLLECTION"), Way.Staking);
        TitleText.Text = L10nManager.Localize("UI_REQUIRED_MONSTER_COLLECTION_LEVEL");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        var yes = ButtonYes.Conditional();
        yes.OnClickSubject.Subscribe(Answer).AddTo(this);
        ButtonNo.SetAction(() => Close());
        ButtonClose.SetAction(() => Close());
        SubmitWidget = ButtonYes.Press;
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(Observable.Merge(
            AgentStateSubject.Gold.AsUnitObservable(), AgentStateSubject.Crystal.AsUnitObservable(), BagStream.Usable,
            ReactiveAvatarState.ObservableActionPoint.AsUnitObservable())
            .Subscribe(_ =>
            {
                ShowOwned(_owned);
                _judge?.Invoke();
            }));
    }

    private void Ask(
        CostType costType, BigInteger balance, BigInteger cost, string message, System.Action pay, System.Action lack) =>
        Ask(costType, cost.Parted(), message, balance >= cost, () => costType.IsEnough(cost), pay, lack);

    /// <summary>Asks before paying; a player who has too little is shown where to get more.</summary>
    /// <param name="costType">What is paid with.</param>
    /// <param name="cost">The price as it is shown.</param>
    /// <param name="message">The question.</param>
    /// <param name="isEnough">Whether the caller's balance covers the price.</param>
    /// <param name="covers">Whether the player's balance does; asked whenever it changes while the question waits.</param>
    /// <param name="pay">What a yes does when there is enough.</param>
    /// <param name="lack">What a yes does when there is too little.</param>
    private void Ask(
        CostType costType, string cost, string message, bool isEnough, Func<bool> covers, System.Action pay, System.Action lack)
    {
        Fill(costType.Icon(), cost, "UI_TOTAL_COST", message, L10nManager.Localize("UI_YES"), null);
        ShowOwned(costType);
        Judge(isEnough);
        var covered = covers();
        _judge = () =>
        {
            if (covers() != covered)
            {
                covered = !covered;
                Judge(covered);
            }
        };
        Present(isQuestion: true, leadsOn: true);

        void Judge(bool canPay)
        {
            _yes = canPay ? pay : lack;
            CostText.ColourPrice(canPay);
            ButtonYes.Conditional().SetCondition(null);
            if (!canPay)
            {
                ButtonYes.Dye = Dye.Heather;
            }
        }
    }

    private void Lack(CostType costType, string cost, string content, Way? way = null)
    {
        Lack(costType.Icon(), cost, content, way);
        ShowOwned(costType);
    }

    /// <summary>Tells that there is too little, and shows the way to more, if there is one.</summary>
    private void Lack(string icon, string cost, string content, Way? way = null)
    {
        Fill(icon, cost, "UI_REQUIRED_COST", content, way?.Label ?? string.Empty, way?.Go);
        _locked = way?.Locked;
        YesLock.Stage = way?.Stage ?? 0;
        ButtonYes.Conditional().SetCondition(way is null ? null : way.IsOpen);
        Present(isQuestion: false, leadsOn: way is not null);
    }

    private void Fill(string icon, string cost, string titleKey, string content, string yes, System.Action? then)
    {
        CostIcon.Sprite = Assets.Load<Sprite>(icon);
        CostText.Text = cost;
        CostText.Colour = Colour.White;
        TitleText.Text = L10nManager.Localize(titleKey);
        ContentText.Text = content;
        ShowOwned(CostType.None);
        ButtonYes.Text = yes;
        ButtonNo.Text = L10nManager.Localize("UI_NO");
        _yes = then;
        _judge = null;
        _locked = null;
        YesLock.Stage = 0;
    }

    private void ShowOwned(CostType costType)
    {
        _owned = costType;
        OwnedText.Text = costType.Owned() is { } owned
            ? L10nManager.Localize("UI_CURRENT_ITEM_COUNT_FORMAT", owned.Parted())
            : string.Empty;
    }

    private void Present(bool isQuestion, bool leadsOn)
    {
        ButtonYes.HearsKeys = !isQuestion;
        ButtonYes.SceneObject.SetActive(leadsOn);
        ButtonNo.SceneObject.SetActive(isQuestion);
        ButtonClose.SceneObject.SetActive(!isQuestion);
        if (!IsActive() || AnimationState.Value == AnimationStateType.Closing)
        {
            Show();
        }
    }

    private void Answer(ConditionalButton.State state)
    {
        if (state == ConditionalButton.State.Normal)
        {
            var then = _yes;
            Close(ignoreCloseAnimation: true);
            then?.Invoke();
        }
        else if (_locked is { } reason)
        {
            OneLineSystem.Warn(reason);
        }
    }
}
