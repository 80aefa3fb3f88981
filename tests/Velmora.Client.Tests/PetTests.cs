/*
 * Checks how pets are summoned, raised, paid for with soul stones and lent to the smith. Most
 * tests begin with Stock, which gives the chain and the client the same number of one pet's
 * stones; pets that are owned or at work from the start are written straight into States.Instance,
 * without the chain. The windows are then shown, given half a second, pressed and read. Only the
 * first test runs actions on the chain, so only there is the price shown compared with the stones
 * really spent.
 */
namespace Velmora.Client.Tests;

using Libzarn.Action.State;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.Lookup;
using Velmora.Model.State;
using Velmora.State;
using Velmora.Tests;
using Velmora.UI;

public class PetTests
{
    private const int Snail = 1001, Magpie = 1002;

    [Fact]
    public void A_companion_is_called_and_grows()
    {
        using var game = new TestGame();
        Stock(game, 500, Magpie);
        var den = Widget.Find<QelCollection>();
        var popup = Widget.Find<PetEnhancementPopup>();
        den.Show(ignoreShowAnimation: true);
        den.OnClickPetSlot(Magpie);
        // Before the summoning there is no level to show, and the notice belongs to the pet, not
        // to the button for the next level.
        Assert.Equal(
            ("-", true, false), (den.LevelText.Text, PetFrontHelper.HasNotification(Magpie), den.LevelUpNotification.ActiveSelf));
        Submit();
        // Between the sending and the answer the button is locked, so the same summoning cannot be
        // sent twice from here.
        Assert.False(den.LevelUpButton.Interactable);
        Assert.Null(game.Run());
        Assert.True(Widget.Find<PetSummonResultScreen>().IsActive());
        Assert.Equal(("Lv. 1", true), (den.LevelText.Text, den.LevelUpButton.Interactable));
        Widget.Find<PetSummonResultScreen>().Close(ignoreCloseAnimation: true);

        Submit(levels: 3);
        // The price and the stones are read before the run, which changes the balance. Three
        // levels on from level 1 lead to 4.
        var promised = popup.SoulStoneCostText.Text;
        var before = Stones();
        Assert.Equal($"{before}/{promised}", popup.PetInfoView.SoulStoneText!.Text);
        Assert.Null(game.Run());
        Assert.Equal(promised, $"{before - Stones()}");
        var result = Widget.Find<PetLevelUpResultScreen>();
        Assert.Equal((true, "Lv. 1", "4"), (result.IsActive(), result.PrevLevelText.Text, result.NewLevelText.Text));
        Assert.Contains("\u00A0→\u00A0", result.ContentText.Text, StringComparison.Ordinal);
        Assert.Equal("Lv. 4", den.LevelText.Text);

        // Counts on the chain and not in the client, at the avatar's address, where Stock has put
        // the stones.
        System.Numerics.BigInteger Stones() => game.Chain.World.GetBalance(
            GameWorld.Avatar(1), PetHelper.GetSoulstoneCurrency(TableSheets.Instance.PetSheet[Magpie].SoulStoneTicker)).MajorUnit;

        // The den's one button leads to the summoning as well as to the growing. The slider is set
        // only after the window has had time to open.
        void Submit(int levels = 1)
        {
            game.Host.Advance(0.5);
            game.Host.Press(den.LevelUpButton.SceneObject);
            game.Host.Advance(0.5);
            popup.Slider.Slider.Value = levels;
            game.Host.Press(popup.SubmitButton.SceneObject);
            game.Host.Advance(0.5);
        }
    }

    /// <summary>
    /// The limit lies at 30: one level below it the button is shown, and at the limit Grown takes
    /// its place.
    /// </summary>
    [Theory]
    [InlineData(29, false)]
    [InlineData(30, true)]
    public void Whoever_is_fully_grown_has_no_button_to_grow(int level, bool isGrown)
    {
        using var game = new TestGame();
        Stock(game, 1);
        var pet = Young(Snail);
        // Young gives level 1, so the loop runs 28 times for 29 and 29 times for 30.
        while (pet.Level < level)
        {
            pet.LevelUp();
        }

        States.Instance.PetStates.UpdatePetState(Snail, pet);
        var den = Widget.Find<QelCollection>();
        den.Show(ignoreShowAnimation: true);
        den.OnClickPetSlot(Snail);
        Assert.Equal((!isGrown, isGrown), (den.LevelUpButton.Whole.ActiveInTree, den.Grown.SceneObject.ActiveInTree));
    }

