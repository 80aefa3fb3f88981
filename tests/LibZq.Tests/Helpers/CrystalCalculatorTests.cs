/*
 * Checks amounts in crystals: what ground equipment yields, and what crafting, unlocking worlds,
 * entering and replacing materials cost. Each test hands small tables or plain numbers to
 * CrystalCalculator and compares the amount returned.
 */
namespace Velmora.Tests.Helpers;

using System.Numerics;
using Libzarn.Types.Assets;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;
using Velmora.Tests.Model;

public class CrystalCalculatorTests
{
    /// <summary>
    /// Each row is a level and its bonus in percent. Stakes decides the level: 50 staked coins
    /// reach level 1 and give half as much again, 49 give nothing extra.
    /// </summary>
    private static readonly CrystalMonsterCollectionMultiplierSheet Multipliers =
        Rows.Sheet<CrystalMonsterCollectionMultiplierSheet>("0,0", "1,50");

    private static readonly StakeRegularRewardSheet Stakes = Rows.Sheet<StakeRegularRewardSheet>("1,50,1,1");

    /// <summary>
    /// Levels add (2^level - 1) x 3, where the 3 comes from row 10200, to which row 10100 refers.
    /// Level 5 gives 5 + 31 x 3 = 98, and level 12 gives no more than that. A failure halves the
    /// yield.
    /// </summary>
    [Theory]
    [InlineData(0, false, 0, "5")]
    [InlineData(3, false, 0, "26")] // 5 + 7 x 3
    [InlineData(5, false, 0, "98")]
    [InlineData(12, false, 0, "98")]
    [InlineData(0, true, 0, "2.5")]
    [InlineData(0, true, 49, "2.5")]
    [InlineData(0, true, 50, "3.75")]
    public void Grinding(int level, bool failed, int staked, string crystals)
    {
        var grinding = Rows.Sheet<CrystalEquipmentGrindingSheet>("10100,10200,5", "10200,10200,3");
        var equipment = (Equipment)ItemFactory.CreateItemUsable(Rows.Equipment[10100], Guid.Empty, 0);
        equipment.Level = level;

        var reward = CrystalCalculator.CalculateCrystal(
            default, [equipment], Currencies.Garage * staked, failed, grinding, Multipliers, Stakes);

        Assert.Equal(crystals, reward.GetQuantityString());
    }

    /// <summary>
    /// The rate is last / before in percent, held between least and most: 300 / 200 is 150, cut to
    /// 120 but allowed under 200. If either amount is zero the price stays at 1000, so a zero is
    /// not treated as a very low rate.
    /// </summary>
    [Theory]
    [InlineData("300", "200", 80, 120, "1200")]
    [InlineData("300", "200", 80, 200, "1500")]
    [InlineData("1", "200", 80, 120, "800")]
    [InlineData("0", "200", 80, 120, "1000")]
    [InlineData("300", "0", 80, 120, "1000")]
    [InlineData("300", "0.000000000000000001", 80, 120, "1200")] // a rate beyond 32 bits
    public void Crafts_follow_what_was_spent(string last, string before, int least, int most, string cost)
    {
        var row = Rows.Sheet<CrystalFluctuationSheet>($"1,Combination,100,{least},{most}")[1];

        Assert.Equal(Crystals(cost), CrystalCalculator.CalculateCombinationCost(
            Crystals("1000"), row, new CrystalCostState(default, Crystals(last)), new CrystalCostState(default, Crystals(before))));
    }

    [Fact]
    public void Prices_are_added_up_by_the_tables()
    {
        var worlds = Rows.Sheet<WorldUnlockSheet>("1,1,50,2,500", "2,2,100,3,2500");

        // A world is found by the fourth column and priced by the fifth, so 2 and 3 cost 500 +
        // 2500.
        Assert.Equal(Crystals("3000"), CrystalCalculator.CalculateWorldUnlockCost([2, 3], worlds));
        Assert.Equal(Crystals("0"), CrystalCalculator.CalculateWorldUnlockCost([], worlds));
        Assert.Throws<InvalidOperationException>(() => CrystalCalculator.CalculateWorldUnlockCost([4], worlds));
        // The first argument counts squared: 3 x 3 x 100 = 900.
        Assert.Equal(Crystals("900"), CrystalCalculator.CalculateEntranceFee(3, new BigInteger(100)));
        Assert.Equal(Crystals("30"), CrystalCalculator.CalculateMaterialCost(7, 3, Rows.Sheet<CrystalMaterialCostSheet>("7,10")));
    }

    /// <summary>
    /// Takes crystals with decimals, not raw units, so the smallest possible amount can be written
    /// out in a case.
    /// </summary>
    private static FungibleAssetValue Crystals(string quantity) => FungibleAssetValue.Parse(CrystalCalculator.CRYSTAL, quantity);
}
