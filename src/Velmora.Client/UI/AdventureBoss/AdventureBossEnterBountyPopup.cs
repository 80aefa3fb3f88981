namespace Velmora.UI;

using Libzarn.Types.Assets;
using R3;
using Velmora.Device;
using Velmora.Dispatch;
using Velmora.Dispatch.AdventureBoss;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.AdventureBoss;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData.AdventureBoss;

/// <summary>Offers a bounty: the boss on a poster, and beside it the amount.</summary>
public sealed partial class AdventureBossEnterBountyPopup : PopupWidget
{
    public required TextField BountyInputArea { get; init; }

    public required SceneObject InputWarning { get; init; }

    public required Label InputWarningText { get; init; }

    public required PushButton ConfirmButton { get; init; }

    /// <summary>Names the staking level that a bounty needs; seen, with the button to the savings, while the player has less.</summary>
    public required Label StakingWarningMassageText { get; init; }

    public required PushButton StakingWarningButton { get; init; }

    public required Label BountyedPrice { get; init; }

    public required Label BountyCount { get; init; }

    public required Label AdditionalBountyPrice { get; init; }

    public required Label TotalBountyPrice { get; init; }

    public required RectTransform BossImgRoot { get; init; }

    public required Label BossName { get; init; }

    /// <summary>The bosses that may come; seen before the first bounty decides.</summary>
    public required IReadOnlyList<BountyBossCell> BountyBossCells { get; init; }

    /// <summary>Why one should be the first to offer something.</summary>
    public required Label FirstBountyText { get; init; }

    public required RewardRow ExpectedRewardItems { get; init; }

    /// <summary>Not there while nothing is expected.</summary>
    public required SceneObject ExpectedHeading { get; init; }

    public required PushButton BountyViewAllButton { get; init; }

    private static AdventureBossData Data => Game.Instance.AdventureBossData;

    private static GameConfigState Config => States.Instance.GameConfigState!;

    public override void Show(bool ignoreShowAnimation = false)
    {
        if (!Data.IsOpen)
        {
            Refuse("NOTIFICATION_ADVENTURE_BOSS_INVALID");
            return;
        }

        var season = Data.Season.Value;
        var canOffer = States.Instance.StakingLevel >= Config.AdventureBossWantedRequiredStakingLevel;
        BossImgRoot.SceneObject.SetActive(season is not null);
        FirstBountyText.SceneObject.SetActive(season is null);
        ShowCandidates(season is null ? [.. TableSheets.Instance.AdventureBossWantedRewardSheet.Values] : []);
        BountyViewAllButton.SceneObject.SetActive(season is not null);
        BossName.Text = season is null ? L10nManager.Localize("UI_ADVENTURE_BOSS") : L10nManager.LocalizeCharacterName(season.Info.BossId);
        if (season is not null)
        {
            BossImgRoot.ShowBoss(season.Info.BossId);
        }

        BountyedPrice.Text = season?.Investor?.Price.Whole() ?? "0";
        BountyCount.Text = $"({season?.Investor?.Count ?? 0}/{Investor.MaxInvestmentCount})";
        TotalBountyPrice.Text = season?.Bounties.TotalBounty().Whole() ?? "0";
        StakingWarningMassageText.Text = L10nManager.Localize(
            "ADVENTURE_BOSS_BOUNTY_INPUT_STAKING_LEVEL_WARNING", Config.AdventureBossWantedRequiredStakingLevel);
        StakingWarningMassageText.SceneObject.SetActive(!canOffer);
        StakingWarningButton.SceneObject.SetActive(!canOffer);
        ConfirmButton.SceneObject.SetActive(canOffer); // this button and the one to the savings stand in the same place
        BountyInputArea.SceneObject.SetActive(canOffer);
        BountyInputArea.Text = string.Empty;
        BountyInputArea.Placeholder!.Text = L10nManager.Localize("ADVENTURE_BOSS_BOUNTY_INPUT_PLACEHOLDER", Config.AdventureBossMinBounty);
        base.Show(ignoreShowAnimation);
        Check(string.Empty);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ConfirmButton.SetAction(Confirm);
        SubmitWidget = () =>
        {
            if (ConfirmButton.Interactable)
            {
                ConfirmButton.Press();
            }
            else
            {
                BountyInputArea.WriteAnew();
            }
        };
        BountyViewAllButton.SetAction(() => Find<AdventureBossFullBountyStatusPopup>().Show());
        StakingWarningButton.SetAction(() =>
        {
            Find<PaymentPopup>().ShowLackMonsterCollection(Config.AdventureBossWantedRequiredStakingLevel);
            Close(ignoreCloseAnimation: true);
        });
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(BountyInputArea.Changed.Where(_ => States.Instance.GameConfigState is not null).Subscribe(Check));
        OwnWhileActive(LoadingHelper.Wanted.Skip(1).Subscribe(_ => Check(BountyInputArea.Text)));
        OwnWhileActive(Data.CurrentState.Skip(1)
            .Where(state => state is AdventureBossData.Phase.End or AdventureBossData.Phase.None)
            .Subscribe(_ =>
            {
                Questions.Withdraw();
                Close();
            }));
    }

