namespace Velmora.UI;

using System.Numerics;
using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.Lookup;
using Velmora.State;
using Velmora.ViewData;

/// <summary>What something is good for, how much of it there is, and where more comes from.</summary>
public sealed partial class MaterialNavigationPopup : PopupWidget
{
    private const int ActionPointId = 9999996;

    private static readonly Colour Good = 0x6fae5c, Bad = 0xd0614f;

    private System.Action? _callback;
    private System.Action? _chargeAP;
    private System.Action? _getDailyReward;

    public required Image ItemImage { get; init; }

    public required Label ItemNameText { get; init; }

    public required Label ItemCountText { get; init; }

    /// <summary>The potions or materials that refill the currency.</summary>
    public required SubItemCount SubItem { get; init; }

    public required Label ContentText { get; init; }

    /// <summary>How long it takes until the free refill of the day is ready.</summary>
    public required BlockGauge BlockBar { get; init; }

    public required InfoText InfoTexts { get; init; }

    public required Button ConfirmButton { get; init; }

    /// <summary>The row of all buttons; without it the board is lower.</summary>
    public required SceneObject Buttons { get; init; }

    /// <summary>Leads to the place where there is more.</summary>
    public required PushButton ActionButton { get; init; }

    public required StageLock ActionLock { get; init; }

    public required PushButton ConditionalButtonBrown { get; init; }

    public required PushButton ConditionalButtonYellow { get; init; }

    /// <summary>Whether the window shows the action points now.</summary>
    internal bool ShowsRefills => IsActive() && BlockBar.Container.ActiveSelf;

    /// <summary>A refill replaces the action points that are left, so a player who has some is asked first.</summary>
    public static void InvokeAfterActionPointCheck(System.Action action, string wayKey)
    {
        if (ReactiveAvatarState.ActionPoint > 0)
        {
            ActionPoint.ShowRefillConfirmPopup(action, wayKey);
        }
        else
        {
            action();
        }
    }

    public void Show(
        System.Action? callback, Sprite? itemIcon, string itemName, string itemCount, string content, string buttonText,
        bool enableActionButton = true, int stage = 0)
    {
        _callback = callback;
        Describe(itemIcon, itemName, itemCount, content);
        SubItem.Container.SetActive(false);
        BlockBar.Container.SetActive(false);
        ConditionalButtonBrown.SceneObject.SetActive(false);
        ConditionalButtonYellow.SceneObject.SetActive(false);
        Buttons.SetActive(enableActionButton);
        ActionButton.SceneObject.SetActive(enableActionButton);
        ActionButton.Text = buttonText;
        ActionLock.Stage = stage;
        Show();
    }

