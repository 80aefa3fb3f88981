namespace Velmora.Client.Tests;

using System.Globalization;
using System.Numerics;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Delegation;
using Velmora.Dispatch;
using Velmora.Dispatch.Staking;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.Model.Guild;
using Velmora.Model.Stake;
using Velmora.State;
using Velmora.Tests;
using Velmora.UI;

public class SavingsTests
{
    [Fact]
    public void Savings_move_to_new_terms_only_when_the_player_has_seen_them_and_agrees()
    {
        using var game = new TestGame();
        game.ChooseHero();
        game.Host.ExpectError(string.Empty); // nobody answers for the node's own earnings
        game.Game.CommandLineOptions = new() { SheetViewUrl = "https://tables.example/" };
        Contract old = new("StakeRegularFixedRewardSheet_V1", "StakeRegularRewardSheet_V1", 50400, 201600);
        States.Instance.SetStakeState(new StakeState(old, 0), GameWorld.Gold * 49, 0, null, null); // the chain would refuse so little
        Widget.Find<StakingPopup>().Show();
        game.Host.Advance(1);
        Assert.False(Widget.Find<IconAndButtonSystem>().IsActive());
        Widget.Find<StakingPopup>().Close(ignoreCloseAnimation: true);

        States.Instance.SetStakeState(new StakeState(old, 0), GameWorld.Gold * 60, 1, null, null);
        Widget.Find<StakingPopup>().Show();
        game.Host.Advance(1);
        var question = Widget.Find<IconAndButtonSystem>().UiBySystemType[(int)IconAndButtonSystem.SystemType.Information];
        game.Host.Press(question.ConfirmButton.SceneObject);
        game.Host.Advance(1);
        Assert.Empty(game.Agent.Calls("EnqueueAction"));

        game.Host.Press(FirstLink(question.ContentText));
        Assert.Equal(["https://tables.example/StakeRegularRewardSheet_V1"], game.Host.Recorded.System.Opened);
        game.Host.Press(question.ConfirmButton.SceneObject);
        game.Host.Settle();
        Assert.Equal(60, ((Stake)Assert.Single(game.Agent.Calls("EnqueueAction"))[0]!).Amount);
    }

    [Fact]
    public void Whoever_has_no_savings_sees_what_they_would_bring()
    {
        using var game = new TestGame();
        game.ChooseHero();
        game.Host.ExpectError(string.Empty);
        var savings = Widget.Find<StakingPopup>();
        savings.Show();
        Widget.Find<OneLineSystem>().Show();
        game.Host.Advance(1);
        game.Host.Press(savings.UnderstoodButton.SceneObject);
        game.Host.Press(savings.CurrentBenefitsTabButton.SceneObject);
        game.Host.Advance(1);
        Assert.Contains("You have no savings yet. Begin with 50 QMZ.", game.Host.Texts());
        Assert.Equal((false, true), (savings.CurrentBenefitsTab.ActiveSelf, savings.LevelBenefitsTab.ActiveSelf));
    }

    /// <summary>The question tells the sum, and hears no key.</summary>
    [Fact]
    public void Return_leads_from_the_sum_to_the_question()
    {
        using var game = new TestGame();
        game.ChooseHero();
        game.Host.ExpectError(string.Empty);
        var savings = Widget.Find<StakingPopup>();
        savings.Show();
        game.Host.Advance(1);
        game.Host.Key(Key.Return);
        Assert.False(savings.StakingInformationObject.ActiveSelf);
        game.Host.Press(savings.StakingStartButton.SceneObject);
        game.Host.Type(savings.StakingQmzInputField.SceneObject, "20");
        game.Host.Key(Key.Return);
        Assert.Equal("20", savings.StakingQmzInputField.SelectedText); // too little: the next sum takes its place
        savings.StakingQmzInputField.Text = string.Empty;
        game.Host.Type(savings.StakingQmzInputField.SceneObject, "60");
        game.Host.Key(Key.Return);
        game.Host.Advance(1);
        Assert.True(Widget.Find<IconAndButtonSystem>().IsActive());
        game.Host.Key(Key.Return);
        game.Host.Advance(1);
        Assert.Empty(game.Agent.Calls("EnqueueAction"));
    }

