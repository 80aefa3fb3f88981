namespace Velmora.UI;

using System.Numerics;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using R3;
using Tagvex.Types;
using Velmora.Delegation;
using Velmora.Dispatch;
using Velmora.Dispatch.Staking;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.Model.State;
using Velmora.State;
using Velmora.State.Subjects;
using Velmora.ViewData;

/// <summary>The window for savings: their sum, what they bring, and what each level of them gives.</summary>
public sealed partial class StakingPopup : PopupWidget
{
    private const int Least = 50, LeastEarned = 1;

    /// <summary>The bonus in the arena at each level, in percent, unless newer values are published.</summary>
    private static readonly int[] ArenaBonus = [0, 0, 100, 200, 200, 200, 200, 200, 200];

    /// <summary>The block at which savings that were taken out come back; -1 when none are on their way.</summary>
    private long _unbondHeight = -1;

    /// <summary>How much comes back then.</summary>
    private BigInteger _unbonding;

    /// <summary>What the savings have earned, in whole units; null until the node has told.</summary>
    private BigInteger? _earned;

    /// <summary>How often the node was asked: only the newest answers are shown.</summary>
    private int _questions;

    /// <summary>The savings for which a tab was chosen. Until their sum changes, the player's own choice stays.</summary>
    private BigInteger _toldSum;

    public required Image LevelIconImage { get; init; }

    /// <summary>The tree at each level.</summary>
    public required IReadOnlyList<string> LevelImages { get; init; }

    public required Label LevelText { get; init; }

    /// <summary>All that the player owns, saved or not.</summary>
    public required Label DepositText { get; init; }

    public required Label StakedQmzValueText { get; init; }

    public required SceneObject EditingUIParent { get; init; }

    public required SceneObject DefaultUIParent { get; init; }

    public required TextField StakingQmzInputField { get; init; }

    public required SceneObject UnbondContainer { get; init; }

    public required Label UnbondBlockText { get; init; }

    public required PushButton UnbondButton { get; init; }

    public required PushButton MigrateButton { get; init; }

    public required PushButton StakingStartButton { get; init; }

    public required Button QmzEditButton { get; init; }

    public required PushButton EditCancelButton { get; init; }

    public required PushButton EditSaveButton { get; init; }

    /// <summary>Takes what has ripened.</summary>
    public required PushButton ArchiveButton { get; init; }

    public required PushButton QmzArchiveButton { get; init; }

    public required SceneObject QmzLoadingIndicator { get; init; }

    public required Label RewardQmzText { get; init; }

    /// <summary>What the level changes in the arena, at the mill and before each stage.</summary>
    public required IReadOnlyList<LabelledPart> BuffBenefitsViews { get; init; }

    public required IReadOnlyList<ItemCell> InterestBenefitsViews { get; init; }

    public required SceneObject CurrentBenefitsTab { get; init; }

    public required SceneObject LevelBenefitsTab { get; init; }

    public required WordTab CurrentBenefitsTabButton { get; init; }

    public required WordTab LevelBenefitsTabButton { get; init; }

    public required Label SharePowerText { get; init; }

    /// <summary>The time from one harvest to the next.</summary>
    public required Label RewardIntervalText { get; init; }

    public required Label RemainingBlockText { get; init; }

    public required IReadOnlyList<StakingLevel> LevelViews { get; init; }

    public required ScrollView LevelScroll { get; init; }

    /// <summary>Lies over everything else until a newcomer has seen what savings are for.</summary>
    public required SceneObject StakingInformationObject { get; init; }

    public required Cover StakingLevelImage { get; init; }

    public required Cover StakingRewardImage { get; init; }

    public required Button InformationBg { get; init; }

    public required PushButton UnderstoodButton { get; init; }

    /// <summary>Turns while a new sum is on its way.</summary>
    public required SceneObject SavingMark { get; init; }

    private static BigInteger Staked => States.Instance.StakedBalance.MajorUnit;

    /// <summary>How long savings that are taken out are on their way.</summary>
    private static string WayBack => TableSheets.Instance.StakePolicySheet.LockupIntervalValue.BlockRangeToTimeSpanString(limitUnit: true);

    private static string WaitAnew => L10nManager.Localize(
        "UI_STAKING_WAIT_ANEW", TableSheets.Instance.StakePolicySheet.RewardIntervalValue.BlockRangeToTimeSpanString(limitUnit: true));

    /// <summary>All that the player owns, saved or not.</summary>
    private static BigInteger Owned => Staked + (States.Instance.GoldBalanceState?.Gold.MajorUnit ?? 0);

