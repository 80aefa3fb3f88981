/*
 * Checks how buffs are stored, stacked, dispelled, aged and built from a skill. The tests share a
 * BuffMap tied to the stats of one character with an attack of 102, so the effect of a buff can be
 * read from ATK. Buffs come from one-row sheets with a duration of 3 turns and are added through
 * Add, which takes the draws that a dispel needs.
 */
namespace Velmora.Tests.Battle;

using Velmora.Model.Buff;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.TableData;
using Velmora.Tests.Model;

public class BuffTests
{
    private static readonly CharacterSheet.Row Character = Rows.Sheet<CharacterSheet>("1,S,Normal,100,102,0,0,0,0,0,0,0,0,0,0,2,3")[1];

    private readonly CharacterStats _stats = new(Character, 1);
    private readonly BuffMap _buffs;

    public BuffTests() => _buffs = new(_stats);

    [Fact]
    public void A_dispel_asks_the_debuffs_in_the_order_of_their_places()
    {
        foreach (var id in new[] { 1, 2, 3 })
        {
            Add(Stat(id, group: id, value: -5));
        }

        // Removing 2 frees a place between 1 and 3, which 9 then takes, so the debuffs are asked
        // as 1, 9, 3 and not by age.
        _buffs.Remove((StatBuff)_buffs[2]);
        Add(Stat(9, group: 9, value: -5));
        Add(Stat(8, group: 8, value: 5));

        // The chance is 50: a draw of 49 removes 1, 50 spares 9 and 0 removes 3. Buff 8 raises the
        // attack and costs no draw.
        var removed = Add(Action("50,50,50,3,Self,Dispel,Normal,0"), 49, 50, 0);

        Assert.Equal([1, 3], removed!.Select(buff => buff.BuffInfo.Id));
        Assert.Equal([9, 8, 50], _buffs.Keys);
        // What remains is -5 from 9 and +5 from 8, which cancel out.
        Assert.Equal(102, _stats.ATK);
    }

    [Fact]
    public void A_group_holds_one_buff_and_grows_with_it()
    {
        Add(Stat(5, group: 1, value: 10, maxStack: 2));
        // A lower id of the same group is turned down with null and leaves the attack at 112.
        Assert.Null(Add(Stat(4, group: 1, value: 10)));
        // The attack is read before the buff is added again, so the first value is that of the
        // single buff. Two stacks on top of it give 102 + 3 * 10 = 132, and a further one changes
        // nothing.
        Assert.Equal([112, 122, 132, 132], Enumerable.Range(0, 4).Select(i =>
        {
            var attack = _stats.ATK;
            Add(Stat(5, group: 1, value: 10, maxStack: 2));
            return attack;
        }));
    }

    /// <summary>Buffs by id and age; the one that a removal takes.</summary>
    [Theory]
    [InlineData("10:2 5:1", 5)]
    [InlineData("5:2 10:1", 5)]
    [InlineData("10:1 5:2", 10)]
    [InlineData("5:1 10:1", 5)]
    public void The_recent_buff(string buffs, int taken)
    {
        foreach (var buff in buffs.Split(' ').Select(buff => Array.ConvertAll(buff.Split(':'), int.Parse)))
        {
            Add(Stat(buff[0], group: buff[0], value: 5));
            // Age is simulated by shortening the duration: an age of 2 leaves 1 of the 3 turns.
            _buffs[buff[0]].RemainedDuration -= buff[1];
        }

        _buffs.RemoveRecentStatBuff();

        // Age alone does not decide. In these rows a later buff takes over from an earlier one if
        // it is no older and has the lower id: 5 replaces the older 10, but a younger 10 does not
        // replace 5.
        Assert.DoesNotContain(taken, _buffs.Keys);
    }

    [Fact]
    public void Buffs_end_with_their_duration()
    {
        Add(Stat(1, group: 1, value: 10));
        for (var turn = 1; turn <= 3; turn++)
        {
            _buffs.ReduceDurations();
            // Nothing expires on turns 1 and 2. The third reduction brings the duration to 0, and
            // the removal reports true.
            Assert.Equal(turn == 3, _buffs.RemoveExpired(null));
        }

        Assert.Equal(102, _stats.ATK);
    }

    /// <summary>A skill with this power and share of the caster's attack of 102; the values of its two buffs.</summary>
    [Theory]
    [InlineData(210000, 0, 0, "10 7")]
    [InlineData(210000, 20, 0, "30 7")]
    [InlineData(210000, 0, 2500, "36 7")]
    [InlineData(220000, 20, 0, "-10 7")]
    public void Skills_enhance_their_buffs(int skillId, long power, int ratio, string values)
    {
        // The ratio is in ten-thousandths: 2500 of 102 is 25.5, which turns the buff of 10 into
        // 36. Skill 220000 subtracts its power instead, 10 - 20 = -10.
        var skill = SkillFactory.Get(Rows.Skill[skillId], power, 100, ratio, ratio == 0 ? StatType.NONE : StatType.ATK);
        var buffs = BuffFactory.GetBuffs(
            _stats,
            skill,
            Rows.Sheet<SkillBuffSheet>($"{skillId},2", $"{skillId},1", $"{skillId},3"),
            Rows.Sheet<StatBuffSheet>("1,1,100,3,Self,ATK,Add,10,true", "2,2,100,3,Self,ATK,Add,7,false"),
            Rows.Sheet<SkillActionBuffSheet>($"{skillId},1"),
            Rows.Sheet<ActionBuffSheet>("1,3,100,3,Self,Bleed,Normal,0.25"));

        // The links are listed as 2, 1, 3, yet the buff of 10 comes first. The 7 is not enhanced
        // because its row ends in false, and link 3 yields nothing as no stat buff has that id.
        Assert.Equal(values, string.Join(' ', buffs.OfType<StatBuff>().Select(buff => buff.GetModifier().Value)));
        // The action buff follows the stat buffs, and its power is 102 * 0.25 = 25.5, rounded to
        // 26.
        Assert.Equal(26, Assert.IsType<Bleed>(buffs[^1]).Power);
    }

    private static StatBuff Stat(int id, int group, int value, int maxStack = 0) =>
        new(Rows.Sheet<StatBuffSheet>($"{id},{group},100,3,Self,ATK,Add,{value},true,{maxStack}")[id]);

    private static ActionBuff Action(string row) =>
        BuffFactory.GetActionBuff(new Stats(), Rows.Sheet<ActionBuffSheet>(row).Values.Single());

    /// <summary>
    /// Without draws the script is empty, which suits buffs that ask for none. The immediate update
    /// lets a test read ATK straight after adding.
    /// </summary>
    private List<Buff>? Add(Buff buff, params int[] draws) =>
        _buffs.Add(buff, new ScriptedRandom(draws), buffLimitSheet: null, updateImmediate: true);
}
