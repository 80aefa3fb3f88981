namespace Velmora.UI;

using System.Globalization;
using R3;
using Velmora.Device;
using Velmora.Dispatch;
using Velmora.Dispatch.AdventureBoss;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.AdventureBoss;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData.AdventureBoss;

/// <summary>Offers a bounty: the boss on a poster, and beside it the amount.</summary>
public sealed partial class AdventureBossEnterBountyPopup : PopupWidget
{
    public required TextField bountyInputArea { get; init; }

    public required SceneObject inputWarning { get; init; }

    public required Label inputWarningText { get; init; }

    public required PushButton confirmButton { get; init; }

    /// <summary>Names the staking level that a bounty needs; seen, with the button to the savings, while the player has less.</summary>
    public required Label stakingWarningMassageText { get; init; }

    public required PushButton stakingWarningButton { get; init; }

    public required Label bountyedPrice { get; init; }

    public required Label bountyCount { get; init; }

    public required Label additionalBountyPrice { get; init; }

    public required Label totalBountyPrice { get; init; }

    public required RectTransform bossImgRoot { get; init; }

    public required Label bossName { get; init; }

    /// <summary>The bosses that may come; seen before the first bounty decides.</summary>
    public required IReadOnlyList<BountyBossCell> bountyBossCells { get; init; }

    /// <summary>Why one should be the first to offer something.</summary>
    public required Label firstBountyText { get; init; }

    public required RewardRow expectedRewardItems { get; init; }

    /// <summary>Not there while nothing is expected.</summary>
    public required SceneObject expectedHeading { get; init; }

    public required PushButton bountyViewAllButton { get; init; }

    public required Button closeButton { get; init; }

    private static AdventureBossData Data => Game.instance.AdventureBossData;

    private static GameConfigState Config => States.Instance.GameConfigState!;

    public override void Show(bool ignoreShowAnimation = false)
    {
        if (Data.CurrentState.Value is not (AdventureBossData.Phase.Progress or AdventureBossData.Phase.Ready))
        {
            OneLineSystem.Push(
                MailType.System, L10nManager.Localize("NOTIFICATION_ADVENTURE_BOSS_INVALID"), NotificationCell.NotificationType.Alert);
            return;
        }

        var (season, canOffer) = (Data.Season.Value, States.Instance.StakingLevel >= Config.AdventureBossWantedRequiredStakingLevel);
        bossImgRoot.SceneObject.SetActive(season is not null);
        firstBountyText.SceneObject.SetActive(season is null);
        ShowCandidates(season is null ? [.. TableSheets.Instance.AdventureBossWantedRewardSheet.Values] : []);
        bountyViewAllButton.SceneObject.SetActive(season is not null);
        bossName.Text = season is null ? L10nManager.Localize("UI_ADVENTURE_BOSS") : L10nManager.LocalizeCharacterName(season.Info.BossId);
        if (season is not null)
        {
            bossImgRoot.ShowBoss(season.Info.BossId);
        }

        bountyedPrice.Text = season?.Investor?.Price.Whole() ?? "-";
        bountyCount.Text = $"{season?.Investor?.Count ?? 0}/{Investor.MaxInvestmentCount}";
        totalBountyPrice.Text = season?.Bounties.totalBounty().Whole() ?? "0";
        stakingWarningMassageText.Text = L10nManager.Localize(
            "ADVENTURE_BOSS_BOUNTY_INPUT_STAKING_LEVEL_WARNING", Config.AdventureBossWantedRequiredStakingLevel);
        stakingWarningMassageText.SceneObject.SetActive(!canOffer);
        stakingWarningButton.SceneObject.SetActive(!canOffer);
        confirmButton.SceneObject.SetActive(canOffer); // this button and the one to the savings stand in the same place
        bountyInputArea.SceneObject.SetActive(canOffer);
        bountyInputArea.Text = string.Empty;
        bountyInputArea.Placeholder!.Text = L10nManager.Localize("ADVENTURE_BOSS_BOUNTY_INPUT_PLACEHOLDER", Config.AdventureBossMinBounty);
        base.Show(ignoreShowAnimation);
        Check(string.Empty);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
        confirmButton.SetAction(Confirm);
        bountyViewAllButton.SetAction(() => Find<AdventureBossFullBountyStatusPopup>().Show());
        stakingWarningButton.SetAction(() =>
        {
            Close(true);
            Find<StakingPopup>().Show();
        });
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(bountyInputArea.Changed.Where(_ => States.Instance.GameConfigState is not null).Subscribe(Check));
        OwnWhileActive(LoadingHelper.Wanted.Skip(1).Subscribe(_ => Check(bountyInputArea.Text)));
        OwnWhileActive(Data.CurrentState.Skip(1)
            .Where(state => state is AdventureBossData.Phase.End or AdventureBossData.Phase.None)
            .Subscribe(_ => Close()));
    }

    private void ShowCandidates(AdventureBossWantedRewardSheet.Row[] rows)
    {
        for (var i = 0; i < bountyBossCells.Count; i++)
        {
            bountyBossCells[i].SceneObject.SetActive(i < rows.Length);
            if (i < rows.Length)
            {
                bountyBossCells[i].Show(rows[i]);
            }
        }
    }

    /// <summary>
    /// Allows an offer between the minimum and the player's money, and only when the last one has arrived. Beside great bounties, a small
    /// one may have no share; that is told before it is paid.
    /// </summary>
    private void Check(string text)
    {
        var (isNumber, amount) = (text.Length > 0, bountyInputArea.Number());
        if (isNumber && States.Instance.GoldBalanceState is { Gold.MajorUnit: var all } && amount > all)
        {
            bountyInputArea.Text = all.Parted();
            return;
        }

        var isEnough = isNumber && amount >= Config.AdventureBossMinBounty;
        var expected = Data.GetCurrentBountyRewards(isEnough ? amount : 0);
        var isWorthIt = firstBountyText.SceneObject.ActiveSelf || !expected.IsEmpty();
        inputWarning.SetActive(isNumber && !(isEnough && isWorthIt));
        inputWarningText.Text = isEnough
            ? L10nManager.Localize("ADVENTURE_BOSS_BOUNTY_NO_SHARE")
            : L10nManager.Localize("ADVENTURE_BOSS_BOUNTY_INPUT_WARNING", Config.AdventureBossMinBounty);
        confirmButton.Interactable = isEnough && bountyInputArea.SceneObject.ActiveSelf && !LoadingHelper.Wanted.Value;
        additionalBountyPrice.Text = isNumber ? string.Create(CultureInfo.InvariantCulture, $"+ {amount:#,0}") : string.Empty;
        expectedRewardItems.Show(expected);
        expectedHeading.SetActive(isWorthIt);
    }

    /// <summary>The first bounty begins a new season.</summary>
    private void Confirm()
    {
        var isNew = Data.CurrentState.Value == AdventureBossData.Phase.Ready;
        AudioController.instance.PlaySfx(SfxCode.Cash);
        ActionManager.Instance.Wanted(
            Data.SeasonInfo.Value.Season + (isNew ? 1 : 0), States.Instance.GoldBalanceState!.Gold.Currency * bountyInputArea.Number());
        Close();
    }
}
