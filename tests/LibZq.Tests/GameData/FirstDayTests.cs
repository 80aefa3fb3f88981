namespace Velmora.Tests.GameData;

using Velmora.Action;
using Velmora.Model.Stat;
using Velmora.Module;
using Velmora.TableData;
using Velmora.Tests.Action;

/// <summary>A new character with nothing but what the shipped tables give it.</summary>
public class FirstDayTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void The_first_stages_fall_and_the_first_recipe_can_be_crafted_and_worn(int player)
    {
        var game = new Game(player);
        for (var stage = 1; stage <= 3; stage++)
        {
            game.Do(new HackAndSlash { AvatarAddress = game.Avatar, WorldId = 1, StageId = stage });
            Assert.True(game.State.WorldInformation.IsStageCleared(stage), $"Stage {stage} is not cleared");
        }

        var subRecipe = Game.Tables.Get<EquipmentItemRecipeSheet>()[1].SubRecipeIds[0];
        game.Do(new CombinationEquipment { AvatarAddress = game.Avatar, RecipeId = 1, SubRecipeId = subRecipe, SlotIndex = 0 });

        game.Height = game.World.GetAllCombinationSlotState(game.Avatar).GetSlot(0).WorkCompleteBlockIndex;
        var made = Assert.Single(game.Bag.Equipments);
        game.Do(new HackAndSlash { AvatarAddress = game.Avatar, WorldId = 1, StageId = 4, Equipments = [made.ItemId] });
        Assert.True(Assert.Single(game.Bag.Equipments).Equipped);
    }

    /// <summary>It is put on when the first wave begins. More hit points are empty then, and only a hero who heals himself fills them.</summary>
    [Fact]
    public void No_stage_buff_is_bought_for_nothing() => Assert.DoesNotContain(
        StatType.HP,
        Game.Tables.Get<CrystalRandomBuffSheet>().Values
            .SelectMany(row => Game.Tables.Get<SkillBuffSheet>()[row.SkillId].BuffIds)
            .Select(id => Game.Tables.Get<StatBuffSheet>()[id].StatType));

    /// <summary>The floors put it on after everybody has filled his hit points.</summary>
    [Fact]
    public void No_floor_of_the_tower_helps_with_nothing() => Assert.DoesNotContain(
        Game.Tables.Get<InfiniteTowerConditionSheet>().Values, row => row is { StatType: StatType.HP, Value: > 0 });
}
