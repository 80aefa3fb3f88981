/*
 * Measures by repeated fights whether a skill costs its wearer wins. Each test dresses a hero
 * without skills, counts his wins in that state, and then counts again for each rune or each skill
 * of a piece. WinDuels and ClearStage do the counting over the same seeds from 0 upwards, so
 * results repeat from run to run and differ only by what is worn. Wear makes the runes and slots
 * for both.
 */
namespace Velmora.Tests.Battle;

using Velmora.Arena;
using Velmora.Battle;
using Velmora.GameData;
using Velmora.GameData.Design;
using Velmora.Model;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.EnumType;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>A rune's skill takes the turn of an attack, so it has to be worth one.</summary>
public class SkillRuneTests
{
    /// <summary>
    /// Divisible by 4 and by 12, which gives whole bounds: the plain hero must win 150 to 450
    /// fights, and a skill may fall short of him by 50.
    /// </summary>
    private const int Tries = 600;

    private static readonly GameTables Tables = new(GameDataFolder.Find());

    /// <param name="battle">In the arena against his equal, who wears no rune.</param>
    /// <param name="stage">The hero is dressed for it, and four levels below.</param>
    /// <param name="collections">What lets him win about every second fight, in percent.</param>
    [Theory]
    [InlineData(BattleType.Adventure, 45, 13)]
    [InlineData(BattleType.Adventure, 170, 130)]
    [InlineData(BattleType.Adventure, 275, 210)]
    [InlineData(BattleType.Arena, 45, 0)]
    [InlineData(BattleType.Arena, 170, 0)]
    [InlineData(BattleType.Arena, 275, 0)]
    public void No_worn_rune_is_worse_than_an_empty_place(BattleType battle, int stage, int collections)
    {
        var hero = Hero(stage);
        var empty = Wins(rune: null);
        // A hero who nearly always wins or loses would hide the effect of a rune, so the fight has
        // to be open. If this fails after a change of balance, the percentage in the test's data
        // needs another value.
        Assert.InRange(empty, Tries / 4, Tries * 3 / 4);
        // The margin allows for luck: when the empty place wins 300 times, a rune with 250 wins
        // passes and one with 249 fails. The id stays beside the count so that a failure names the
        // rune.
        Assert.DoesNotContain(
            Tables.Get<RuneListSheet>().Values.Where(row => (RuneType)row.RuneType is RuneType.Skill)
                .Select(row => (row.Id, Wins: Wins(row.Id))),
            rune => rune.Wins < empty - (Tries / 12));

        int Wins(int? rune) => battle is BattleType.Arena ? WinDuels(hero, rune) : ClearStage(hero, rune, stage, collections);
    }

    /// <summary>The skill of a piece takes the turn of an attack, too. It may come with any piece of the stage's grade.</summary>
    /// <param name="stage">As for runes.</param>
    /// <param name="collections">As for runes.</param>
    [Theory]
    [InlineData(20, -3)]
    [InlineData(45, 13)]
    [InlineData(110, 82)]
    [InlineData(200, 165)]
    [InlineData(300, 275)]
    [InlineData(400, 390)]
    public void No_skill_of_a_piece_makes_its_wearer_weaker(int stage, int collections)
    {
        var hero = Hero(stage);
        var worn = hero.Inventory.Equipments.First().Skills;
        // Has to be counted before the first call of Wins, which leaves its skill in the hero's
        // piece.
        var plain = ClearStage(hero, rune: null, stage, collections);
        Assert.InRange(plain, Tries / 4, Tries * 3 / 4);
        var grade = Balance.GradeOfStage(stage);
        // Goes from the recipes of the grade through their sub-recipes to the options without a
        // stat, which are those that carry a skill. Each is made with its lowest damage and its
        // highest chance, so that it takes an attack's turn often and gives little for it. Skills
        // alike in category, cooldown, power and ratio are fought with once, since each costs 600
        // fights.
        var skills = Tables.Get<EquipmentItemRecipeSheet>().Values
            .Where(recipe => Tables.Get<EquipmentItemSheet>()[recipe.ResultEquipmentId].Grade == grade)
            .SelectMany(recipe => recipe.SubRecipeIds)
            .SelectMany(way => Tables.Get<EquipmentItemSubRecipeSheetV2>()[way].Options)
            .Select(option => Tables.Get<EquipmentItemOptionSheet>()[option.Id])
            .Where(option => option.StatType is StatType.NONE)
            .Select(option => SkillFactory.Get(
                Tables.Get<SkillSheet>()[option.SkillId], option.SkillDamageMin, option.SkillChanceMax, option.StatDamageRatioMin,
                option.ReferencedStatType))
            .DistinctBy(skill => (skill.SkillRow.SkillCategory, skill.SkillRow.Cooldown, skill.Power, skill.StatPowerRatio));
        Assert.DoesNotContain(skills.Select(skill => (skill.SkillRow.Id, Wins: Wins(skill))), skill => skill.Wins < plain - (Tries / 12));

        int Wins(Skill skill)
        {
            // The list belongs to the hero's first piece and is shared by all calls, so the skill
            // of the call before has to go first.
            worn.Clear();
            worn.Add(skill);
            return ClearStage(hero, rune: null, stage, collections);
        }
    }

