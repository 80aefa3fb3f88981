/*
 * Checks the arithmetic of a stat layer: what Set derives from modifiers and the layers below,
 * what Modify does to the layer itself, and how layers are summed. Expected values are chosen so
 * that cutting decimals at another step gives a different number. The Layer helper builds a layer
 * holding a single stat.
 */
namespace Velmora.Tests.Model;

using Velmora.Model.Stat;
using static Velmora.Model.Stat.StatModifier.OperationType;

public class StatLayerTests
{
    /// <summary>
    /// A layer holds only its own share. For HP, 10% of 105 is 10.5 and is cut to 10, while CRI
    /// keeps 10.5. Cutting goes towards zero, so -20% of 7 is -1.4 and becomes -1.
    /// </summary>
    [Theory]
    [InlineData(StatType.HP, Percentage, 10, "105", "10")]
    [InlineData(StatType.CRI, Percentage, 10, "105", "10.5")]
    [InlineData(StatType.HP, Percentage, -20, "7", "-1")]
    [InlineData(StatType.SPD, Add, -3, "7", "-3")]
    public void Layer_takes_modifiers_of_the_layers_below(
        StatType type, StatModifier.OperationType operation, int value, string below, string expected)
    {
        var layer = new Stats();
        // The 1000 must vanish, because Set replaces what the layer held before.
        layer.SetStatForTest(type, 1000);

        layer.Set(
            [new StatModifier(type, operation, value)],
            Layer(type, decimal.Parse(below, System.Globalization.CultureInfo.InvariantCulture)));

        Assert.Equal(decimal.Parse(expected, System.Globalization.CultureInfo.InvariantCulture), layer.GetStat(type));
    }

    [Fact]
    public void Percentages_are_truncated_one_by_one()
    {
        var layer = new Stats();

        // 10% of 38 gives 3.8, cut to 3, and 15% gives 5.7, cut to 5, hence 8. Adding the
        // percentages first would give 9.5 and so 9.
        layer.Set([new(StatType.ATK, Percentage, 10), new(StatType.ATK, Percentage, 15)], Layer(StatType.ATK, 38));

        Assert.Equal(8, layer.ATK);
    }

    [Fact]
    public void Modifiers_of_one_layer_compound()
    {
        var layer = Layer(StatType.HP, 105);

        layer.Modify([new(StatType.HP, Percentage, 10)]);
        Assert.Equal((115.5m, 115L), (layer.GetStat(StatType.HP), layer.HP));

        layer.Modify([new(StatType.HP, Percentage, 10)]);
        // The second 10% fits a base of the whole 115: 115.5 + 11.5 = 127, where 10% of 115.5
        // would lead to 127.05.
        Assert.Equal(127m, layer.GetStat(StatType.HP));
    }

    [Fact]
    public void Sum_keeps_only_some_kinds_exact()
    {
        var one = Layer(StatType.ATK, 10.5m);
        var two = Layer(StatType.ATK, 10.5m);
        one.SetStatForTest(StatType.SPD, 1.5m);
        two.SetStatForTest(StatType.SPD, 2.25m);
        var sum = new StatMap();

        // The total goes into the map passed first. ATK is cut per layer, 10 + 10 = 20 instead of
        // 21, while SPD adds up exactly.
        new Stats().Set(sum, one, two);

        Assert.Equal((20m, 3.75m), (sum.GetStat(StatType.ATK), sum.GetStat(StatType.SPD)));
    }

    [Fact]
    public void Taking_over_a_stat_set_keeps_what_it_lacks()
    {
        var stats = new StatsMap();
        stats.AddStatValue(StatType.CRI, 5.7m);
        var layer = Layer(StatType.DRR, 30);

        layer.Set(stats);

        Assert.Equal((5m, 30m), (layer.GetStat(StatType.CRI), layer.GetStat(StatType.DRR)));
    }

    [Fact]
    public void Modifier_texts() => Assert.Equal(
        ["+10%", "-5", "+0"],
        new StatModifier[] { new(StatType.HP, Percentage, 10), new(StatType.HP, Add, -5), new(StatType.HP, Add, 0) }
            .Select(m => m.ToString()));

    private static Stats Layer(StatType type, decimal value)
    {
        var layer = new Stats();
        layer.SetStatForTest(type, value);
        return layer;
    }
}
