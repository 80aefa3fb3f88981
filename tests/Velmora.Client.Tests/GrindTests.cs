/*
 * Plays the mill through its widgets against a chain that lives in the test. Stock fills the bag,
 * presses choose pieces and send a Grinding action, and game.Run carries it out and hands back
 * null or the failure. A sent action waits for that call, so a test can look at the page, or
 * change the world, between sending and answer. Host.Advance lets the widgets catch up with what
 * was pressed or changed. What is chosen is read from the marks on the pieces, which PiecesAt
 * gathers from the mill's lines.
 */
namespace Velmora.Client.Tests;

using Libzarn.Action.State;
using R3;
using Velmora.Action;
using Velmora.Dispatch;
using Velmora.Dispatch.Account;
using Velmora.Dispatch.Tables;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.State;
using Velmora.TableData;
using Velmora.Tests;
using Velmora.UI;
using Velmora.UI.Model;
using static Forge;

/// <summary>The mill, which makes crystals of equipment.</summary>
public class GrindTests
{
    [Fact]
    public void What_the_tables_cannot_name_is_not_ground()
    {
        using var game = new TestGame();
        game.Host.ExpectError("분쇄 시트에 행이 없어 보상을 계산할 수 없습니다: ");
        // A copy is used because a sheet is emptied below, which must not reach the tables other
        // tests share.
        var tables = ShippedTables.Copy();
        game.Game.TableSheets = tables;
        // Only a row that also gives materials will do: without any, the missing material sheet
        // would never be consulted.
        var id = tables.CrystalEquipmentGrindingSheet.Values.First(row => row.RewardMaterials.Count > 0).ItemId;
        Equipment[] things = [(Equipment)ItemFactory.CreateItemUsable(tables.EquipmentItemSheet[id], Guid.NewGuid(), 0)];
        // The same piece succeeds first, so the later refusal can only come from the emptied
        // sheet.
        Assert.True(GrindingRewards.TryCalculateGrindingReward(things, out _, out _));
        tables.MaterialItemSheet = new();
        Assert.False(GrindingRewards.TryCalculateGrindingReward(things, out var crystal, out var materials));
        // A refusal leaves nothing half counted: no crystals and no materials, even though the
        // crystal part could still be reckoned.
        Assert.Equal((0, 0), (crystal.Sign, materials.Count));
    }

    [Fact]
    public void The_mill_gives_what_it_has_promised()
    {
        using var game = new TestGame();
        Stock(game, 3);
        Assert.Null(game.Run(new Stake(50, GameWorld.Avatar(1)))); // savings add parts of a crystal
        var mill = Widget.Find<Grind>();
        mill.Show();
        game.Host.Advance(1);
        game.Host.Press(mill.GrindModule.AutoSelectButton.SceneObject);
        game.Host.Advance(1);
        var ground = States.Instance.CurrentAvatarState!.Inventory.Equipments.First();
        Assert.True(GrindingRewards.TryCalculateCrystal([ground], enhancementFailed: false, out var crystal));
        // One blade gives 2.2. Of the three in the bag two are chosen, so 4.4 is expected from
        // here on: the page shows it as 4, while the balance and the reward screens show it in
        // full.
        Assert.Equal("2.2", crystal.GetQuantityString());
        Assert.Equal("4", mill.GrindModule.GrindRewards[0].RewardTweener.Text); // there is room for whole numbers only
        var more = mill.GrindModule.GrindRewards[^1];
        more.ShowWithButton(() => { });
        game.Host.Advance(1);
        Assert.Equal("...", more.RewardTweener.Text);
        game.Host.Press(mill.GrindModule.GrindButton.Button.SceneObject);
        game.Host.Settle();
        // The page is locked between sending and answer, so the same pieces can't be sent twice.
        Assert.False(mill.GrindModule.CanvasGroup.Interactable);

        // Taken after the stake and just before the run, so the difference holds nothing but what
        // the mill pays.
        var before = game.Chain.World.GetBalance(game.Player, Currencies.Crystal);
        Assert.Null(game.Run());
        Assert.Equal("4.4", (game.Chain.World.GetBalance(game.Player, Currencies.Crystal) - before).GetQuantityString());
        var miller = Widget.Find<GrindingLoadingScreen>();
        Assert.Equal("4.4", miller.CrystalText.Text);
        // The reward comes up while the miller is still there; he leaves, and the page is
        // unlocked, only as time goes on.
        Assert.Equal((true, true), (miller.IsActive(), Widget.Find<MailRewardScreen>().IsActive()));
        game.Host.Advance(10);
        Assert.Equal((true, false), (mill.GrindModule.CanvasGroup.Interactable, miller.IsActive()));
        Assert.Equal(
            "4.4", Widget.Find<MailRewardScreen>().SceneObject.GetAllInChildren<MailRewardItemView>().First().BaseItemView.Count.Text);
        Widget.Find<MailRewardScreen>().Close(ignoreCloseAnimation: true);
        Assert.Single(PiecesAt(mill)); // he wears no blade, so the best one stays
        Widget.Find<OneLineSystem>().Show();
        game.Host.Press(mill.GrindModule.AutoSelectButton.SceneObject);
        game.Host.Advance(1);
        // The one blade left is kept back, so nothing is chosen and there is nothing to grind.
        Assert.False(mill.GrindModule.GrindButton.Button.Interactable);
        Assert.Contains("No piece to spare. Choose for yourself.", game.Host.Texts());
    }