    /// <summary>Whether there are newer terms for the savings. The chain takes no less than the first level under them.</summary>
    private static bool IsOutdated => States.Instance.StakeStateV2 is { } stake
        && Staked >= Least
        && stake.Contract.StakeRegularRewardSheetTableName != TableSheets.Instance.StakePolicySheet.StakeRegularRewardSheetValue;

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        ChooseTab();
        Edit(false);
        LevelScroll.Position = default;
        StakingInformationObject.SetActive(States.Instance.StakeStateV2 is null);
        (StakingLevelImage.Sprite, StakingRewardImage.Sprite) =
            (LiveAssetManager.Instance.StakingLevelSprite ?? StakingLevelImage.Sprite, LiveAssetManager.Instance.StakingRewardSprite
                ?? StakingRewardImage.Sprite);
        if (IsOutdated)
        {
            Ask(
                "UI_ITEM_INFORMATION", L10nManager.Localize("MIGRATE_NOTICE"), "UI_STAKING_MIGRATE",
                IconAndButtonSystem.SystemType.Information, Migrate);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CurrentBenefitsTabButton.Changed.Where(on => on && States.Instance.StakeStateV2 is null).Subscribe(_ =>
        {
            LevelBenefitsTabButton.IsOn = true;
            OneLineSystem.Demand("UI_REQUIRE_STAKE");
        }).AddTo(this);
        InformationBg.SetAction(() => StakingInformationObject.SetActive(false));
        UnderstoodButton.SetAction(() => StakingInformationObject.SetActive(false));
        SubmitWidget = () => (StakingInformationObject.ActiveSelf ? UnderstoodButton : EditSaveButton).Press();
        StakingStartButton.SetAction(BeginToEdit);
        QmzEditButton.SetAction(BeginToEdit);
        MigrateButton.SetAction(Migrate);
        EditCancelButton.SetAction(() => Edit(false));
        EditSaveButton.SetAction(Save);
        ArchiveButton.SetAction(() => ActionManager.Instance.ClaimStakeReward(ActionManager.Hero));
        UnbondButton.SetAction(() =>
        {
            UnbondButton.Interactable = false;
            ActionManager.Instance.ClaimUnbonded().Subscribe(_ => AskNode(), _ => AskNode());
        });
        var take = QmzArchiveButton.Conditional();
        take.OnSubmitSubject.Subscribe(_ => ActionManager.Instance.ClaimReward()).AddTo(this);
        take.OnClickDisabledSubject.Where(_ => _earned < LeastEarned)
            .Subscribe(_ => OneLineSystem.Demand("UI_REQUIRE_STAKE_MINIMUM_QMZ_FORMAT", LeastEarned))
            .AddTo(this);
        StakingQmzInputField.Changed.Subscribe(_ =>
            StakingQmzInputField.TextLabel.Colour = StakingQmzInputField.Number() > Owned
                ? Palette.GetColor(ColorType.TextDenial)
                : Look.PaperValue.Letters.Fill)
            .AddTo(this);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        EditSaveButton.Interactable = false;
        OwnWhileActive(StakingSubject.Level.Prepend(0).Subscribe(_ =>
        {
            if (_toldSum != Staked) // harvests are told, too
            {
                ChooseTab();
            }

            SetView();
            AskNode();
        }));
        OwnWhileActive(Observable.Merge(
            Game.Instance.Agent.BlockIndexSubject.OnMain().AsUnitObservable(), AgentStateSubject.Gold.AsUnitObservable(),
            LoadingHelper.ClaimStakeReward.AsUnitObservable(), LoadingHelper.Stake.AsUnitObservable()).Subscribe(_ =>
            {
                SetView();
                if (_unbondHeight >= 0 && UnbondBlockText.Text.Length > 0)
                {
                    ShowUnbonding();
                }
            }));
        OwnWhileActive(LoadingHelper.ClaimReward.Skip(1).Subscribe(_ => AskNode()));
        OwnWhileActive(Game.Instance.Agent.BlockIndexSubject.OnMain().Where(_ => _earned is not null).Subscribe(_ =>
            ReadEarnings(Game.Instance.Agent.BlockTipStateRootHash, States.Instance.AgentState!.Address, _questions)
                .Forget("What the savings have earned since")));
    }

    private static void Ask(string title, string content, string yes, IconAndButtonSystem.SystemType type, System.Action confirm)
    {
        var question = Find<IconAndButtonSystem>();
        question.ShowWithTwoButton(
            L10nManager.Localize(title), content, L10nManager.Localize(yes), L10nManager.Localize("UI_CANCEL"), localize: false, type);
        question.ConfirmCallback = confirm;
    }

