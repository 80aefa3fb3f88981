namespace Velmora.UI;

using System.Globalization;
using System.Numerics;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using R3;
using Tagvex.Types;
using Velmora.Dispatch;
using Velmora.Dispatch.Staking;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.State;
using Velmora.State.Subjects;
using Velmora.ViewData;

/// <summary>What the player has laid by, and the tree that grows from it.</summary>
public sealed partial class StakingPopup : PopupWidget
{
    private const int Least = 50, LeastEarned = 100, RewardsOfLevel = 4;

    /// <summary>The bonus in the arena at each level, in percent, unless newer values are published.</summary>
    private static readonly int[] ArenaBonus = [0, 0, 100, 200, 200, 200, 200, 200, 200];

    /// <summary>The block at which savings that were taken out come back; -1 when none are on their way.</summary>
    private long _unbondHeight = -1;

    public required Image levelIconImage { get; init; }

    /// <summary>The tree at each level.</summary>
    public required IReadOnlyList<string> levelImages { get; init; }

    public required Label levelText { get; init; }

    /// <summary>All that the player owns, saved or not.</summary>
    public required Label depositText { get; init; }

    public required Label stakedQmzValueText { get; init; }

    public required SceneObject editingUIParent { get; init; }

    public required SceneObject defaultUIParent { get; init; }

    public required TextField stakingQmzInputField { get; init; }

    public required SceneObject unbondContainer { get; init; }

    public required Label unbondBlockText { get; init; }

    public required PushButton unbondButton { get; init; }

    public required Button closeButton { get; init; }

    public required PushButton migrateButton { get; init; }

    public required PushButton stakingStartButton { get; init; }

    public required Button qmzEditButton { get; init; }

    public required PushButton editCancelButton { get; init; }

    public required PushButton editSaveButton { get; init; }

    /// <summary>Takes what has ripened.</summary>
    public required PushButton archiveButton { get; init; }

    public required PushButton qmzArchiveButton { get; init; }

    public required SceneObject qmzLoadingIndicator { get; init; }

    public required Label rewardQmzText { get; init; }

    public required SceneObject buffBenefitsContainer { get; init; }

    public required IReadOnlyList<Label> buffBenefitsViews { get; init; }

    public required IReadOnlyList<ItemCell> interestBenefitsViews { get; init; }

    public required SceneObject currentBenefitsTab { get; init; }

    public required SceneObject levelBenefitsTab { get; init; }

    public required WordTab currentBenefitsTabButton { get; init; }

    public required WordTab levelBenefitsTabButton { get; init; }

    public required Label sharePowerText { get; init; }

    /// <summary>The time from one harvest to the next.</summary>
    public required Label rewardIntervalText { get; init; }

    public required Label remainingBlockText { get; init; }

    public required IReadOnlyList<StakingLevel> levels { get; init; }

    /// <summary>Lies over everything else until a newcomer has seen what savings are for.</summary>
    public required SceneObject stakingInformationObject { get; init; }

    public required Cover stakingLevelImage { get; init; }

    public required Cover stakingRewardImage { get; init; }

    public required Button informationBg { get; init; }

    public required PushButton understoodButton { get; init; }

    private static BigInteger Staked => States.Instance.StakedBalance.MajorUnit;

    /// <summary>All that the player owns, saved or not.</summary>
    private static BigInteger Owned => Staked + (States.Instance.GoldBalanceState?.Gold.MajorUnit ?? 0);

