/*
 * Checks crafts that follow rules of their own: recipes bound to an event, equipment made to
 * order, and an older cooking action that closed at a fixed block. Each test puts materials in the
 * bag and sets the height, tries the refusals first, and then runs the accepted craft and looks at
 * what was made and what was used up. Several refusals differ by a single block or a single piece
 * from the craft that passes.
 */
namespace Velmora.Tests.Action;

using Velmora.Action;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;
using Velmora.TableData.CustomEquipmentCraft;

/// <summary>Crafts of events, and of equipment to order.</summary>
public class SpecialCraftTests
{
    private readonly Game _game = new(clearedStage: 10);

    [Fact]
    public void Recipes_of_an_event_end_with_it()
    {
        var schedule = Game.Tables.Get<EventScheduleSheet>()[1001];
        _game.Give(305101, 10);
        // RecipeEndBlockIndex itself still counts as open. One block later the craft is refused,
        // and stepping back by one makes it pass.
        _game.Height = schedule.RecipeEndBlockIndex + 1;
        Assert.Contains("out of the range of the event schedule", _game.RefusalOf(Cook(10010001)), StringComparison.Ordinal);
        _game.Height--;
        // The height is now valid, so what remains wrong is the recipe, which belongs to another
        // event than 1001.
        Assert.Contains("is not matched with the event schedule id(1001).", _game.RefusalOf(Cook(10020001)), StringComparison.Ordinal);
        _game.Do(Cook(10010001));
        var food = Assert.Single(_game.Bag.Consumables);
        // The food becomes usable 45 blocks after the craft, and the recipe takes all 10 of the
        // material given above.
        Assert.Equal((250901, _game.Height + 45, 0), (food.Id, food.RequiredBlockIndex, _game.Count(305101)));

        EventConsumableItemCrafts Cook(int recipe) => new()
        {
            AvatarAddress = _game.Avatar, EventScheduleId = 1001, EventConsumableItemRecipeId = recipe,
        };
    }

    /// <summary>Materials that the recipe does not name count for nothing and are taken all the same.</summary>
    [Fact]
    public void The_player_chooses_the_materials_of_an_event()
    {
        foreach (var id in new[] { 305101, 306041, 303101 })
        {
            _game.Give(id, 100);
        }

        _game.Height = Game.Tables.Get<EventScheduleSheet>()[1004].StartBlockIndex;
        // Read from the bag and not assumed to be 100, so material held from the start does no
        // harm.
        var before = _game.Count(303101);
        // The pieces add up to 60, but 303101 is not in the recipe, so only 59 count.
        Assert.Contains("It required 60, But Player Has 59.", _game.RefusalOf(Craft((305101, 59), (303101, 1))), StringComparison.Ordinal);
        // The player may mix: 29 + 31 = 60 pieces of two named materials suffice for one product.
        // The 5 of 303101 add nothing and are still gone.
        _game.Do(Craft((305101, 29), (306041, 31), (303101, 5)));
        Assert.Equal((1, before - 5), (_game.Count(305001), _game.Count(303101)));

        EventMaterialItemCrafts Craft(params (int Id, int Count)[] materials) => new()
        {
            AvatarAddress = _game.Avatar,
            EventScheduleId = 1004,
            EventMaterialItemRecipeId = 10040011,
            MaterialsToUse = materials.ToDictionary(material => material.Id, material => material.Count),
        };
    }

    /// <summary>The second of two crafts reaches the next level of acquaintance and pays for it.</summary>
    [Fact]
    public void Custom_equipment_makes_friends()
    {
        var next = Game.Tables.Get<CustomEquipmentCraftRelationshipSheet>().Values.ElementAt(1);
        // Each craft adds one, so starting two below the level the second craft arrives exactly at
        // it.
        _game.World = _game.World.SetRelationship(_game.Avatar, next.Relationship - 2);
        var materials = Game.Tables.Get<MaterialItemSheet>().OrderedList!;
        var scroll = Kind(ItemSubType.Scroll);
        var circle = Kind(ItemSubType.Circle);
        // Just enough for two crafts with a random icon, which is why both counts must be zero at
        // the end.
        _game.Give(scroll, 8).Give(circle, 8);
        Assert.Equal("DuplicatedCraftSlotIndexException: Craft slot duplicated.", _game.RefusalOf(Order(0, 0)));
        // Same slots, but with an icon picked by the player. That costs more circles, so the 8 in
        // the bag no longer cover both crafts.
        var chosen = Order(0, 1);
        chosen.CraftList =
            [.. chosen.CraftList.Select(craft => craft with { IconId = Game.Tables.Get<CustomEquipmentCraftIconSheet>().First!.IconId })];
        Assert.StartsWith($"NotEnoughItemException: Insufficient material {circle}: 8 needed", _game.RefusalOf(chosen));
        // With random icons the scrolls and circles suffice, and what is missing now is the
        // material for the next level. It is given right after this, so the same order can pass.
        Assert.StartsWith("NotEnoughItemException: Insufficient material 305002", _game.RefusalOf(Order(0, 1)));
        _game.Give(next.MaterialCosts[0].ItemId, next.MaterialCosts[0].Amount);

        // DrawsOf also carries out the order, so the counts and the relationship below are those
        // after both crafts.
        var draws = _game.DrawsOf(Order(0, 1));
        Assert.Equal((0, 0, next.Relationship), (_game.Count(scroll), _game.Count(circle), _game.World.GetRelationship(_game.Avatar)));
        Assert.All(_game.Bag.Equipments, equipment =>
        {
            // The order left the icon to chance, so a nonzero id shows that one was drawn.
            Assert.True(equipment is { ByCustomCraft: true, CraftWithRandom: true } && equipment.IconId != 0);
            Assert.Equal(
                (_game.Height + 1800, equipment.GetOptionCount()), (equipment.RequiredBlockIndex, equipment.OptionCountFromCombination));
        });
        // The order of the draws matters as well as their ranges: with the same seed, drawing in
        // another order would give other equipment.
        Assert.Equal(["new source", "16 bytes", "1..100001", "0..5", "1..100001"], draws[..5]);
        Assert.Equal(4, draws.Count(draw => draw == "16 bytes"));

        // Takes the first material of the kind in the order of the sheet.
        int Kind(ItemSubType kind) => materials.First(row => row.ItemSubType == kind).Id;

        CustomEquipmentCraft Order(params int[] slots) => new()
        {
            AvatarAddress = _game.Avatar,
            CraftList = [.. slots.Select(slot => new CustomCraftData(1, slot, CustomEquipmentCraft.RandomIconId))],
        };
    }

    [Fact]
    public void The_older_kitchen_closed_at_its_block()
    {
        _game.Give(302001, 3).Give(302002, 1);
        var slot = CombinationSlotState.DeriveAddress(_game.Avatar, 1);
        // This action reads the slot from an address derived from the avatar and the index, so a
        // state is stored there before it can cook.
        _game.World = _game.World.SetLegacyState(slot, new CombinationSlotState(slot, 1).Serialize());
        var cook = new CombinationConsumable5 { AvatarAddress = _game.Avatar, RecipeId = 1, SlotIndex = 1 };
        // 2448001 is the first block at which the action is refused; one block earlier it still
        // works.
        _game.Height = 2448001;
        Assert.StartsWith("ActionObsoletedException", _game.RefusalOf(cook));
        _game.Height--;
        _game.Do(cook);
        Assert.Equal(250101, Assert.Single(_game.Bag.Consumables).Id);
        // Sent again at the same height, the craft finds its slot still taken by the first one.
        Assert.StartsWith("CombinationSlotUnlockException", _game.RefusalOf(cook));
    }
}
