/*
 * Tests the actions by which a character spends crystals, gold, dust, medals or equipment on
 * slots, recipes, runes, pets and new items. A test usually hands out what is needed, notes the
 * balances, runs the action through Do or DrawsOf, which keep the result, and compares what was
 * taken with the price in the tables. RefusalOf runs an action without keeping its result, so
 * refused cases can come before the real one on the same world. Where a refused case needs a
 * changed world, the test saves the old one and puts it back.
 */
namespace Velmora.Tests.Action;

using Tagvex.Types;
using Velmora.Action;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Unlocks, summons, runes, pets, synthesis and grinding.</summary>
public class WorkshopTests
{
    private const int ApStone = 500000;
    /// <summary>
    /// The item that summons are paid with.
    /// </summary>
    private const int MedalId = 800201;

    private static readonly int AuraPrice = Game.Tables.Get<EquipmentSummonSheet>()[10001].CostMaterialCount;

    /// <summary>
    /// Twenty cleared stages satisfy recipes that ask for stage 2 or 3 and just miss the one that
    /// asks for 21.
    /// </summary>
    private readonly Game _game = new(clearedStage: 20);

    [Fact]
    public void Slots_open_for_their_price()
    {
        var prices = Game.Tables.Get<UnlockCombinationSlotCostSheet>();
        var crystals = Currencies.Crystal * prices[4].CrystalPrice;
        var gold = GameWorld.Gold * prices[7].QmzPrice;
        // Gives the exact prices of slots 4, 5 and 7 and no ruby dust, so that slot 6 can be
        // refused for want of it.
        _game.Give(crystals).Give(600201, prices[5].GoldenDustPrice).Give(gold);
        Assert.Equal("SlotAlreadyUnlockedException: [UnlockRuneSlot] Index : 3", _game.RefusalOf(Unlock(3)));
        Assert.Equal("InvalidSlotIndexException: [UnlockRuneSlot] Index : 8", _game.RefusalOf(Unlock(8)));
        Assert.Equal(
            $"NotEnoughMaterialException: Not enough ruby dust to open slot: needs {prices[6].RubyDustPrice}", _game.RefusalOf(Unlock(6)));
        Assert.StartsWith("FailedLoadStateException: [us]Aborted as the avatar state", _game.RefusalOf(Unlock(4), GameWorld.Player(5)));

        _game.Do(Unlock(4)).Do(Unlock(5)).Do(Unlock(7));
        Assert.Equal(
            [0, 1, 2, 3, 4, 5, 7], _game.World.GetAllCombinationSlotState(_game.Avatar).Where(s => s.IsUnlocked).Select(s => s.Index));
        // Dust and gold end at zero, which shows that exactly the table price was taken. Crystals
        // are checked by what reached the reward pool instead.
        Assert.Equal((0, GameWorld.Gold * 0), (_game.Count(600201), _game.Balance(GameWorld.Gold)));
        Assert.Equal(
            (crystals, gold),
            (_game.Balance(Currencies.Crystal, Addresses.RewardPool), _game.Balance(GameWorld.Gold, Addresses.RewardPool)));
        Assert.StartsWith("SlotAlreadyUnlockedException", _game.RefusalOf(Unlock(5)));

        UnlockCombinationSlot Unlock(int index) => new() { AvatarAddress = _game.Avatar, SlotIndex = index };
    }