    /// <summary>They are on the market, also those that the patrol brings now and then.</summary>
    [Theory]
    [InlineData(Snail)]
    [InlineData(Magpie)]
    public void Without_soul_stones_nobody_comes(int pet)
    {
        using var game = new TestGame();
        Stock(game, 1, pet);
        var popup = Widget.Find<PetEnhancementPopup>();
        popup.ShowForSummon(TableSheets.Instance.PetSheet[pet]);
        game.Host.Advance(0.5);
        game.Host.Press(popup.SubmitButton.SceneObject);
        // The press is taken but sends nothing: the window stays open and the price is not in
        // white.
        Assert.Equal((true, true), (popup.IsActive(), popup.SoulStoneCostText.Colour != Colour.White));
        Assert.Empty(game.Agent.Calls("EnqueueAction"));

        game.Host.Advance(0.5);
        // The lock names stage 17 and the hero from Stock has cleared 50, so the button is open to
        // him and leads to the market.
        Assert.Equal(17, Widget.Find<MaterialNavigationPopup>().ActionLock.Stage);
        game.Host.Press(Widget.Find<MaterialNavigationPopup>().ActionButton.SceneObject);
        game.Host.Advance(0.5);
        Assert.True(Widget.Find<ShopBuy>().IsActive());
        // Single also proves that no other filter is switched on at the same time.
        var shelf = Widget.Find<ShopBuy>().View.ItemTypeFilters.Single(kind => kind.ToggleDropdown.IsOn);
        Assert.Equal([ItemSubTypeFilter.PetSoulStone], shelf.SubTypeFilters);
    }

    /// <summary>Whoever has fetched them can go on where he stood.</summary>
    [Fact]
    public void Stones_that_come_meanwhile_count_at_once()
    {
        using var game = new TestGame();
        Stock(game, 1);
        var popup = Widget.Find<PetEnhancementPopup>();
        popup.ShowForSummon(TableSheets.Instance.PetSheet[Snail]);
        game.Host.Advance(0.5);
        // One stone is too few. The 500 then reach only the client's balance, and the open window
        // must notice them without being shown again.
        Assert.False(popup.SubmitButton.Conditional().Interactable);
        States.Instance.SetBalance(PetHelper.GetSoulstoneCurrency(TableSheets.Instance.PetSheet[Snail].SoulStoneTicker) * 500);
        game.Host.Advance(0.5);
        Assert.True(popup.SubmitButton.Conditional().Interactable);
    }

    /// <summary>Who is at work or of no use cannot be chosen; nobody always can.</summary>
    [Fact]
    public void The_smith_is_helped_by_who_is_free()
    {
        using var game = new TestGame();
        Stock(game, 1);
        var popup = Widget.Find<PetSelectionPopup>();
        List<int?> chosen = [];
        var recipe = TableSheets.Instance.EquipmentItemRecipeSheet[1];
        // Opens the window for a craft with this cost and these blocks. Each choice is added to
        // chosen, where null stands for nobody; with no pet owned, the window answers null by
        // itself.
        void Ask(int crystal = 100, int blocks = 1000)
        {
            popup.Show(new(recipe.Id, recipe.SubRecipeIds[0], Currencies.Crystal * crystal, blocks, blocks * 2), chosen.Add);
            game.Host.Advance(0.5);
        }

        Ask();
        Assert.Equal([null], chosen);
        States.Instance.PetStates.UpdatePetState(Snail, Young(Snail));
        States.Instance.PetStates.LockPetTemporarily(Snail);
        Ask();
        Assert.True(popup.IsActive()); // one can wait for who is at work
        popup.Close(ignoreCloseAnimation: true);
        chosen.Clear();
        States.Instance.PetStates.UpdatePetState(Magpie, Young(Magpie));
        Ask();
        // The free one comes before the one at work, although Snail has the lower id.
        Assert.Equal([Magpie, Snail], PetInventory.GetViewData(null).Where(data => data.IsOwned).Select(data => data.PetId));
        game.Host.Press(Line(Snail));
        Assert.Empty(chosen);
        // Nobody owns 1003, so its line is dimmed, yet it still names level 1.
        Assert.Equal(["Lv. 1", "Lv. 1 At work", "Lv. 1 dim"], new[] { Magpie, Snail, 1003 }.Select(pet =>
        {
            var line = Line(pet).Get<PetDescriptionView>()!;
            return line.LevelText.Text + (line.InUseObject.ActiveSelf ? " At work" : string.Empty) + (line.DimmedImage.Enabled ? " dim" : string.Empty);
        }));
        game.Host.Press(Line(Magpie));
        Assert.Equal([Magpie], chosen);
        // With nothing to pay and no blocks to wait for, even the free pet is of no use, so the
        // press adds no second entry.
        Ask(crystal: 0, blocks: 0);
        game.Host.Press(Line(Magpie)); // who would only be kept from other work
        Assert.Equal([Magpie], chosen);

        // Finds a line by the pet's localized name. Single throws if the line is missing or two
        // pets share a name.
        SceneObject Line(int pet) => popup.SceneObject.GetAllInChildren<PetDescriptionView>()
            .Single(line => line.TitleText.Text == L10n.L10nManager.LocalizePetName(pet)).SceneObject;
    }

