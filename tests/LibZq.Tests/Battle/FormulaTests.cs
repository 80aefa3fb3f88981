/*
 * Pins the exact results of the battle formulas: chance to hit, damage, attack chains, experience,
 * combat power and arena scores. Every test is a theory whose rows give the inputs and the one
 * accepted result, passed straight to the static helpers without running a fight. Many rows sit on
 * both sides of a threshold, so a moved limit or another way of rounding makes a row fail.
 */
namespace Velmora.Tests.Battle;

using Velmora.Battle;
using Velmora.Model.BattleStatus;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.TableData;
using Velmora.Tests.Model;

/// <summary>Numbers that every machine has to agree on.</summary>
public class FormulaTests
{
    /// <summary>
    /// The correction depends on the attacker's level minus the defender's. It passes zero at -9,
    /// is 40 for equal levels and stops growing at 50, which 10 levels ahead reach and 500 don't
    /// exceed.
    /// </summary>
    [Theory]
    [InlineData(-14, -5)]
    [InlineData(-13, -4)]
    [InlineData(-9, 0)]
    [InlineData(-6, 4)]
    [InlineData(-3, 13)]
    [InlineData(-1, 28)]
    [InlineData(0, 40)]
    [InlineData(9, 49)]
    [InlineData(10, 50)]
    [InlineData(500, 50)]
    public void Levels_change_the_chance_to_hit(int difference, int correction) =>
        Assert.Equal(correction, HitHelper.GetHitStep1(600 + difference, 600));

    /// <summary>
    /// Here the ratio counts: a third of the defender's hit stat brings nothing, equal stats bring
    /// 50. The last row keeps zero and negative stats from dividing by zero or turning the sign; 0
    /// against -7 counts like equal stats.
    /// </summary>
    [Theory]
    [InlineData(100, 100, 50)]
    [InlineData(50, 100, 16)]
    [InlineData(33, 100, 0)]
    [InlineData(0, -7, 50)]
    public void Hit_stats_change_the_chance_to_hit(int attacker, int defender, int correction) =>
        Assert.Equal(correction, HitHelper.GetHitStep2(attacker, defender));

    /// <summary>
    /// The chance stays between 10 and 90, however far apart the two are, and a draw equal to the
    /// chance still hits: 10 hits and 11 misses for the weak attacker, 90 hits and 91 misses for
    /// the strong one.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 100, 100, 10, true)]
    [InlineData(1, 1, 100, 100, 11, false)]
    [InlineData(100, 100, 1, 1, 90, true)]
    [InlineData(100, 100, 1, 1, 91, false)]
    public void Nobody_always_hits_or_always_misses(int level, int hit, int defenderLevel, int defenderHit, int draw, bool isHit) =>
        Assert.Equal(isHit, HitHelper.IsHit(level, hit, defenderLevel, defenderHit, draw));

    /// <summary>
    /// The second number is subtracted, the third is a rate in ten-thousandths, and fractions are
    /// dropped: 101 at 5000 gives 50. A rate of 9000 leaves 19 of 100 rather than 10, as a rate of
    /// 8100 would. Results that would fall to 0, and a negative rate, give 1.
    /// </summary>
    [Theory]
    [InlineData(100, 0, 0, 100)]
    [InlineData(100, 30, 0, 70)]
    [InlineData(101, 0, 5000, 50)]
    [InlineData(100, 0, 9000, 19)]
    [InlineData(100, 0, -1, 1)]
    [InlineData(100, 100, 0, 1)]
    public void Damage_is_reduced_to_1_at_most(long damage, long drv, long drr, long reduced) =>
        Assert.Equal(reduced, DamageHelper.GetReducedDamage(damage, drv, drr));

    /// <summary>Rows are places in the chain, columns the longest chain from 2 to 5; -1 is refused.</summary>
    [Theory]
    [InlineData(1, 0, 0, 0, 0)]
    [InlineData(2, 25, 10, 10, 10)]
    [InlineData(3, -1, 35, 20, 20)]
    [InlineData(4, -1, -1, 45, 30)]
    [InlineData(5, -1, -1, -1, 55)]
    [InlineData(0, -1, -1, -1, -1)]
    public void Chains_make_criticals_likely(int attackCount, params int[] chances)
    {
        // The column for a longest chain of max is at index max - 2. In the row for place 3, max 4
        // reads index 2 and expects 20.
        for (var max = 2; max <= 5; max++)
        {
            if (chances[max - 2] < 0)
            {
                // A place outside 1 to max must throw, not give a chance of 0, so a wrong count
                // can't pass unnoticed.
                Assert.Throws<ArgumentOutOfRangeException>(() => AttackCountHelper.GetAdditionalCriticalChance(attackCount, max));
            }
            else
            {
                Assert.Equal(chances[max - 2], AttackCountHelper.GetAdditionalCriticalChance(attackCount, max));
                // The damage multiplier is the place itself, whatever the longest chain: the third
                // blow counts three times.
                Assert.Equal(attackCount, AttackCountHelper.GetDamageMultiplier(attackCount, max));
            }
        }
    }

    /// <summary>
    /// The longest chain grows by one at levels 11, 100 and 250; the rows take the last level
    /// before each step and the step itself.
    /// </summary>
    [Theory]
    [InlineData(10, 2)]
    [InlineData(11, 3)]
    [InlineData(99, 3)]
    [InlineData(100, 4)]
    [InlineData(249, 4)]
    [InlineData(250, 5)]
    public void Chains_grow_with_the_level(int level, int max) => Assert.Equal(max, AttackCountHelper.GetCountMax(level));

