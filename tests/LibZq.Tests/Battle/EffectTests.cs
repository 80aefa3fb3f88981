/*
 * Plays one turn for a given set of buffs, once on a stage and once in the arena, and compares the
 * outcome with a line of text. InStage and InArena build the pair from Duels and hand the
 * differences between the modes to Turn as delegates. Turn gives out the buffs, ticks "me" and
 * writes down the events, then the hit points and buff ids of both sides. The draws are listed
 * separately because the two modes do not ask for the same ones.
 */
namespace Velmora.Tests.Battle;

using Velmora.Model;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.Buff;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.TableData;
using Velmora.Tests.Model;
using StageSkill = Velmora.Model.BattleStatus.Skill;

/// <summary>
/// One turn of "me" against "you" (see <see cref="Duels"/>) for each effect that a fighter can hold, worked out by hand on a
/// stage and in the arena. Bare attacks take 90 there and 110 here.
/// </summary>
public class EffectTests
{
    private const int Attack = GameConfig.DefaultAttackId;

    /// <summary>
    /// The ids here and in ActionBuffs must not overlap, because Hold looks here first. A buff's
    /// effect on a bare attack can be followed through: +20 gives 120 - 10 = 110 on a stage and 120
    /// * 1.2 - 10 = 134 in the arena.
    /// </summary>
    private static readonly StatBuffSheet StatBuffs = Rows.Sheet<StatBuffSheet>(
        "1,1,100,3,Self,ATK,Add,20,true,2",
        "2,2,100,3,Self,ATK,Percentage,50",
        "3,3,100,3,Self,ATK,Add,-40",
        "4,4,100,3,Self,Thorn,Add,40",
        "5,5,100,3,Self,Thorn,Add,3",
        "6,6,100,1,Self,ATK,Add,20",
        "7,7,100,3,Self,HP,Add,-200");

    /// <summary>
    /// The bleed takes a quarter of the attack of whoever cast it: 100 * 0.25 = 25.
    /// </summary>
    private static readonly ActionBuffSheet ActionBuffs = Rows.Sheet<ActionBuffSheet>(
        "11,11,100,3,Self,Bleed,Normal,0.25",
        "12,12,100,3,Self,Stun,Normal,0",
        "13,13,100,3,Self,Vampiric,Normal,0",
        "14,14,100,3,Self,Focus,Normal,0",
        "15,15,50,3,Self,Dispel,Normal,0",
        "16,16,100,3,Self,IceShield,Normal,0");

    /// <summary>Has an attack of 100, like everybody.</summary>
    private static readonly Stats Stranger = Duels.InStage(new ScriptedRandom()).Caster.Stats;