    /// <summary>What the network's share is, nobody says this time.</summary>
    [Fact]
    public void Each_answer_of_the_node_fills_its_own_part_and_a_sum_that_is_too_high_leads_to_the_market()
    {
        using var game = new TestGame();
        game.ChooseHero();
        game.Host.ExpectError(string.Empty);
        game.Agent.Answer("GetClaimableRewardsByStateRootHashAsync", _ => List.Empty.Add((GameWorld.Gold * 12).Serialize()));
        game.Agent.Answer("GetUnbondClaimableHeightByStateRootHashAsync", _ => new Integer(-1));
        var savings = Widget.Find<StakingPopup>();
        savings.Show();
        game.Host.Advance(1);
        Assert.Equal(("Earned: 12", true), (savings.RewardQmzText.Text, savings.QmzArchiveButton.Interactable));
        Assert.Equal((false, "Take"), (savings.QmzLoadingIndicator.ActiveSelf, savings.QmzArchiveButton.Text));
        game.Agent.Answer("GetClaimableRewardsByStateRootHashAsync", _ => List.Empty.Add((GameWorld.Gold * 13).Serialize()));
        game.Blocks.OnNext(2);
        game.Host.Advance(1);
        Assert.Equal("Earned: 13", savings.RewardQmzText.Text);
        ActionManager.Instance.ClaimReward();
        game.Host.Advance(1);
        Assert.Equal((true, string.Empty), (savings.QmzLoadingIndicator.ActiveSelf, savings.QmzArchiveButton.Text));

        game.Host.Press(savings.UnderstoodButton.SceneObject);
        game.Host.Press(savings.StakingStartButton.SceneObject);
        game.Host.Type(savings.StakingQmzInputField.SceneObject, "5000000");
        game.Host.Press(savings.EditSaveButton.SceneObject);
        game.Host.Advance(1);
        Assert.Equal((false, true), (savings.IsActive(), Widget.Find<PaymentPopup>().ButtonYes.SceneObject.ActiveInTree));
    }

    [Fact]
    public void Whoever_wishes_for_more_savings_than_he_can_pay_reads_what_the_rest_costs()
    {
        using var game = new TestGame();
        game.ChooseHero();
        game.Host.ExpectError(string.Empty);
        Assert.Null(game.Run(new Stake(50, GameWorld.Avatar(1))));
        var purse = States.Instance.GoldBalanceState!.Gold.MajorUnit;
        var savings = Widget.Find<StakingPopup>();
        savings.Show();
        game.Host.Advance(1);
        game.Host.Press(savings.QmzEditButton.SceneObject);
        savings.StakingQmzInputField.Text = $"{50 + purse + 1}";
        game.Host.Press(savings.EditSaveButton.SceneObject);
        game.Host.Advance(1);
        Assert.Equal((purse + 1).Parted(), Widget.Find<PaymentPopup>().CostText.Text);
    }

    /// <summary>The node was asked before the harvest, and again after it.</summary>
    [Fact]
    public void A_late_answer_does_not_bring_back_what_was_taken()
    {
        using var game = new TestGame();
        game.ChooseHero();
        game.Host.ExpectError(string.Empty); // nobody answers for the share
        TaskCompletionSource<List> before = new();
        game.Agent.Answer("GetClaimableRewardsByStateRootHashAsync", _ => before.Task);
        var savings = Widget.Find<StakingPopup>();
        savings.Show();
        game.Host.Advance(1);
        game.Agent.Answer("GetClaimableRewardsByStateRootHashAsync", _ => List.Empty.Add((GameWorld.Gold * 0).Serialize()));
        game.Agent.Answer("GetUnbondClaimableHeightByStateRootHashAsync", _ => new TaskCompletionSource<Integer>().Task);
        LoadingHelper.ClaimReward.Value = true;
        LoadingHelper.ClaimReward.Value = false;
        game.Host.Advance(1);
        Assert.True(savings.EditSaveButton.Interactable); // a press while the node is asked anew is not lost
        before.SetResult(List.Empty.Add((GameWorld.Gold * 12).Serialize()));
        game.Host.Advance(1);
        Assert.Equal(("Earned: 0", false), (savings.RewardQmzText.Text, savings.QmzArchiveButton.Interactable));
    }

