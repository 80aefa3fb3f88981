namespace Velmora.Tests.GameData;

using Velmora.Action;
using Velmora.Model.Buff;
using Velmora.Model.Skill;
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

    /// <summary>A buff comes when everybody has filled his hit points. More of them are empty then, and only a hero who heals fills them.</summary>
    [Fact]
    public void No_buff_helps_with_nothing() =>
        Assert.DoesNotContain(Game.Tables.Get<StatBuffSheet>().Values, row => row is { StatType: StatType.HP, Value: > 0 });

    [Fact]
    public void What_is_bought_for_a_whole_fight_outlives_the_skills_that_are_cast_in_it()
    {
        var buffs = Game.Tables.Get<StatBuffSheet>();
        var limits = Game.Tables.Get<BuffLimitSheet>();
        var hero = Game.Tables.Get<CharacterSheet>()[GameConfig.DefaultAvatarCharacterId];
        var random = new Libzarn.Action.Random(0);
        var bought = Game.Tables.Get<CrystalRandomBuffSheet>().Values
            .SelectMany(row => Game.Tables.Get<SkillBuffSheet>()[row.SkillId].BuffIds)
            .Select(id => buffs[id])
            .Where(row => row.TargetType is SkillTargetType.Self);
        foreach (var (kept, cast) in from kept in bought from cast in buffs.Values where cast.Duration < kept.Duration select (kept, cast))
        {
            var stats = new CharacterStats(hero, 50);
            var held = new BuffMap(stats);
            held.Add(BuffFactory.GetStatBuff(kept), random, limits, updateImmediate: true);
            var before = stats.GetStatAsLong(kept.StatType);

            held.Add(BuffFactory.GetStatBuff(cast), random, limits, updateImmediate: true);
            Assert.True(cast.Value < 0 || stats.GetStatAsLong(kept.StatType) >= before, $"{cast.Id} weakens {kept.Id}");
            for (var turn = 0; turn < cast.Duration; turn++)
            {
                held.ReduceDurations();
            }

            held.RemoveExpired(limits);
            Assert.True(stats.GetStatAsLong(kept.StatType) == before, $"{cast.Id} takes {kept.Id} along");
        }
    }

    /// <summary>The floors put it on after everybody has filled his hit points.</summary>
    [Fact]
    public void No_floor_of_the_tower_helps_with_nothing() => Assert.DoesNotContain(
        Game.Tables.Get<InfiniteTowerConditionSheet>().Values, row => row is { StatType: StatType.HP, Value: > 0 });
}
