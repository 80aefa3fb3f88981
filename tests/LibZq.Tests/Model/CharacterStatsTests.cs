/*
 * Checks how a character's totals are built from the base of its level and the layers laid on it,
 * such as equipment, runes, costume, collections, buffs and conditions. Percentages are taken of
 * what lies below, fractions are cut off, and StatWithoutBuffs leaves out buffs and conditions.
 * The expected numbers are worked out from the base values in Row.
 */
namespace Velmora.Tests.Model;

using Velmora.Model.Buff;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.TableData;
using static Velmora.Model.Stat.StatModifier.OperationType;

public class CharacterStatsTests
{
    // HP 300 (+12 a level), ATK 38, DEF 0, CRI 0.5, HIT 0, SPD 5.7
    private static readonly CharacterSheet.Row Row =
        Rows.Sheet<CharacterSheet>("1,S,Normal,300,38,0,0.5,0,5.7,12,0,0,0,0,0,2,3")[1];

    private static readonly EquipmentItemSetEffectSheet Sets =
        Rows.Sheet<EquipmentItemSetEffectSheet>("7,2,ATK,Add,10", "7,4,HP,Percentage,10");

    /// <summary>
    /// Growth counts from level 1, so level 3 has 300 + 2 * 12 = 324.
    /// </summary>
    [Theory]
    [InlineData(1, 300)]
    [InlineData(3, 324)]
    public void Levels_grow_the_base(int level, int hp) => Assert.Equal(hp, new CharacterStats(Row, level).BaseHP);

    [Fact]
    public void Totals_have_minimums()
    {
        var stats = new CharacterStats(Row, 0);
        Assert.Equal(0, stats.SPD);

        // With level 1 set, SPD 5.7 is cut to 5, CRI 0.5 to 0, and HIT is lifted from 0 to 1, a
        // minimum that StatWithoutBuffs does not apply.
        stats.SetStats(1);
        Assert.Equal((0, 0m, 1, 5), (stats.DEF, stats.GetStat(StatType.CRI), stats.HIT, stats.SPD));
        Assert.Equal((0m, 0m), (stats.StatWithoutBuffs.GetStat(StatType.HIT), stats.StatWithoutBuffs.GetStat(StatType.DEF)));

        // 300 - 400 stops at 0, which makes the additional part 0 - 300. The condition does not
        // reach StatWithoutBuffs, while the costume below does.
        stats.SetConditions([new(StatType.HP, Add, -400)]);
        Assert.Equal((0, 300, -300, 300), (stats.HP, stats.BaseHP, stats.AdditionalHP, stats.StatWithoutBuffs.HP));

        stats.SetCostume([new(StatType.ATK, Add, -100)]);
        Assert.Equal((0, 0), (stats.ATK, stats.StatWithoutBuffs.ATK));
    }

    /// <summary>All of a set's effects count once for each of its steps that is reached.</summary>
    [Theory]
    [InlineData(1, 25, 0)]
    [InlineData(2, 60, 30)]
    [InlineData(3, 85, 30)]
    [InlineData(4, 120, 60)]
    public void Sets_of_equipment(int pieces, int attack, int hp)
    {
        // Each weapon brings 25 ATK. Two reach the first step and get both effects, 50 + 10 and 10
        // % of 300; four reach both steps and get both effects twice, 100 + 20 and 60.
        var weapons = Enumerable.Range(0, pieces).Select(_ => (Equipment)ItemFactory.CreateItemUsable(Rows.Equipment[10100], default, 0));

        var stats = new CharacterStats(Row, 1).SetEquipments(weapons, Sets);

        Assert.Equal((attack, hp), (stats.EquipmentStats.ATK, stats.EquipmentStats.HP));
        Assert.Equal((38 + attack, 300 + hp), (stats.ATK, stats.HP));
    }

    /// <summary>10 % and 15 % of 38: runes are cut off one by one, collections and buffs together.</summary>
    [Fact]
    public void Percentages_of_the_layers_below()
    {
        StatModifier[] modifiers = [new(StatType.ATK, Percentage, 10), new(StatType.ATK, Percentage, 15)];

        Assert.Equal(8, new CharacterStats(Row, 1).SetRunes(modifiers).RuneStats.ATK);
        Assert.Equal(9, new CharacterStats(Row, 1).SetCollections(modifiers).CollectionStats.ATK);
        Assert.Equal(
            9, new CharacterStats(Row, 1).SetBuffs([Buff(1, "ATK,Percentage,10"), Buff(2, "ATK,Percentage,15")], null).BuffStats.ATK);

        var all = new CharacterStats(Row, 1).SetRunes(modifiers).SetCollections(modifiers).SetConditions(modifiers);
        // Collections take 25 % of 38 + 8, which is 11.5, cut to 11. Conditions take 5.7 and 8.55
        // of 57, cut one by one to 5 + 8 = 13, and the total is 70.
        Assert.Equal((8, 11, 13, 70), (all.RuneStats.ATK, all.CollectionStats.ATK, all.ConditionStats.ATK, all.ATK));
        Assert.Equal(57, all.StatWithoutBuffs.ATK);
    }