    /// <summary>How many percent fewer action points a stage takes.</summary>
    private static int Discount(int level) =>
        TableSheets.Instance.StakeActionPointCoefficientSheet.TryGetValue(level, out var row) ? 100 - row.Coefficient : 0;

    private void ChooseTab()
    {
        _toldSum = Staked;
        (States.Instance.StakeStateV2 is null ? LevelBenefitsTabButton : CurrentBenefitsTabButton).IsOn = true;
    }

    private void SetView()
    {
        var states = States.Instance;
        var tables = TableSheets.Instance;
        var tip = Game.Instance.Agent.BlockIndex;
        var level = states.StakingLevel;
        var stake = states.StakeStateV2;
        LevelIconImage.Sprite = Assets.Load<Sprite>(LevelImages[Math.Min(level, LevelImages.Count - 1)]);
        LevelText.Text = Numbers.Level(level);
        var coming = LoadingHelper.Stake.Value;
        StakedQmzValueText.Text = Number(coming ?? Staked);
        SavingMark.SetActive(coming is not null);
        if (coming is null && states.GoldBalanceState?.Gold is { } purse) // until then the purse may be newer than the savings
        {
            DepositText.Text = L10nManager.Localize("UI_STAKING_OF_FORMAT", (purse + (purse.Currency * Staked)).ToAmount());
        }

        var hasRoom = _unbondHeight < 0; // savings on their way back are told in the place of the wide buttons
        StakingStartButton.SceneObject.SetActive(stake is null && hasRoom && coming is null);
        MigrateButton.SceneObject.SetActive(IsOutdated && hasRoom && coming is null);
        QmzEditButton.SceneObject.SetActive((stake is not null || !hasRoom) && coming is null);

        var arenas = LiveAssetManager.Instance.StakingArenaBonusValues is { Count: > 0 } told ? told : ArenaBonus;
        var arena = arenas.ElementAtOrDefault(level);
        var crystal = tables.CrystalMonsterCollectionMultiplierSheet.TryGetValue(level, out var multiplier) ? multiplier.Multiplier : 0;
        foreach (var (line, (key, bonus)) in BuffBenefitsViews.Zip([
            ("ARENA_REWARD_BONUS", arena), ("GRINDING_CRYSTAL_BONUS", crystal), ("STAGE_AP_BONUS", -Discount(level))]))
        {
            line.Text = $"{L10nManager.Localize(key)} <#9bd67f>{bonus:+0;-0}%";
        }

        var interval = stake?.Contract.RewardInterval ?? tables.StakePolicySheet.RewardIntervalValue;
        RewardIntervalText.Text = L10nManager.Localize("UI_STAKING_RIPE", interval.BlockRangeToTimeSpanString(limitUnit: true));
        var left = stake is { } running ? Math.Max(0, running.ClaimableBlockIndex - tip) : interval;
        var harvests = left == 0 ? ((tip - stake!.Value.ClaimableBlockIndex) / interval) + 1 : 1;
        var rewards = StakeYield.Of(level, Staked, harvests);
        InterestBenefitsViews.Show(rewards, (view, reward) =>
        {
            reward.ShowIn(view);
            view.Count.Text = $"+{Math.Truncate(reward.Amount).ToCellNotation()}";
        });
        RemainingBlockText.Text = left.BlockRangeToCountdown();
        ArchiveButton.Interactable = states.HasHarvest && !LoadingHelper.ClaimStakeReward.Value;
        ShowLevels(level);
    }

    private void ShowLevels(int own)
    {
        var terms = States.Instance.StakeRegularRewardSheet;
        for (var i = 0; i < LevelViews.Count; i++)
        {
            var view = LevelViews[i];
            if (terms is null || !terms.TryGetValue(i + 1, out var row))
            {
                view.SceneObject.SetActive(false);
                continue;
            }

            view.SceneObject.SetActive(true);
            view.IsOwn = own == row.Level;
            view.Name.Text = Numbers.Level(row.Level);
            view.Required.Text = L10nManager.Localize("UI_STAKING_FROM_FORMAT", Number(row.RequiredGold));
            var discount = Discount(row.Level);
            view.Discount.Whole.SetActive(discount > 0);
            view.Discount.Text = $"-{discount}%";
            var rewards = StakeYield.Of(row.Level, row.RequiredGold);
            foreach (var (cell, reward) in view.Rewards.Take(rewards.Count).Zip(rewards))
            {
                reward.ShowIn(cell);
            }
        }
    }