    private void ShowCandidates(AdventureBossWantedRewardSheet.Row[] rows) => BountyBossCells.Show(rows, (cell, row) => cell.Show(row));

    /// <summary>
    /// Allows an offer between the minimum and the player's money, and only when the last one has arrived. Beside great bounties, a small
    /// one may have no share; that is told before it is paid.
    /// </summary>
    private void Check(string text)
    {
        var isNumber = text.Length > 0;
        var amount = BountyInputArea.Number();
        if (isNumber && States.Instance.GoldBalanceState is { Gold: var all } && amount > all.MajorUnit)
        {
            Refuse("UI_CURRENT_ITEM_COUNT_FORMAT", all.ToPrice());
            BountyInputArea.Text = all.MajorUnit.Parted();
            return;
        }

        var isEnough = isNumber && amount >= Config.AdventureBossMinBounty;
        var expected = Data.GetCurrentBountyRewards(isEnough ? amount : 0);
        var isWorthIt = FirstBountyText.SceneObject.ActiveSelf || !expected.IsEmpty();
        InputWarning.SetActive(isNumber && !(isEnough && isWorthIt));
        InputWarningText.Text = isEnough
            ? L10nManager.Localize("ADVENTURE_BOSS_BOUNTY_NO_SHARE")
            : L10nManager.Localize("ADVENTURE_BOSS_BOUNTY_INPUT_WARNING", Config.AdventureBossMinBounty);
        ConfirmButton.Interactable = isEnough && BountyInputArea.SceneObject.ActiveSelf && !LoadingHelper.Wanted.Value;
        AdditionalBountyPrice.Text = isNumber ? $"+ {amount.Parted()}" : string.Empty;
        ExpectedRewardItems.Show(expected);
        foreach (var cell in ExpectedRewardItems.Cells.Where(cell => cell.SceneObject.ActiveSelf))
        {
            cell.Transform.Punch(0.2f, 0.5f);
        }

        ExpectedHeading.SetActive(isWorthIt);
    }

    private void Confirm()
    {
        var gold = States.Instance.GoldBalanceState!.Gold;
        var bounty = gold.Currency * BountyInputArea.Number();
        Find<PaymentPopup>().ShowCheckPaymentQMZ(
            gold, bounty, L10nManager.Localize("UI_ADVENTURE_BOSS_OFFER_CONFIRM", bounty.MajorUnit.Parted()), () => Offer(bounty));
    }

    /// <summary>The first bounty begins a new season.</summary>
    private void Offer(FungibleAssetValue bounty)
    {
        var isNew = Data.CurrentState.Value == AdventureBossData.Phase.Ready;
        AudioController.Instance.PlaySfx(SfxCode.Cash);
        ActionManager.Instance.Wanted(Data.SeasonInfo.Value.Season + (isNew ? 1 : 0), bounty);
        Close();
    }
}