    /// <summary>Who can help now comes first, the best before the others; then who is at work, in the order of the bench.</summary>
    /// <param name="pets">With their levels, and the place where they work; "?" for one who is on his way there.</param>
    /// <param name="craft">One that takes time.</param>
    /// <param name="order">The last digits of their numbers. Whoever is not named comes after them.</param>
    [Theory]
    [InlineData("", false, "1 2 3 4")]
    [InlineData("1:1 3:5", false, "3 1 2 4")]
    [InlineData("1:3 2:3", false, "1 2 3 4")]
    [InlineData("1:9@1 2:1@0 3:1 4:9@?", false, "3 2 1 4")]
    [InlineData("2:1", true, "2 1 3 4")]
    [InlineData("1:1 2:9@0 4:1", true, "1 2 4 3")]
    public void Who_can_help_stands_first(string pets, bool craft, string order)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 50);
        var states = States.Instance;
        // Reads 1:9@1 as id 1001, level 9, slot 1. Without a place the text has just three
        // characters, so the id digit and the level must be one digit each.
        foreach (var (id, level, place) in pets.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(pet => (1000 + (pet[0] - '0'), pet[2] - '0', pet.Length > 3 ? pet[4..] : null)))
        {
            PetState pet = new(id);
            while (pet.Level < level)
            {
                pet.LevelUp();
            }

            states.PetStates.UpdatePetState(id, pet);
            if (place == "?")
            {
                // On his way means locked in the client while no slot names him yet.
                states.PetStates.LockPetTemporarily(id);
            }
            else if (place is not null)
            {
                // The pet and its slot get the same number, 100, and the digit after the @ is the
                // index of the slot.
                pet.Update(100);
                states.AllCombinationSlotState!.CombinationSlots[place[0] - '0'].Update(null, 0, 100, id);
            }
        }

        var recipe = TableSheets.Instance.EquipmentItemRecipeSheet[1];
        // This craft costs no crystal but takes 1000 blocks. In the last case 1 is of use and
        // leads, 2 is at work, and 4, though free, is no help and falls behind 2.
        CraftInfo? work = craft ? new(recipe.Id, recipe.SubRecipeIds[0], Currencies.Crystal * 0, 1000, 2000) : null;
        int[] named = [.. order.Split(' ').Select(digit => 1000 + int.Parse(digit))];
        // Union keeps the named order and adds the sheet's other ids without repeating any. In the
        // fourth case 3 is free, 2 works in slot 0, 1 in slot 1 and 4 is on his way, hence 3 2 1 4
        // in spite of the levels.
        Assert.Equal(named.Union(TableSheets.Instance.PetSheet.Keys), PetInventory.GetViewData(work).Select(data => data.PetId));
    }

    /// <summary>From the bench, the list leads to the one who was pressed, and the village closes.</summary>
    [Fact]
    public void The_bench_tells_who_helps()
    {
        using var game = new TestGame();
        Stock(game, 1);
        var bench = Widget.Find<CombinationSlotsPopup>();
        var village = Widget.Find<LobbyMenu>();
        var den = Widget.Find<QelCollection>();
        village.Show();
        bench.Show();
        game.Host.Advance(0.5);
        game.Host.Press(bench.Slots[0].PetSelectButton.Button.SceneObject);
        game.Host.Advance(0.5);
        // Escape closes only the list, so the bench stays and can open it again.
        game.Host.Key(Key.Escape);
        Assert.Equal((true, false), (bench.IsActive(), bench.PetInventory.SceneObject.ActiveInTree));
        game.Host.Advance(1);
        game.Host.Press(bench.Slots[0].PetSelectButton.Button.SceneObject);
        game.Host.Advance(0.5);
        // Nobody is owned here, so the list keeps the order of the sheet and index 1 is Magpie.
        game.Host.Press(bench.PetInventory.SceneObject.GetAllInChildren<PetDescriptionView>()[1].SceneObject);
        Assert.Equal((false, false, true), (village.IsActive(), bench.IsActive(), den.IsActive()));
        Assert.Equal(L10n.L10nManager.LocalizePetName(Magpie), den.InfoView.PetNameText.Text);
    }

    /// <summary>
    /// A new PetState is still below level 1, and one LevelUp brings it there.
    /// </summary>
    private static PetState Young(int id)
    {
        PetState pet = new(id);
        pet.LevelUp();
        return pet;
    }

    /// <summary>
    /// Gives stones but no pet. The currency depends on the pet, so a test that pays for Magpie
    /// must name it, or the stones are Snail's.
    /// </summary>
    private static void Stock(TestGame game, int stones, int pet = Snail)
    {
        TestGame.TellItems();
        game.ChooseHero(clearedStage: 50);
        var money = PetHelper.GetSoulstoneCurrency(TableSheets.Instance.PetSheet[pet].SoulStoneTicker);
        game.Chain.World = game.Chain.World.Mint(GameWorld.Avatar(1), money * stones);
        States.Instance.SetCurrentAvatarBalance(money * stones);
    }
}