    /// <summary>The album wants one blade, and the others are rarer than the worn one.</summary>
    [Fact]
    public void The_album_is_blamed_only_when_it_wants_all_of_the_rest()
    {
        using var game = new TestGame();
        Stock(game, 2);
        for (var i = 0; i < 3; i++)
        {
            game.Chain.World = game.Chain.World.WithItem(
                1, ItemFactory.CreateItemUsable(TableSheets.Instance.EquipmentItemSheet[10151000], Guid.NewGuid(), 0));
        }

        game.Reread();
        // One of the two common blades is worn. That leaves one the album wants and three rarer
        // pieces it doesn't, so the message has to be the general one and not the one that names
        // the album.
        States.Instance.CurrentItemSlotStates[BattleType.Adventure].Equipments.Add(
            States.Instance.CurrentAvatarState!.Inventory.Equipments.First(item => item.Id == 10110000).ItemId);
        var mill = Widget.Find<Grind>();
        mill.Show();
        Widget.Find<OneLineSystem>().Show();
        game.Host.Press(mill.GrindModule.AutoSelectButton.SceneObject);
        game.Host.Advance(1);
        Assert.Contains("You may still need the rest. Choose for yourself.", game.Host.Texts());
    }

    [Fact]
    public void The_mill_tells_its_limit_to_whoever_wants_more()
    {
        using var game = new TestGame();
        // Ten more than the mill takes, so the last press is refused for the limit and not for
        // want of pieces.
        Stock(game, 60);
        var mill = Widget.Find<Grind>();
        mill.Show();
        Widget.Find<OneLineSystem>().Show();
        game.Host.Press(mill.GrindModule.AutoSelectButton.SceneObject);
        game.Host.Press(mill.GrindModule.AutoSelectButton.SceneObject);
        game.Host.Advance(1);
        game.Host.Press(mill.GrindModule.AutoSelectButton.SceneObject); // the last ten
        game.Host.Advance(1);
        // Reaching 50 exactly is no reason to complain. The first two presses bring 40 and the
        // third the last ten; only the fourth asks for more than the mill takes.
        Assert.DoesNotContain("The mill takes 50 pieces at once.", game.Host.Texts());
        game.Host.Press(mill.GrindModule.AutoSelectButton.SceneObject);
        game.Host.Advance(1);
        Assert.Contains("The mill takes 50 pieces at once.", game.Host.Texts());
    }