    private static bool IsOutdated => States.Instance.StakeStateV2 is { } stake
        && stake.Contract.StakeRegularRewardSheetTableName != TableSheets.Instance.StakePolicySheet.StakeRegularRewardSheetValue;

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        Edit(false);
        (States.Instance.StakeStateV2 is null ? levelBenefitsTabButton : currentBenefitsTabButton).IsOn = true;
        stakingInformationObject.SetActive(States.Instance.StakeStateV2 is null);
        (stakingLevelImage.Sprite, stakingRewardImage.Sprite) =
            (LiveAssetManager.instance.StakingLevelSprite ?? stakingLevelImage.Sprite, LiveAssetManager.instance.StakingRewardSprite
                ?? stakingRewardImage.Sprite);
        if (IsOutdated)
        {
            Ask("UI_ITEM_INFORMATION", "MIGRATE_NOTICE", IconAndButtonSystem.SystemType.Information, Migrate);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
        currentBenefitsTabButton.Changed.Where(on => on && States.Instance.StakeStateV2 is null).Subscribe(_ =>
        {
            levelBenefitsTabButton.IsOn = true;
            Warn("UI_REQUIRE_STAKE");
        }).AddTo(this);
        informationBg.SetAction(() => stakingInformationObject.SetActive(false));
        understoodButton.SetAction(() => stakingInformationObject.SetActive(false));
        stakingStartButton.SetAction(BeginToEdit);
        qmzEditButton.SetAction(BeginToEdit);
        migrateButton.SetAction(Migrate);
        editCancelButton.SetAction(() => Edit(false));
        editSaveButton.SetAction(Save);
        archiveButton.SetAction(() => ActionManager.Instance.ClaimStakeReward(ActionManager.Hero));
        unbondButton.SetAction(() =>
        {
            unbondButton.Interactable = false;
            ActionManager.Instance.ClaimUnbonded().Subscribe(_ => AskNode(), _ => AskNode());
        });
        qmzArchiveButton.SetAction(() => ActionManager.Instance.ClaimReward());
        stakingQmzInputField.Changed.Subscribe(text =>
            stakingQmzInputField.TextLabel.Colour = TryRead(text, out var amount) && amount > Owned
                ? Palette.GetColor(ColorType.TextDenial)
                : Look.PaperValue.Letters.Fill)
            .AddTo(this);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(StakingSubject.Level.Prepend(0).Subscribe(_ =>
        {
            SetView();
            AskNode();
        }));
        OwnWhileActive(Observable.Merge(
            Game.instance.Agent.BlockIndexSubject.OnMain().AsUnitObservable(), AgentStateSubject.Gold.AsUnitObservable(),
            LoadingHelper.ClaimStakeReward.AsUnitObservable()).Subscribe(_ =>
            {
                SetView();
                if (_unbondHeight >= 0 && unbondBlockText.Text.Length > 0)
                {
                    ShowUnbonding();
                }
            }));
        OwnWhileActive(LoadingHelper.ClaimReward.Skip(1).Subscribe(_ => AskNode()));
    }

    private static void Warn(string key, params object[] arguments) =>
        OneLineSystem.Push(MailType.System, L10nManager.Localize(key, arguments), NotificationCell.NotificationType.UnlockCondition);

    private static void Ask(
        string title, string content, IconAndButtonSystem.SystemType type, System.Action confirm, params object[] arguments)
    {
        var question = Find<IconAndButtonSystem>();
        question.ShowWithTwoButton(title, content, type: type, contentArgs: arguments);
        question.ConfirmCallback = confirm;
    }

    private void SetView()
    {
        var (states, tables, tip) = (States.Instance, TableSheets.Instance, Game.instance.Agent.BlockIndex);
        var (level, stake) = (states.StakingLevel, states.StakeStateV2);
        levelIconImage.Sprite = Assets.Load<Sprite>(levelImages[Math.Min(level, levelImages.Count - 1)]);
        levelText.Text = Numbers.Level(level);
        (stakedQmzValueText.Text, depositText.Text) = (Number(Staked), L10nManager.Localize("UI_STAKING_OF_FORMAT", Number(Owned)));
        var hasRoom = _unbondHeight < 0; // savings on their way back are told in the place of the wide buttons
        stakingStartButton.SceneObject.SetActive(stake is null && hasRoom);
        migrateButton.SceneObject.SetActive(IsOutdated && hasRoom);
        qmzEditButton.SceneObject.SetActive(stake is not null || !hasRoom);

        var arena = LiveAssetManager.instance.StakingArenaBonusValues is { Count: > 0 } told ? told : ArenaBonus;
        var crystal = tables.CrystalMonsterCollectionMultiplierSheet.TryGetValue(level, out var multiplier) ? multiplier.Multiplier : 0;
        var strength = tables.StakeActionPointCoefficientSheet.TryGetValue(level, out var coefficient) ? 100 - coefficient.Coefficient : 0;
        foreach (var (line, (key, bonus)) in buffBenefitsViews.Zip([
            ("ARENA_REWARD_BONUS", $"+{arena.ElementAtOrDefault(level)}%"), ("GRINDING_CRYSTAL_BONUS", $"+{crystal}%"),
            ("STAGE_AP_BONUS", $"-{strength}%")]))
        {
            line.Text = $"{L10nManager.Localize(key)} <#9bd67f>{bonus}";
        }

        buffBenefitsContainer.SetActive(arena.Any(bonus => bonus > 0));
        var interval = stake?.Contract.RewardInterval ?? tables.StakePolicySheet.RewardIntervalValue;
        rewardIntervalText.Text = L10nManager.Localize("UI_STAKING_RIPE", interval.BlockRangeToTimeSpanString(limitUnit: true));
        var left = stake is { } running ? Math.Max(0, running.ClaimableBlockIndex - tip) : interval;
        var harvests = left == 0 ? ((tip - stake!.Value.ClaimableBlockIndex) / interval) + 1 : 1;
        var rewards = StakeYield.Of(level, Staked, harvests);
        for (var i = 0; i < interestBenefitsViews.Count; i++)
        {
            interestBenefitsViews[i].SceneObject.SetActive(i < rewards.Count);
            if (i < rewards.Count)
            {
                rewards[i].ShowIn(interestBenefitsViews[i]);
            }
        }

        remainingBlockText.Text = left.BlockRangeToTimeSpanString();
        archiveButton.Interactable = left == 0 && !LoadingHelper.ClaimStakeReward.Value;
        ShowLevels(level);
    }