    /// <summary>Four weapons, the first one free; the last cannot be had.</summary>
    [Fact]
    public void Recipes_open_one_after_the_other()
    {
        // A small table of its own: recipes 1 to 5 cost 0, 10, 20, 30 and 1 crystals and need
        // stages 1, 2, 3, 21 and 999.
        const string Recipes =
            "Id,ResultEquipmentId,MaterialId,MaterialCount,RequiredActionPoint,RequiredGold,RequiredBlockIndex,UnlockStage," +
            "SubRecipeId1,SubRecipeId2,SubRecipeId3,CRYSTAL,ItemSubType\n" +
            "1,10110000,303101,7,0,0,45,1,,,,0,Weapon\n2,10110000,303101,7,0,0,45,2,,,,10,Weapon\n" +
            "3,10110000,303101,7,0,0,45,3,,,,20,Weapon\n4,10110000,303101,7,0,0,45,21,,,,30,Weapon\n" +
            "5,10110000,303101,7,0,0,45,999,,,,1,Weapon";
        _game.World = _game.World.SetLegacyState(Addresses.GetSheetAddress<EquipmentItemRecipeSheet>(), (Text)Recipes);
        var held = _game.Balance(Currencies.Crystal);
        (string Refusal, int[] Ids)[] cases =
        [
            ("InvalidRecipeIdException", []),
            ("InvalidRecipeIdException", [1]),
            ("InvalidRecipeIdException: unlock 2 first.", [3]),
            ("NotEnoughClearedStageLevelException: clear 21 first.", [2, 3, 4]),
            ("InvalidRecipeIdException: recipe: 5 cannot be unlocked.", [2, 5]),
            ("accepted", [3, 2, 2]),
        ];
        // Recipe 5 is refused as impossible before anyone asks for recipe 4, which stands in front
        // of it and is missing too. Ids may come in any order and may repeat.
        Assert.All(cases, c => Assert.StartsWith(c.Refusal, _game.RefusalOf(Unlock(c.Ids))));

        _game.Do(Unlock(3, 2, 2));
        // The repeated 2 is paid once: 10 + 20 = 30, not 40.
        Assert.Equal(held - (Currencies.Crystal * 30), _game.Balance(Currencies.Crystal));
        // The free first recipe is written into the list along with the bought ones, in ascending
        // order.
        Assert.Equal(Tree.Of("[\"1\" \"2\" \"3\"]"), _game.World.GetLegacyState(_game.Avatar.Derive("recipe_ids")));
        Assert.Equal("AlreadyRecipeUnlockedException: recipe: 3 already unlocked.", _game.RefusalOf(Unlock(3)));

        // Once open, now closed for all: it must not be paid for again.
        _game.World = _game.World.SetLegacyState(_game.Avatar.Derive("recipe_ids"), Tree.Of("[\"1\" \"5\"]"));
        Assert.Equal("InvalidRecipeIdException: recipe: 5 cannot be unlocked.", _game.RefusalOf(Unlock(5)));

        // New tables have made the recipe before it free: nobody can pay for that one any more.
        Assert.Equal("InvalidRecipeIdException: unlock 2 first.", _game.RefusalOf(Unlock(3)));
        // The pattern includes the stage, so it hits recipe 2 alone; recipe 4 has "45,21," and
        // stays as it is. The price of 10 becomes 0, and recipe 3 can then be bought although 2 is
        // not in the stored list.
        _game.World = _game.World.SetLegacyState(
            Addresses.GetSheetAddress<EquipmentItemRecipeSheet>(),
            (Text)Recipes.Replace("45,2,,,,10,", "45,2,,,,0,", StringComparison.Ordinal));
        Assert.Equal("accepted", _game.RefusalOf(Unlock(3)));

        UnlockEquipmentRecipe Unlock(params int[] ids) => new() { AvatarAddress = _game.Avatar, RecipeIds = [.. ids] };
    }