    /// <summary>What each side holds (an id, and the value that a rune would give it), what I use, and what is drawn.</summary>
    [Theory]
    [InlineData("", "", Attack, new[] { 0, 50 }, "you-90; 500 [] 910 []", new[] { 0, 50 }, "you-110; 500 [] 890 []")]
    [InlineData("11", "", Attack, new[] { 0, 50 }, "you-90 me-25; 475 [11] 910 []", new[] { 0, 50 }, "you-110 me-6; 494 [11] 890 []")]
    [InlineData("11:40", "", Attack, new[] { 0, 50 }, "you-90 me-40; 460 [11] 910 []", new[] { 0, 50 }, "you-110 me-10; 490 [11] 890 []")]
    [InlineData("12 11", "", Attack, new int[0], "Tick me-25; 475 [12 11] 1000 []", new int[0], "ArenaTick me-6; 494 [12 11] 1000 []")]
    [InlineData("13:2000", "", Attack, new[] { 0, 50 }, "you-90 me+18; 518 [13] 910 []", new[] { 0, 50 }, "you-110 me+22; 522 [13] 890 []")]
    [InlineData("13", "", Attack, new[] { 0, 50 }, "you-90 me+0; 500 [13] 910 []", new[] { 0, 50 }, "you-110 me+0; 500 [13] 890 []")]
    [InlineData("14", "", Attack, new[] { 50 }, "you-90; 500 [14] 910 []", new[] { 50 }, "you-110; 500 [14] 890 []")]
    [InlineData(
        "", "16", Attack, new[] { 0, 50 }, "you-90 Tick; 500 [70] 910 [16]", new[] { 0, 50 }, "you-110 ArenaTick; 500 [70] 890 [16]")]
    [InlineData("", "4", Attack, new[] { 0, 50 }, "you-90 me-30; 470 [] 910 [4]", new[] { 0, 50 }, "you-110 me-30; 470 [] 890 [4]")]
    [InlineData("", "5", Attack, new[] { 0, 50 }, "you-90 me-1; 499 [] 910 [5]", new[] { 0, 50 }, "you-110 me-1; 499 [] 890 [5]")]
    [InlineData("1", "", Attack, new[] { 0, 50 }, "you-110; 500 [1] 890 []", new[] { 0, 50 }, "you-134; 500 [1] 866 []")]
    [InlineData("1 1", "", Attack, new[] { 0, 50 }, "you-130; 500 [1] 870 []", new[] { 0, 50 }, "you-158; 500 [1] 842 []")]
    [InlineData("1 1 1 1", "", Attack, new[] { 0, 50 }, "you-150; 500 [1] 850 []", new[] { 0, 50 }, "you-182; 500 [1] 818 []")]
    [InlineData("2", "", Attack, new[] { 0, 50 }, "you-140; 500 [2] 860 []", new[] { 0, 50 }, "you-170; 500 [2] 830 []")]
    [InlineData("3", "", Attack, new[] { 0, 50 }, "you-50; 500 [3] 950 []", new[] { 0, 50 }, "you-62; 500 [3] 938 []")]
    [InlineData("6", "", Attack, new[] { 0, 50 }, "you-110 RemoveBuffs; 500 [] 890 []", new[] { 0, 50 }, "you-134; 500 [] 866 []")]
    [InlineData(
        "3 11 15", "", Attack, new[] { 49, 50, 0, 50 }, "you-90 me-25; 475 [11 15] 910 []", new[] { 49, 50, 0, 50 },
        "you-110 me-6; 494 [11 15] 890 []")]
    [InlineData("", "7", Attack, new[] { 95 }, "you-0; 500 [] 1000 [7]", new[] { 95 }, "you-0; 500 [] 1000 [7]")]
    [InlineData("", "1 2 3", 100004, new[] { 1, 50 }, "you-90; 500 [] 910 [2 3]", new[] { 0, 0, 50 }, "you-90; 500 [] 910 [2 3]")]
    [InlineData("", "1 2 3", 100005, new[] { 1, 50 }, "you-90; 500 [] 910 [3]", new[] { 0, 0, 50 }, "you-90; 500 [] 910 [3]")]
    [InlineData("13:2000", "4 16", 100006, new[] { 1 }, "you-1; 500 [13] 999 [4 16]", new[] { 0, 0 }, "you-1; 500 [13] 999 [4 16]")]
    [InlineData("", "", 200000, new[] { 1, 50 }, "me+100; 600 [] 1000 []", new[] { 0, 50 }, "me+100; 600 [] 1000 []")]
    public void What_a_fighter_holds(string me, string you, int skillId, int[] stageDraws, string stage, int[] arenaDraws, string arena)
    {
        // A bare attack draws for the hit, then for being critical; focus drops the first and stun
        // both. Thorns take their value less my defence and at least 1: 40 - 10 = 30, but 1 for a
        // value of 3. A vampiric value of 2000 returns a fifth of the damage, 18 of 90.
        Assert.Equal(stage, InStage(stageDraws, me, you, skillId));
        // Bleeding takes a quarter of its power here, 25 / 4 = 6 and 40 / 4 = 10. The attacking
        // skills also draw for the hit, which they do not on a stage. Skills 100004 and 100005
        // take 90 and not 110, so the bonus of the Fire weapon does not reach them.
        Assert.Equal(arena, InArena(arenaDraws, me, you, skillId));
    }

    private static string InStage(int[] draws, string mine, string yours, int skillId)
    {
        var random = new ScriptedRandom(draws);
        var (me, you) = Duels.InStage(random);
        // The bare attack needs no entry; any other skill is added with a chance of 100 and still
        // costs one draw to be picked.
        if (skillId != Attack)
        {
            me.Skills.Add(Skill(skillId));
        }

        // The log is passed as a function because it has to be read after the tick. An info names
        // its character by id, which tells my side from yours.
        return Turn(random, me, mine, you, yours, me.Tick, () => me.Simulator.Log.Select(e => (
            e.GetType().Name, (e as StageSkill)?.SkillInfos.Select(info => (info.CharacterId == me.Id, info.SkillCategory, info.Effect)))));
    }