    private void Edit(bool isEdit)
    {
        EditingUIParent.SetActive(isEdit);
        DefaultUIParent.SetActive(!isEdit);
        if (isEdit)
        {
            StakingQmzInputField.Text = Staked.IsZero ? string.Empty : Staked.Parted();
            StakingQmzInputField.WriteAnew();
        }
    }

    private void BeginToEdit()
    {
        if (Owned < Least)
        {
            OneLineSystem.Demand("UI_REQUIRE_STAKE_MINIMUM_QMZ_FORMAT", Least);
            return;
        }

        Edit(true);
        LevelBenefitsTabButton.IsOn = true;
    }

    private void Save()
    {
        var known = Staked;
        if (!StakingQmzInputField.TryRead(out var amount) || amount is > 0 and < Least)
        {
            AskAnew("UI_REQUIRE_STAKE_MINIMUM_QMZ_FORMAT", Least);
        }
        else if (amount == Staked)
        {
            AskAnew("UI_REQUIRE_DIFF_VALUE_WITH_EXIST");
        }
        else if (amount > Owned)
        {
            Find<PaymentPopup>().ShowLackPaymentQMZForSellers(amount - Staked);
            Close();
        }
        else if (amount > Staked)
        {
            // Whoever saves already knows what savings are, but not that a change of the sum sets their clock back.
            var news = Staked.IsZero ? L10nManager.Localize("UI_INTRODUCE_STAKING") : WaitAnew;
            var sum = L10nManager.Localize("UI_STAKING_ADD", Number(amount - Staked));
            var stop = BlockIndexExtensions.StandsStill ? $"\n{L10nManager.Localize("UI_QUIT_STANDS_STILL")}" : string.Empty;
            Ask(
                "UI_ITEM_INFORMATION", $"{sum}\n{news}\n{L10nManager.Localize("UI_STAKING_WAY_BACK", WayBack)}{stop}", "UI_SAVE",
                IconAndButtonSystem.SystemType.Information, Confirm);
        }
        else if (_unbondHeight > Game.Instance.Agent.BlockIndex)
        {
            AskAnew("UI_STAKING_LOCK_BLOCK_TIP_FORMAT", (_unbondHeight - Game.Instance.Agent.BlockIndex).BlockRangeToCountdown());
        }
        else
        {
            var levels = States.Instance.StakeRegularRewardSheet?.Values.Where(row => row.RequiredGold <= amount).Select(row => row.Level);
            var less = L10nManager.Localize(
                "UI_WARNING_STAKING_REDUCE", levels?.DefaultIfEmpty().Max() ?? 0, Number(Staked - amount), WayBack);
            Ask(
                "UI_CAUTION", amount == 0 ? less : $"{WaitAnew}\n{less}", "UI_STAKING_UNBOND", IconAndButtonSystem.SystemType.Error,
                Confirm);
        }

        void Confirm()
        {
            if (Staked == known)
            {
                Stake(amount);
            }
            else
            {
                Save(); // another program of the player has changed his savings, so the question was another one
            }
        }
    }

    /// <summary>Tells what is wrong with the sum, and takes another.</summary>
    private void AskAnew(string key, params object[] words)
    {
        OneLineSystem.Demand(key, words);
        StakingQmzInputField.WriteAnew();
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
        else if (States.Instance.HasHarvest)
        {
            OneLineSystem.Demand("UI_REQUIRE_CLAIM_STAKE_REWARD");
        }
        else
        {
            var page = Game.Instance.CommandLineOptions.SheetViewUrl;
            Ask(
                "UI_ITEM_INFORMATION",
                L10nManager.Localize(
                    "UI_INTRODUCE_MIGRATION", page + stake.Contract.StakeRegularRewardSheetTableName,
                    page + TableSheets.Instance.StakePolicySheet.StakeRegularRewardSheetValue),
                "UI_STAKING_MIGRATE", IconAndButtonSystem.SystemType.Information, () => Stake(Staked));
        }
    }

    /// <summary>
    /// Asks the node for the share, the reward and the lock of the savings. Each answer fills its own part of the window.
    /// </summary>
    private void AskNode()
    {
        if (States.Instance.AgentState?.Address is not { } account)
        {
            return;
        }

        var root = Game.Instance.Agent.BlockTipStateRootHash;
        var question = ++_questions;
        AskEarnings(root, account, question).Forget("What the savings have earned");
        AskShare(root, account, question).Forget("The share of all savings");
        AskUnbonding(root, account, question).Forget("What is on its way back");
    }

