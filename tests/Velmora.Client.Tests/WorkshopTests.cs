namespace Velmora.Client.Tests;

using R3;
using Velmora.Action;
using Velmora.Battle;
using Velmora.Device;
using Velmora.Dispatch.Workshop;
using Velmora.Engine;
using Velmora.Extensions;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Quest;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.State;
using Velmora.TableData;
using Velmora.Tests;
using Velmora.UI;
using Velmora.UI.Model;
using static Velmora.UI.CombinationSlot.SlotUIState;

public class WorkshopTests
{
    private const int Recipe = 1, Snail = 1001;

    /// <summary>What came by chance stands on a line of its own, and is not counted twice.</summary>
    [Fact]
    public void The_forge_tells_a_sword_as_its_result_does()
    {
        using var game = new TestGame();
        Stock(game);
        var sword = (Equipment)ItemFactory.CreateItemUsable(TableSheets.Instance.EquipmentItemSheet[10110000], Guid.NewGuid(), 0);
        var own = sword.StatsMap.GetBaseStat(StatType.ATK);
        sword.StatsMap.AddStatAdditionalValue(StatType.ATK, 168);
        CombinationSlotState slot = new(default, 0) { IsUnlocked = true };
        slot.Update(new CombinationConsumable5.ResultModel { ItemUsable = sword }, 0, 100, null);
        var popup = Widget.Find<CombinationSlotPopup>();
        popup.Show(slot, ignoreShowAnimation: true);
        var shown = popup.Informations.Single(information => information.Type == CombinationSlotPopup.CraftType.CombineEquipment);
        Assert.Equal(($"{own}", "+168"), (shown.MainStatViews[0].Value.Text, shown.StatOptions[0].Value.Text));
    }

