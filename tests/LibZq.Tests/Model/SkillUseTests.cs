/*
 * Runs one skill at a time through both battle systems and compares a short text of its effects. A
 * row of Rows becomes a skill through SkillFactory, is used by a fighter from Duels, and its skill
 * infos are written as damage, attack after a debuff, or "blocked". Random numbers come from a
 * script, and a test also fails when some are left over, so the number of draws is checked along
 * with the result.
 */
namespace Velmora.Tests.Model;

using Velmora.Model.Buff;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.TableData;
using Velmora.Tests.Battle;

/// <summary>
/// Each skill once in a stage battle and once in the arena, with the draws written out: 0 hits and 95 misses, 5 is
/// critical and 50 is not. The fighters are those of <see cref="Duels"/>.
/// </summary>
public class SkillUseTests
{
    [Theory]
    [InlineData(100000, 0, 0, new[] { 0, 50 }, "90", new[] { 0, 50 }, "110")]
    [InlineData(100000, 0, 0, new[] { 0, 5 }, "135!", new[] { 0, 5 }, "170!")]
    [InlineData(100000, 0, 0, new[] { 95 }, "0", new[] { 95 }, "0")]
    [InlineData(100001, 20, 0, new[] { 50 }, "132", new[] { 0, 50 }, "134")]
    [InlineData(100001, 0, 500, new[] { 50 }, "114", new[] { 0, 50 }, "116")]
    [InlineData(100001, -95, 0, new int[0], "1", new[] { 0, 50 }, "1")]
    [InlineData(100002, 0, 0, new[] { 50, 30 }, "31! 174!", new[] { 0, 50, 0, 50 }, "25! 120!")]
    [InlineData(100002, -95, 0, new int[0], "1 1", new[] { 0, 50, 95 }, "1! 0")]
    [InlineData(100003, 0, 0, new[] { 50 }, "90", new[] { 0, 50 }, "90")]
    [InlineData(100006, 0, 900, new int[0], "80", new[] { 0 }, "98")]
    [InlineData(100006, 0, 2000, new int[0], "100", new[] { 0 }, "100")]
    [InlineData(200000, 20, 500, new[] { 5 }, "125!", new[] { 5 }, "125!")]
    public void Damage_and_draws(int skillId, long power, int ratio, int[] stageDraws, string stage, int[] arenaDraws, string arena)
    {
        var row = Rows.Skill[skillId];
        // A ratio only has meaning with a stat to apply it to. Shatter strike is the exception: it
        // takes its ratio without one.
        var statType = ratio == 0 || row.SkillCategory is SkillCategory.ShatterStrike ? StatType.NONE : StatType.ATK;

        // The results fit an attack of 100 against a defence of 10, with 1.2 for the element. For
        // 100001 with power 20 a stage gives (120 - 10) × 1.2 = 132, and the arena 120 × 1.2 - 10
        // = 134.
        Assert.Equal(stage, InStage(stageDraws, SkillFactory.Get(row, power, 100, ratio, statType)));
        Assert.Equal(arena, InArena(arenaDraws, SkillFactory.GetForArena(row, power, 100, ratio, statType)));
    }

    /// <summary>On a stage a buff has to succeed first; a dispel of 30 % may then keep a debuff away, in both.</summary>
    [Theory]
    [InlineData(true, new[] { 0, 29 }, "blocked", new[] { 29 }, "blocked")]
    [InlineData(true, new[] { 0, 30 }, "95", new[] { 30 }, "95")]
    [InlineData(true, new[] { 99 }, "", new[] { 30 }, "95")]
    [InlineData(false, new[] { 0 }, "95", new int[0], "95")]
    public void Debuffs_and_dispels(bool dispel, int[] stageDraws, string stage, int[] arenaDraws, string arena)
    {
        var row = Rows.Skill[220000];
        // The buff has a chance of 80 and takes 5 from an attack of 100, hence 95. A draw of 99
        // makes it fail on a stage, which leaves no info at all and an empty text. The arena draws
        // only for the dispel.
        var debuff = new StatBuff(Rows.Sheet<StatBuffSheet>("1,1,80,10,Enemy,ATK,Add,-5")[1]);

        Assert.Equal(stage, InStage(stageDraws, SkillFactory.Get(row, 0, 100, 0, StatType.NONE), debuff, dispel));
        Assert.Equal(arena, InArena(arenaDraws, SkillFactory.GetForArena(row, 0, 100, 0, StatType.NONE), debuff, dispel));
    }

    [Fact]
    public void Shatter_strike_needs_a_limit()
    {
        var (caster, _) = Duels.InStage(new ScriptedRandom(), shatterStrikeMaxDamage: 0);

        // A limit of 0 makes the strike throw instead of dealing no damage.
        Assert.Throws<ArgumentException>(() => SkillFactory.Get(Rows.Skill[100006], 0, 100, 900, StatType.NONE).Use(caster, 1, [], false));
    }

    private static string InStage(int[] draws, Skill skill, StatBuff? buff = null, bool dispel = false)
    {
        var random = new ScriptedRandom(draws);
        var (caster, target) = Duels.InStage(random);
        if (dispel)
        {
            // The dispel has to be on the target before the skill is used, since it acts as the
            // debuff arrives.
            target.AddBuff(Dispel());
        }

        var used = skill.Use(caster, 1, buff is null ? [] : [buff], copyCharacter: true);

        // Draws left over mean that the skill asked for fewer than expected, even if the damage
        // happens to be right.
        Assert.Equal(0, random.Left);
        return string.Join(' ', used.SkillInfos.Select(info =>
            info.Buff is null ? $"{info.Effect}{(info.Critical ? "!" : "")}" : info.Affected ? $"{info.Target!.ATK}" : "blocked"));
    }

    private static string InArena(int[] draws, Velmora.Model.Skill.Arena.ArenaSkill skill, StatBuff? buff = null, bool dispel = false)
    {
        var random = new ScriptedRandom(draws);
        var (caster, target) = Duels.InArena(random);
        if (dispel)
        {
            target.AddBuff(Dispel());
        }

        // In the arena the target is passed in, while on a stage the skill finds it through the
        // caster.
        var used = skill.Use(caster, target, 1, buff is null ? [] : [buff]);

        Assert.Equal(0, random.Left);
        return string.Join(' ', used.SkillInfos.Select(info =>
            info.Buff is null ? $"{info.Effect}{(info.Critical ? "!" : "")}" : info.Affected ? $"{info.Target.ATK}" : "blocked"));
    }

    /// <summary>
    /// The 30 in the row is the chance to block: a draw of 29 keeps the debuff away and 30 lets it
    /// through.
    /// </summary>
    private static Dispel Dispel() => new(Rows.Sheet<ActionBuffSheet>("9,9,30,10,Self,Dispel,Normal,0")[9]);
}