    private async Task AskEarnings(HashDigest<SHA256> root, Address account, int question)
    {
        ShowWait(true);
        _earned = null;
        QmzArchiveButton.Conditional().Interactable = false;
        try
        {
            await ReadEarnings(root, account, question);
        }
        finally
        {
            if (question == _questions)
            {
                ShowWait(LoadingHelper.ClaimReward.Value);
            }
        }

        void ShowWait(bool isWaiting)
        {
            QmzLoadingIndicator.SetActive(isWaiting);
            QmzArchiveButton.Text = isWaiting ? string.Empty : L10nManager.Localize("UI_TAKE");
        }
    }

    private async Task ReadEarnings(HashDigest<SHA256> root, Address account, int question)
    {
        var earned = await Game.Instance.Agent.GetClaimableRewardsByStateRootHashAsync(root, account) is { Count: > 0 } rewards
            ? rewards[0].ToFungibleAssetValue()
            : (FungibleAssetValue?)null;
        if (question == _questions)
        {
            RewardQmzText.Text = L10nManager.Localize("UI_STAKING_EARNED_FORMAT", earned?.ToAmount() ?? "0");
            _earned = earned?.MajorUnit ?? 0;
            QmzArchiveButton.Conditional().Interactable = _earned >= LeastEarned && !LoadingHelper.ClaimReward.Value;
        }
    }

    private async Task AskShare(HashDigest<SHA256> root, Address account, int question)
    {
        var share = ShareOf(await Game.Instance.Agent.GetDelegationInfoByStateRootHashAsync(root, account));
        if (question == _questions)
        {
            SharePowerText.Text = L10nManager.Localize("UI_STAKING_SHARE_POWER_FORMAT", (share / 100).ToString("0.####%", Numbers.Culture));
        }
    }

    /// <summary>Savings cannot be changed until the node has told whether they are locked; without an answer the chain decides.</summary>
    private async Task AskUnbonding(HashDigest<SHA256> root, Address account, int question)
    {
        UnbondContainer.SetActive(false);
        UnbondBlockText.Text = string.Empty;
        try
        {
            var height = (long)await Game.Instance.Agent.GetUnbondClaimableHeightByStateRootHashAsync(root, account);
            var unbonding = height < 0 ? 0 : await ReadUnbonding(root, account, height);
            if (question != _questions)
            {
                return;
            }

            _unbondHeight = height;
            _unbonding = unbonding;
        }
        finally
        {
            if (question == _questions)
            {
                EditSaveButton.Interactable = true;
            }
        }

        SetView();
        ShowUnbonding();
    }

    private static async Task<BigInteger> ReadUnbonding(HashDigest<SHA256> root, Address account, long height)
    {
        var agent = Game.Instance.Agent;
        var delegators = Addresses.GuildDelegatorMetadata;
        var address = DelegationAddress.DelegatorMetadataAddress(account, delegators);
        DelegatorMetadata delegator = new(account, delegators, await agent.GetStateAsync(root, delegators, address));
        var locked = await agent.GetStateBulkAsync(
            root, Addresses.GuildUnbondLockIn,
            delegator.UnbondingRefs.Where(unbonding => unbonding.UnbondingType is UnbondingType.UnbondLockIn)
                .Select(unbonding => unbonding.Address));
        return locked
            .Select(record => new UnbondLockIn(record.Key, int.MaxValue, record.Value, repository: null))
            .SelectMany(record => record.Entries.GetValueOrDefault(height, []))
            .Aggregate(BigInteger.Zero, (sum, entry) => sum + entry.UnbondingFAV.MajorUnit);
    }

    private void ShowUnbonding()
    {
        var left = _unbondHeight - Game.Instance.Agent.BlockIndex;
        UnbondContainer.SetActive(_unbondHeight >= 0);
        UnbondButton.Interactable = left <= 0;
        UnbondBlockText.Text = left > 0
            ? L10nManager.Localize("UI_STAKING_UNBOND_BLOCK_TIP_FORMAT", Number(_unbonding), left.BlockRangeToCountdown())
            : string.Empty;
    }

    /// <summary>The player's share, in percent.</summary>
    private static decimal ShareOf(List shares)
    {
        if (shares.Count < 3)
        {
            return 0;
        }

        var own = (BigInteger)(Integer)shares[0] / BigInteger.Pow(10, 16);
        var all = (BigInteger)(Integer)shares[1] / BigInteger.Pow(10, 18);
        return all.IsZero ? 0 : (decimal)own / (decimal)all;
    }

    private static string Number(BigInteger value) => value.Parted();
}
