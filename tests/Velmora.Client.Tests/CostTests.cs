namespace Velmora.Client.Tests;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.LiveAssets;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.UI;
using PlaceType = Velmora.UI.ShortcutHelper.PlaceType;

/// <summary>What things cost, and where more of it is found.</summary>
public sealed class CostTests
{
    [Fact]
    public void Whoever_lacks_something_is_led_where_the_caller_says()
    {
        using var game = new TestGame().WithHero();
        var popup = Widget.Find<PaymentPopup>();
        List<string> told = [];
        popup.ShowCheckPaymentLegacy(
            CostType.Hourglass, 1, 2, "Turn it?", "Too little sand.", () => told.Add("paid"), () => told.Add("led"));
        for (var i = 0; i < 2; i++)
        {
            game.Host.Advance(1);
            told.Add(popup.ContentText.Text);
            game.Host.Press(popup.ButtonYes.SceneObject);
        }

        Assert.Equal(["Turn it?", "Too little sand.", "led"], told);
    }

    [Fact]
    public void Whoever_can_pay_pays_and_nobody_else()
    {
        using var game = new TestGame().WithHero();
        var popup = Widget.Find<PaymentPopup>();
        var paid = 0;
        popup.ShowCheckPaymentCrystal(50, 50, "Open it?", () => paid++);
        game.Host.Advance(1);
        game.Host.Press(popup.ButtonYes.SceneObject);
        game.Host.Advance(1);
        Assert.Equal((1, false), (paid, popup.IsActive()));

        popup.ShowCheckPaymentCrystal(49, 50, "Open it?", () => paid++);
        game.Host.Advance(1);
        Assert.Equal((CostButton.Lacking, Dye.Heather), (popup.CostText.Colour, popup.ButtonYes.Dye));
        game.Host.Press(popup.ButtonYes.SceneObject);
        game.Host.Advance(1);
        Assert.Equal((1, true, "50"), (paid, popup.IsActive(), popup.CostText.Text));
        Assert.Equal((true, false), (popup.ButtonYes.SceneObject.ActiveSelf, popup.ButtonNo.SceneObject.ActiveSelf));
        Assert.Equal("You have 0", popup.OwnedText.Text);

        Widget.Find<OneLineSystem>().Show();
        game.Host.Press(popup.ButtonYes.SceneObject);
        game.Host.Advance(1);
        Assert.Contains("The mill opens after stage 40.", game.Host.Texts());
        Assert.True(popup.IsActive());

        popup.ShowLackPaymentQMZ("7");
        game.Host.Key(Key.Return);
        game.Host.Advance(1);
        Assert.True(popup.IsActive());

        popup.ShowLack((CostType)600401, 3); // tables may ask for any material
        Assert.Equal(("3", string.Empty, false), (popup.CostText.Text, popup.ContentText.Text, popup.ButtonYes.SceneObject.ActiveSelf));
    }

    /// <summary>The window hides the header bar, which counts the same things.</summary>
    [Fact]
    public void A_question_about_a_price_tells_what_the_player_has_now()
    {
        using var game = new TestGame().WithHero();
        var popup = Widget.Find<PaymentPopup>();
        States.Instance.SetCrystalBalance(Currencies.Crystal * 60);
        popup.ShowCheckPaymentCrystal(60, 50, "Open it?", () => { });
        game.Host.Advance(1);
        States.Instance.SetCrystalBalance(Currencies.Crystal * 75);
        game.Host.Advance(1);
        Assert.Equal("You have 75", popup.OwnedText.Text);
    }

    [Theory]
    [InlineData(60, 40, false)]
    [InlineData(40, 60, true)]
    public void Whether_a_price_can_be_paid_follows_the_balance_while_the_question_waits(int before, int now, bool pays)
    {
        using var game = new TestGame().WithHero();
        var popup = Widget.Find<PaymentPopup>();
        var hasPaid = false;
        States.Instance.SetCrystalBalance(Currencies.Crystal * before);
        popup.ShowCheckPaymentCrystal(before, 50, "Open it?", () => hasPaid = true);
        game.Host.Advance(1);
        States.Instance.SetCrystalBalance(Currencies.Crystal * now);
        game.Host.Advance(1);
        Assert.Equal((pays, pays), (popup.CostText.Colour != CostButton.Lacking, popup.ButtonYes.Dye != Dye.Heather));
        game.Host.Press(popup.ButtonYes.SceneObject);
        Assert.Equal(pays, hasPaid);
    }