    [Fact]
    public void A_rune_slot_opens_for_all_battles()
    {
        // Takes the first slot that is locked by default and sold for crystals, so the test does
        // not rely on a fixed index.
        var locked =
            new RuneSlotState(BattleType.Adventure).GetRuneSlot().First(slot => slot.IsLock && slot.RuneSlotType is RuneSlotType.Crystal);
        _game.Give(Currencies.Crystal * 1000000);
        var unlock = new UnlockRuneSlot { AvatarAddress = _game.Avatar, SlotIndex = locked.Index };
        Assert.StartsWith("FailedLoadStateException", _game.RefusalOf(unlock, GameWorld.Player(5)));

        // Without a price in the configuration it is not free but not to be had.
        var world = _game.World;
        // Replaces the whole configuration by one with a single unrelated key. The world saved
        // above is not altered by this and is put back afterwards, or the purchase below would
        // fail as well.
        _game.World = world.SetLegacyState(Addresses.GameConfig, new GameConfigState("key,value\nhourglass_per_block,3").Serialize());
        Assert.StartsWith("ArgumentOutOfRangeException", _game.RefusalOf(unlock));
        _game.World = world;
        var crystals = _game.Balance(Currencies.Crystal);
        _game.Do(unlock);
        Assert.Equal((RuneType.Stat, Currencies.Crystal * 20000), (locked.RuneType, crystals - _game.Balance(Currencies.Crystal)));
        // The slots of each battle type are stored at an address of their own, so one purchase has
        // to write all four.
        Assert.All(
            [BattleType.Adventure, BattleType.Arena, BattleType.Raid, BattleType.InfiniteTower],
            battle => Assert.False(new RuneSlotState((List)_game.World.GetLegacyState(RuneSlotState.DeriveAddress(_game.Avatar, battle))!)
                .GetRuneSlot().Single(slot => slot.Index == locked.Index).IsLock));
        Assert.StartsWith("SlotIsAlreadyUnlockedException: [RuneSlotState] Index", _game.RefusalOf(unlock));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(10, 11)]
    [InlineData(100, 110)]
    public void Summons_bring_one_more_for_every_ten(int count, int results)
    {
        _game.Give(MedalId, 10000);
        // Counted after the medals are handed out, so the difference below is the price alone.
        var held = _game.Count(MedalId);
        var draws = _game.DrawsOf(new AuraSummon { AvatarAddress = _game.Avatar, GroupId = 10001, SummonCount = count });
        // The price follows the number asked for and not the number received: ten are paid and
        // eleven arrive.
        Assert.Equal((results, held - (count * AuraPrice)), (_game.Bag.Equipments.Count(), _game.Count(MedalId)));
        // Each item takes one draw of 16 bytes, the size of a Guid, so these draws count the items
        // made.
        Assert.Equal(results, draws.Count(draw => draw == "16 bytes"));

        // The recipes of many are drawn before the first item, that of one right before it.
        Assert.Equal(results + 1, draws.IndexOf("16 bytes"));

        // Costumes and runes are asked for ten at most, so the row for 100 repeats that for 10
        // here and its 110 results are cut to 11.
        _game.Do(new CostumeSummon { AvatarAddress = _game.Avatar, GroupId = 50001, SummonCount = Math.Min(count, 10) });
        Assert.Equal(Math.Min(results, 11), _game.Bag.Costumes.Count());

        _game.Do(new RuneSummon { AvatarAddress = _game.Avatar, GroupId = 20001, SummonCount = Math.Min(count, 10) });
        var stones = Game.Tables.Get<RuneSheet>().Values.Select(row => _game.Balance(Currencies.GetRune(row.Ticker), _game.Avatar));
        // Adds up the avatar's balances of all rune kinds, since chance decides which ones arrive.
        // The total is 20 after one summon and 120 after ten.
        Assert.Equal(
            10 * (Math.Min(results, 11) + 1), (int)stones.Aggregate(System.Numerics.BigInteger.Zero, (sum, stone) => sum + stone.RawValue));
    }