    private void ShowLevels(int own)
    {
        var terms = States.Instance.StakeRegularRewardSheet;
        for (var i = 0; i < levels.Count; i++)
        {
            var view = levels[i];
            if (terms is null || !terms.TryGetValue(i + 1, out var row))
            {
                view.SceneObject.SetActive(false);
                continue;
            }

            view.SceneObject.SetActive(true);
            view.IsOwn = own == row.Level;
            (view.Name.Text, view.Required.Text) =
                (Numbers.Level(row.Level), L10nManager.Localize("UI_STAKING_FROM_FORMAT", Number(row.RequiredGold)));
            StakeYield[] rewards = [.. StakeYield.Of(row.Level, row.RequiredGold).Take(RewardsOfLevel)];
            foreach (var (cell, reward) in view.Rewards.Take(rewards.Length).Zip(rewards))
            {
                reward.ShowIn(cell);
            }
        }
    }

    private void Edit(bool isEdit)
    {
        editingUIParent.SetActive(isEdit);
        defaultUIParent.SetActive(!isEdit);
        if (isEdit)
        {
            stakingQmzInputField.Text = Staked.IsZero ? string.Empty : Staked.Parted();
            stakingQmzInputField.Focus();
            stakingQmzInputField.SelectAll(); // so that typing replaces the sum
        }
    }

    private void BeginToEdit()
    {
        if (Owned < Least)
        {
            Warn("UI_REQUIRE_STAKE_MINIMUM_QMZ_FORMAT", Least);
            return;
        }

        Edit(true);
        levelBenefitsTabButton.IsOn = true;
    }

    private static bool TryRead(string text, out BigInteger amount) =>
        BigInteger.TryParse(text, NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out amount);

    private void Save()
    {
        if (!TryRead(stakingQmzInputField.Text, out var amount) || (!amount.IsZero && amount < Least))
        {
            Warn("UI_REQUIRE_STAKE_MINIMUM_QMZ_FORMAT", Least);
        }
        else if (amount == Staked)
        {
            Warn("UI_REQUIRE_DIFF_VALUE_WITH_EXIST");
        }
        else if (amount > Owned)
        {
            Find<PaymentPopup>().ShowLackPaymentQMZ($"{amount:N0}", isStaking: true);
        }
        else if (amount > Staked)
        {
            // Whoever saves already knows what savings are, but not that a change of the sum sets their clock back.
            Ask(
                "UI_ITEM_INFORMATION", Staked.IsZero ? "UI_INTRODUCE_STAKING" : "UI_STAKING_WAIT_ANEW",
                IconAndButtonSystem.SystemType.Information, () => Stake(amount));
        }
        else if (_unbondHeight > Game.instance.Agent.BlockIndex)
        {
            Warn("UI_STAKING_LOCK_BLOCK_TIP_FORMAT", (_unbondHeight - Game.instance.Agent.BlockIndex).BlockRangeToTimeSpanString());
        }
        else
        {
            Ask("UI_CAUTION", "UI_WARNING_STAKING_REDUCE", IconAndButtonSystem.SystemType.Error, () => Stake(amount));
        }
    }

