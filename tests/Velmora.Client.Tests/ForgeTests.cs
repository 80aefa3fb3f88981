/*
 * Feeds blades and hammers to another blade through the Enhancement page and compares the outcome
 * on the chain with EnhancementPreview. Each test stocks the bag, presses its way to an upgrade,
 * lets game.Run carry out what was sent and then reads the grown blade from States. The blade is
 * found again by its ItemId, as equal blades share their sheet id.
 */
namespace Velmora.Client.Tests;

using Velmora.Game;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.Tests;
using Velmora.UI;

public class ForgeTests
{
    private const int Hammer = 600301;

    [Fact]
    public void A_blade_swallows_others_and_grows()
    {
        using var game = new TestGame();
        Stock(game, 4);
        var fire = Widget.Find<Enhancement>();
        fire.Show();
        game.Host.Advance(1);
        // The first blade is the one to grow; the other three are there to be swallowed.
        var blades = fire.enhancementInventory.Items.Where(entry => entry.Item is Equipment).Select(entry => (Equipment)entry.Item).ToArray();
        fire.Click(blades[0]);
        // With a blade but nothing to feed it, there is no upgrade to press yet.
        Assert.False(fire.upgradeButton.Button.Interactable);
        game.Host.Press(fire.autoSelectButton.SceneObject);
        game.Host.Press(fire.upgradeButton.Button.SceneObject);
        game.Host.Settle();
        Assert.Equal(CombinationSlot.SlotUIState.Appraise, Widget.Find<CombinationSlotsPopup>().slots[0].UIState);
        // The forecast is made before the chain runs, from the same three blades of one piece each
        // that the automatic choice should have taken.
        var expected = new EnhancementPreview(blades[0], blades.Skip(1).Select(blade => ((ItemBase)blade, 1))).TargetExp;

        Assert.Null(game.Run());
        var grown = Assert.Single(States.Instance.CurrentAvatarState!.inventory.Equipments, item => item.ItemId == blades[0].ItemId);
        Assert.Equal(expected, grown.Exp);
        Assert.DoesNotContain(States.Instance.CurrentAvatarState!.inventory.Equipments, item => blades.Skip(1).Any(blade => blade.ItemId == item.ItemId));
    }

    /// <summary>What a preview promises is what the chain does, whatever goes into the fire.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(40)]
    public void The_preview_keeps_its_word(int hammers)
    {
        using var game = new TestGame();
        Stock(game, 2);
        var fire = Widget.Find<Enhancement>();
        fire.Show();
        game.Host.Advance(1);
        var things = fire.enhancementInventory.Items.Select(entry => entry.Item).ToArray();
        var blades = things.OfType<Equipment>().ToArray();
        // This list repeats by hand what is clicked below. The two must stay in step, or the
        // preview would speak of another fire than the page.
        List<(ItemBase, int)> materials = [(blades[1], 1)];
        fire.Click(blades[0]);
        fire.Click(blades[1]);
        if (hammers > 0)
        {
            var hammer = things.First(item => item.Id == Hammer);
            materials.Add((hammer, hammers));
            fire.Click(hammer);
            game.Host.Advance(1);
            var count = Widget.Find<AddHammerPopup>();
            // Each button adds one to its own decimal place, units first, hence the reversal. For
            // 40 the digits come as 0 and 4: button 0 is left alone and button 1 is pressed four
            // times.
            foreach (var digit in $"{hammers}".Reverse().Index())
            {
                for (var i = 0; i < digit.Item - '0'; i++)
                {
                    game.Host.Press(count.hammerCountEditable.addButtons[digit.Index].SceneObject);
                }
            }

            game.Host.Press(count.applyButton.SceneObject);
            game.Host.Advance(1);
        }

        EnhancementPreview preview = new(blades[0], materials);
        Assert.Equal($"+{preview.TargetLevel}", fire.nextLevelText.Text);
        game.Host.Press(fire.upgradeButton.Button.SceneObject);
        game.Host.Settle();
        Assert.Null(game.Run());
        var grown = Assert.Single(States.Instance.CurrentAvatarState!.inventory.Equipments, item => item.ItemId == blades[0].ItemId);
        // Level and experience must match exactly, but the base stat may grow by anything between
        // the sheet's minimum and maximum, so only its range can be checked.
        var (least, most) = preview.Grow(preview.Info.MainStat.baseValue, row => (row.BaseStatGrowthMin, row.BaseStatGrowthMax));
        Assert.Equal((preview.TargetLevel, preview.TargetExp), (grown.level, grown.Exp));
        Assert.InRange(grown.StatsMap.GetBaseStat(grown.UniqueStatType), least, most);
    }

    /// <summary>Some equal blades and a heap of hammers.</summary>
    private static void Stock(TestGame game, int blades)
    {
        game.ChooseHero(clearedStage: 50);
        var tables = TableSheets.Instance;
        for (var i = 0; i < blades; i++)
        {
            game.Chain.World = game.Chain.World.WithItem(1, ItemFactory.CreateItemUsable(tables.EquipmentItemSheet[10110000], Guid.NewGuid(), 0));
        }

        game.Chain.World = game.Chain.World.WithItem(1, ItemFactory.CreateMaterial(tables.MaterialItemSheet[Hammer]), 100);
        // The client has to take in the new bag before a page is opened. The read is asynchronous,
        // so the host keeps turning until it is done.
        var read = States.Instance.AddOrReplaceAvatarStateAsync(GameWorld.Avatar(1), 0);
        game.Host.Until(() => read.IsCompleted, realTime: true);
    }
}