    [Fact]
    public void Refused_summons()
    {
        Assert.Equal(
            "InvalidSummonCountException: [us] Given summonCount 11 is not valid. Please use 1 or 10 or 100",
            _game.RefusalOf(new RuneSummon { AvatarAddress = _game.Avatar, GroupId = 20001, SummonCount = 11 }));
        // SummonCount is not set and therefore 0, which is refused like any other number outside
        // the list.
        Assert.Equal(
            "InvalidSummonCountException: [us] Given summonCount 0 is not valid. Please use 1 or 10 or 100.",
            _game.RefusalOf(new CostumeSummon { AvatarAddress = _game.Avatar, GroupId = 50001 }));
        Assert.Equal(
            "RowNotInTableException: [us] Failed to get 7 in EquipmentSummonSheet",
            _game.RefusalOf(new AuraSummon { AvatarAddress = _game.Avatar, GroupId = 7, SummonCount = 1 }));
        // The medals held at the start do not pay for ten summons. The message names the price of
        // a single one, so the expected text does not multiply it.
        Assert.Equal(
            $"NotEnoughMaterialException: [us] Aborted as the player has no enough material ({MedalId} * {AuraPrice})",
            _game.RefusalOf(new AuraSummon { AvatarAddress = _game.Avatar, GroupId = 10001, SummonCount = 10 }));
    }

    [Fact]
    public void Every_try_for_a_rune_is_paid()
    {
        var stone = Currencies.GetRune(Game.Tables.Get<RuneSheet>()[10001].Ticker);
        var price = Currencies.Crystal * Game.Tables.Get<RuneCostSheet>()[10001].Cost[0].CrystalQuantity;
        var crystals = _game.Balance(Currencies.Crystal);
        // The division rounds down, giving the largest number of tries the crystals can pay for at
        // the price of the first level.
        var tries = (int)(crystals.RawValue / price.RawValue);
        // One stone for each try, so that with one try more it is the crystals that the message
        // reports as short.
        _game.Give(stone * tries, _game.Avatar);
        var stones = _game.Balance(stone, _game.Avatar);
        Assert.StartsWith("TryCountIsZeroException", _game.RefusalOf(Raise(0)));
        Assert.EndsWith(": Maybe max level reached", _game.RefusalOf(Raise(int.MaxValue - 1)));
        Assert.Contains($"[crystal:{crystals} < {price * (tries + 1)}]", _game.RefusalOf(Raise(tries + 1)), StringComparison.Ordinal);
        _game.Do(Raise(tries));
        // The level equals the number of tries, so none of them failed, and each one was paid at
        // the same price.
        Assert.Equal(tries, _game.World.GetRuneState(_game.Avatar, out _).GetRuneState(10001).Level);
        Assert.Equal(
            (crystals - (price * tries), stones - (stone * tries)),
            (_game.Balance(Currencies.Crystal), _game.Balance(stone, _game.Avatar)));

        RuneEnhancement Raise(int tries) => new() { AvatarAddress = _game.Avatar, RuneId = 10001, TryCount = tries };
    }

    [Fact]
    public void A_pet_grows_for_the_stones_of_all_levels_between()
    {
        var stone = Currencies.GetSoulStone(Game.Tables.Get<PetSheet>()[1001].SoulStoneTicker);
        // Going from no pet to level 3 costs the first three entries of the table together, not
        // just the third.
        var cost = Game.Tables.Get<PetCostSheet>()[1001].Cost.Take(3).Sum(level => level.SoulStoneQuantity);
        // The gold goes to the player but the stones to the avatar, where they are looked up
        // below.
        _game.Give(GameWorld.Gold * 1000).Give(stone * cost, _game.Avatar);
        var held = _game.Balance(stone, _game.Avatar);
        _game.Do(new PetEnhancement { AvatarAddress = _game.Avatar, PetId = 1001, TargetLevel = 3 });
        Assert.Equal(stone * cost, held - _game.Balance(stone, _game.Avatar));
    }