    [Fact]
    public void The_smith_tells_what_opens_the_recipe_that_was_looked_for()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 20);
        var craft = Widget.Find<Craft>();
        var recipes = TableSheets.Instance.EquipmentItemRecipeSheet.Values.Where(row => row.CRYSTAL > 0).ToArray();
        var reached = recipes.First(row => row.UnlockStage <= 20);
        var later = recipes.First(row => row.UnlockStage is > 20 and < 999);
        Assert.EndsWith("\nStill locked. Press \"Open all\" in the list.", Told(reached.Id), StringComparison.Ordinal);
        Assert.EndsWith($"\nWin stage {later.UnlockStage} first.", Told(later.Id), StringComparison.Ordinal);

        Told(reached.Id);
        States.Instance.UnlockedRecipeIds.Add(reached.Id);
        Assert.Equal("Choose a recipe, and I will light the fire.", craft.NothingChosen.Words.Text);

        string Told(int recipe)
        {
            craft.ShowWithEquipmentRecipeId(recipe);
            game.Host.Advance(1);
            Assert.True(craft.NothingChosen.SceneObject.ActiveInTree);
            return craft.NothingChosen.Words.Text;
        }
    }

    [Fact]
    public void Notices_stand_above_what_the_smith_says()
    {
        using var game = new TestGame();
        MainCanvas.Instance.InitializeFirst();
        var notes = Widget.Find<NotificationSystem>().Scroll.Rect;
        var usual = notes.AnchoredPosition;
        var smith = Widget.Find<CustomCraftLoadingScreen>();
        smith.Show();
        smith.AnimateNPC("A coat like this takes a while, and some more thread than I have here.");
        game.Host.Advance(3);
        Assert.True(notes.Corners[0].Y >= smith.SpeechBubble.ContentSize.Corners[1].Y);
        smith.Close(ignoreCloseAnimation: true);
        Assert.Equal(usual, notes.AnchoredPosition);
    }

    [Theory]
    [InlineData(0.8)]
    [InlineData(1.2)]
    public void Who_hurries_the_smith_makes_one_blade(double pause)
    {
        using var game = new TestGame();
        Stock(game);
        var craft = Widget.Find<Craft>();
        craft.ShowWithEquipmentRecipeId(Recipe);
        game.Host.Advance(1);
        var corners = craft.EquipmentSubRecipeView.Button!.Button.Block.Rect.Corners;
        for (var i = 0; i < 10; i++)
        {
            game.Host.Press(Camera2D.Main!.WorldToScreen((corners[0] + corners[2]) / 2));
            game.Host.Advance(pause, real: true);
        }

        Assert.False(Widget.Find<CombinationLoadingScreen>().IsActive());
        Assert.Single(game.Agent.Calls("EnqueueAction"));
    }

    [Fact]
    public void A_blade_goes_over_the_bench_and_hourglasses_bring_it_sooner()
    {
        using var game = new TestGame();
        Stock(game);
        var craft = Widget.Find<Craft>();
        var bench = Widget.Find<CombinationSlotsPopup>();
        craft.ShowWithEquipmentRecipeId(Recipe);
        game.Host.Advance(1);
        game.Host.Press(craft.EquipmentSubRecipeView.Button!.Button.SceneObject);
        game.Host.Settle();
        Assert.Equal(Appraise, bench.Slots[0].UIState);
        Assert.True(bench.TryGetEmptyCombinationSlot(out var next));
        Assert.Equal(1, next);

        Assert.Null(game.Run());
        Assert.Equal(Working, bench.Slots[0].UIState);
        Widget.Find<CombinationLoadingScreen>().Close(ignoreCloseAnimation: true);
        bench.Show();
        game.Host.Advance(1);
        Assert.True(int.Parse(bench.OpenCostText.Text) > 0);
        var corners = bench.Slots[0].ItemView.Rect.Corners;
        game.Host.Press(Camera2D.Main!.WorldToScreen((corners[0] + corners[2]) / 2));
        Assert.True(Widget.Find<CombinationSlotPopup>().IsActive());
        Widget.Find<CombinationSlotPopup>().Close(ignoreCloseAnimation: true);
        var glasses = States.Instance.CurrentAvatarState!.Inventory.Items.Single(
            entry => entry.ItemBase.ItemSubType == ItemSubType.Hourglass);
        foreach (var (count, dye) in ((int, Dye)[])[(0, Dye.Heather), (glasses.Count, Dye.Amber)])
        {
            glasses.Count = count;
            bench.UpdateSlots();
            Assert.Equal(dye, bench.RapidCombinationButton.Dye); // only what can be paid invites
        }

        game.Host.Press(bench.RapidCombinationButton.SceneObject);
        game.Host.Advance(1);
        game.Host.Press(Widget.Find<CombinationSlotAllPopup>().RapidCombinationButton.Button.SceneObject);
        game.Host.Settle();
        Assert.Equal(WaitingReceive, bench.Slots[0].UIState);
        game.Chain.BlockIndex++;
        Assert.Null(game.Run());
        Assert.Equal((Empty, "0"), (bench.Slots[0].UIState, bench.OpenCostText.Text));
        Assert.Equal((true, false), (bench.OpenCostText.SceneObject.ActiveInTree, bench.RapidCombinationButton.Conditional().Interactable));
        Assert.Single(
            States.Instance.CurrentAvatarState!.Inventory.Equipments,
            item => item.Id == TableSheets.Instance.EquipmentItemRecipeSheet[Recipe].ResultEquipmentId);
    }

    /// <summary>The chain refuses all hourglasses when one of the works is done by itself.</summary>
    [Fact]
    public void What_is_done_before_hourglasses_arrive_takes_none()
    {
        using var game = new TestGame();
        Stock(game);
        var craft = Widget.Find<Craft>();
        var bench = Widget.Find<CombinationSlotsPopup>();
        craft.ShowWithEquipmentRecipeId(Recipe);
        game.Host.Advance(1);
        game.Host.Press(craft.EquipmentSubRecipeView.Button!.Button.SceneObject);
        game.Host.Settle();
        Assert.Null(game.Run());
        var work = bench.Slots[0].State!;
        game.Chain.BlockIndex = work.WorkCompleteBlockIndex - 2;
        bench.Hurry(work);
        Assert.Equal(Working, bench.Slots[0].UIState);
        game.Chain.BlockIndex--;
        bench.Hurry(work);
        Assert.Equal(WaitingReceive, bench.Slots[0].UIState);
        game.Host.Settle();
        game.Chain.BlockIndex++;
        Assert.Null(game.Run());
    }

    [Fact]
    public void Whoever_makes_what_the_guide_asks_for_is_praised_and_asked_for_the_next()
    {
        using var game = new TestGame();
        Stock(game);
        var craft = Widget.Find<Craft>();
        var lobby = Widget.Find<LobbyMenu>();
        var praise = Widget.Find<CelebratesPopup>();
        craft.ShowWithEquipmentRecipeId(Recipe);
        game.Host.Advance(1);
        game.Host.Press(craft.EquipmentSubRecipeView.Button!.Button.SceneObject);
        game.Host.Settle();
        craft.Close(true);
        lobby.Show();
        lobby.GuidedQuest.Show(States.Instance.CurrentAvatarState, ignoreAnimation: true);
        game.Host.Advance(5);
        var task = lobby.GuidedQuest.CombinationEquipmentQuestCell;
        Assert.Equal(Recipe, ((CombinationEquipmentQuest)task.Quest!).RecipeId);

        Assert.Null(game.Run());
        var result = Widget.Find<CraftResultPopup>();
        game.Host.Until(result.IsActive, limit: 10); // the smith goes first
        Assert.False(praise.IsActive()); // one waits for the other
        result.Close(ignoreCloseAnimation: true);
        Assert.True(praise.IsActive());
        praise.Close(ignoreCloseAnimation: true);
        game.Host.Advance(1);
        Assert.NotEqual(Recipe, ((CombinationEquipmentQuest)task.Quest).RecipeId);
    }

    [Fact]
    public void Two_pieces_that_the_guide_has_asked_for_are_praised_one_after_the_other()
    {
        using var game = new TestGame();
        Stock(game, recipes: 2);
        var praise = Widget.Find<CelebratesPopup>();
        foreach (var recipe in Enumerable.Range(Recipe, 2))
        {
            Assert.Null(game.Run(new CombinationEquipment
            {
                AvatarAddress = GameWorld.Avatar(1),
                SlotIndex = recipe - Recipe,
                RecipeId = recipe,
                SubRecipeId = TableSheets.Instance.EquipmentItemRecipeSheet[recipe].SubRecipeIds[0],
            }));
        }

        List<string> told = [];
        praise.OnActivatedObservable.Subscribe(_ => told.Add(praise.TitleText.Text));
        Widget.Find<CraftResultPopup>().Close(ignoreCloseAnimation: true);
        game.Host.Advance(20);
        Assert.Equal(["Well done", "Well done"], told);
        Assert.False(praise.IsActive());
    }

    /// <summary>A companion may make cheap enough what crystals must pay.</summary>
    [Fact]
    public void Whoever_has_too_few_crystals_still_chooses_who_helps()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 10);
        States.Instance.SetCrystalBalance(Currencies.Crystal * 0);
        PetState snail = new(Snail);
        snail.LevelUp();
        States.Instance.PetStates.UpdatePetState(Snail, snail);
        var craft = Widget.Find<Craft>();
        craft.ShowWithEquipmentRecipeId(Recipe);
        game.Host.Advance(1);
        game.Host.Press(craft.EquipmentSubRecipeView.Button!.Button.SceneObject);
        game.Host.Advance(1);
        Assert.Equal((true, false), (Widget.Find<PetSelectionPopup>().IsActive(), Widget.Find<PaymentPopup>().IsActive()));
    }

    [Fact]
    public void A_master_craft_that_is_not_ready_yet_says_why()
    {
        using var game = new TestGame();
        Stock(game);
        var popup = Widget.Find<SuperCraftPopup>();
        Widget.Find<OneLineSystem>().Show();
        popup.Show(TableSheets.Instance.EquipmentItemRecipeSheet[Recipe], canSuperCraft: false);
        game.Host.Advance(1);
        game.Host.Press(popup.SuperCraftButton.Button.SceneObject);
        game.Host.Advance(1);
        Assert.Contains(game.Host.Texts(), text => text.StartsWith("The hammer bar has to be full.", StringComparison.Ordinal));
    }

    /// <summary>Nobody touches the windows meanwhile.</summary>
    [Fact]
    public void A_place_that_becomes_free_opens_the_buttons_that_wait_for_it()
    {
        using var game = new TestGame();
        Stock(game);
        game.Chain.BlockIndex = 50;
        var sword = ItemFactory.CreateItemUsable(TableSheets.Instance.EquipmentItemSheet[10110000], Guid.NewGuid(), 0);
        foreach (var slot in States.Instance.AllCombinationSlotState!)
        {
            slot.Update(new CombinationConsumable5.ResultModel { ItemUsable = sword }, 0, 100);
        }

        var craft = Widget.Find<Craft>();
        craft.ShowWithEquipmentRecipeId(Recipe);
        var master = Widget.Find<SuperCraftPopup>();
        master.Show(TableSheets.Instance.EquipmentItemRecipeSheet[Recipe], canSuperCraft: true);
        game.Host.Advance(1);
        Assert.Equal((false, false), (CanCraft(craft.EquipmentSubRecipeView.Button!), CanCraft(master.SuperCraftButton)));
        game.Chain.BlockIndex = 100;
        game.Blocks.OnNext(100);
        game.Host.Advance(1);
        Assert.Equal((true, true), (CanCraft(craft.EquipmentSubRecipeView.Button!), CanCraft(master.SuperCraftButton)));

        static bool CanCraft(CostButton button) => button.Conditional().Interactable;
    }

    [Theory]
    [InlineData(249, true)]
    [InlineData(250, false)]
    public void A_recipe_warns_of_what_the_hero_cannot_use_yet(int level, bool isWarned)
    {
        using var game = new TestGame();
        game.ChooseHero().Level = level;
        var tables = TableSheets.Instance;
        var food = tables.ConsumableItemRecipeSheet.Values
            .First(row => tables.ItemRequirementSheet[row.ResultConsumableItemId].Level == 250);
        var craft = Widget.Find<Craft>();
        craft.ShowWithItemRow(tables.ConsumableItemSheet[food.ResultConsumableItemId]);
        var told = craft.ConsumableSubRecipeView.LevelText.Text;
        Assert.Contains("Lv. 250", told, StringComparison.Ordinal);
        Assert.Equal(isWarned, told.Contains("<color", StringComparison.Ordinal));
    }

    [Fact]
    public void What_only_events_offer_has_a_sign_of_its_own()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 10);
        var craft = Widget.Find<Craft>();
        craft.Show();
        game.Host.Advance(1);
        craft.RecipeScroll.EquipmentCategoryToggles.Single(kind => kind.Type == ItemSubType.EquipmentMaterial).Toggle.IsOn = true;
        game.Host.Advance(1);
        Assert.Contains(craft.RecipeScroll.Cells, cell => cell.Row?.Key == 158);
    }

    /// <summary>Whatever luck brings, and whoever helps.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void Work_takes_as_long_as_the_smith_has_said(int snailLevel)
    {
        for (var seed = 1; seed <= 6; seed++)
        {
            using var game = new TestGame();
            Stock(game);
            PetState snail = new(Snail);
            for (var i = 0; i < snailLevel; i++)
            {
                snail.LevelUp();
            }

            if (snailLevel > 0)
            {
                game.Chain.World = game.Chain.World.SetLegacyState(PetState.DeriveAddress(GameWorld.Avatar(1), Snail), snail.Serialize());
                States.Instance.PetStates.UpdatePetState(Snail, snail);
            }

            var craft = Widget.Find<Craft>();
            craft.ShowWithEquipmentRecipeId(Recipe);
            game.Host.Advance(1);
            game.Host.Press(craft.EquipmentSubRecipeView.Button!.Button.SceneObject);
            game.Host.Advance(1);
            if (snailLevel > 0)
            {
                game.Host.Press(Widget.Find<PetSelectionPopup>().SceneObject.GetAllInChildren<PetDescriptionView>()[0].SceneObject);
            }

            game.Host.Advance(3);
            var row = TableSheets.Instance.EquipmentItemRecipeSheet[Recipe];
            var begun = game.Chain.BlockIndex;
            var way = TableSheets.Instance.EquipmentItemSubRecipeSheetV2[row.SubRecipeIds[0]];
            var less = snailLevel == 0 ? 0 : (long)TableSheets.Instance.PetOptionSheet[Snail].LevelOptionMap[snailLevel].OptionValue;
            var whole = row.RequiredBlockIndex + way.RequiredBlockIndex;
            var least = Math.Max(0, whole - less);
            var most = Math.Max(0, whole + way.Options.Sum(option => option.RequiredBlockIndex) - less);
            Assert.Contains(
                $"Ready in {Numbers.Range(least.BlockRangeToCountdown(), most.BlockRangeToCountdown())}.", game.Host.Texts());
            Assert.Null(game.Run(seed: seed));
            var took = States.Instance.GetUsedCombinationSlotState()[0].WorkCompleteBlockIndex - begun;
            Assert.InRange(took, least, most);
        }
    }

    [Fact]
    public void Work_that_the_chain_refuses_leaves_the_bench()
    {
        using var game = new TestGame();
        game.Host.ExpectError(string.Empty);
        Stock(game);
        var craft = Widget.Find<Craft>();
        craft.ShowWithEquipmentRecipeId(Recipe);
        game.Host.Advance(1);
        game.Host.Press(craft.EquipmentSubRecipeView.Button!.Button.SceneObject);
        game.Host.Settle();
        game.Evaluate(new InvalidOperationException("no", new InvalidOperationException()));
        Assert.Equal(Empty, Widget.Find<CombinationSlotsPopup>().Slots[0].UIState);
    }

    /// <summary>The chain takes hourglasses for all works or for none.</summary>
    [Fact]
    public void Hourglasses_are_not_sent_to_a_work_that_is_done_before_they_come()
    {
        using var game = new TestGame();
        Stock(game);
        var craft = Widget.Find<Craft>();
        var bench = Widget.Find<CombinationSlotsPopup>();
        var all = Widget.Find<CombinationSlotAllPopup>();
        craft.ShowWithEquipmentRecipeId(Recipe);
        game.Host.Advance(1);
        game.Host.Press(craft.EquipmentSubRecipeView.Button!.Button.SceneObject);
        game.Host.Settle();
        Assert.Null(game.Run());
        all.Show(bench.GetWorkingSlotStateList());
        Assert.True(all.RapidCombinationButton.Button.Interactable);
        var one = Widget.Find<CombinationSlotPopup>();
        one.Show(States.Instance.AllCombinationSlotState!.GetSlot(0));

        game.Chain.BlockIndex = States.Instance.AllCombinationSlotState!.GetSlot(0).WorkCompleteBlockIndex - 1;
        game.Blocks.OnNext(game.Chain.BlockIndex);
        game.Host.Advance(1);
        Assert.False(all.RapidCombinationButton.Button.Interactable || one.RapidCombinationButton.Button.Interactable);
        Assert.Equal((false, true), (all.IsActive(), one.IsActive())); // one still tells the time that is left
        Assert.Empty(bench.GetWorkingSlotStateList());
        game.Chain.BlockIndex++;
        game.Blocks.OnNext(game.Chain.BlockIndex);
        game.Host.Advance(1);
        Assert.False(one.IsActive());
        Assert.IsType<RequiredBlockIndexException>(game.Chain.Run(
            new RapidCombination { AvatarAddress = GameWorld.Avatar(1), SlotIndexList = [0] }, game.Player, 1).Exception!.InnerException);
    }

    /// <summary>Four places are everybody's; the others are bought, and those that can be used stand first.</summary>
    [Fact]
    public void A_locked_place_is_bought()
    {
        using var game = new TestGame();
        Stock(game);
        game.Chain.World = game.Chain.World.Mint(game.Player, Currencies.Crystal * 100_000);
        States.Instance.SetCrystalBalance(Currencies.Crystal * 100_000);
        var bench = Widget.Find<CombinationSlotsPopup>();
        bench.Show();
        game.Host.Advance(1);
        Assert.Equal([Empty, Empty, Empty, Empty, Locked, Locked, Locked, Locked], bench.Slots.Select(slot => slot.UIState));
        Assert.Equal(
            [Colour.White, CostButton.Lacking, CostButton.Lacking, Colour.White],
            bench.Slots.Skip(4).Select(slot => slot.LockContainer.CostText.Colour));

        var cover = bench.Slots[4].LockContainer;
        game.Host.Press(cover.LockButton.SceneObject);
        game.Host.Advance(1);
        game.Host.Press(Widget.Find<PaymentPopup>().ButtonYes.SceneObject);
        game.Host.Advance(1);
        Assert.True(cover.LoadingIndicator.ActiveSelf);
        Assert.Null(game.Run());
        Assert.Equal((Empty, false), (bench.Slots[4].UIState, cover.LoadingIndicator.ActiveSelf));

        States.Instance.AllCombinationSlotState!.UnlockSlot(GameWorld.Avatar(1), 7);
        bench.UpdateSlots();
        Assert.Equal([0, 1, 2, 3, 4, 6, 7, 5], bench.Slots.Select(slot => slot.Transform.SiblingIndex));
    }

    [Fact]
    public void Each_way_opens_with_its_stage()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 34);
        var hub = Widget.Find<CombinationMain>();
        hub.Show();
        game.Host.Advance(1);
        Widget.Find<OneLineSystem>().Show();
        Assert.Equal(
            [35, 40, 301], hub.LockObjects.Where(entry => entry.Sign.ActiveSelf).Select(entry => entry.RequiredStageId).Order());
        foreach (var (sign, stage, _) in hub.LockObjects.Where(entry => entry.Sign.ActiveSelf))
        {
            game.Host.Press(sign);
            game.Host.Until(() => game.Host.Texts().Contains($"Opens after stage {stage}."));
            Assert.True(hub.IsActive());
        }

        hub.OpenTo(35);
        game.Host.Press(hub.UpgradeButton.SceneObject);
        Assert.True(Widget.Find<Enhancement>().IsActive());
    }

    [Theory]
    [InlineData(22, false)]
    [InlineData(23, true)]
    public void Only_an_open_door_calls(int clearedStage, bool calls)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage);
        States.Instance.SetCrystalBalance(Currencies.Crystal * 10_000);
        foreach (var rune in States.Instance.RuneCurrencies)
        {
            States.Instance.SetCurrentAvatarBalance(rune * 1000);
        }

        var hub = Widget.Find<CombinationMain>();
        hub.Show();
        Assert.Equal(calls, hub.RuneNotificationImage.SceneObject.ActiveSelf);
    }

    [Fact]
    public void A_recipe_tells_what_a_skill_does_and_how_rare_a_masterpiece_is()
    {
        using var game = new TestGame();
        Stock(game);
        var craft = Widget.Find<Craft>();
        craft.ShowWithEquipmentRecipeId(Recipe);
        var options = craft.EquipmentSubRecipeView.OptionView;
        game.Host.Advance(1);
        Assert.Matches(@"^Chance of all extras: \d+\.\d%$", options.GreatSuccessRateText!.Text);
        game.Host.Press(options.SkillViews[0].ParentObject);
        Assert.True(options.SkillTooltip!.SceneObject.ActiveSelf);
    }

    [Fact]
    public void The_star_of_a_skill_has_another_colour_than_that_of_a_stat()
    {
        using var game = new TestGame();
        Stock(game);
        var sword = (Equipment)ItemFactory.CreateItemUsable(TableSheets.Instance.EquipmentItemSheet[10110000], Guid.NewGuid(), 0);
        sword.StatsMap.AddStatAdditionalValue(StatType.HIT, 5);
        sword.Skills.Add(Model.Skill.SkillFactory.Get(TableSheets.Instance.SkillSheet.First!, 1, 10, 0, StatType.NONE));
        sword.OptionCountFromCombination = 2;
        var result = Widget.Find<CombinationResultScreen>();
        result.Show(sword);
        Assert.Equal(
            ["icon/star", "icon/star/skill"],
            result.ItemStatIconViews.Concat(result.ItemSkillIconViews).Where(star => star.SceneObject.ActiveSelf)
                .Select(star => star.Sprite!.Name));
    }

    [Theory]
    [InlineData(0, "is ready, and perfect!")]
    [InlineData(1, "is ready.")]
    public async Task Only_a_piece_with_all_options_of_its_recipe_is_called_perfect(int missing, string words)
    {
        using var game = new TestGame();
        game.ChooseHero();
        var recipe = TableSheets.Instance.EquipmentItemSubRecipeSheetV2[
            TableSheets.Instance.EquipmentItemRecipeSheet[Recipe].SubRecipeIds[0]];
        var sword = (Equipment)ItemFactory.CreateItemUsable(TableSheets.Instance.EquipmentItemSheet[10110000], Guid.NewGuid(), 0);
        sword.OptionCountFromCombination = recipe.Options.Count - missing;
        CombinationConsumable5.ResultModel made = new() { ItemUsable = sword, SubRecipeId = recipe.Id };
        Assert.EndsWith(words, L10nManager.Localize(Work.CompletionOf(made), sword.GetLocalizedName()));
        Assert.EndsWith(words, await new CombinationMail(made, 1, Guid.Empty, 0).ToInfo());
    }

    [Fact]
    public void An_event_shows_all_that_it_lets_people_make()
    {
        using var game = new TestGame();
        Stock(game);
        var tables = TableSheets.Instance;
        var schedule = tables.EventScheduleSheet.Values.First(row => tables.EventMaterialItemRecipeSheet.GetRecipeRows(row.Id).Count > 0);
        RxProps.EventScheduleRowForRecipe.Value = schedule;
        var craft = Widget.Find<Craft>();
        craft.ShowWithToggleIndex(2);
        int[] rows =
        [
            .. RxProps.EventConsumableItemRecipeRows.Select(row => row.Key), .. RxProps.EventMaterialItemRecipeRows.Select(row => row.Key),
        ];
        Assert.Equal(rows.Order(), craft.RecipeScroll.Cells.Select(cell => cell.Row!.Key).Order());
        Craft.SharedModel.SelectedRow.Value = RxProps.EventMaterialItemRecipeRows[0];
        Assert.NotEmpty(craft.EventMaterialSubRecipeView.DescriptionText!.Text);
    }

    [Fact]
    public void Recipes_stand_in_the_order_that_the_player_asks_for()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var sheet = TableSheets.Instance.EquipmentItemRecipeSheet;
        EquipmentItemRecipeSheet.Row[] rows = [.. sheet.Values.Where(row => row.ItemSubType == ItemSubType.Weapon)];
        foreach (var filter in Enum.GetValues<RecipeScroll.Filter>())
        {
            var up = RecipeScroll.GetSortedItems(rows, filter, isAscending: true);
            var down = RecipeScroll.GetSortedItems(rows, filter, isAscending: false);
            Assert.Equal(up.Select(row => row.Id).Order(), down.Select(row => row.Id).Order());
            Assert.DoesNotContain(up, row => row.UnlockStage == 999 && !Lookup.RecipeHelper.IsEventEquipmentRecipe(row));
        }

        var stages =
            RecipeScroll.GetSortedItems(rows, RecipeScroll.Filter.UNLOCK_STAGE, isAscending: true).Select(row => row.UnlockStage).ToArray();
        Assert.Equal(stages.Order(), stages);
    }

    /// <summary>What an event leaves can become any piece whose recipe is free and opens with no stage.</summary>
    [Theory]
    [InlineData(999, 0, true)]
    [InlineData(999, 1, false)]
    [InlineData(12, 0, false)]
    public void A_recipe_of_events_is_known_by_its_stage_and_its_price(int stage, int price, bool isOffered)
    {
        using var game = new TestGame();
        game.ChooseHero();
        var tables = ShippedTables.Copy();
        game.Game.TableSheets = tables;
        tables.EquipmentItemRecipeSheet = new();
        tables.EquipmentItemRecipeSheet.Set($"id\n7,10110000,303101,7,0,0,34,{stage},11,12,,{price},Weapon");
        Assert.Equal(isOffered, RecipeModel.EquipmentsOf(ItemSubType.EquipmentMaterial).Any());
    }

    /// <summary>Keys follow the purse, and the locks spring before the player's eyes.</summary>
    [Fact]
    public void A_key_hangs_on_each_recipe_that_can_be_opened_next()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 50);
        var craft = Widget.Find<Craft>();
        craft.Show();
        var prices = TableSheets.Instance.EquipmentItemRecipeSheet.Values
            .Where(row => row.ItemSubType == ItemSubType.Weapon && row.CRYSTAL > 0)
            .OrderBy(row => row.UnlockStage)
            .Select(row => row.CRYSTAL);
        foreach (var (crystals, keys) in ((long, int)[])[(0, 0), (prices.Take(2).Sum(), 2)])
        {
            States.Instance.SetCrystalBalance(Currencies.Crystal * crystals);
            game.Host.Advance(1);
            Assert.Equal(keys, Count(cell => cell.Lock.VfxObject.ActiveInTree));
        }

        game.Host.Press(craft.RecipeScroll.OpenAllRecipes.Button.SceneObject);
        game.Host.Advance(1);
        game.Host.Press(Widget.Find<PaymentPopup>().ButtonYes.SceneObject);
        game.Host.Advance(0.1);
        Assert.Equal(2, Count(cell => cell.LockOpenVFXObject.ActiveInTree));

        int Count(Func<RecipeCell, bool> isSo) => craft.RecipeScroll.Cells.Count(isSo);
    }

    /// <summary>Two gifts of one kind add up. Where one value alone is possible, there is no rank.</summary>
    [Theory]
    [InlineData(20, 0)]
    [InlineData(19, 9)]
    [InlineData(15, 50)]
    [InlineData(10, 100)]
    [InlineData(99, 0)]
    [InlineData(19, 50, 18)]
    [InlineData(20, null, 20)]
    [InlineData(35, 16, 10, true)]
    public void A_piece_is_rated_among_its_kind(int value, int? rating, int min = 10, bool isDouble = false)
    {
        using var game = new TestGame();
        game.ChooseHero();
        var tables = ShippedTables.Copy();
        game.Game.TableSheets = tables;
        var way = tables.EquipmentItemSubRecipeSheetV2.Values.First(row => row.Options.Count > 1);
        tables.EquipmentItemOptionSheet = new();
        tables.EquipmentItemOptionSheet.Set(string.Join('\n', way.Options.Take(isDouble ? 2 : 1)
            .Select(option => $"{option.Id},ATK,{min},20,,,,,").Prepend("id,stat_type,stat_min,stat_max")));
        Assert.Equal(rating, CraftResultPopup.GetStatRating(StatType.ATK, value, way.Id));
    }

    /// <summary>Also the poorest gift has its rank.</summary>
    [Fact]
    public void A_gift_is_asked_for_until_it_is_shown_with_its_rank()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var tables = TableSheets.Instance;
        var (way, gift) = tables.EquipmentItemSubRecipeSheetV2.Values
            .SelectMany(row => row.Options.Select(option => (row, Gift: tables.EquipmentItemOptionSheet[option.Id])))
            .First(pair => pair.Gift.StatType == StatType.ATK && pair.Gift.StatMin < pair.Gift.StatMax);
        var sword = (Equipment)ItemFactory.CreateItemUsable(tables.EquipmentItemSheet[10110000], Guid.NewGuid(), 0);
        sword.StatsMap.AddStatAdditionalValue(StatType.ATK, gift.StatMin);
        var popup = Widget.Find<CraftResultPopup>();
        popup.Show(sword, way.Id);
        var line = popup.OptionViews[0];
        Assert.Equal((true, "ATK: how much?"), (line.Cover.Whole.ActiveInTree, line.Cover.Label.Text));
        game.Host.Advance(3);
        Assert.Equal(
            (false, true, "Top 100%"), (line.Cover.Whole.ActiveSelf, line.RatingObject.ActiveInTree, line.RatingText.Text));
    }

    /// <summary>The next step of the friendship asks for more than the present one.</summary>
    [Theory]
    [InlineData(0, 8, true)]
    [InlineData(0, 7, false)]
    [InlineData(1, 8, false)]
    [InlineData(1, 10, true)]
    public void The_workshop_calls_to_own_designs_by_the_cheapest_kind(int friendship, int scrolls, bool isCalled)
    {
        using var game = new TestGame();
        var bag = game.ChooseHero(clearedStage: 301).Inventory;
        var tables = ShippedTables.Copy();
        game.Game.TableSheets = tables;
        tables.CustomEquipmentCraftRecipeSheet = new();
        tables.CustomEquipmentCraftRecipeSheet.Set(
            "id,item_sub_type,scroll_amount,circle_amount,required_block\n1,Weapon,12,4,1800\n3,Belt,8,3,1200");
        foreach (var (kind, count) in ((ItemSubType, int)[])[(ItemSubType.Scroll, scrolls), (ItemSubType.Circle, 100)])
        {
            bag.AddItem(ItemFactory.CreateMaterial(tables.MaterialItemSheet.Values.First(row => row.ItemSubType == kind)), count);
        }

        ReactiveAvatarState.UpdateRelationship(friendship);
        Assert.Equal(isCalled, CustomCraft.HasNotification);
    }

    /// <summary>Nobody is told of a stage that lies far ahead.</summary>
    [Theory]
    [InlineData(10, 60, "60")]
    [InlineData(10, 61, "???")]
    [InlineData(0, 5, "???")]
    public void A_closed_recipe_names_the_stage_that_opens_it(int clearedStage, int unlockStage, string told)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage);
        var card = new Box(Widget.Find<Craft>().SceneObject).RecipeCard(At.Center());
        card.SetLocked(true, unlockStage);
        Assert.Equal((true, $"Opens with stage {told}"), (card.IsLocked, card.UnlockConditionText.Text));
    }

    [Theory]
    [InlineData(5, true, 0)]
    [InlineData(20, false, 0)]
    [InlineData(20, true, 1)]
    public void Only_a_recipe_that_was_just_reached_is_pressed_in_its_chains(int clearedStage, bool isFirstOpen, int presses)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage);
        var craft = Widget.Find<Craft>();
        craft.Show();
        var card = new Box(craft.SceneObject).RecipeCard(At.Center());
        card.Set(TableSheets.Instance.EquipmentItemRecipeSheet[6], isFirstOpen: isFirstOpen);
        var heard = 0;
        using var listener = card.OnClick.Subscribe(_ => heard++);
        card.Button.Press();
        card.Button.Press();
        Assert.Equal((true, presses), (card.IsLocked, heard));
    }

    [Fact]
    public void The_smith_makes_what_the_player_has_drawn()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 301);
        foreach (var kind in (ItemSubType[])[ItemSubType.Scroll, ItemSubType.Circle])
        {
            game.Chain.World = game.Chain.World.WithItem(
                1, ItemFactory.CreateMaterial(TableSheets.Instance.MaterialItemSheet.Values.First(row => row.ItemSubType == kind)), 100);
        }

        game.Reread();
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_CustomCraft_V2_0", 1);
        var drawing = Widget.Find<CustomCraft>();
        drawing.Show();
        game.Host.Advance(1);
        drawing.Choose(13101001);
        Assert.Equal(13101001, drawing.Stand.Look!.Weapon);
        game.Host.Press(drawing.SceneObject.GetInChildren<CustomEquipmentStatView>()!.MaxSubStatTextSecond.SceneObject);
        Assert.Contains("Armour penetration", Widget.Find<VanilaTooltip>().PanelImage.Body.Text);
        game.Host.Press(drawing.ConditionalCostButton.Button.SceneObject);
        game.Host.Settle();
        Assert.Equal((true, Appraise), (drawing.ButtonBlockerObject.ActiveSelf, Widget.Find<CombinationSlotsPopup>().Slots[0].UIState));

        Assert.Null(game.Run());
        Assert.Equal((false, Working), (drawing.ButtonBlockerObject.ActiveSelf, Widget.Find<CombinationSlotsPopup>().Slots[0].UIState));
        game.Host.Advance(9);
        Assert.Equal((true, false), (Widget.Find<CustomCraftResultPopup>().IsActive(), Widget.Find<CustomCraftLoadingScreen>().IsActive()));
        Assert.Equal(1, ReactiveAvatarState.Relationship);
        var piece = States.Instance.CurrentAvatarState!.Inventory.Equipments.Single(item => item.ByCustomCraft);
        var (least, most) = CustomCrafts.GetPower(CustomCrafts.GetRelationshipRow(0)!);
        var view = Widget.Find<CustomCraftResultPopup>().View;
        long[] extras = [.. piece.GetOptionInfo().StatOptions.Select(stat => (long)CPHelper.GetStatCP(
            stat.type, stat.value, States.Instance.CurrentAvatarState.Level))];
        game.Host.Until(() => view.OptionCpText.Text == $"Extras: {Numbers.Power(extras.Sum())}");
        Assert.All(extras.Zip(view.OptionViews), line => Assert.EndsWith(Numbers.Power(line.First), line.Second.LeftText.Text));
        Assert.InRange(extras.Sum(), least - 100, most); // each stat is rounded down
    }

    /// <summary>The thirtieth drawing makes a closer friend, and takes two things more.</summary>
    [Fact]
    public void Nothing_is_sent_that_cannot_be_paid()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 301);
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_CustomCraft_V2_0", 1);
        var materials = TableSheets.Instance.MaterialItemSheet;
        ReactiveAvatarState.UpdateRelationship(29);
        Give([.. ((ItemSubType[])[ItemSubType.Scroll, ItemSubType.Circle])
            .Select(kind => materials.Values.First(row => row.ItemSubType == kind).Id)]);
        var drawing = Widget.Find<CustomCraft>();
        drawing.Show();
        drawing.Choose(0);
        Assert.Equal((4, false), (drawing.RequiredItemRecipeView.RequiredItemViews.Count(view =>
            view.SceneObject.ActiveSelf), drawing.ConditionalCostButton.Button.Interactable));
        Give(305001, 305002);
        Assert.True(drawing.ConditionalCostButton.Button.Interactable);

        void Give(params int[] things)
        {
            foreach (var id in things)
            {
                game.Chain.World = game.Chain.World.WithItem(1, ItemFactory.CreateMaterial(materials[id]), 100);
            }

            game.Reread();
            ReactiveAvatarState.UpdateRelationship(29);
            game.Host.Settle();
        }
    }

    [Fact]
    public void Whoever_lacks_material_for_a_drawing_is_led_to_it()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 301);
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_CustomCraft_V2_0", 1);
        var drawing = Widget.Find<CustomCraft>();
        drawing.Show();
        drawing.SubTypeButtons.Single(button => button.ItemSubType == ItemSubType.Armor).ToggleButton.IsOn = true;
        drawing.Choose(13201001);
        game.Host.Advance(1);
        game.Host.Press(drawing.ConditionalCostButton.Button.SceneObject);
        game.Host.Advance(1);
        var news = Widget.Find<MaterialTooltip>();
        Assert.True(news.IsActive());
        ShortcutHelper.GetAcquisitionPlace(news, ShortcutHelper.PlaceType.Grinding)!.OnClick();
        game.Host.Advance(1);
        Assert.Equal((false, true), (drawing.IsActive(), Widget.Find<Grind>().IsActive()));
    }

    [Fact]
    public void The_first_obstacle_to_a_drawing_is_told()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var hourglass = TableSheets.Instance.MaterialItemSheet.Values.First(row =>
            row.ItemSubType == ItemSubType.Hourglass).Id;
        var none = new Dictionary<int, int>();
        Assert.Equal(CustomCraft.SubmittableState.Able, CustomCraft.CheckSubmittableState(1000, none, 0, randomOnly: false));
        Assert.Equal(
            CustomCraft.SubmittableState.InsufficientMaterial,
            CustomCraft.CheckSubmittableState(1000, new Dictionary<int, int> { [hourglass] = 100_000 }, 0, randomOnly: false));
        Assert.Equal(
            CustomCraft.SubmittableState.InsufficientBalance,
            CustomCraft.CheckSubmittableState(1001, new Dictionary<int, int> { [hourglass] = 100_000 }, 0, randomOnly: false));
        Assert.Equal(
            CustomCraft.SubmittableState.InsufficientRelationship, CustomCraft.CheckSubmittableState(1001, none, 1, randomOnly: false));
        Assert.Equal(CustomCraft.SubmittableState.RandomOnly, CustomCraft.CheckSubmittableState(1001, none, 1, randomOnly: true));
    }

    /// <summary>Also while they are looked at.</summary>
    [Fact]
    public void A_new_friend_opens_new_looks()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 301);
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_CustomCraft_V2_0", 1);
        ReactiveAvatarState.UpdateRelationship(9);
        var drawing = Widget.Find<CustomCraft>();
        drawing.Show();
        game.Host.Advance(1);
        var look = drawing.OutfitScroll.SceneObject.GetAllInChildren<CustomOutfitView>().Single(view => view.IconId == 13101003);
        Assert.Equal((true, false), (look.DisableObject.ActiveSelf, look.NotificationImage.ActiveSelf));
        ReactiveAvatarState.UpdateRelationship(10);
        game.Host.Advance(1);
        Assert.Equal((false, true), (look.DisableObject.ActiveSelf, look.NotificationImage.ActiveSelf));
        Widget.Find<RelationshipInfoPopup>().Close(true);
        game.Host.Advance(1);
        game.Host.Press(look.RequiredRelationshipText.Whole);
        game.Host.Advance(1);
        Assert.True(look.SelectionObject.ActiveSelf);
    }

    [Fact]
    public void Looks_have_the_grade_of_the_piece_that_comes()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 301);
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_CustomCraft_V2_0", 1);
        ReactiveAvatarState.UpdateRelationship(29);
        var drawing = Widget.Find<CustomCraft>();
        drawing.Show();
        game.Host.Advance(1);
        Assert.Equal((4, 4), Grades());
        ReactiveAvatarState.UpdateRelationship(30);
        game.Host.Advance(1);
        Assert.Equal((5, 5), Grades());

        (int Chosen, int ByLuck) Grades()
        {
            var chances = Widget.Find<OutfitInfoListPopup>();
            chances.Show(ItemSubType.Weapon, ignoreShowAnimation: true);
            game.Host.Advance(1);
            return (
                GradeOf(drawing.OutfitScroll.SceneObject.GetAllInChildren<CustomOutfitView>()[1].Cell),
                GradeOf(chances.Scroll.SceneObject.GetAllInChildren<RandomOutfitCell>()[0].IconImage));
        }

        static int GradeOf(ItemCell cell) => cell.Tray.Sprite!.Name[^1] - '0';
    }

    [Fact]
    public void Large_stocks_are_shortened_beside_what_is_asked_for()
    {
        using var game = new TestGame();
        var need = Widget.Find<CustomCraft>().RequiredItemRecipeView.RequiredItemViews[0];
        need.Show("icon/gift", 1, has: 99_999, wants: 18);
        Assert.EndsWith(">99.9K</color>/18", need.RequiredText.Text, StringComparison.Ordinal);
    }

    /// <summary>The best that the smith can give to a stranger is worth 4638.</summary>
    [Theory]
    [InlineData(0, "100")]
    [InlineData(464, "69")]
    [InlineData(515, "66")]
    [InlineData(1530, "1")]
    [InlineData(2000, "1")]
    public void A_drawn_piece_tells_how_few_are_better(int speed, string percent)
    {
        using var game = new TestGame();
        game.ChooseHero();
        var piece = (Equipment)ItemFactory.CreateItemUsable(TableSheets.Instance.EquipmentItemSheet[13100000], Guid.NewGuid(), 0);
        piece.StatsMap.AddStatAdditionalValue(StatType.SPD, speed);
        piece.OptionCountFromCombination = 1;
        var result = Widget.Find<CustomCraftResultPopup>();
        result.Show(piece);
        result.Show(piece); // two pieces may be done in one block
        Assert.Equal($"Top {percent}%", result.View.TopPercentText.Text);
        game.Host.Advance(5);
        Assert.Equal(
            (true, speed > 0 ? 1 : 0, 1),
            (result.View.TopFlag.ActiveSelf, Heard(SfxCode.CustomCraftJudge2), Heard(SfxCode.CustomCraftJudge3)));

        result.Show(piece);
        game.Host.Key(Key.Return); // hurries to the gifts of the next piece, and does not close it with the last one
        game.Host.Advance(0.2);
        Assert.True(result.IsActive());

        int Heard(string sound) => game.Host.Recorded.Sounds.Count(heard => heard == sound);
    }

    /// <summary>A hero who can make a blade, and pieces of the next recipes if asked, four times each.</summary>
    private static void Stock(TestGame game, int recipes = 1)
    {
        game.ChooseHero(clearedStage: 10);
        var tables = TableSheets.Instance;
        foreach (var (id, count) in Enumerable.Range(Recipe, recipes)
            .Select(id => tables.EquipmentItemRecipeSheet[id])
            .SelectMany(recipe => tables.EquipmentItemSubRecipeSheetV2[recipe.SubRecipeIds[0]].Materials
                .Select(material => (material.Id, material.Count))
                .Append((recipe.MaterialId, recipe.MaterialCount)))
            .Append((tables.MaterialItemSheet.Values.First(row => row.ItemSubType == ItemSubType.Hourglass).Id, 500)))
        {
            game.Chain.World = game.Chain.World.WithItem(1, ItemFactory.CreateMaterial(tables.MaterialItemSheet[id]), count * 4);
        }

        game.Reread();
    }
}