    /// <summary>Beside the same bag, in the place of what the hero wears.</summary>
    [Theory]
    [InlineData(39)]
    [InlineData(40)]
    public void The_mill_comes_into_the_wardrobe(int clearedStage)
    {
        using var game = new TestGame();
        Stock(game, 3, clearedStage);
        AllRuneState runes = new();
        runes.AddRuneState(10001, 1);
        runes.AddRuneState(10002, 1);
        States.Instance.SetAllRuneState(runes);
        var wardrobe = Widget.Find<AvatarInfoPopup>();
        wardrobe.Show();
        game.Host.Advance(1);
        game.Host.Press(wardrobe.Information.Inventory.RuneButton.Tab.SceneObject); // the mill opens on the equipment all the same
        game.Host.Press(wardrobe.GrindButton.SceneObject);
        game.Host.Advance(1);
        // The mill opens from stage 40 on. At 39 the pair is true and false, so the hero's own
        // page stays; at 40 it is the other way round.
        Assert.Equal((clearedStage < 40, clearedStage >= 40), (wardrobe.Information.IsActive, wardrobe.GrindModule.IsActive));
        if (clearedStage < 40)
        {
            return;
        }

        var bag = wardrobe.Information.Inventory;
        game.Host.Press(bag.CostumeButton.Tab.SceneObject);
        // While the mill is open the bag stays on equipment, so pressing the costume tab changes
        // nothing.
        Assert.True(bag.EquipmentButton.Tab.IsOn);
        var blade = bag.Scroll.SceneObject.GetAllInChildren<InventoryCell>().First(cell => cell.Item is not null);
        // Pressing a piece again puts it back. The odd number of presses leaves the blade chosen,
        // which the grinding below relies on.
        foreach (var isTaken in (bool[])[true, false, true])
        {
            game.Host.Press(blade.SceneObject);
            game.Host.Advance(1);
            Assert.Equal(isTaken, blade.Item!.Marks.HasFlag(CellMarks.Taken));
        }

        game.Host.Press(wardrobe.GrindModule.GrindButton.Button.SceneObject);
        game.Host.Settle();
        Assert.Null(game.Run());
        // The reward has to be closed and the miller gone before the bag is looked at and the
        // wardrobe's buttons are pressed again.
        game.Host.Until(() => Widget.Find<MailRewardScreen>().IsActive());
        Widget.Find<MailRewardScreen>().Close(ignoreCloseAnimation: true);
        game.Host.Until(() => !Widget.Find<GrindingLoadingScreen>().IsActive());
        // Three blades less the one ground; the bag beside the mill must show this without being
        // opened anew.
        Assert.Equal(2, bag.GetModels(ItemType.Equipment).Count);
        game.Host.Press(wardrobe.DressButton.SceneObject);
        game.Host.Advance(1);
        Assert.Equal((true, false), (wardrobe.Information.IsActive, wardrobe.GrindModule.IsActive));
        game.Host.Press(wardrobe.GrindButton.SceneObject);
        game.Host.Advance(1);
        // Closing from the mill closes the whole wardrobe; it doesn't merely lead back to the
        // hero's clothes.
        game.Host.Press(wardrobe.CloseButton.SceneObject);
        game.Host.Advance(1);
        Assert.False(wardrobe.IsActive());
    }

    /// <summary>Another program with the same key was faster.</summary>
    [Theory]
    [InlineData(true, "Another game with your key was faster. Nothing happened here; try again.")]
    [InlineData(false, "What you have is still in the forge.")]
    public void The_miller_tells_why_there_is_nothing_to_grind(bool isGone, string told)
    {
        using var game = new TestGame();
        game.Host.ExpectError("Grinding: ");
        Stock(game, 3);
        Widget.Find<OneLineSystem>().Show();
        var mill = Widget.Find<Grind>();
        mill.Show();
        game.Host.Advance(1);
        game.Host.Press(mill.GrindModule.AutoSelectButton.SceneObject);
        game.Host.Press(mill.GrindModule.GrindButton.Button.SceneObject);
        game.Host.Settle();
        // The chain's bag is changed after the action was sent and the client isn't told, so the
        // page still counts on pieces that the chain will refuse.
        var bag = game.Chain.World.GetInventoryV2(GameWorld.Avatar(1));
        // The ids come from the newest call's first argument, so just the pieces that were really
        // sent are touched.
        var sent = Assert.IsType<Grinding>(game.Agent.Calls("EnqueueAction")[^1][0]).EquipmentIds;
        // The array is a snapshot, as the loop may take blades out of the very bag it reads from.
        foreach (var blade in bag.Equipments.Where(blade => sent.Contains(blade.ItemId)).ToArray())
        {
            blade.Update(1000);
            // Removal happens only when isGone is true, since && stops at a false left side.
            // Otherwise the blades stay in the bag, held back by the Update above, and the player
            // is told of the forge instead.
            _ = isGone && bag.RemoveNonFungibleItem(blade.ItemId);
        }

        // The changed bag counts only once it is written back into the world, and that must come
        // before the run.
        game.Chain.World = game.Chain.World.SetInventory(GameWorld.Avatar(1), bag);
        Assert.NotNull(game.Run());
        game.Host.Advance(1);
        Assert.Contains(told, game.Host.Texts());
    }