    [Fact]
    public void Return_spends_no_crystals_in_place_of_things()
    {
        using var game = new TestGame();
        game.ChooseHero();
        States.Instance.SetCrystalBalance(Currencies.Crystal * 100);
        var popup = Widget.Find<ReplaceMaterialPopup>();
        var spent = 0;
        popup.Show(new Dictionary<int, int> { [TableSheets.Instance.CrystalMaterialCostSheet.Keys.First()] = 0 }, () => spent++, null);
        game.Host.Advance(1);
        game.Host.Key(Key.Return);
        game.Host.Advance(1);
        Assert.Equal((0, true), (spent, popup.IsActive()));
        game.Host.Press(popup.ConfirmButton.SceneObject);
        Assert.Equal(1, spent);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1_000_000, true)]
    public void Crystals_in_place_of_things_are_red_for_whoever_has_too_few(int held, bool pays)
    {
        using var game = new TestGame();
        game.ChooseHero();
        States.Instance.SetCrystalBalance(Currencies.Crystal * held);
        var popup = Widget.Find<ReplaceMaterialPopup>();
        popup.Show(new Dictionary<int, int> { [TableSheets.Instance.CrystalMaterialCostSheet.Keys.First()] = 3 }, () => { }, null);
        Assert.Equal((pays, pays), (popup.CostText.Colour != CostButton.Lacking, popup.ConfirmButton.Dye == Dye.Amber));
    }

    /// <summary>The next question lies where the last one was answered.</summary>
    [Fact]
    public void Quick_presses_answer_one_question()
    {
        using var game = new TestGame().WithHero();
        var popup = Widget.Find<PaymentPopup>();
        var paid = 0;
        Ask();
        game.Host.Advance(1);
        var yes = popup.ButtonYes.Transform.Position;
        var screen = Camera2D.Main!;
        for (var i = 0; i < 3; i++)
        {
            game.Host.Press(screen.WorldToScreen(yes));
        }

        Assert.Equal((1, true), (paid, popup.IsActive()));
        game.Host.Advance(1);
        game.Host.Press(popup.ButtonYes.SceneObject);
        Assert.Equal(2, paid);

        void Ask() => popup.ShowCheckPaymentCrystal(50, 50, "Open it?", () =>
        {
            paid++;
            Ask();
        });
    }

    [Fact]
    public void Whoever_changes_his_mind_about_a_number_has_the_old_one_back()
    {
        using var game = new TestGame().WithHero();
        var popup = Widget.Find<ItemCountableAndPricePopup>();
        UI.Model.ItemCountableAndPricePopup question = new() { IsSell = true };
        question.Price.Value = 5;
        ReactiveAvatarState.UpdateActionPoint(3);
        UI.Model.CountEditableItem item = new(ItemFactory.CreateMaterial(ShippedTables.All.MaterialItemSheet.Values.First()), 3, 1, 10);
        question.Item.Value = item;
        List<(ConditionalButton.State, int)> answers = [];
        question.OnClickConditional.Subscribe(click => answers.Add((click.State, item.Count.Value)));
        question.OnClickCancel.Subscribe(_ => answers.Add((ConditionalButton.State.Disabled, item.Count.Value)));
        popup.Pop(question);
        game.Host.Advance(1);
        ReactiveAvatarState.UpdateActionPoint(120);
        game.Host.Advance(1);
        Assert.Equal(ConditionalButton.State.Normal, popup.SubmitButton.Conditional().CurrentState);
        question.TitleText.Value = "How many?";
        item.Count.Value = 7;
        Assert.Equal(("How many?", "7"), (popup.TitleText.Text, popup.ItemView.Count.Text));

        game.Host.Press(popup.SubmitButton.SceneObject);
        question.Submittable.Value = false;
        game.Host.Press(popup.SubmitButton.SceneObject);
        game.Host.Press(popup.CancelButton!.SceneObject);
        Assert.Equal(
            [(ConditionalButton.State.Normal, 7), (ConditionalButton.State.Conditional, 7), (ConditionalButton.State.Disabled, 3)],
            answers);
    }

    [Fact]
    public void A_button_asks_for_what_is_missing_first()
    {
        using var game = new TestGame().WithHero();
        CostButton button = null!;
        Scene.Place(
            Kit.Popup("P", 400, 300, box => (button = box.CostButton(At.Bottom(20, 300, 60), "Go"))),
            MainCanvas.Instance.GetLayerRootTransform(WidgetType.Widget));
        var price = button.Conditional();
        List<ConditionalButton.State> clicks = [];
        var submitted = 0;
        price.OnClickSubject.Subscribe(clicks.Add);
        price.OnSubmitSubject.Subscribe(_ => submitted++);
        game.Host.Advance(1);

        price.SetCost([(CostType.ArenaTicket, 3), (CostType.Crystal, 2), (CostType.QMZ, 5), (CostType.Crystal, 5)]);
        Assert.Equal(5, price.GetCost(CostType.Crystal));
        game.Host.Press(button.Button.SceneObject);
        game.Host.Advance(1);
        var popup = Widget.Find<PaymentPopup>();
        Assert.Equal((true, CostType.Crystal, 0), (popup.IsActive(), price.CheckCost(), submitted));
        popup.Close(ignoreCloseAnimation: true);

        RxProps.ArenaTicketsProgress.Value = new(CurrentTickets: 0, MaxTickets: 5);
        price.SetCost(CostType.ArenaTicket, 3); // whoever has none is asked to buy some
        Assert.Equal((false, true, Dye.Amber), (CostType.ArenaTicket.IsEnough(3), price.IsSubmittable, button.Button.Dye));
        RxProps.ArenaTicketsProgress.Value = new(CurrentTickets: 3, MaxTickets: 5);
        Assert.True(CostType.ArenaTicket.IsEnough(3));

        price.SetCost(CostType.Crystal, 0);
        game.Host.Advance(1);
        game.Host.Press(button.Button.SceneObject);
        price.Interactable = false;
        game.Host.Press(button.Button.SceneObject);
        Assert.Equal([ConditionalButton.State.Conditional, ConditionalButton.State.Normal], clicks);
        Assert.Equal(1, submitted);

        price.SetText(ConditionalButton.State.Disabled, "Wait");
        Assert.Equal("Wait", price.Text);
        price.Interactable = true;
        Assert.Equal("Go", price.Text);
        price.Text = "Now";
        price.Interactable = false;
        Assert.Equal("Now", price.Text);
    }

    [Theory]
    [InlineData(600307, null, new[] { PlaceType.Staking })]
    [InlineData(600301, null, new[] { PlaceType.AdventureBoss })]
    [InlineData(600201, null, new[] { PlaceType.AdventureBoss })]
    [InlineData(500001, null, new[] { PlaceType.Staking })]
    [InlineData(400000, false, new[] { PlaceType.Staking, PlaceType.Quest })]
    [InlineData(400000, true, new[] { PlaceType.PCShop })]
    [InlineData(800201, null, new[] { PlaceType.PatrolReward, PlaceType.InfiniteTower })]
    [InlineData(400000, null, new[] { PlaceType.Staking, PlaceType.Quest })]
    [InlineData(500000, null, new[] { PlaceType.Staking, PlaceType.Quest })]
    public void Materials_have_their_places(int id, bool? isTradable, PlaceType[] places)
    {
        using var game = new TestGame().WithHero();
        var row = ShippedTables.All.MaterialItemSheet[id];
        var found = ShortcutHelper.GetAcquisitionPlaceList(Widget.Find<MaterialTooltip>(), id, row.ItemSubType, isTradable)
            .Select(place => place.Type)
            .ToArray();
        Assert.Equal(places, found[..places.Length]);
    }

    [Fact]
    public void The_way_to_the_tower_leads_over_the_map()
    {
        using var game = new TestGame().WithHero();
        RxProps.InfiniteTowerScheduleRow.Value = ShippedTables.All.InfiniteTowerScheduleSheet.First;
        ShortcutHelper.GetAcquisitionPlaceList(Widget.Find<MaterialTooltip>(), 305002, ItemSubType.MonsterPart)
            .Single(place => place.Type == PlaceType.InfiniteTower)
            .OnClick();
        game.Host.Advance(1);
        Assert.Equal((true, true), (Widget.Find<WorldMap>().IsActive(), Widget.Find<InfiniteTower>().IsActive()));
    }

    /// <summary>Whoever has too little of something is led to where the tables give it.</summary>
    [Theory]
    [InlineData(CostType.SilverDust, "Patrol", "tables/PatrolRewardSheet.csv")]
    [InlineData(CostType.GoldDust, "Adventure boss", "tables/AdventureBossFloorSheet.csv", AdventureBossData.Phase.Ready)]
    [InlineData(CostType.GoldDust, "Season", "services/season-pass.csv", AdventureBossData.Phase.End)]
    [InlineData(CostType.RubyDust, "Season", "services/season-pass.csv")]
    [InlineData(CostType.EmeraldDust, "Season", "services/season-pass.csv")]
    [InlineData(CostType.ApPotion, "Quests", "tables/QuestItemRewardSheet.csv", AdventureBossData.Phase.None, false)]
    [InlineData(CostType.Hourglass, "Savings", "tables/StakeRegularRewardSheet.csv")]
    public void What_is_missing_can_be_had_where_the_button_leads(
        CostType type, string place, string source, AdventureBossData.Phase boss = AdventureBossData.Phase.None, bool leads = true)
    {
        using var game = new TestGame().WithHero();
        Game.Instance.AdventureBossData.CurrentState.Value = boss;
        var popup = Widget.Find<PaymentPopup>();
        popup.ShowLack(type, 5);
        game.Host.Advance(1);
        Assert.Equal((leads, leads ? place : string.Empty), (popup.ButtonYes.SceneObject.ActiveSelf, popup.ButtonYes.Text));
        Assert.True(popup.ButtonClose.SceneObject.ActiveSelf);
        var purse = Widget.Find<MaterialNavigationPopup>();
        purse.ShowCurrency(type);
        Assert.Equal(
            (true, type is CostType.Hourglass ? "Workshop" : place), (purse.ActionButton.SceneObject.ActiveSelf, purse.ActionButton.Text));
        Assert.Contains(
            $",{(int)type},", File.ReadAllText(Path.Combine(GameData.GameDataFolder.Find().Path, source)), StringComparison.Ordinal);
    }

    /// <summary>Some stones come only from one of the two world bosses. The bill leads to those alone that may not be sold.</summary>
    [Theory]
    [InlineData(0, "", "", "Market", "", "", "Market")]
    [InlineData(1_000, "World boss", "World boss", "World boss", "", "", "Market")]
    [InlineData(14_000, "", "", "Market", "World boss", "World boss", "World boss")]
    public void Missing_stones_of_each_rune_can_be_had_where_the_purse_leads(long block, params string[] ofBosses)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 60);
        game.Chain.BlockIndex = block;
        var popup = Widget.Find<PaymentPopup>();
        var purse = Widget.Find<MaterialNavigationPopup>();
        List<string> places = [];
        foreach (var rune in ShippedTables.All.RuneListSheet.OrderedList!)
        {
            var ticker = ShippedTables.All.RuneSheet[rune.Id].Ticker;
            popup.ShowLackRuneStone(rune, 5);
            purse.ShowStones(ticker);
            Assert.Equal(places.Count < 6, popup.ContentText.Text.Contains("boss", StringComparison.OrdinalIgnoreCase));
            Assert.Equal(
                RestrictionHelper.CanRegisterTicker(ticker)
                    ? (false, string.Empty)
                    : (purse.ActionButton.SceneObject.ActiveSelf, purse.ActionButton.Text),
                (popup.ButtonYes.SceneObject.ActiveSelf, popup.ButtonYes.Text));
            places.Add(purse.ActionButton.Text);
            purse.Close(ignoreCloseAnimation: true);
        }

        var summoned = ShippedTables.All.RuneListSheet.Keys.Order().Skip(ofBosses.Length + 2).ToArray();
        Assert.Equal([.. ofBosses, "Market", "Free refill", .. summoned.Select(_ => "Market")], places);
        Assert.Equal(
            summoned,
            ShippedTables.All.RuneSummonSheet.Values.SelectMany(summon => summon.Recipes)
                .Select(stone => stone.RecipeId)
                .Distinct()
                .Order());
        Assert.EndsWith("here: Summon.", popup.ContentText.Text, StringComparison.Ordinal);
        Way.RuneSummon.Go();
        game.Host.Advance(1);
        Assert.True(Widget.Find<Summon>().SummonObjects[(int)Summon.SummonType.RUNE].TabToggle.IsOn);
    }

    [Fact]
    public void The_card_of_silver_dust_leads_to_the_events_of_the_day()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 20);
        LiveAssetManager.Instance.InitializeData();
        game.Host.Until(() => LiveAssetManager.Instance.EventRewardPopupData is not null, realTime: true);
        var purse = Widget.Find<MaterialNavigationPopup>();
        purse.ShowCurrency(CostType.SilverDust);
        game.Host.Advance(1);
        game.Host.Press(purse.ActionButton.SceneObject);
        game.Host.Advance(1);
        Assert.Equal((false, true), (purse.IsActive(), Widget.Find<EventRewardPopup>().IsActive()));
    }

    /// <summary>The market has no counter of action points in its header. A refill replaces the point that is left.</summary>
    [Fact]
    public void The_free_refill_comes_nearer_wherever_its_window_is_open()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 60);
        Widget.Find<HeaderMenuStatic>().Show(AssetVisibleState.Shop);
        ReactiveAvatarState.UpdateActionPoint(1);
        ActionPoint.ShowRefills();
        var refills = Widget.Find<MaterialNavigationPopup>();
        game.Host.Advance(1);
        Assert.False(refills.ConditionalButtonYellow.Interactable);
        game.Chain.BlockIndex = ActionPoint.DailyRewardInterval;
        game.Blocks.OnNext(game.Chain.BlockIndex);
        game.Host.Advance(1);
        Assert.True(refills.ConditionalButtonYellow.Interactable);
        game.Host.Press(refills.ConditionalButtonYellow.SceneObject);
        Assert.True(Widget.Find<IconAndButtonSystem>().IsActive());
    }

    /// <summary>The free refill may wait in the village for who has no potion.</summary>
    [Theory]
    [InlineData(false, 0, true)]
    [InlineData(true, 2550, true)]
    [InlineData(false, 2550, false)]
    public void Whoever_is_tired_sees_the_refills_or_drinks(bool hasPotion, long block, bool asks)
    {
        using var game = new TestGame();
        var hero = game.ChooseHero(clearedStage: 17);
        if (!hasPotion)
        {
            hero.Inventory.RemoveMaterial((int)CostType.ApPotion, 0, hero.Inventory.GetMaterialCount((int)CostType.ApPotion));
        }

        game.Chain.BlockIndex = block;
        ReactiveAvatarState.UpdateActionPoint(0);
        Widget.Find<PaymentPopup>().ShowCheckPaymentApPotion(5, () => { });
        Assert.Equal((asks, !asks), (Widget.Find<PaymentPopup>().IsActive(), Widget.Find<MaterialNavigationPopup>().IsActive()));
    }

    [Fact]
    public void The_best_stages_are_proposed()
    {
        var sheet = ShippedTables.All.StageSheet;
        var item = sheet.Values.SelectMany(row => row.Rewards).GroupBy(reward => reward.ItemId).First(group => group.Count() > 5).Key;
        var rows = sheet.GetStagesContainsReward(item);
        int[] ids = [.. rows.Select(row => row.Id).Order()];
        int[] Propose(Func<int, bool> isReachable) =>
            [.. ShortcutHelper.OrderStagesByPriority(rows, item, isReachable).Select(row => row.Id)];
        Assert.Equal(ids[..2], Propose(_ => false));
        Assert.Equal([ids[3], ids[0]], Propose(id => id == ids[3]));
        var all = Propose(_ => true);
        Assert.Equal(ids[^1], all[0]);
        decimal RatioOf(int id) => sheet[id].Rewards.First(reward => reward.ItemId == item).Ratio;
        Assert.Equal(ids[..^1].Max(RatioOf), RatioOf(all[1]));
    }

    [Fact]
    public void Ways_lead_there_but_not_out_of_a_fight()
    {
        using var game = new TestGame().WithHero();
        var aura = ShippedTables.All.EquipmentItemSheet.Values.First(row => row.ItemSubType == ItemSubType.Aura);
        var way = Assert.Single(ShortcutHelper.GetAcquisitionPlaceList(Widget.Find<EquipmentTooltip>(), aura, required: false));
        way.OnClick();
        Assert.True(Widget.Find<Summon>().SummonObjects[(int)Summon.SummonType.ARUA].TabToggle.IsOn);
        Assert.True(ShortcutHelper.CheckConditionOfShortcut(PlaceType.Stage, 1));
        BattleRenderer.Instance.IsOnBattle.Value = true;
        Assert.False(ShortcutHelper.CheckUIStateForUsingShortcut(PlaceType.Stage));
        Assert.True(ShortcutHelper.CheckUIStateForUsingShortcut(PlaceType.Craft));
    }

    /// <summary>A place is closed on all ways to it, as in the village and in the workshop. No sign leads to the market.</summary>
    [Theory]
    [InlineData(9, "")]
    [InlineData(10, "Staking")]
    [InlineData(35, "Staking Upgrade")]
    [InlineData(49, "Staking Upgrade Grinding WorldBoss")]
    public void Signs_to_closed_places_are_closed(int cleared, string open)
    {
        using var game = new TestGame();
        game.ChooseHero(cleared);
        PlaceType[] places = [PlaceType.Staking, PlaceType.Upgrade, PlaceType.Grinding, PlaceType.WorldBoss, PlaceType.PCShop];
        Assert.Equal(open, string.Join(' ', places.Where(place => ShortcutHelper.CheckConditionOfShortcut(place))));
    }

    /// <summary>Nobody leaves a fight half-way; from its end he comes home first, so that it is over for all.</summary>
    [Theory]
    [InlineData(false, PlaceType.Craft, false)]
    [InlineData(true, PlaceType.Craft, true)]
    [InlineData(true, PlaceType.Quest, false)]
    [InlineData(true, PlaceType.Stage, false)]
    public void Ways_out_of_a_fight_lead_through_the_village(bool isOver, PlaceType place, bool isOpen)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 50);
        _ = Stage.Instance;
        BattleRenderer.Instance.IsOnBattle.Value = true;
        if (isOver)
        {
            Widget.Find<BattleResultPopup>().Show(new() { StageID = 1, WorldID = 1 }, isBoosted: false);
        }

        var fought = default(bool?);
        new AcquisitionPlace(place, string.Empty, () => fought = BattleRenderer.Instance.IsOnBattle.Value).OnClick();
        game.Host.Advance(3);
        Assert.Equal(isOpen ? false : null, fought);
    }

    [Fact]
    public void Nothing_that_opens_over_a_fight_leads_out_of_it()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 60);
        _ = Stage.Instance;
        BattleRenderer.Instance.IsOnBattle.Value = true;
        var news = Widget.Find<EventReleaseNotePopup>();
        news.Show();
        var ways = Enum.GetValues<PlaceType>().Except([PlaceType.Craft, PlaceType.Upgrade, PlaceType.Staking, PlaceType.PatrolReward])
            .ToDictionary(type => $"{type}", type => ShortcutHelper.GetShortcutAction(news, type, Summon.SummonType.ARUA, 1, 1));
        foreach (var way in (Way[])
            [Way.Staking, Way.Season, Way.Grinding, Way.RuneSummon, Way.Selling, Way.AdventureBoss(news)])
        {
            ways.Add($"More: {way.Label}", way.Go);
        }

        Assert.Empty(ways.Where(way =>
        {
            var before = Shown();
            way.Value();
            return !before.SetEquals(Shown());
        }).Select(way => way.Key));
        ShortcutHelper.GetShortcutAction(news, PlaceType.Staking)();
        ShortcutHelper.GetShortcutAction(news, PlaceType.PatrolReward)();
        Assert.Subset(Shown(), new HashSet<Widget> { news, Widget.Find<StakingPopup>(), Widget.Find<PatrolRewardPopup>() });

        static HashSet<Widget> Shown() => [.. Widget.FindWidgets().Where(window => window.IsActive() && window is not NotificationSystem)];
    }
}