    /// <summary>
    /// Experience follows the stage number minus the level: 300 at 14 and 15 ahead, 15 when equal,
    /// 0 at 10 behind. Stage numbers above 10000000 give 0 in spite of the difference.
    /// </summary>
    [Theory]
    [InlineData(1, 16, 300)]
    [InlineData(1, 15, 300)]
    [InlineData(1, 12, 250)]
    [InlineData(1, 8, 80)]
    [InlineData(10, 10, 15)]
    [InlineData(13, 10, 2)]
    [InlineData(19, 10, 1)]
    [InlineData(20, 10, 0)]
    [InlineData(1, 10000000, 300)]
    [InlineData(1, 10000001, 0)]
    public void Hard_stages_teach_more(int level, int stage, int exp) => Assert.Equal(exp, StageRewardExpHelper.GetExp(level, stage));

    /// <summary>
    /// Each row is checked in both directions, so converting back must restore the value without a
    /// rounding loss. The level matters for CRI: 10 at level 50 is 10 * 50 * 20 = 10000, at level 1
    /// only 200.
    /// </summary>
    [Theory]
    [InlineData(StatType.HP, 10, 1, 7)]
    [InlineData(StatType.ATK, 10, 1, 105)]
    [InlineData(StatType.CRI, 10, 50, 10000)]
    [InlineData(StatType.CRI, 10, 1, 200)]
    [InlineData(StatType.SPD, 10, 9, 30)]
    [InlineData(StatType.CDMG, 10, 2, 60)]
    [InlineData(StatType.Thorn, 10, 9, 10)]
    public void Combat_power_and_stats_turn_into_each_other(StatType statType, int value, int level, int cp)
    {
        Assert.Equal(cp, CPHelper.GetStatCP(statType, value, level));
        Assert.Equal(value, CPHelper.ConvertCpToStat(statType, cp, level));
    }

    [Theory]
    [InlineData(0, 105)]
    [InlineData(1, 120)]
    [InlineData(2, 141)]
    public void Skills_raise_the_combat_power_of_an_item(int skills, int cp)
    {
        var item = ItemFactory.CreateItemUsable(Rows.Sheet<EquipmentItemSheet>("1,Weapon,1,Normal,,ATK,10,2,x")[1], default, 0);
        // The same skill is added twice, so the number of skills counts and not their variety. The
        // results fit 105 * 1.15 = 120.75 and 105 * 1.35 = 141.75 with the fraction dropped.
        item.Skills.AddRange(Enumerable.Repeat(Velmora.Model.Skill.SkillFactory.GetV1(Rows.Skill[100001], 1, 1), skills));

        Assert.Equal(cp, CPHelper.GetCP(item));
    }

    /// <summary>
    /// The scores of both sides, then what a victory and a defeat do to them, in the current and in the four older tables.
    /// </summary>
    [Theory]
    [InlineData(1000, 1000, "18,-1 -1,0 | 18,-1 -1,0 | 15,-1 -2,0 | 15 -10 | 15 -10")]
    [InlineData(1000, 1300, "20,-1 -1,0 | 24,-1 -3,0 | 25,-1 -2,0 | 30 -6 | 60 -5")]
    [InlineData(1000, 1201, "20,-1 -1,0 | 24,-1 -3,0 | 25,-1 -2,0 | 30 -6 | 60 -5")]
    [InlineData(1200, 1000, "1,0 -1,0 | 1,0 -1,0 | 8,0 -5,0 | 8 -20 | 4 -20")]
    [InlineData(2100, 1000, "1,0 -1,0 | 1,0 -1,0 | 1,0 -5,0 | 1 -30 | 1 -30")]
    [InlineData(-1, 1000, "0,0 0,0 | 0,0 0,0 | 0,0 0,0 | 0 0 | 60 -5")]
    public void Scores_of_the_arena(int challenger, int defender, string expected)
    {
        const BattleLog.Result Win = BattleLog.Result.Win;
        const BattleLog.Result Lose = BattleLog.Result.Lose;
        // A tuple prints as "(18, -1)"; stripping the brackets and the space leaves "18,-1", so a
        // space can part victory from defeat.
        static string Both(Func<BattleLog.Result, (int, int)> score) =>
            $"{score(Win)} {score(Lose)}".Replace("(", "").Replace(")", "").Replace(", ", ",");

        // The tables run from the current one back to the first. The two oldest return a single
        // number instead of a pair, so they are written without Both.
        Assert.Equal(expected, string.Join(
            " | ",
            Both(result => ArenaScoreHelper.GetScore(challenger, defender, result)),
            Both(result => ArenaScoreHelper.GetScoreV4(challenger, defender, result)),
            Both(result => ArenaScoreHelper.GetScoreV3(challenger, defender, result)),
            $"{ArenaScoreHelper.GetScoreV2(challenger, defender, Win)} {ArenaScoreHelper.GetScoreV2(challenger, defender, Lose)}",
            $"{ArenaScoreHelper.GetScoreV1(challenger, defender, Win)} {ArenaScoreHelper.GetScoreV1(challenger, defender, Lose)}"));
        Assert.Equal((0, 0), ArenaScoreHelper.GetScore(challenger, defender, BattleLog.Result.TimeOver));
    }
}
