/*
 * Runs the development actions on a prepared world: faucets, unlocking stages and recipes, and
 * CreateOrReplaceAvatar, which gets the largest part. World has one avatar and 100 gold at
 * GoldCurrencyState.ChainAddress; Run returns a new world, so the tests share World without
 * disturbing one another. The character tests cover a full build, its replacement, items made with
 * and without IsExact, accounts in the older layout, and the messages for impossible orders. Some
 * actions pass through QMDevActionLoader first, so that what is run is what was stored.
 */
namespace Velmora.Tests.Operators;

using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Exceptions;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>What only networks for building and testing allow.</summary>
public class DeveloperTests
{
    private static readonly IWorld World = GameWorld.New().WithAvatar(1).Mint(GoldCurrencyState.ChainAddress, GameWorld.Gold * 100);

    [Fact]
    public void Only_the_loader_of_developers_knows_their_actions()
    {
        // DailyReward has to be the last entry, since the range [..^1] below leaves it out as the
        // action that both loaders know.
        ActionBase[] actions =
        [
            (ActionBase)FaucetFactory.CreateFaucetCurrency(GameWorld.Player(1), 1, 2),
            (ActionBase)FaucetFactory.CreateFaucetRune(GameWorld.Avatar(1), [new(30001, 5), new(10001, 7), new(10001, 6)]),
            new ClearStage { AvatarAddress = GameWorld.Avatar(1), TargetStage = 3 },
            new UnlockCraftAction { AvatarAddress = GameWorld.Avatar(1), ActionType = new("item_enhancement14") },
            new UnlockRecipe { AvatarAddress = GameWorld.Avatar(1), TargetStage = 3 },
            new CreateOrReplaceAvatar(
                1, "Wren", (1, 2, 3, 4), 5, [(10111000, 3), (10110000, 0)], [(201000, 2)], [40100000], [(10002, 4)], (1, [3, 2])),
            new DailyReward(),
        ];
        // The plain value is compared after a round trip, so a field that is written but not read
        // back, or the reverse, shows up here.
        Assert.All(
            actions,
            action => Assert.Equal(action.PlainValue, ((ActionBase)new QMDevActionLoader().LoadAction(0, action.PlainValue)).PlainValue));
        Assert.All(actions[..^1], action => Assert.ThrowsAny<Exception>(() => new QMActionLoader().LoadAction(0, action.PlainValue)));
    }

    [Fact]
    public void Faucets_give_money_and_runes()
    {
        var player = GameWorld.Player(3);
        var rich = World.Run(new FaucetCurrency { AgentAddress = player, FaucetQmz = 30, FaucetCrystal = 5 }, GameWorld.Player(2));
        // The 30 gold come out of the 100 at the chain's address, while the crystal appears
        // without any stock to draw on.
        Assert.Equal(
            (GameWorld.Gold * 30, GameWorld.Gold * 70, Currencies.Crystal * 5),
            (rich.GetBalance(player, GameWorld.Gold), rich.GetBalance(GoldCurrencyState.ChainAddress, GameWorld.Gold), rich.GetBalance(
                player, Currencies.Crystal)));
        Assert.Throws<InsufficientBalanceException>(() => World.Run(new FaucetCurrency { AgentAddress = player, FaucetQmz = 101 }, player));

        var rune = World.GetSheet<RuneSheet>().OrderedList![0];
        // Both entries name the same rune, and their amounts are added to 5 raw units instead of
        // the later one replacing the first.
        var blessed = World.Run(
            new FaucetRune { AvatarAddress = GameWorld.Avatar(1), FaucetRuneInfos = [new(rune.Id, 2), new(rune.Id, 3)] }, player);
        Assert.Equal(5, blessed.GetBalance(GameWorld.Avatar(1), RuneHelper.ToCurrency(rune)).RawValue);
        Assert.ThrowsAny<Exception>(() => World.Run(new FaucetRune { FaucetRuneInfos = [new(-1, 1)] }, player));
    }

    [Theory]
    [InlineData("combination_equipment17", 3)]
    [InlineData("combination_consumable9", 6)]
    [InlineData("item_enhancement14", 9)]
    [InlineData("hack_and_slash22", 0)]
    public void Stages_are_cleared_as_far_as_a_craft_needs(string craft, int stage)
    {
        var unlock = new UnlockCraftAction { AvatarAddress = GameWorld.Avatar(1), ActionType = new(craft) };
        // Stage 0 in the cases above stands for a craft that is refused by name.
        if (stage == 0)
        {
            Assert.Equal(
                $"{craft} is not valid action",
                Assert.Throws<InvalidActionFieldException>(() => World.Run(unlock, GameWorld.Player(1))).Message);
            return;
        }

        var worlds = World.Run(unlock, GameWorld.Player(1)).GetAvatarState(GameWorld.Avatar(1))!.WorldInformation;
        Assert.True(worlds.IsStageCleared(stage));
        // Checking the following stage as well catches an unlock that goes too far.
        Assert.False(worlds.IsStageCleared(stage + 1));
        Assert.Throws<FailedLoadStateException>(() => World.Run(unlock, GameWorld.Player(2)));
    }

