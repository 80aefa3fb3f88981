/*
 * Tests how equipment gains experience, level, cost and waiting time when swords or hammers are
 * used up on it. The constructor puts one sword into the bag as the target, and Enhance builds the
 * action for it. Tests either run the action and read bag, slot and balances, or compare the start
 * of a refusal, which leaves the world unchanged. The last test runs older action versions against
 * a world with older state.
 */
namespace Velmora.Tests.Action;

using Velmora.Action;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

public class EnhancementTests
{
    private const int Sword = 10110000;
    private const int Hammer = 600301;
    private const int StrongHammer = 600303;

    private readonly Game _game = new();
    private readonly Guid _target;

    /// <summary>
    /// The target takes the first id of the game's counter; swords given later take the following
    /// ones.
    /// </summary>
    public EnhancementTests() => _target = _game.GiveEquipment(Sword);

    /// <summary>Weapons of the first grade rise at 20, 40, 70, 110 and 160 points; each sword brings 10, a hammer 10 or 160.</summary>
    [Fact]
    public void The_level_follows_the_experience()
    {
        (int Swords, int Hammers, int Level, long Exp, int Gold, long Blocks)[] cases =
        [
            (0, 0, 0, 10, 0, 0),
            (1, 0, 1, 20, 0, 20),
            (2, 0, 1, 30, 0, 20),
            (3, 1, 2, 50, 0, 40),
            (9, 0, 3, 100, 0, 60),
            (10, 0, 4, 110, 1, 80),
            (5, 10, 5, 160, 3, 100),
        ];
        // The target brings 10 points of its own. For 3 swords and 1 hammer that makes 10 + 30 +
        // 10 = 50, past 40 but short of 70, so level 2; the table adds 20 blocks of waiting per
        // level.
        foreach (var c in cases)
        {
            // A new game for each case, because the action uses up materials and gold and leaves
            // slot 0 busy.
            var game = new Game();
            var target = game.GiveEquipment(Sword);
            Guid[] materials = [.. Enumerable.Range(0, c.Swords).Select(_ => game.GiveEquipment(Sword))];
            game.Give(Hammer, 20).Give(GameWorld.Gold * 100);
            // Without a boost schedule a hammer counts with its plain 10 points, which the table
            // relies on.
            game.World = game.World.RemoveLegacyState(Addresses.GetSheetAddress<BoostScheduleSheet>());
            // The material ids are passed twice, yet experience and result must count each sword
            // once. A case without hammers passes an empty map, not an entry of 0, which would be
            // refused.
            game.Do(new ItemEnhancement
            {
                AvatarAddress = game.Avatar,
                ItemId = target,
                MaterialIds = [.. materials, .. materials],
                Hammers = c.Hammers == 0 ? [] : new() { [Hammer] = c.Hammers },
            });

            var equipment = Assert.Single(game.Bag.Equipments);
            var result = (ItemEnhancement13.ResultModel)game.World.GetAllCombinationSlotState(game.Avatar).GetSlot(0).Result!;
            Assert.Equal(
                (target, c.Level, c.Exp, game.Height + c.Blocks),
                (equipment.ItemId, equipment.Level, equipment.Exp, equipment.RequiredBlockIndex));
            // The gold moves from the player to the reward pool, so both balances are checked
            // against the same cost.
            Assert.Equal(
                (GameWorld.Gold * (100 - c.Gold), GameWorld.Gold * c.Gold),
                (game.Balance(GameWorld.Gold), game.Balance(GameWorld.Gold, Addresses.RewardPool)));
            Assert.Equal((c.Swords, c.Gold, 20 - c.Hammers), (result.MaterialItemIdList.Count(), (int)result.Gold, game.Count(Hammer)));
            // The slot's result also keeps the item as it was before the enhancement, at level 0.
            Assert.Equal(0, ((Equipment)result.PreItemUsable!).Level);
        }
    }

    [Fact]
    public void Another_enhancement_costs_only_what_it_adds()
    {
        // The target's 10 points and 10 swords make 110: level 4, 1 gold and 80 blocks.
        _game.Give(GameWorld.Gold * 100).Do(Enhance(_target, Swords(10)));
        // The equipment may not be enhanced again until those 80 blocks have passed.
        _game.Height += 80;
        _game.Do(Enhance(_target, Swords(5)));
        var equipment = Assert.Single(_game.Bag.Equipments);
        // Five more swords bring 160 points and level 5, which from the start would cost 3 gold
        // and 100 blocks. With 1 gold and 80 blocks already behind it, the step adds 2 gold and 20
        // blocks, leaving 97 gold.
        Assert.Equal(
            (5, _game.Height + 20, GameWorld.Gold * 97), (equipment.Level, equipment.RequiredBlockIndex, _game.Balance(GameWorld.Gold)));

        List<Guid> Swords(int count) => [.. Enumerable.Range(0, count).Select(_ => _game.GiveEquipment(Sword))];
    }

