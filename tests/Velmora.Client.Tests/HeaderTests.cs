/*
 * Checks the header that stands over the screens: its counters, its signs, its menu, and the
 * windows they open, such as the purse with its refills. Each test builds its own TestGame first,
 * because the widgets and the states are then reached through static members. It sets the hero or
 * the balances, shows the header for a screen and advances the host, so that animations and
 * subscriptions run before anything is read. Clicks go through Host.Press or a toggle's IsOn. What
 * belongs to the chain is changed in game.Chain and announced through Blocks or Reread.
 */
namespace Velmora.Client.Tests;

using R3;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.Tests;
using Velmora.UI;

public class HeaderTests
{
    /// <summary>The counters as they stand from left to right, by their pictures.</summary>
    [Theory]
    [InlineData(AssetVisibleState.Main, "sap coin crystal")]
    [InlineData(AssetVisibleState.Combination, "hourglass coin crystal")]
    [InlineData(AssetVisibleState.Shop, "600201 coin")]
    [InlineData(AssetVisibleState.Battle, "sap coin crystal")]
    [InlineData(AssetVisibleState.Arena, "sap arena coin")]
    [InlineData(AssetVisibleState.EventDungeon, "pass coin crystal")]
    [InlineData(AssetVisibleState.WorldBoss, "boss coin crystal")]
    [InlineData(AssetVisibleState.CurrencyOnly, "coin crystal")]
    [InlineData(AssetVisibleState.RuneStone, "rune coin crystal")]
    [InlineData(AssetVisibleState.Mileage, "coin crystal")]
    [InlineData(AssetVisibleState.Summon, "600203 600202 600201 800201")]
    [InlineData(AssetVisibleState.AdventureBoss, "food 600201 coin")]
    [InlineData(AssetVisibleState.Synthesis, "food sap coin")]
    [InlineData(AssetVisibleState.InfiniteTower, "lantern 800201 coin")]
    [InlineData(AssetVisibleState.Stage, "")]
    public void Each_screen_has_its_counters(AssetVisibleState state, string counters)
    {
        using var game = new TestGame();
        TestGame.TellItems();
        game.Game.TableSheets = ShippedTables.All;
        var header = Widget.Find<HeaderMenuStatic>();
        header.Show(state);
        // Only the part of a picture's name after its last slash is compared. The counters are
        // joined in the order of the tree, so two that have changed places fail just like a
        // missing one, and a screen without counters gives an empty text.
        Assert.Equal(
            counters,
            string.Join(' ', header.SceneObject.GetAllInChildren<Counter>().Select(counter => counter.Icon.Sprite!.Name.Split('/')[^1])));
    }

    [Theory]
    [InlineData(9, true)]
    [InlineData(10, false)]
    public void Nothing_lies_on_the_gauge_of_a_refill_that_is_ready(long waited, bool isSeen)
    {
        using var game = new TestGame().WithHero();
        var purse = Widget.Find<MaterialNavigationPopup>();
        // The refill takes 10 blocks here: after 9 the text on the bar is still seen, after 10 it
        // has to be gone.
        purse.ShowAP("5/120", 1, waited, 10, true, () => { }, () => { });
        Assert.Equal(isSeen, purse.BlockBar.RemainBlockText.Whole.ActiveInTree);
    }