    [Fact]
    public void Recipes_are_opened_up_to_a_number()
    {
        IValue? Open(int count) =>
            World.Run(new UnlockRecipe { AvatarAddress = GameWorld.Avatar(1), TargetStage = count }, GameWorld.Player(1))
                .GetLegacyState(GameWorld.Avatar(1).Derive("recipe_ids"));
        // The ids are stored as texts and counted from 1, so a count of 2 gives "1" and "2". A
        // negative count gives an empty list.
        Assert.Equal(new List((Text)"1", (Text)"2"), Open(2));
        Assert.Equal(List.Empty, Open(-1));
    }

    /// <summary>The second building leaves nothing of the first.</summary>
    [Fact]
    public void A_character_is_built_as_ordered()
    {
        var player = GameWorld.Player(1);
        var address = Addresses.GetAvatarAddress(GameWorld.Player(1), 1);
        // The second sub recipe supplies the expected options below, so a recipe with just one
        // would not do.
        var recipe = World.GetSheet<EquipmentItemRecipeSheet>().OrderedList!.First(recipe => recipe.SubRecipeIds.Count > 1);
        var food = World.GetSheet<ConsumableItemSheet>().OrderedList![0];
        var costume = World.GetSheet<CostumeItemSheet>().OrderedList![0];
        // The food and the costume with id 1 are not in the tables. They are left out without a
        // failure, so the bag ends up with two foods and one costume.
        var first = World.Run(
            new CreateOrReplaceAvatar(
                1, "Wren", (1, 2, 3, 4), 30, [(recipe.ResultEquipmentId, 3)], [(food.Id, 2), (1, 1)], [costume.Id, 1],
                [(10002, 4)], (1, [2, 3])),
            player);
        var hero = first.GetAvatarState(address)!;
        Assert.Equal(
            ("Wren", 30, 1, 4, address), (hero.Name, hero.Level, hero.Hair, hero.Tail, first.GetAgentState(player)!.AvatarAddresses[1]));
        // The character starts at the experience with which level 30 begins in the table, so level
        // and experience agree.
        Assert.Equal(World.GetSheet<CharacterLevelSheet>()[30].Exp, hero.Exp);
        Assert.Equal([(recipe.ResultEquipmentId, 3)], hero.Inventory.Equipments.Select(item => (item.Id, item.Level)));
        Assert.Equal((2, 1), (hero.Inventory.Consumables.Count(), hero.Inventory.Costumes.Count()));
        Assert.Equal(4, first.GetRuneState(address, out _).Runes.Values.Single().Level);
        Assert.NotNull(first.GetLegacyState(Addresses.GetSkillStateAddressFromAvatarAddress(address)));

        var best = World.GetSheet<EquipmentItemSubRecipeSheetV2>()[recipe.SubRecipeIds[1]].Options
            .Select(option => World.GetSheet<EquipmentItemOptionSheet>()[option.Id])
            .ToList();
        // This item is made on World, not on first, and at level 0, so that no enhancement is
        // mixed into the stats compared next.
        var made = World.Run(new CreateOrReplaceAvatar(1, "Wren", default, 1, [(recipe.ResultEquipmentId, 0)]), player)
            .GetAvatarState(address)!.Inventory.Equipments
            .Single();
        Assert.Equal(
            best.Where(option => option.StatMax > 0).Sum(option => option.StatMax),
            made.StatsMap.GetAdditionalStats(true).Sum(stat => stat.AdditionalValue));
        // An option with a skill may end up among the skills or the buff skills, so the two counts
        // are added.
        Assert.Equal(best.Count(option => option.SkillId > 0), made.Skills.Count + made.BuffSkills.Count);
        Assert.All(made.Skills, skill => Assert.True(skill.Power + skill.StatPowerRatio > 0));

        CreateOrReplaceAvatar Order(bool isExact) =>
            new(1, "Wren", default, 1, [(recipe.ResultEquipmentId, 3)]) { IsExact = isExact };
        Equipment Make(bool isExact)
        {
            // The order is loaded back from its plain value before it runs, so IsExact has to
            // survive being stored for the results to differ.
            var loaded = (ActionBase)new QMDevActionLoader().LoadAction(0, Order(isExact).PlainValue);
            return World.Run(loaded, player).GetAvatarState(address)!.Inventory.Equipments.Single();
        }

        var exact = Make(isExact: true);
        Assert.True(ItemEnhancement.TryGetRow(exact, World.GetSheet<EnhancementCostSheetV3>(), out var reached));
        // An exact item at level 3 carries the experience of its row in the cost table, and its
        // count of options is that of the sub recipe.
        Assert.Equal((reached.Exp, best.Count), (exact.Exp, exact.OptionCountFromCombination));
        // Without IsExact the level is raised but the experience stays that of the level 0 item,
        // so the two ways must not be merged.
        Assert.Equal(made.Exp, Make(isExact: false).Exp);

        // The second order goes to the same slot with empty lists. Items, runes and the skill
        // state must be cleared, or the new character would inherit them.
        var second = first.Run(new CreateOrReplaceAvatar(1, "Fox", default, 1), player);
        Assert.Empty(second.GetAvatarState(address)!.Inventory.Items);
        Assert.Empty(second.GetRuneState(address, out _).Runes);
        Assert.Null(second.GetLegacyState(Addresses.GetSkillStateAddressFromAvatarAddress(address)));
        // Unknown equipment stops the action, unlike the unknown food and costume above.
        Assert.ThrowsAny<Exception>(() => World.Run(new CreateOrReplaceAvatar(1, "Fox", default, 1, [(1, 0)]), player));
    }