    [Fact]
    public void Synthesis_takes_multiples_and_a_stone_for_missing_action_points()
    {
        Guid[] auras = [.. Enumerable.Range(0, 20).Select(_ => _game.GiveEquipment(10610001))];
        // One point less than a synthesis costs, so it cannot go ahead without a stone.
        _game.World = _game.World.SetActionPoint(_game.Avatar, 4);
        Assert.Equal("NotEnoughActionPointException: Action point is not enough. for synthesize.", _game.RefusalOf(Synthesize(auras)));
        var stones = _game.Count(ApStone);
        var synthesis = Synthesize(auras);
        synthesis.ChargeAp = true;
        // Nineteen auras are not a multiple of what one result needs. The next case has 21 because
        // the first aura is named twice, and there the item itself is refused, not the number.
        Assert.StartsWith(
            "NotEnoughMaterialException: Aborted as the number of materials", _game.RefusalOf(Synthesize(auras[1..], charge: true)));
        Assert.StartsWith(
            "NotEnoughMaterialException: [us] Aborted as the material item",
            _game.RefusalOf(Synthesize([.. auras, auras[0]], charge: true)));
        _game.Do(synthesis);
        // Twenty auras give four, so five go into each. The stone sets the points to the full 120
        // before 5 are taken; the 4 left from before are not added, or 119 would remain.
        Assert.Equal((4, 115L, stones - 1), (_game.Bag.Equipments.Count(), _game.World.GetActionPoint(_game.Avatar), _game.Count(ApStone)));
        Assert.DoesNotContain(_game.Bag.Equipments, aura => auras.Contains(aura.ItemId));

        var forbidden = Synthesize([_game.GiveEquipment(10660004)]);
        // The grade is set to that of the aura; the helper would otherwise send 1.
        forbidden.MaterialGradeId = 6;
        Assert.Equal("InvalidItemIdException: 10660004 is invalid item id.", _game.RefusalOf(forbidden));

        Synthesize Synthesize(Guid[] ids, bool charge = false) => new()
        {
            AvatarAddress = _game.Avatar,
            MaterialIds = [.. ids],
            MaterialGradeId = 1,
            MaterialItemSubTypeId = (int)ItemSubType.Aura,
            ChargeAp = charge,
        };
    }

    [Fact]
    public void Ground_equipment_is_worth_its_crystal()
    {
        Guid[] swords = [_game.GiveEquipment(10110000), _game.GiveEquipment(10111000)];
        var held = _game.Balance(Currencies.Crystal);
        // Naming one sword twice is refused like an empty list, so an item cannot be paid out
        // twice.
        Assert.StartsWith("InvalidItemCountException", _game.RefusalOf(Grind(swords[0], swords[0])));
        Assert.StartsWith("InvalidItemCountException", _game.RefusalOf(Grind()));
        Assert.Equal($"ItemDoesNotExistException: Can't find Equipment. {Guid.Empty}", _game.RefusalOf(Grind(Guid.Empty)));
        // Saved because the next case puts a third sword into the bag. Going back removes it
        // again, and the bag can be empty at the end.
        var world = _game.World;
        Assert.Equal(
            "RequiredBlockIndexException: Weapon / unlock on 9",
            _game.RefusalOf(Grind(_game.GiveEquipment(10110000, requiredBlockIndex: 9))));
        _game.World = world;
        _game.Do(Grind(swords));
        var prices = Game.Tables.Get<CrystalEquipmentGrindingSheet>();
        var paid = prices[10110000].CRYSTAL + prices[10111000].CRYSTAL;
        Assert.Equal(held + (Currencies.Crystal * paid), _game.Balance(Currencies.Crystal));
        // Both swords together cost 5 points: the price is for the action, not for the item.
        Assert.Equal((0, 115L), (_game.Bag.Equipments.Count(), _game.World.GetActionPoint(_game.Avatar)));
        Assert.Equal(2, Assert.IsType<Velmora.Model.Mail.GrindingMail>(_game.State.MailBox.Single()).ItemCount);

        Grinding Grind(params Guid[] ids) => new() { AvatarAddress = _game.Avatar, EquipmentIds = [.. ids] };
    }
}