    /// <summary>In hundred-thousandths of what the rune gives.</summary>
    [Theory]
    [InlineData(0, 10)]
    [InlineData(50000, 15)]
    [InlineData(59999, 15)]
    public void The_levels_of_all_runes_strengthen_each(int bonus, int attack)
    {
        Assert.True(Rows.Sheet<RuneOptionSheet>("501,1,30,ATK,10,Add,,,,,,,,,,,,,,").TryGetOptionInfo(501, 1, out var option));

        var stats = new CharacterStats(Row, 1);
        stats.AddRuneStat(option, bonus);

        Assert.Equal(attack, stats.RuneStats.ATK);
    }

    [Theory]
    [InlineData("ATK,Percentage,50", "Percentage,30", "+30%")]
    [InlineData("ATK,Percentage,20", "Percentage,30", "+20%")]
    [InlineData("ATK,Percentage,-50", "Percentage,-30", "-30%")]
    [InlineData("ATK,Percentage,-20", "Percentage,-30", "-20%")]
    [InlineData("ATK,Add,50", "Percentage,100", "+100%")]
    public void Groups_of_buffs_have_limits(string buff, string limit, string expected)
    {
        var stats = new CharacterStats(Row, 1);

        // A limit is weighed by what it comes to, not by its number: 50 added to an ATK of 38 is
        // more than 100 % of it, so the limit takes the buff's place.
        Assert.Equal(expected, stats.GetBuffModifier(Buff(9, buff), Rows.Sheet<BuffLimitSheet>($"9,{limit}")).ToString());
        Assert.Equal(
            stats.GetBuffModifier(Buff(9, buff), null).ToString(),
            stats.GetBuffModifier(Buff(9, buff), Rows.Sheet<BuffLimitSheet>($"8,{limit}")).ToString());
    }

    [Fact]
    public void One_buff_of_a_group()
    {
        // The later buff of a group replaces the earlier one, even a stronger one: 38 + 3, not 38
        // + 10 or 38 + 13.
        var stats = new CharacterStats(Row, 1).SetBuffs([Buff(1, "ATK,Add,10"), Buff(1, "ATK,Add,3")], null);
        Assert.Equal(41, stats.ATK);

        // Removal goes by the group, so a buff of group 2 takes nothing away, though its row id
        // and change are the same.
        stats.RemoveBuff(Buff(2, "ATK,Add,3"));
        Assert.Equal(41, stats.ATK);

        stats.RemoveBuff(Buff(1, "ATK,Add,3"));
        Assert.Equal(38, stats.ATK);
    }

    [Fact]
    public void Arena_fighters_have_twice_the_hit_points()
    {
        var stats = new CharacterStats(Row, 1) { IsArenaCharacter = true };

        // The doubling covers the buff as well: (300 + 100) * 2.
        stats.SetBuffs([Buff(1, "HP,Add,100")], null);

        Assert.Equal((800, 600), (stats.HP, stats.StatWithoutBuffs.HP));
    }

    [Fact]
    public void Copies_forget_collections_on_their_first_change()
    {
        var stats = new CharacterStats(Row, 1).SetCollections([new(StatType.ATK, Add, 100)]);
        var copy = stats.Clone();
        // Clone carries the total of 138 but not the collection layer, so the next recalculation,
        // here by AddBuff, ends at 38 + 3.
        Assert.Equal((138, 0), (copy.ATK, copy.CollectionStats.ATK));

        copy.AddBuff(Buff(1, "ATK,Add,3"), null);
        Assert.Equal((41, 138), (copy.ATK, stats.ATK));

        // The original finds the buff that was added to the copy, since both share their buffs: 38
        // + 100 + 3 as soon as it recalculates.
        stats.UpdateBuffStats();
        Assert.Equal(141, stats.ATK);
    }

    private static StatBuff Buff(int group, string change) =>
        new(Rows.Sheet<StatBuffSheet>($"1,{group},100,10,Self,{change}")[1]);
}