    [Fact]
    public void A_refill_becomes_ready_before_the_player_s_eyes()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 30);
        // One point is left, so the gauge starts almost empty but not at zero; the refill below
        // has to carry it to exactly 1.
        ReactiveAvatarState.UpdateActionPoint(1);
        Widget.Find<HeaderMenuStatic>().Show(AssetVisibleState.Main);
        ActionPoint.ShowRefills();
        var purse = Widget.Find<MaterialNavigationPopup>();
        var header = Widget.Find<HeaderMenuStatic>().ActionPoint;
        Assert.Equal((false, true), (purse.ConditionalButtonYellow.Interactable, header.Refill.Value < 0.1f));
        // The chain's index moves on by a whole interval and is then announced; the purse stays
        // open throughout, so its button has to change without being shown again.
        game.Chain.BlockIndex += ActionPoint.DailyRewardInterval;
        game.Blocks.OnNext(game.Chain.BlockIndex);
        game.Host.Advance(1);
        Assert.Equal(
            (true, 1, "0"), (purse.ConditionalButtonYellow.Interactable, header.Refill.Value, header.Counter.Left!.Text));
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Nobody_leaves_a_hero_who_fights_or_is_about_to_be_paid(bool fights, bool waits)
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        BattleRenderer.Instance.IsOnBattle.Value = fights;
        LoadingHelper.ReceivingGradeRewards.Value = waits;
        var header = Widget.Find<HeaderMenuStatic>();
        header.Show(AssetVisibleState.Battle);
        // Switching the toggle on stands for a click on the Quit sign. Either reason alone, a
        // running fight or rewards still on their way, has to bring up the message instead of
        // leaving.
        header.Toggles.Single(info => info.Type == HeaderMenuStatic.ToggleType.Quit).Toggle.IsOn = true;
        game.Host.Advance(1);
        var question = Widget.Find<TitleOneButtonSystem>();
        Assert.True(question.IsActive());
        game.Host.Press(question.OkButton.SceneObject);
        game.Host.Advance(1);
        // Confirming the message only closes it; if the login were open now, the hero would have
        // been left after all.
        Assert.Equal((false, false), (question.IsActive(), Widget.Find<Login>().IsActive()));
    }

    [Fact]
    public void Amounts_follow_the_account_and_the_hero()
    {
        using var game = new TestGame();
        var hero = TestGame.Hero();
        States.Instance.UpdateCurrentAvatarState(hero);
        States.Instance.SetGoldBalanceState(new(game.Player, GameWorld.Gold * 1500));
        States.Instance.UpdateActionPoint(86);
        var header = Widget.Find<HeaderMenuStatic>();
        header.Show(AssetVisibleState.Main);
        game.Host.Advance(1);
        Assert.Equal(("1,500", "86/120"), (header.Qmz.Label.Text, header.ActionPointCounter.Label.Text));

        // The header is not shown a second time, so these amounts can reach the labels only
        // through its subscriptions. The first round also checks the grouping of thousands, the
        // second a number without it.
        States.Instance.SetGoldBalanceState(new(game.Player, GameWorld.Gold * 70));
        States.Instance.UpdateActionPoint(81);
        game.Host.Advance(1);
        Assert.Equal(("70", "81/120"), (header.Qmz.Label.Text, header.ActionPointCounter.Label.Text));
    }

    [Fact]
    public void The_gauge_of_strength_rises_to_a_refill_in_half_a_second()
    {
        using var game = new TestGame();
        game.ChooseHero();
        States.Instance.UpdateActionPoint(12);
        var header = Widget.Find<HeaderMenuStatic>();
        header.Show(AssetVisibleState.Main);
        game.Host.Advance(1);
        var liquid = header.ActionPointCounter.Gauge!.Liquid;
        var before = liquid.Fill;
        States.Instance.UpdateActionPoint(120);
        game.Host.Advance(0.25);
        var between = liquid.Fill;
        // A new block arrives halfway through the rise. It must neither stop the gauge nor start
        // it again, or the level read 0.3 seconds later would fall short of 0.9.
        game.Blocks.OnNext(++game.Chain.BlockIndex);
        game.Host.Advance(0.3);
        var after = liquid.Fill;
        // Steps of more than 0.1 on both sides show that the liquid was still on its way after a
        // quarter of a second; a gauge that jumped to its end would give the same value twice.
        Assert.True(before < between - 0.1f && between < after - 0.1f, $"{before}, {between}, {after}");
        Assert.InRange(after, 0.9f, 1);
    }

    /// <summary>What its counter says about strength does not stay behind when the pointer has gone on.</summary>
    [Fact]
    public void Strength_explains_itself_as_long_as_somebody_points_at_it()
    {
        using var game = new TestGame();
        game.ChooseHero(30);
        var header = Widget.Find<HeaderMenuStatic>();
        var tag = Widget.Find<VanilaTooltip>();
        var seen = 0;
        // Activations are counted from before the header is shown. That the tag is closed at the
        // end would not tell whether it had ever opened; the count of 1 does.
        using var watching = tag.OnActivatedObservable.Subscribe(_ => seen++);
        header.Show(AssetVisibleState.Main);
        game.Host.Advance(1);
        game.Host.Press(header.ActionPointCounter.SceneObject);
        game.Host.Advance(1);
        Assert.Equal((1, true, false), (seen, Widget.Find<MaterialNavigationPopup>().IsActive(), tag.IsActive()));
    }

    /// <summary>Refills are not offered to a young hero who can still fight; he hears when they will be.</summary>
    [Theory]
    [InlineData(22, 120, false)]
    [InlineData(22, 0, true)]
    [InlineData(23, 120, true)]
    public void Strength_can_be_refilled_from_a_stage_on(int cleared, int left, bool isOffered)
    {
        using var game = new TestGame();
        game.ChooseHero(cleared);
        ReactiveAvatarState.UpdateActionPoint(left);
        var header = Widget.Find<HeaderMenuStatic>();
        header.Show(AssetVisibleState.Main);
        Widget.Find<OneLineSystem>().Show();
        game.Host.Advance(1);
        game.Host.Press(header.ActionPointCounter.SceneObject);
        game.Host.Advance(1);
        Assert.Equal(isOffered, Widget.Find<MaterialNavigationPopup>().IsActive());
        // The message and the purse exclude each other: whoever is refused reads which stage to
        // win, and whoever gets the purse must not see that text.
        Assert.Equal(!isOffered, game.Host.Texts().Contains("Win stage 23 to refill before you run out."));
        Assert.False(Widget.Find<VanilaTooltip>().IsActive()); // it would stand below the message
    }

    /// <summary>The chain learns only in the next fight what he has put on.</summary>
    [Theory]
    [InlineData(10110000, false, true)]
    [InlineData(10110000, true, false)]
    [InlineData(10151000, false, false)] // for that he is too young
    public void The_hero_calls_for_what_he_could_wear_and_does_not(int id, bool isWorn, bool calls)
    {
        using var game = new TestGame();
        var bag = game.ChooseHero(clearedStage: 3).Inventory;
        var sword = (Equipment)ItemFactory.CreateItem(ShippedTables.All.EquipmentItemSheet[id], new Libzarn.Action.Random(1));
        bag.AddItem(sword);
        if (isWorn)
        {
            // The sword is entered only in the client's slots for Adventure, while the item in the
            // bag stays as it was. The sign must therefore take its answer from the slots, or it
            // would go on calling for a sword already worn.
            States.Instance.CurrentItemSlotStates[BattleType.Adventure].UpdateEquipment([sword.ItemId]);
        }

        var header = Widget.Find<HeaderMenuStatic>();
        header.Show(AssetVisibleState.Main);
        // The sword was put into the bag in place, which tells nobody; handing the bag over here
        // makes the header look again.
        ReactiveAvatarState.UpdateInventory(bag);
        game.Host.Advance(1);
        // AvatarInfo stands in Toggles more than once. The first is the sign that carries this
        // notification; the test of the menu takes the last.
        Assert.Equal(
            calls,
            header.Toggles.First(info => info.Type is HeaderMenuStatic.ToggleType.AvatarInfo).Notification.SceneObject.ActiveSelf);
    }

    /// <summary>What a counter leads to is as closed there as in the village.</summary>
    [Theory]
    [InlineData(39, false)]
    [InlineData(40, true)]
    public void The_purse_leads_to_open_places_only(int cleared, bool isOpen)
    {
        using var game = new TestGame();
        game.ChooseHero(cleared);
        Widget.Find<MaterialNavigationPopup>().ShowCurrency(CostType.Crystal);
        game.Host.Advance(1);
        // For crystals the button leads to the Grind window, which opens from stage 40 on; at 39
        // the press must have no such effect.
        game.Host.Press(Widget.Find<MaterialNavigationPopup>().ActionButton.SceneObject);
        Assert.Equal(isOpen, Widget.Find<Grind>().IsActive());
    }

    [Fact]
    public void Nobody_drinks_a_second_potion_while_the_first_one_works()
    {
        using var game = new TestGame();
        game.ChooseHero();
        // Two potions are given, so that the second question cannot stay away merely because none
        // is left.
        game.Chain.World = game.Chain.World.WithItem(1, ShippedTables.All.ItemSheet[(int)CostType.ApPotion].ToItem(), 2);
        game.Reread();
        var question = Widget.Find<PaymentPopup>();
        question.ShowLack(CostType.ActionPoint, 5);
        game.Host.Advance(1);
        game.Host.Press(question.ButtonYes.SceneObject);
        game.Host.Advance(1);
        question.ShowLack(CostType.ActionPoint, 5);
        // The first potion is still counted as under way in ApPotions, and so ShowLack must not
        // open the question again.
        Assert.Equal((false, 1), (question.IsActive(), LoadingHelper.ApPotions.Value));
    }

    [Fact]
    public void A_locked_sign_springs_back_and_what_a_sign_has_opened_goes_with_the_header()
    {
        using var game = new TestGame();
        States.Instance.UpdateCurrentAvatarState(TestGame.Hero());
        var header = Widget.Find<HeaderMenuStatic>();
        header.Show(AssetVisibleState.Main);
        game.Host.Advance(1);
        // Some types occur more than once among the toggles, and ToDictionary would throw on the
        // second; DistinctBy keeps the first of each.
        var signs = header.Toggles.DistinctBy(info => info.Type).ToDictionary(info => info.Type, info => info.Toggle);
        header.UpdateMailNotification(true);
        Assert.True(header.Toggles[0].Notification.SceneObject.ActiveSelf); // letters are new, also while nobody can read them
        game.Host.Press(signs[HeaderMenuStatic.ToggleType.Mail].SceneObject);
        // This hero has not yet opened the mail. The press switches the toggle on, and it has to
        // be off again at once without the window having appeared.
        Assert.False(signs[HeaderMenuStatic.ToggleType.Mail].IsOn);
        Assert.False(Widget.Find<MailPopup>().IsActive());

        header.MenuToggleDropdown.IsOn = true;
        game.Host.Advance(1);
        // A press beside the open menu closes it and takes away the area that caught the press,
        // which would otherwise lie over the screen.
        game.Host.Press(header.BesideMenu.SceneObject);
        Assert.False(header.MenuToggleDropdown.IsOn || header.BesideMenu.SceneObject.ActiveSelf);

        header.MenuToggleDropdown.IsOn = true;
        game.Host.Advance(1);
        game.Host.Press(signs[HeaderMenuStatic.ToggleType.CombinationSlots].SceneObject);
        game.Host.Advance(1);
        Assert.True(Widget.Find<CombinationSlotsPopup>().IsActive());
        // Without the closing animation the result can be read straight away: both the popup that
        // a sign opened and the menu itself must be gone.
        header.Close(ignoreCloseAnimation: true);
        Assert.False(Widget.Find<CombinationSlotsPopup>().IsActive() || header.MenuToggleDropdown.IsOn);
    }

    /// <summary>A fight that ends closes the header.</summary>
    [Fact]
    public void What_was_opened_over_the_hero_s_window_goes_with_it()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 20);
        var header = Widget.Find<HeaderMenuStatic>();
        header.Show(AssetVisibleState.Battle);
        // The header opens the hero's window here, and that window opens the bonuses in turn.
        // Closing the header has to reach both, although it did not open the second itself.
        header.TutorialActionClickBottomMenuCharacterButton();
        game.Host.Advance(1);
        Widget.Find<AvatarInfoPopup>().Information.CollectionEffectButton.Press();
        Assert.True(Widget.Find<StatsBonusPopup>().IsActive());
        header.Close(ignoreCloseAnimation: true);
        Assert.False(Widget.Find<AvatarInfoPopup>().IsActive() || Widget.Find<StatsBonusPopup>().IsActive());
    }

    /// <summary>In the village he has a sign of his own.</summary>
    [Fact]
    public void The_menu_leads_to_the_hero_wherever_his_sign_is_not()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 20);
        var header = Widget.Find<HeaderMenuStatic>();
        var lobby = Widget.Find<LobbyMenu>();
        // The last AvatarInfo entry is the one inside the menu; the first is the sign outside it.
        var entry = header.Toggles.Last(info => info.Type is HeaderMenuStatic.ToggleType.AvatarInfo);
        lobby.Show();
        header.Show(AssetVisibleState.Main);
        header.MenuToggleDropdown.IsOn = true;
        Assert.False(entry.Whole.ActiveSelf);

        game.Host.Advance(1);
        // Leaves the village by way of the quest. The menu is opened anew afterwards, since
        // whether the entry is seen depends on the screen it is opened on.
        lobby.QuestClick();
        game.Host.Advance(1);
        header.MenuToggleDropdown.IsOn = true;
        game.Host.Advance(1);
        game.Host.Press(entry.Toggle.SceneObject);
        Assert.True(Widget.Find<AvatarInfoPopup>().IsActive());
    }

    [Fact]
    public void Gifts_call_at_the_first_and_once_a_day()
    {
        using var game = new TestGame();
        var header = Widget.Find<HeaderMenuStatic>();
        header.UpdateMailNotification(true);
        Assert.False(header.MenuToggleNotifications[0].SceneObject.ActiveSelf); // letters lie outside
        header.UpdatePortalReward(true);
        Assert.True(header.MenuToggleNotifications[0].SceneObject.ActiveSelf);
        header.UpdatePortalReward(false);
        // The toggle's parent holds the whole entry; it has to be there although the reward was
        // just taken back, for only the mark goes, not the way to the gifts.
        var gifts = header.GetToggle(HeaderMenuStatic.ToggleType.PortalReward)!.Parent!.SceneObject;
        header.MenuToggleDropdown.IsOn = true;
        Assert.True(gifts.ActiveSelf);
        var preferences = EngineHost.Current.Services.Preferences;
        preferences.Set("CRAFTS", 3);
        // The count under this key goes from 3 to 4. Only the first time calls, so the
        // notification stays at 0.
        header.UpdatePortalRewardOnce("CRAFTS");
        Assert.Equal((4, 0), (preferences.GetInt("CRAFTS"), preferences.GetInt("PORTAL_REWARD_NOTIFICATION")));

        header.UpdatePortalRewardDaily();
        Assert.Equal(1, preferences.GetInt("PORTAL_REWARD_NOTIFICATION"));
        header.UpdatePortalReward(false);
        // The daily call above has raised the flag and the line before lowers it. A second call on
        // the same day must leave it at 0.
        header.UpdatePortalRewardDaily();
        Assert.Equal(0, preferences.GetInt("PORTAL_REWARD_NOTIFICATION"));

        header.UpdatePortalReward(true);
        header.TutorialActionClickPortalRewardButton();
        // Following the sign lowers the flag and asks the system to open exactly one thing, which
        // the host only records.
        Assert.Equal((0, 1), (preferences.GetInt("PORTAL_REWARD_NOTIFICATION"), game.Host.Recorded.System.Opened.Count));
    }
}