    [Fact]
    public void Whoever_has_earned_too_little_is_told_from_when_he_can_take_it()
    {
        using var game = new TestGame();
        game.ChooseHero();
        game.Host.ExpectError(string.Empty); // nobody answers for the share
        var earned = FungibleAssetValue.Parse(GameWorld.Gold, "0.9");
        game.Agent.Answer("GetClaimableRewardsByStateRootHashAsync", _ => List.Empty.Add(earned.Serialize()));
        Assert.Null(game.Run(new Stake(600, GameWorld.Avatar(1))));
        var savings = Widget.Find<StakingPopup>();
        savings.Show();
        Widget.Find<OneLineSystem>().Show();
        game.Host.Advance(1);
        Assert.Equal("Earned: 0.9", savings.RewardQmzText.Text);
        game.Host.Press(savings.QmzArchiveButton.SceneObject);
        game.Host.Advance(1);
        Assert.Contains("It takes at least 1 QMZ.", game.Host.Texts());
        Assert.Empty(game.Agent.Calls("EnqueueAction"));
    }

    /// <summary>Until the chain has answered, the new sum stands there, and nobody can send it twice.</summary>
    [Fact]
    public void Savings_are_seen_at_once()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var savings = Widget.Find<StakingPopup>();
        savings.Show();
        game.Host.Advance(1);
        var owned = savings.DepositText.Text;
        ActionManager.Instance.Stake(60, GameWorld.Avatar(1));
        var purse = States.Instance.GoldBalanceState!.Gold;
        States.Instance.SetBalance(purse - (GameWorld.Gold * 60)); // the purse may be read before the savings
        game.Host.Advance(1);
        Assert.Equal(owned, savings.DepositText.Text);
        Assert.Equal(
            ("60", true, false, false),
            (savings.StakedQmzValueText.Text, savings.SavingMark.ActiveSelf, savings.StakingStartButton.SceneObject.ActiveSelf,
                savings.QmzEditButton.SceneObject.ActiveSelf));
        Assert.Null(game.Run());
        game.Host.Advance(1);
        Assert.Equal(
            ("60", false, owned), (savings.StakedQmzValueText.Text, savings.SavingMark.ActiveSelf, savings.DepositText.Text));
        Assert.True(savings.QmzEditButton.SceneObject.ActiveSelf);
        Assert.True(savings.CurrentBenefitsTab.ActiveSelf); // before, there was nothing to tell but the levels
    }

    /// <summary>Every harvest reads the savings again, and may be told long after the player has turned the page.</summary>
    [Fact]
    public void News_of_the_same_savings_leave_the_player_at_the_levels()
    {
        using var game = new TestGame();
        game.ChooseHero();
        game.Host.ExpectError(string.Empty); // nobody answers for the share
        Assert.Null(game.Run(new Stake(600, GameWorld.Avatar(1))));
        var savings = Widget.Find<StakingPopup>();
        savings.Show();
        game.Host.Advance(1);
        Assert.True(savings.CurrentBenefitsTab.ActiveSelf);
        game.Host.Press(savings.LevelBenefitsTabButton.SceneObject);
        var states = States.Instance;
        states.SetStakeState(
            states.StakeStateV2, states.StakedBalance, states.StakingLevel, states.StakeRegularFixedRewardSheet,
            states.StakeRegularRewardSheet);
        game.Host.Advance(1);
        Assert.Equal((false, true), (savings.CurrentBenefitsTab.ActiveSelf, savings.LevelBenefitsTab.ActiveSelf));
    }

    [Theory]
    [InlineData(
        "601",
        "You put 1 QMZ into your savings.\nThe wait for the next harvest begins anew: {0}\nThe way back to your purse takes {1}.")]
    [InlineData("60", "The wait for the next harvest begins anew: {0}\nYour savings will then be level 1, and you get 540 QMZ back in {1}. Take it out?")]
    public void Whoever_changes_his_savings_is_told_what_comes_of_it(string sum, string told)
    {
        using var game = new TestGame();
        game.ChooseHero();
        game.Host.ExpectError(string.Empty);
        game.Agent.Answer("GetUnbondClaimableHeightByStateRootHashAsync", _ => new Integer(-1));
        Assert.Null(game.Run(new Stake(600, GameWorld.Avatar(1))));
        var savings = Widget.Find<StakingPopup>();
        savings.Show();
        game.Host.Advance(1);
        savings.StakingInformationObject.SetActive(false);
        game.Host.Press(savings.QmzEditButton.SceneObject);
        savings.StakingQmzInputField.Text = sum;
        game.Host.Press(savings.EditSaveButton.SceneObject);
        game.Host.Advance(1);
        var policy = TableSheets.Instance.StakePolicySheet;
        Assert.Contains(
            string.Format(
                CultureInfo.InvariantCulture, told, policy.RewardIntervalValue.BlockRangeToTimeSpanString(limitUnit: true),
                policy.LockupIntervalValue.BlockRangeToTimeSpanString(limitUnit: true)),
            game.Host.Texts());
    }

    [Fact]
    public void The_list_of_levels_names_all_that_a_level_brings()
    {
        using var game = new TestGame();
        game.ChooseHero();
        game.Host.ExpectError(string.Empty);
        Assert.Null(game.Run(new Stake(600, GameWorld.Avatar(1))));
        var savings = Widget.Find<StakingPopup>();
        savings.Show();
        game.Host.Advance(1);
        var own = savings.LevelViews.Single(level => level.IsOwn);
        Assert.Equal(savings.InterestBenefitsViews.Count(IsSeen), own.Rewards.Cells.Count(IsSeen));

        static bool IsSeen(ItemCell cell) => cell.SceneObject.ActiveSelf;
    }

    /// <summary>The arena gives nothing for savings on this network.</summary>
    [Fact]
    public void Savings_tell_that_they_make_stages_cheaper()
    {
        using var game = new TestGame();
        game.ChooseHero();
        game.Host.ExpectError(string.Empty);
        LiveAssetManager.Instance.InitializeData();
        game.Host.Until(() => LiveAssetManager.Instance.StakingArenaBonusValues.Count > 0, realTime: true);
        Assert.Null(game.Run(new Stake(600, GameWorld.Avatar(1))));
        var savings = Widget.Find<StakingPopup>();
        savings.Show();
        game.Host.Advance(1);
        Assert.Equal(
            [
                "Arena rewards <#9bd67f>+0%", "Crystals from the mill <#9bd67f>+20%", "Action points for a stage <#9bd67f>-20%",
            ],
            savings.BuffBenefitsViews.Where(line => line.Whole.ActiveInTree).Select(line => line.Text));
        Assert.Equal(
            [null, "-20%", "-20%", "-40%", "-40%", "-40%", "-60%", "-60%"],
            savings.LevelViews.Select(level => level.Discount.Whole.ActiveSelf ? level.Discount.Text : null));

        savings.LevelBenefitsTabButton.IsOn = true;
        game.Host.Advance(1);
        game.Host.Wheel(savings.LevelViews[1].Discount.Whole, 0);
        game.Host.Advance(0.1);
        var tag = Widget.Find<VanilaTooltip>();
        Assert.Equal((true, "Action points for a stage"), (tag.IsActive(), tag.PanelImage.Title.Text));
        game.Host.Key(Key.Escape);
        game.Host.Step();
        Assert.Equal((Widget.AnimationStateType.Closing, false), (savings.AnimationState.Value, tag.IsActive()));
    }

    /// <summary>Stages become cheaper from the second level on, and the arena gives nothing yet.</summary>
    [Fact]
    public void The_first_level_of_savings_names_all_that_savings_can_give()
    {
        using var game = new TestGame();
        game.ChooseHero();
        game.Host.ExpectError(string.Empty);
        Assert.Null(game.Run(new Stake(50, GameWorld.Avatar(1))));
        var savings = Widget.Find<StakingPopup>();
        savings.Show();
        game.Host.Advance(1);
        Assert.Equal(
            ["Arena rewards <#9bd67f>+0%", "Crystals from the mill <#9bd67f>+10%", "Action points for a stage <#9bd67f>+0%"],
            savings.BuffBenefitsViews.Where(line => line.Whole.ActiveInTree).Select(line => line.Text));
    }

    [Fact]
    public void The_field_reads_the_sum_that_it_shows_in_every_language()
    {
        using var game = new TestGame();
        game.ChooseHero();
        game.Host.ExpectError(string.Empty);
        L10nManager.SetLanguage(LanguageType.Portuguese);
        game.Agent.Answer("GetUnbondClaimableHeightByStateRootHashAsync", _ => new Integer(-1));
        Contract terms = new("StakeRegularFixedRewardSheet_V1", "StakeRegularRewardSheet_V1", 50400, 201600);
        States.Instance.SetStakeState(new StakeState(terms, 0), GameWorld.Gold * 1234, 1, null, null);
        var savings = Widget.Find<StakingPopup>();
        savings.Show();
        Widget.Find<OneLineSystem>().Show();
        game.Host.Advance(1);
        Widget.Find<IconAndButtonSystem>().Close(ignoreCloseAnimation: true);
        savings.StakingInformationObject.SetActive(false);
        game.Host.Press(savings.QmzEditButton.SceneObject);
        game.Host.Press(savings.EditSaveButton.SceneObject);
        game.Host.Advance(1);
        savings.StakingQmzInputField.Release(); // a refused sum has the cursor again
        Assert.Equal("1.234", savings.StakingQmzInputField.Text);
        Assert.Contains(L10nManager.Localize("UI_REQUIRE_DIFF_VALUE_WITH_EXIST"), game.Host.Texts());
    }

    /// <summary>What was taken out of the savings is waited for, and taken in its block, once only; whatever else there is.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_is_on_its_way_back_can_be_taken(bool hasMore)
    {
        using var game = new TestGame();
        game.ChooseHero();
        if (hasMore)
        {
            Contract old = new("StakeRegularFixedRewardSheet_V1", "StakeRegularRewardSheet_V1", 50400, 201600);
            States.Instance.SetStakeState(new StakeState(old, 0), GameWorld.Gold * 60, 1, null, null);
        }

        game.Host.ExpectError(string.Empty);
        game.Agent.Answer("GetClaimableRewardsByStateRootHashAsync", _ => List.Empty);
        game.Agent.Answer("GetDelegationInfoByStateRootHashAsync", _ => List.Empty);
        game.Agent.Answer("GetUnbondClaimableHeightByStateRootHashAsync", _ => new Integer(102));
        var account = States.Instance.AgentState!.Address;
        GuildRepository guilds = new(game.Chain.World, actionContext: null!);
        UnbondLockIn unbonding = new(
            GameWorld.Avatar(2), 1, GameWorld.Avatar(3), account, guilds,
            new UnbondingEntry(GameWorld.Avatar(3), Currencies.GuildGold * 1000, 1, 102));
        guilds.SetUnbondLockIn(unbonding);
        var delegator = guilds.GetDelegator(account);
        delegator.Metadata.AddUnbondingRef(UnbondingFactory.ToReference(unbonding));
        guilds.SetDelegator(delegator);
        game.Chain.World = guilds.World;
        game.Chain.BlockIndex = 100;
        var savings = Widget.Find<StakingPopup>();
        savings.Show();
        game.Host.Advance(1);
        Widget.Find<IconAndButtonSystem>().Close(ignoreCloseAnimation: true);
        savings.StakingInformationObject.SetActive(false);
        List<(bool, string)> seen = [];
        for (game.Chain.BlockIndex = 100; game.Chain.BlockIndex <= 102; game.Chain.BlockIndex++)
        {
            game.Blocks.OnNext(game.Chain.BlockIndex);
            game.Host.Advance(1);
            seen.Add((savings.UnbondButton.Interactable, savings.UnbondBlockText.Text));
        }

        Assert.Equal([(false, "1,000 back in 16s"), (false, "1,000 back in 8s"), (true, string.Empty)], seen);
        game.Host.Press(savings.UnbondButton.SceneObject);
        game.Blocks.OnNext(103);
        game.Host.Advance(1);
        Assert.False(savings.UnbondButton.Interactable);
        game.Host.Press(savings.QmzEditButton.SceneObject);
        Assert.True(savings.EditingUIParent.ActiveSelf);
    }

    private static Vector2 FirstLink(Label text)
    {
        var area = text.Rect.Rect;
        var point = Enumerable.Range(0, 40 * 40)
            .Select(i => Vector2.Transform(
                new(area.X + (area.Width * (i % 40) / 40), area.Y + (area.Height * (1 - (i / 40 / 40f)))), text.Rect.WorldMatrix))
            .First(point => text.LinkAt(point) is not null);
        return (text.SceneObject.GetInParents<Canvas>()?.Camera ?? Camera2D.Main!).WorldToScreen(new(point, 0));
    }
}