    private void Stake(BigInteger amount)
    {
        ActionManager.Instance.Stake(amount, ActionManager.Hero);
        Edit(false);
    }

    /// <summary>Stakes the savings anew under the present terms, once the last harvest of the old ones was taken.</summary>
    private void Migrate()
    {
        if (States.Instance.StakeStateV2 is not { } stake)
        {
            QmDebug.LogWarning("[StakingPopup] invoked OnClickMigrateButton(), but not has StakeState.");
        }
        else if (Game.instance.Agent.BlockIndex >= stake.ClaimableBlockIndex)
        {
            Warn("UI_REQUIRE_CLAIM_STAKE_REWARD");
        }
        else
        {
            var page = Game.instance.CommandLineOptions.SheetViewUrl;
            Ask(
                "UI_ITEM_INFORMATION", "UI_INTRODUCE_MIGRATION", IconAndButtonSystem.SystemType.Information, () => Stake(Staked),
                page + stake.Contract.StakeRegularRewardSheetTableName,
                page + TableSheets.Instance.StakePolicySheet.StakeRegularRewardSheetValue);
        }
    }

    /// <summary>
    /// Asks the node for the share, the reward and the lock of the savings. Each answer fills its own part of the window.
    /// </summary>
    private void AskNode()
    {
        if (States.Instance.AgentState?.address is not { } account)
        {
            return;
        }

        var root = Game.instance.Agent.BlockTipStateRootHash;
        AskEarnings(root, account).Forget("What the savings have earned");
        AskShare(root, account).Forget("The share of all savings");
        AskUnbonding(root, account).Forget("What is on its way back");
    }

    private async Task AskEarnings(HashDigest<SHA256> root, Address account)
    {
        qmzLoadingIndicator.SetActive(true);
        qmzArchiveButton.Interactable = false;
        try
        {
            var earned = await Game.instance.Agent.GetClaimableRewardsByStateRootHashAsync(root, account) is { Count: > 0 } rewards
                ? rewards[0].ToFungibleAssetValue()
                : (FungibleAssetValue?)null;
            rewardQmzText.Text = $"+{earned?.ToAmount() ?? "0"}";
            qmzArchiveButton.Interactable = earned?.RawValue >= LeastEarned && !LoadingHelper.ClaimReward.Value;
        }
        finally
        {
            qmzLoadingIndicator.SetActive(false);
        }
    }

    private async Task AskShare(HashDigest<SHA256> root, Address account)
    {
        var share = ShareOf(await Game.instance.Agent.GetDelegationInfoByStateRootHashAsync(root, account));
        sharePowerText.Text = L10nManager.Localize("UI_STAKING_SHARE_POWER_FORMAT", Numbers.Share(share / 100));
    }

    /// <summary>Savings cannot be changed until the node has told whether they are locked; without an answer the chain decides.</summary>
    private async Task AskUnbonding(HashDigest<SHA256> root, Address account)
    {
        unbondContainer.SetActive(false);
        unbondBlockText.Text = string.Empty;
        editSaveButton.Interactable = false;
        try
        {
            _unbondHeight = (long)await Game.instance.Agent.GetUnbondClaimableHeightByStateRootHashAsync(root, account);
        }
        finally
        {
            editSaveButton.Interactable = true;
        }

        SetView();
        ShowUnbonding();
    }

    private void ShowUnbonding()
    {
        var left = _unbondHeight - Game.instance.Agent.BlockIndex;
        unbondContainer.SetActive(_unbondHeight >= 0);
        unbondButton.Interactable = left <= 0;
        unbondBlockText.Text = left > 0
            ? L10nManager.Localize("UI_STAKING_UNBOND_BLOCK_TIP_FORMAT", left.BlockRangeToTimeSpanString())
            : string.Empty;
    }

    /// <summary>The player's share, in percent.</summary>
    private static decimal ShareOf(List shares)
    {
        if (shares.Count < 3)
        {
            return 0;
        }

        var (own, all) = ((BigInteger)(Integer)shares[0] / BigInteger.Pow(10, 16), (BigInteger)(Integer)shares[1] / BigInteger.Pow(10, 18));
        return all.IsZero ? 0 : (decimal)own / (decimal)all;
    }

    private static string Number(BigInteger value) => value.ToString("N0", CultureInfo.InvariantCulture);
}