    /// <summary>Shows the action points, which a potion fills up, and so does the free refill of the day.</summary>
    /// <param name="itemCount">The action points that are left, and the most that there can be.</param>
    /// <param name="subItemCount">The hero's potions.</param>
    /// <param name="blockRange">How far the free refill has come.</param>
    /// <param name="maxBlockRange">Where the free refill is ready.</param>
    /// <param name="isInteractable">Whether the action points can be refilled now.</param>
    /// <param name="chargeAP">Uses a potion.</param>
    /// <param name="getDailyReward">Takes the free refill.</param>
    /// <param name="ignoreShowAnimation">At once.</param>
    public void ShowAP(
        string itemCount, int subItemCount, long blockRange, long maxBlockRange, bool isInteractable, System.Action chargeAP,
        System.Action getDailyReward,
        bool ignoreShowAnimation = false)
    {
        Describe(Assets.Load<Sprite>(CostType.ActionPoint.Icon()), ActionPointId, itemCount);
        Buttons.SetActive(true);
        ActionButton.SceneObject.SetActive(false);
        ConditionalButtonBrown.SceneObject.SetActive(true);
        ConditionalButtonYellow.SceneObject.SetActive(true);
        SubItem.Container.SetActive(true);
        SubItem.Icon.Sprite = SpriteHelper.GetItemIcon((int)CostType.ApPotion);
        SubItem.CountText.Text = $"{L10nManager.LocalizeItemName((int)CostType.ApPotion)}\u00a0:\u00a0{subItemCount.Parted()}";

        var left = maxBlockRange - blockRange;
        BlockBar.Container.SetActive(true);
        BlockBar.Gauge.Value = blockRange / (float)maxBlockRange;
        BlockBar.MinText.Text = "0";
        BlockBar.MaxText.Text = maxBlockRange.BlockRangeToCountdown();
        BlockBar.RemainBlockText.Text = left.BlockRangeToCountdown();
        foreach (var part in (SceneObject[])
            [BlockBar.RemainBlockText.Whole, BlockBar.MinText.SceneObject, BlockBar.MaxText.SceneObject])
        {
            part.SetActive(left > 0); // else nothing is left to wait for
        }

        var bonus = Currencies.DailyRewardRune.Ticker;
        BlockBar.BonusItem.Icon.Show(SpriteHelper.GetFavIcon(bonus), 1, 1);
        BlockBar.BonusItem.Icon.SetAction(() =>
        {
            Close(ignoreCloseAnimation: true);
            ShowStones(bonus);
        });

        _chargeAP = chargeAP;
        _getDailyReward = getDailyReward;
        ConditionalButtonBrown.Interactable = isInteractable && subItemCount > 0;
        ConditionalButtonYellow.Interactable = isInteractable && left < 1;
        if (!IsActive())
        {
            Show(ignoreShowAnimation);
        }
    }

    /// <summary>Money, time or a material, and the place where there is more of it.</summary>
    public void ShowCurrency(CostType costType)
    {
        var (name, count) = costType switch
        {
            CostType.QMZ => (9999999, States.Instance.GoldBalanceState?.Gold.ToAmount() ?? "0"),
            CostType.Hourglass => (9999997, Count(HeaderMenuStatic.CountUsable(CostType.Hourglass))),
            CostType.Crystal => (9999998, Count(States.Instance.CrystalBalance.MajorUnit)),
            CostType.ApPotion or CostType.GoldDust or CostType.RubyDust or CostType.EmeraldDust or CostType.SapphireDust
                or CostType.SilverDust =>
                ((int)costType, Count(States.Instance.CurrentAvatarState?.Inventory.GetMaterialCount((int)costType) ?? 0)),
            _ => throw new ArgumentOutOfRangeException(nameof(costType), costType, null),
        };
        Show(
            WayToMore(costType), Assets.Load<Sprite>(costType.Icon()), L10nManager.LocalizeItemName(name), count,
            L10nManager.LocalizeItemDescription(name));
    }

    /// <summary>Tickets come by themselves; where they are sold, the window before the fight does it.</summary>
    /// <param name="type">The kind of ticket.</param>
    /// <param name="count">How many there are, and how many there can be.</param>
    public void ShowTickets(CostType type, string count)
    {
        var doesNotFill = type is CostType.InfiniteTowerTicket
            && RxProps.InfiniteTowerTicketProgress.Value.RemainTimespanToReset.Length == 0;
        Show(
            null, Assets.Load<Sprite>(type.Icon()), L10nManager.Localize("UI_TICKET_TITLE"), count,
            L10nManager.Localize(doesNotFill ? "UI_TICKET_BEFORE_FIRST_FIGHT" : "UI_TICKET_DESCRIPTION"), string.Empty,
            enableActionButton: false);
    }