    /// <summary>Dressed for a stage, in things without skills.</summary>
    private static AvatarState Hero(int stage)
    {
        var hero = ShippedFights.Avatar(stage, seed: 0);
        foreach (var piece in hero.Inventory.Equipments)
        {
            piece.Skills.Clear();
        }

        return hero;
    }

    /// <summary>
    /// Counts the seeds with which the hero clears the stage. He is cloned for each fight, so that
    /// no fight starts from what another left behind.
    /// </summary>
    private static int ClearStage(AvatarState hero, int? rune, int stage, int collections)
    {
        var (runes, slots) = Wear(BattleType.Adventure, rune);
        // The same percentage goes to all three stats. It may be negative, as the -3 for stage 20,
        // and then weakens the hero.
        List<StatModifier> modifiers =
        [
            .. new[] { StatType.HP, StatType.ATK, StatType.DEF }
                .Select(stat => new StatModifier(stat, StatModifier.OperationType.Percentage, collections)),
        ];
        // Takes the first world that ends at or after the stage, which is right only while the
        // worlds are ordered by their last stage.
        var world = Tables.Get<WorldSheet>().OrderedList!.First(world => stage <= world.StageEnd).Id;
        return Enumerable.Range(0, Tries).Count(seed =>
            new Fights(Tables, new Libzarn.Action.Random(seed), blockIndex: 0, shatterStrikeMaxDamage: 400000)
                .Stage(new((AvatarState)hero.Clone(), runes, slots, modifiers), world, stage).Single().Log.IsClear);
    }

    private static int WinDuels(AvatarState hero, int? rune)
    {
        // Both digests come from the same hero, so the rune is the only difference. They are made
        // once and serve all the duels.
        var (me, other) = (Digest(rune), Digest(rune: null));
        return Enumerable.Range(0, Tries).Count(seed =>
            new ArenaSimulator(new Libzarn.Action.Random(seed), hpModifier: 5).Simulate(
                me, other, Tables.Arena, [], [], Tables.Get<BuffLimitSheet>(), Tables.Get<BuffLinkSheet>()).Result
            is ArenaLog.ArenaResult.Win);

        // This parameter hides the one of the outer method, which is how the opponent gets null
        // while the hero keeps his rune.
        ArenaPlayerDigest Digest(int? rune)
        {
            var (runes, slots) = Wear(BattleType.Arena, rune);
            return new(hero, runes, slots);
        }
    }

    /// <param name="battle">What the places are for.</param>
    /// <param name="rune">The only one that he wears, at its first level.</param>
    private static (AllRuneState Runes, RuneSlotState Slots) Wear(BattleType battle, int? rune)
    {
        RuneSlotState slots = new(battle);
        AllRuneState runes = new();
        // Without a rune both states are returned as new. With one, both need it: the slot is
        // given only the id, while the level stands in the rune state. First throws if no skill
        // slot is unlocked.
        if (rune is { } id)
        {
            runes.AddRuneState(id, level: 1);
            slots.GetRuneSlot().First(slot => slot is { RuneType: RuneType.Skill, IsLock: false }).Equip(id);
        }

        return (runes, slots);
    }
}