    /// <summary>Accounts of the first years stand where everything else did.</summary>
    [Theory]
    [InlineData(1, 2)]
    [InlineData(2, 1)]
    public void An_older_account_keeps_its_characters(int index, int count)
    {
        var player = GameWorld.Player(3);
        // The slot number is the key, written as four bytes with the lowest first, so 2, 0, 0, 0
        // is slot 2.
        var slots = Dictionary.Empty.Add(new Binary([2, 0, 0, 0]), GameWorld.Avatar(3).Serialize());
        var old = World.SetLegacyState(
            player, Dictionary.Empty.Add("a", player.Serialize()).Add("avatarAddresses", slots).Add("s", 4.Serialize()));
        var agent = old.Run(new CreateOrReplaceAvatar(index, "Wren", default, 1), player).GetAgentState(player)!;
        // A character in the free slot 1 makes two, while one in slot 2 takes the place of the old
        // and the count stays 1. Either way slot 2 keeps its address, and the 4 stored beside the
        // slots comes back as MonsterCollectionRound.
        Assert.Equal((GameWorld.Avatar(3), count, 4), (agent.AvatarAddresses[2], agent.AvatarAddresses.Count, agent.MonsterCollectionRound));
    }

    /// <summary>
    /// The equipment id 0 passes where -1 does not, so the lowest allowed id is 0. The case with -1
    /// also has a food count of 0, and its message shows that equipment is checked before food.
    /// </summary>
    [Theory]
    [InlineData(3, "Wren", 1, 0, 1, "Invalid avatarIndex: (3). It must be between 0 and 2. (Parameter 'avatarIndex')")]
    [InlineData(
        0, "a", 1, 0, 1,
        "Invalid nickname: \"a\". Nickname must be between 2 and 20 characters long and can only contain alphabets and numbers. (Parameter 'name')")]
    [InlineData(0, "Wren", 0, 0, 1, "Invalid level: (0). It must be greater than or equal to 1. (Parameter 'level')")]
    [InlineData(0, "Wren", 1, -1, 0, "Invalid itemId: (-1). It must be greater than or equal to 0. (Parameter 'equipmentId')")]
    [InlineData(0, "Wren", 1, 0, 0, "Invalid count: (0). It must be greater than or equal to 1. (Parameter 'count')")]
    public void No_character_can_be_like_that(int index, string name, int level, int equipmentId, int foods, string message)
    {
        // The factory returns the refusal instead of throwing it, with null in place of the
        // action, so a caller must look at the first value before using the second.
        var (refusal, nobody) =
            CreateOrReplaceAvatarFactory.TryGetByBlockIndex(index, name, default, level, [(equipmentId, 0)], [(1, foods)]);
        Assert.Null(nobody);
        Assert.Equal(message, refusal!.Message);
    }

    /// <summary>Auras are made in one way only; stored blocks in which that was refused stay as they are.</summary>
    [Fact]
    public void Only_an_exact_character_wears_an_aura()
    {
        // With one sub recipe there is no SubRecipeIds[1], the entry from which the earlier test
        // takes the expected options.
        var aura = World.GetSheet<EquipmentItemRecipeSheet>().OrderedList!.First(recipe => recipe.SubRecipeIds.Count == 1);
        CreateOrReplaceAvatar Order(bool isExact) =>
            new(1, "Wren", default, 1, [(aura.ResultEquipmentId, 0)]) { IsExact = isExact };
        World.Run(Order(isExact: true), GameWorld.Player(1));
        // The type of the exception is part of what is checked, so a friendlier refusal for this
        // case would break the test.
        Assert.Throws<ArgumentOutOfRangeException>(() => World.Run(Order(isExact: false), GameWorld.Player(1)));
    }
}
