/*
 * Runs whole arena fights and compares their logs, as short text, with fights worked out by hand.
 * Digest equips a fighter, Fight simulates two of them, and Show turns the log into one line per
 * event. Where the outcome must be exact, a ScriptedRandom supplies the draws in the order in
 * which the simulator asks for them, so a change in that order breaks the expected log.
 */
namespace Velmora.Tests.Battle;

using Libzarn.Action;
using Velmora.Arena;
using Velmora.Model;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;
using Velmora.Tests.Model;

/// <summary>Fighters of 100 hit points and attack 30 that hit each other up to a draw of 90.</summary>
public class ArenaSimulatorTests
{
    private static readonly ArenaSimulatorSheets Sheets = new(SmallFights.Sheets, SmallFights.CostumeStats, new WeeklyArenaRewardSheet());

    [Fact]
    public void A_whole_fight_worked_out_by_hand()
    {
        var random = new ScriptedRandom(
            39, 90, 50, // a skill of 40 percent; it hits just so
            0, 0, // critical on a 0
            91, // misses just so, and the chain is broken
            0, 26); // the second link of a chain of two doubles the damage, and is critical up to 25

        // Only the first fighter has a skill, so the second one spends its draws on hitting and on
        // being critical. A critical hit takes 30 * 1.5 = 45, and the second link of the chain 30
        // * 2 = 60, which is more than the 55 hit points left.
        var log = Fight(random, Digest((100001, 40)), Digest());

        Assert.Equal(
            [
                "me ArenaSpawnCharacter",
                "you ArenaSpawnCharacter",
                "me ArenaBlowAttack you-30=70",
                "me end 1",
                "you ArenaNormalAttack me-45!=55",
                "me ArenaNormalAttack you-0=70",
                "me end 2",
                "you ArenaNormalAttack me-60=0",
                "me ArenaDead",
                "you end 3",
            ],
            Show(log));
        // Draws left over would mean that the simulator skipped a decision, even if the log
        // happened to match.
        Assert.Equal(0, random.Left);
        Assert.Equal(ArenaLog.ArenaResult.Lose, log.Result);
    }

    /// <summary>The draw, then the chances of skills of power 1 and 2: the weakest of those above the draw is used.</summary>
    [Theory]
    [InlineData(40, 40, 40, "ArenaNormalAttack")]
    [InlineData(39, 40, 40, "ArenaBlowAttack")]
    [InlineData(39, 39, 40, "ArenaDoubleAttackWithCombo")]
    public void The_weakest_lucky_skill_is_used(int draw, int chance, int strongerChance, string used)
    {
        // The skills are added with powers 0, 2 and 1, so the order of adding cannot pass for the
        // order of strength. A chance must exceed the draw: with 39 drawn, 40 is lucky and 39 is
        // not.
        var skills = new ArenaSkills
        {
            SkillFactory.GetForArena(Rows.Skill[100000], 0, 100, 0, StatType.NONE),
            SkillFactory.GetForArena(Rows.Skill[100002], 2, strongerChance, 0, StatType.NONE),
            SkillFactory.GetForArena(Rows.Skill[100001], 1, chance, 0, StatType.NONE),
        };

        // The type's name is the prefix looked for in the expected text, so a shorter name such as
        // ArenaDoubleAttack matches the third row as well.
        Assert.StartsWith(skills.Select(new ScriptedRandom(draw)).GetType().Name, used);
    }

    [Fact]
    public void A_fight_without_end_is_lost_after_200_turns()
    {
        // Hit points of 100 * 100000 cannot be used up in 200 turns by hits of this size, so the
        // turn limit decides. The seed keeps the run repeatable.
        var log = Fight(new Libzarn.Action.Random(1), Digest(), Digest(), hpModifier: 100000);

        Assert.Equal(ArenaLog.ArenaResult.Lose, log.Result);
        // Just the turn ends of the first fighter are counted, because the second one can log them
        // too, as the fight above shows.
        Assert.Equal(200, log.OfType<ArenaTurnEnd>().Count(end => !end.Character.IsEnemy));
        Assert.Empty(log.OfType<ArenaDead>());
    }

    private static ArenaPlayerDigest Digest(params (int SkillId, int Chance)[] skills)
    {
        var weapon = (Equipment)ItemFactory.CreateItemUsable(Rows.Sheet<EquipmentItemSheet>("1,Weapon,1,Normal,,ATK,0,2,x")[1], default, 0);
        // The skills hang on a weapon, since the digest takes equipment and no list of skills.
        // Their power is 0, which leaves the damage to the attack alone.
        weapon.Skills.AddRange(skills.Select(skill => SkillFactory.GetV1(Rows.Skill[skill.SkillId], 0, skill.Chance)));
        return new ArenaPlayerDigest(SmallFights.Avatar(), [], [weapon], new AllRuneState(), new RuneSlotState(BattleType.Arena));
    }

    private static ArenaLog Fight(IRandom random, ArenaPlayerDigest me, ArenaPlayerDigest you, int hpModifier = 1) =>
        new ArenaSimulator(random, hpModifier).Simulate(me, you, Sheets, [], [], new BuffLimitSheet(), new BuffLinkSheet());

    /// <summary>
    /// The hit points are read after the fight, yet the expected lines show 55 and later 0 for the
    /// same fighter, so an info has to hold the target as it was at that moment. A critical hit is
    /// marked with an exclamation mark.
    /// </summary>
    private static string[] Show(ArenaLog log) => [.. log.Select(e => e switch
    {
        ArenaTurnEnd end => $"{Name(end.Character)} end {end.TurnNumber}",
        ArenaSkill skill => $"{Name(skill.Character)} {skill.GetType().Name}{string.Concat(skill.SkillInfos.Select(info =>
            $" {Name(info.Target)}-{info.Effect}{(info.Critical ? "!" : "")}={info.Target.CurrentHP}"))}",
        _ => $"{Name(e.Character)} {e.GetType().Name}",
    })];

    private static string Name(ArenaCharacter character) => character.IsEnemy ? "you" : "me";
}