    [Fact]
    public void The_miller_gives_the_page_back_however_late_the_chain_is()
    {
        using var game = new TestGame();
        Stock(game, 3);
        var mill = Widget.Find<Grind>();
        mill.Show();
        game.Host.Advance(1);
        game.Host.Press(mill.GrindModule.AutoSelectButton.SceneObject);
        game.Host.Press(mill.GrindModule.GrindButton.Button.SceneObject);
        // The chain is never run here. Time alone unlocks the page, yet the payment is still
        // counted as one under way, because no answer has come.
        game.Host.Advance(12);
        Assert.Equal((true, 1), (mill.GrindModule.CanvasGroup.Interactable, LoadingHelper.CrystalPayments.Value));
    }

    /// <summary>One piece stays for each empty place of the album. The player's own hand may take even that.</summary>
    [Theory]
    [InlineData(false, 1, 0)]
    [InlineData(true, 2, 1)]
    public void What_the_album_lacks_is_not_ground_unasked(bool isPageFull, int chosen, int chosenBesideOwn)
    {
        using var game = new TestGame();
        Stock(game, 2);
        // With a rarer blade worn, the hero needs neither of the common ones, so the numbers below
        // depend on the album alone.
        var worn = (Equipment)ItemFactory.CreateItemUsable(TableSheets.Instance.EquipmentItemSheet[10151000], Guid.NewGuid(), 0);
        game.Chain.World = game.Chain.World.WithItem(1, worn);
        game.Reread();
        States.Instance.CurrentItemSlotStates[BattleType.Adventure].Equipments.Add(worn.ItemId);
        CollectionState album = new();
        // For a full page the ids of the rows that want this blade are entered as done. Otherwise
        // the filter lets nothing through and the album stays empty.
        album.Ids.UnionWith(TableSheets.Instance.CollectionSheet.Values
            .Where(row => isPageFull && row.Materials.Exists(place => place.ItemId == 10110000))
            .Select(row => row.Id));
        States.Instance.SetCollectionState(album);
        var mill = Widget.Find<Grind>();
        mill.Show();
        game.Host.Advance(1);
        game.Host.Press(mill.GrindModule.AutoSelectButton.SceneObject);
        // Of two blades one stays for an album that lacks it, so 1 is chosen; with the page full
        // both go.
        Assert.Equal(chosen, Taken());
        Widget.Find<OneLineSystem>().Show();
        game.Host.Press(mill.GrindModule.AutoSelectButton.SceneObject);
        game.Host.Advance(1);
        Assert.Contains(
            isPageFull ? "No piece to spare. Choose for yourself." : "The album still wants the rest. Choose for yourself.",
            game.Host.Texts());

        // The button for putting back everything wakes only with more than one piece chosen: off
        // for 1, on for 2.
        Assert.Equal(chosen > 1, mill.GrindModule.RemoveAllButton.Interactable);
        // Showing the mill again starts with nothing chosen. One blade is then taken by hand, and
        // the automatic choice may add the second only if the album doesn't want it: 1 + 0 or 1 +
        // 1.
        mill.Show();
        mill.GrindModule.Click(PiecesAt(mill).First(item => item.ItemBase!.Id == 10110000).ItemBase!);
        game.Host.Press(mill.GrindModule.AutoSelectButton.SceneObject);
        Assert.Equal(1 + chosenBesideOwn, Taken());

        mill.Show();
        // Both blades are taken by hand, even the one the album lacks. That is allowed, but it
        // brings the question once grinding is pressed.
        foreach (var item in PiecesAt(mill).Where(item => item.ItemBase!.Id == 10110000))
        {
            mill.GrindModule.Click(item.ItemBase!);
        }

        game.Host.Advance(1);
        game.Host.Press(mill.GrindModule.GrindButton.Button.SceneObject);
        game.Host.Advance(1);
        var question = Widget.Find<IconAndButtonSystem>();
        Assert.Equal(!isPageFull, question.IsActive());
        if (!isPageFull)
        {
            var name = L10nManager.LocalizeItemName(10110000);
            Assert.Equal(
                $"The album still wants: {name}\nWhat is ground is gone for good. Grind it?", question.UiBySystemType[0].ContentText.Text);
        }

        // Counts afresh at each call, so it follows every press and every new showing of the mill.
        int Taken() => PiecesAt(mill).Count(item => item.Taken.Value);
    }