    private static string InArena(int[] draws, string mine, string yours, int skillId)
    {
        var random = new ScriptedRandom(draws);
        var (me, you) = Duels.InArena(random, skillId == Attack ? [] : [Skill(skillId)]);
        // The arena takes its skills through the weapon, so they are given at construction. An
        // empty list leaves the bare attack.
        return Turn(random, me, mine, you, yours, me.Tick, () => me.Simulator.Log.Select(e => (
            e.GetType().Name, (e as ArenaSkill)?.SkillInfos.Select(info => (info.Target.Id == me.Id, info.SkillCategory, info.Effect)))));
    }

    private static string Turn(
        ScriptedRandom random,
        Fighter me,
        string mine,
        Fighter you,
        string yours,
        System.Action tick,
        Func<IEnumerable<(string Name, IEnumerable<(bool OnMe, SkillCategory Category, long Effect)>? Infos)>> log)
    {
        // Half of the 1000 hit points leaves room for healing, which would not show on a full
        // fighter. The other side starts at 1000.
        me.CurrentHP = 500;
        // Buffs are given out before the tick, and a dispel draws as soon as it is added. In "3 11
        // 15" the first two draws belong to it: 49 removes 3, 50 spares 11, and the attack is back
        // at 100.
        Hold(me, mine);
        Hold(you, yours);

        tick();

        // Unused draws would mean that an effect skipped a decision the row counts on.
        Assert.Equal(0, random.Left);
        // "And" binds tighter than "or": an event without infos is shown by its name, and so is a
        // tick that does not touch me, such as that of the ice shield. A bleed's tick has an info
        // on me and shows as its damage instead.
        var events = log().Select(e => e.Infos is null || e.Name.EndsWith("Tick") && !e.Infos.Any(info => info.OnMe)
            ? e.Name
            : string.Join(' ', e.Infos.Select(info =>
                $"{(info.OnMe ? "me" : "you")}{(info.Category is SkillCategory.Heal ? '+' : '-')}{info.Effect}")));
        // Skill 100004 takes only buff 1 from "1 2 3", 100005 takes 1 and 2 but leaves the harmful
        // 3. A buff of one turn still counts for the attack and is gone by the time this is
        // written.
        return $"{string.Join(' ', events)}; {Show(me)} {Show(you)}";
    }

    /// <summary>
    /// Buffs are added in the order of the text, and naming an id again stacks it: "1 1 1 1" stops
    /// at 100 + 3 * 20 = 160, as two stacks are the limit.
    /// </summary>
    private static void Hold(Fighter fighter, string buffs)
    {
        foreach (var buff in buffs.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(buff => buff.Split(':')))
        {
            var id = int.Parse(buff[0]);
            // An id with a value after the colon is built the way a rune would give it, with that
            // value and 3 turns. Without one, the power comes from the stranger's attack, so it
            // does not depend on what the holder's own buffs do to its stats.
            fighter.AddBuff(
                StatBuffs.TryGetValue(id, out var row) ? BuffFactory.GetStatBuff(row)
                : buff.Length == 1 ? BuffFactory.GetActionBuff(Stranger, ActionBuffs[id])
                : BuffFactory.GetCustomActionBuff(new() { BuffDuration = 3, BuffValue = int.Parse(buff[1]) }, ActionBuffs[id]));
        }
    }

    /// <summary>
    /// Power and ratio are 0, so the damage comes from the attack alone, and skill 100006 is left
    /// with 1.
    /// </summary>
    private static Skill Skill(int id) => SkillFactory.Get(Rows.Skill[id], 0, 100, 0, StatType.NONE);

    /// <summary>
    /// The ids stand in the order in which the fighter's buffs are stored, so the expected text
    /// fixes that order too.
    /// </summary>
    private static string Show(Fighter fighter) =>
        $"{fighter.CurrentHP} [{string.Join(' ', fighter.Buffs.Values.Select(buff => buff.BuffInfo.Id))}]";
}
