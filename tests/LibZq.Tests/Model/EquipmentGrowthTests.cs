/*
 * Checks how equipment grows by level under a fixed rule (LevelUpV1), a random rule (LevelUp) and
 * a run of levels from a sheet (SetLevel), and what it is worth as material. ScriptedRandom hands
 * out the listed draws and records the ranges asked for, so both the order of draws and the
 * results are pinned down. Stats are compared as text, which also fixes the number of their
 * decimals.
 */
namespace Velmora.Tests.Model;

using System.Globalization;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.TableData;

public class EquipmentGrowthTests
{
    // Growth in ten-thousandths: base 100..200, options 300..400, skill power 500..600, skill chance 700..800
    private static readonly EnhancementCostSheetV2 V2 =
        Rows.Sheet<EnhancementCostSheetV2>("1,Weapon,1,1,0,0,0,0,0,0,0,100,200,300,400,500,600,700,800");

    /// <summary>
    /// The armor row shares grade and level with the last weapon row but has other numbers, so a
    /// lookup that ignores the type gives a wrong result.
    /// </summary>
    private static readonly EnhancementCostSheetV3 V3 = Rows.Sheet<EnhancementCostSheetV3>(
        "1,Weapon,1,1,0,11,0,100,200,300,400,500,600,700,800",
        "2,Weapon,1,2,0,22,0,1000,1000,300,400,500,600,700,800",
        "3,Armor,1,3,0,33,0,1000,1000,300,400,500,600,700,800",
        "4,Weapon,1,3,0,44,0,2000,2000,300,400,500,600,700,800");

    /// <summary>
    /// A tenth of 5 is 0.5, which is lifted to 1; a tenth of 25 is 2.5 and stays.
    /// </summary>
    [Theory]
    [InlineData("5", "6.0")]
    [InlineData("10", "11.0")]
    [InlineData("25", "27.5")]
    [InlineData("0", "1.0")]
    public void Fixed_rule_adds_a_tenth_and_at_least_one(string value, string expected)
    {
        var weapon = Weapon(decimal.Parse(value, CultureInfo.InvariantCulture));

        weapon.LevelUpV1();

        Assert.Equal(expected, BaseAttack(weapon));
    }

    [Fact]
    public void Fixed_rule_grows_options_at_three_levels()
    {
        var weapon = WithOptions(Weapon(25));
        var growth = new List<string>();
        for (var i = 0; i < 10; i++)
        {
            weapon.LevelUpV1();
            growth.Add(Options(weapon));
        }

        // Options grow by 30 % on the fourth, seventh and tenth call. The chance is cut each time
        // and goes on from the cut value, 15, 19, 24, 31, while the stat keeps its decimals.
        Assert.Equal("10 / 15 100 1000", growth[2]);
        Assert.Equal("13.0 / 19 130 1300", growth[3]);
        Assert.Equal("13.0 / 19 130 1300", growth[5]);
        Assert.Equal("16.90 / 24 169 1690", growth[6]);
        Assert.Equal("21.970 / 31 219 2197", growth[9]);
    }

    [Fact]
    public void Random_rule_draws_for_the_stat_then_each_option()
    {
        var weapon = WithOptions(Weapon(1000));
        // The chance of the skill is drawn before its power, though the sheet has them the other
        // way round. The upper end of a range is exclusive, hence 201 for 200. A draw of 400 is 4
        // % of 10 HP, only 0.4, so the option grows by the least step of 1.
        var random = new ScriptedRandom(150, 400, 800, 600);

        weapon.LevelUp(random, V2[1], isGreatSuccess: false);

        Assert.Equal(["100..201", "300..401", "700..801", "500..601"], random.Drawn);
        Assert.Equal("1015.0000", BaseAttack(weapon));
        Assert.Equal("11.0 / 16 106 1060", Options(weapon));
    }