    /// <summary>The host changes the price while the player is asked, and perhaps still waits for something else.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nobody_says_yes_to_a_price_that_has_changed(bool waits)
    {
        using var game = new TestGame();
        Stock(game, 3);
        var mill = Widget.Find<Grind>();
        mill.Show();
        game.Host.Advance(1);
        // All three are taken, the album's one included, so that pressing the button asks first
        // and sends nothing yet.
        foreach (var blade in States.Instance.CurrentAvatarState!.Inventory.Equipments)
        {
            mill.GrindModule.Click(blade);
        }

        if (waits)
        {
            // Another action is sent and left unanswered, which is what the client still waits for
            // when the price changes.
            ActionManager.Instance.ChargeActionPoint();
            Assert.True(game.Leave());
        }

        // Counted after the other action, so the final comparison shows whether any grinding was
        // sent.
        var sent = game.Agent.Calls("EnqueueAction").Count;
        game.Host.Advance(1);
        game.Host.Press(mill.GrindModule.GrindButton.Button.SceneObject);
        game.Host.Advance(1);
        var question = Widget.Find<IconAndButtonSystem>();
        Assert.True(question.IsActive());
        OldPrices.Note(nameof(CrystalEquipmentGrindingSheet));
        game.Host.Advance(1);
        // With nothing else under way the question closes by itself. While the client waits it
        // stays open, and the yes given below must then lead to nothing.
        Assert.Equal(waits, question.IsActive());
        if (waits)
        {
            game.Host.Press(question.UiBySystemType[0].ConfirmButton.SceneObject);
            game.Host.Advance(1);
        }

        // Both ways end alike: no question, no mill, and not one action more than before.
        Assert.Equal((false, false, sent), (question.IsActive(), mill.IsActive(), game.Agent.Calls("EnqueueAction").Count));
    }

    /// <summary>The header's menu leads to the hero from here, too.</summary>
    [Fact]
    public void What_the_hero_puts_on_meanwhile_leaves_the_mill_and_is_marked()
    {
        using var game = new TestGame();
        Stock(game, 3);
        var mill = Widget.Find<Grind>();
        mill.Show();
        game.Host.Advance(1);
        var blades = States.Instance.CurrentAvatarState!.Inventory.Equipments.ToArray();
        // Worn in the arena from the start, so choosing this blade brings a question of its own,
        // which is confirmed below.
        States.Instance.CurrentItemSlotStates[BattleType.Arena].Equipments.Add(blades[2].ItemId);
        Array.ForEach(blades, mill.GrindModule.Click);
        game.Host.Advance(1);
        game.Host.Press(Widget.Find<IconAndButtonSystem>().UiBySystemType[2].ConfirmButton.SceneObject);
        var hero = Widget.Find<AvatarInfoPopup>();
        hero.Show();
        game.Host.Advance(1);
        // The first blade is put on only after it was chosen, while the hero's page lies over the
        // mill.
        States.Instance.CurrentItemSlotStates[BattleType.Adventure].Equipments.Add(blades[0].ItemId);
        hero.Close();
        game.Host.Advance(1);
        // Each triple is piece, worn, chosen. The first was put on meanwhile and drops out, the
        // second is untouched, and the third stays chosen though worn, because the player has
        // already agreed to that.
        Assert.Equal(
            [(blades[0], true, false), (blades[1], false, true), (blades[2], true, true)],
            PiecesAt(mill).OrderBy(item => Array.IndexOf(blades, item.ItemBase))
                .Select(item => (item.ItemBase, item.Equipped.Value, item.Taken.Value)));
    }

    /// <summary>
    /// The scroll holds lines of several pieces each; they are joined into a new array, so clicking
    /// pieces while going through it is no trouble.
    /// </summary>
    private static InventoryItem[] PiecesAt(Grind mill) => [.. mill.GrindModule.GrindInventory.Scroll.ItemsSource.SelectMany(line => line)];
}