    [Fact]
    public void Refusals_in_the_order_of_the_checks()
    {
        var other = _game.GiveEquipment(Sword);
        var armor = _game.GiveEquipment(10210000);
        var aura = _game.GiveEquipment(10610001);
        // The game stands at block 1, so an item locked until block 9 can serve neither as target
        // nor as material.
        var late = _game.GiveEquipment(Sword, requiredBlockIndex: 9);
        // One hammer makes the last two cases differ: asking for 2 is refused, asking for 1 is
        // accepted.
        _game.Give(Hammer, 1);
        (string Refusal, ItemEnhancement Action)[] cases =
        [
            ("ItemDoesNotExistException: [us] Aborted as the NonFungibleItem", Enhance(Guid.Empty)),
            ("RequiredBlockIndexException: [us] Aborted as the equipment to enhance", Enhance(late)),
            ("InvalidItemTypeException: target equipment(Aura) does not allow use hammer", Enhance(aura, hammer: (1, 1))),
            ("InvalidItemCountException: target material is not hammer", Enhance(_target, hammer: (1, 1))),
            ("InvalidItemCountException: material or hammer must be greater than 0", Enhance(_target, hammer: (Hammer, 0))),
            ("InvalidItemCountException", Enhance(_target, [.. Enumerable.Range(0, 51).Select(i => new Guid(i, 0, 0, new byte[8]))])),
            ("NotEnoughMaterialException: [us] Aborted as the signer does not have", Enhance(_target, [Guid.Empty])),
            ("RequiredBlockIndexException: [us] Aborted as the material", Enhance(_target, [late])),
            ("InvalidMaterialException: [us] Aborted as an equipment to enhance", Enhance(_target, [_target])),
            ("InvalidMaterialException: [us] Aborted as the material item is not a Weapon, but Armor.", Enhance(_target, [armor])),
            ("NotEnoughMaterialException: not enough hammer material(600301)", Enhance(_target, hammer: (Hammer, 2))),
            ("accepted", Enhance(_target, [other], (Hammer, 1))),
        ];
        // The 51 ids in the table are all different, so removing duplicates cannot bring them
        // under the limit. They include ids that are not in the bag, so the refusal by count also
        // shows that the count is checked before ownership.
        Assert.All(cases, c => Assert.StartsWith(c.Refusal, _game.RefusalOf(c.Action)));
    }

    /// <summary>
    /// The strong hammer has 160 points. A factor of 100 is capped at three times that, 480; a
    /// factor of 0.1 does not go below 160; an addition of 40 gives 200.
    /// </summary>
    [Theory]
    [InlineData("MUL", "100", 480)]
    [InlineData("MUL", "0.1", 160)]
    [InlineData("ADD", "40", 200)]
    public void Boosts_of_hammers_have_bounds(string op, string value, long exp)
    {
        var boosts = new BoostScheduleSheet();
        // The star as target id lets the row apply to the strong hammer, and block 1, asked for
        // below, lies within 0 to 100.
        boosts.Set($"id,target,target_id,op,value,start_block,end_block\n1,ENHANCEMENT_HAMMER_EXP,*,{op},{value},0,100");
        var boost = boosts.FindActive(BoostScheduleSheet.Targets.EnhancementHammerExp, StrongHammer, 1);
        Assert.NotNull(boost);
        Assert.Equal(exp, ItemEnhancement.GetHammerExp(Game.Tables.Get<EnhancementCostSheetV3>(), StrongHammer, boost));
    }

    /// <summary>The earlier versions at their last blocks, on tables of their time.</summary>
    [Fact]
    public void Earlier_versions_still_run_where_they_ran()
    {
        var material = _game.GiveEquipment(Sword);
        _game.Give(GameWorld.Gold * 100);
        // Takes away the newer cost sheet and adds a slot under its own address, where the older
        // actions and the legacy read below look for it.
        _game.World = _game.World
            .RemoveLegacyState(Addresses.GetSheetAddress<EnhancementCostSheetV3>())
            .SetLegacyState(
                CombinationSlotState.DeriveAddress(_game.Avatar, 0),
                new CombinationSlotState(CombinationSlotState.DeriveAddress(_game.Avatar, 0), 0).Serialize());
        (SingleEnhancement Action, long LastBlock, string TooLate)[] cases =
        [
            (new ItemEnhancement7(), 2448000, "ActionObsoletedException: Operation is not valid"),
            (new ItemEnhancement9(), 4390272, "ActionObsoletedException: Operation is not valid"),
            (new ItemEnhancement10(), 4374195, "ActionObsoletedException: ItemEnhancement10"),
            (new ItemEnhancement11(), 9999999, "accepted"),
        ];
        foreach (var (action, lastBlock, tooLate) in cases)
        {
            action.ItemId = _target;
            action.MaterialId = material;
            action.AvatarAddress = _game.Avatar;
            _game.Height = lastBlock;
            // The result stays in a local world, so each version starts from the same target and
            // material.
            var world = _game.World.Run(action, _game.Player, lastBlock, seed: 5);
            var equipment = Assert.Single(world.GetInventoryV2(_game.Avatar).Equipments);
            var slot = world.GetCombinationSlotStateLegacy(_game.Avatar, 0)!;
            Assert.Equal((equipment.ItemId, equipment.RequiredBlockIndex), (slot.Result!.ItemUsable!.ItemId, slot.WorkCompleteBlockIndex));
            // One block past the last valid one the same action must be refused, except for the
            // version that is still accepted.
            _game.Height++;
            Assert.StartsWith(tooLate, _game.RefusalOf(action));
        }
    }

    private ItemEnhancement Enhance(Guid itemId, List<Guid>? materials = null, (int Id, int Count)? hammer = null) => new()
    {
        AvatarAddress = _game.Avatar,
        ItemId = itemId,
        MaterialIds = materials ?? [],
        Hammers = hammer is { } h ? new() { [h.Id] = h.Count } : [],
    };
}