    /// <summary>The stones of a rune or a pet, and the place where there are more of them.</summary>
    public void ShowStones(string ticker)
    {
        var isRune = RuneFrontHelper.TryGetRuneData(ticker, out var rune);
        Show(
            !(isRune && RuneFrontHelper.CanObtain(Game.Instance.Agent.BlockIndex, rune!.Id))
                && ticker != Currencies.DailyRewardRune.Ticker && RestrictionHelper.CanRegisterTicker(ticker)
                    ? Way.Buying(isRune ? ItemSubTypeFilter.RuneStone : ItemSubTypeFilter.PetSoulStone)
                    : Way.ToStones(ticker, this),
            SpriteHelper.GetFavIcon(ticker), LocalizationExtensions.GetLocalizedFavName(ticker),
            States.Instance.CurrentAvatarBalances.TryGetValue(ticker, out var balance) ? balance.ToAmount() : "0",
            L10nManager.Localize(isRune ? "UI_SUMMON_RUNE_DESC" : "UI_SOUL_STONE_USE"));
        var isCarried = RuneFrontHelper.TryGetRunStoneInformation(
            Game.Instance.Agent.BlockIndex, rune?.Id ?? 0, out var boss, out var canObtain);
        SetInfo(isCarried, (boss, canObtain));
    }

    /// <summary>Adds a line, in the colour of good news or of bad.</summary>
    public void SetInfo(bool isActive, (string Text, bool Positive) info = default)
    {
        InfoTexts.Container.SetActive(isActive);
        InfoTexts.Label.Text = info.Text ?? string.Empty;
        InfoTexts.Label.Colour = info.Positive ? Good : Bad;
    }

    public void TutorialActionActionPointChargeButton() => TakeRefill();

    protected override void OnCreated()
    {
        base.OnCreated();
        ConfirmButton.SetAction(() => Close(ignoreCloseAnimation: true));
        SubmitWidget = ConditionalButtonYellow.Press; // the free one
        ActionButton.SetAction(() => Leave(_callback));
        ConditionalButtonBrown.SetAction(() => InvokeAfterActionPointCheck(() => Leave(_chargeAP), "UI_CHARGE_AP"));
        ConditionalButtonYellow.SetAction(() => InvokeAfterActionPointCheck(TakeRefill, "UI_DAILY_REFILL"));
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(ActionPoint.Changes.Where(_ => ShowsRefills).Subscribe(_ => ActionPoint.ShowRefills()));
    }

    /// <summary>Hourglasses are spent in the workshop, so this card leads there; silver dust comes with the events of the day.</summary>
    private Way? WayToMore(CostType type) => type switch
    {
        CostType.Hourglass => new(L10nManager.Localize("UI_COMBINATION"), () => Find<CombinationSlotsPopup>().Show()),
        CostType.SilverDust when LiveAssetManager.Instance.EventRewardPopupData?.HasEvent == true => Way.Patrol with
        {
            Go = ShortcutHelper.UnlessFighting(() =>
            {
                Lobby.Enter();
                Find<EventRewardPopup>().Show();
            }),
        },
        _ => Way.ToMore(type, this),
    };

    private static string Count(BigInteger count) => count.Parted();

    private void Show(Way? way, Sprite? icon, string name, string count, string content) => Show(
        way is null ? null : way.Take, icon, name, count, content, way?.Label ?? string.Empty, way is not null, way?.Stage ?? 0);

    private void Leave(System.Action? way)
    {
        Close(ignoreCloseAnimation: true);
        way?.Invoke();
    }

    private void TakeRefill()
    {
        Header.Take(CostType.ActionPoint, ItemImage.Transform);
        Leave(_getDailyReward);
    }

    private void Describe(Sprite? icon, int id, string count) =>
        Describe(icon, L10nManager.LocalizeItemName(id), count, L10nManager.LocalizeItemDescription(id));

    private void Describe(Sprite? icon, string name, string count, string content)
    {
        ItemImage.Sprite = icon;
        ItemNameText.Text = name;
        ItemCountText.Text = count;
        ContentText.Text = content;
        SetInfo(false);
    }

    public sealed record SubItemCount(SceneObject Container, Image Icon, Label CountText);

    public sealed record BlockGauge(
        SceneObject Container, Bar Gauge, Label MinText, Label MaxText, LabelledPart RemainBlockText, BonusItem BonusItem);

    public sealed record BonusItem(SceneObject Container, ItemCell Icon);

    public sealed record InfoText(SceneObject Container, Label Label);
}