    [Fact]
    public void Great_success_draws_nothing()
    {
        var weapon = WithOptions(Weapon(1000));
        var random = new ScriptedRandom();

        // The upper ends of the ranges are taken without a draw: 200 gives 2 % of 1000.
        weapon.LevelUp(random, V2[1], isGreatSuccess: true);

        Assert.Empty(random.Drawn);
        Assert.Equal("1020.0000", BaseAttack(weapon));
        Assert.Equal("11.0 / 16 106 1060", Options(weapon));
    }

    [Fact]
    public void Chance_and_damage_of_a_skill_grow_by_rates_of_their_own()
    {
        var weapon = Weapon(1000);
        weapon.Skills.Add(SkillFactory.Get(Rows.Skill[100001], 1000, 1000, 1000, StatType.ATK));

        // There is no additional stat here, so three draws are enough; the last one serves both
        // the power and the ratio.
        weapon.LevelUp(new ScriptedRandom(150, 700, 600), V2[1], isGreatSuccess: false);

        Assert.Equal((1070, 1060L, 1060), (weapon.Skills[0].Chance, weapon.Skills[0].Power, weapon.Skills[0].StatPowerRatio));
    }

    [Fact]
    public void Each_level_has_its_own_row_and_builds_on_the_last()
    {
        var weapon = Weapon(1000);
        var random = new ScriptedRandom(200, 1000, 2000);

        // 1000 grows by 2 %, 10 % and 20 % in turn: 1020, 1122, 1346.4.
        weapon.SetLevel(random, 3, V3);

        Assert.Equal((3, "1346.4000"), (weapon.Level, BaseAttack(weapon)));
        Assert.Equal(["100..201", "1000..1001", "2000..2001"], random.Drawn);

        // Going down changes the level alone and leaves the grown stat.
        weapon.SetLevel(random, 1, V3);
        Assert.Equal((1, "1346.4000"), (weapon.Level, BaseAttack(weapon)));
        // From level 1 the script covers levels 2 and 3, and V3 has no row for level 4.
        Assert.Throws<InvalidOperationException>(() => weapon.SetLevel(new ScriptedRandom(1000, 2000), 4, V3));
    }

    [Fact]
    public void Worth_as_material()
    {
        var weapon = Weapon(10);
        Assert.Equal(10, weapon.GetRealExp(Rows.Equipment, V3));

        weapon.Exp = 0;
        Assert.Equal(10, weapon.GetRealExp(Rows.Equipment, V3));

        weapon.Level = 3;
        Assert.Equal(44, weapon.GetRealExp(Rows.Equipment, V3));
    }

    private static Equipment Weapon(decimal attack)
    {
        var weapon = (Equipment)ItemFactory.CreateItemUsable(Rows.Equipment[10100], Guid.Empty, 0);
        // The row itself brings 25 ATK, so just the difference is added, also a negative one: -20
        // for an attack of 5.
        weapon.StatsMap.AddStatValue(StatType.ATK, decimal.Truncate(attack - 25));
        return weapon;
    }

    private static Equipment WithOptions(Equipment weapon)
    {
        weapon.StatsMap.AddStatAdditionalValue(StatType.HP, 10);
        weapon.Skills.Add(SkillFactory.Get(Rows.Skill[100001], 100, 15, 1000, StatType.ATK));
        return weapon;
    }

    private static string BaseAttack(Equipment weapon) =>
        weapon.StatsMap.GetDecimalStats(false)
            .Single(stat => stat.StatType == StatType.ATK).BaseValue
            .ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Single needs exactly one additional stat, so this works on a weapon from WithOptions.
    /// </summary>
    private static string Options(Equipment weapon) => string.Create(
        CultureInfo.InvariantCulture,
        $"{weapon.StatsMap.GetAdditionalStats().Single().AdditionalValue} / {weapon.Skills[0].Chance} {weapon.Skills[0].Power} {weapon.Skills[0].StatPowerRatio}");
}
