namespace Velmora.Helper;

using System.Numerics;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>What the game charges and gives in crystals.</summary>
public static class CrystalCalculator
{
    /// <summary>Grinding pays nothing for levels above this one.</summary>
    public const int MaxLevelExponent = 5;

    public static readonly Currency CRYSTAL = Currencies.Crystal;

    public static FungibleAssetValue CalculateRecipeUnlockCost(
        IEnumerable<int> recipeIds, EquipmentItemRecipeSheet equipmentItemRecipeSheet) =>
        CRYSTAL * Sum(recipeIds, id => equipmentItemRecipeSheet[id].CRYSTAL);

    public static FungibleAssetValue CalculateWorldUnlockCost(IEnumerable<int> worldIds, WorldUnlockSheet worldUnlockSheet) =>
        CRYSTAL * Sum(worldIds, id => worldUnlockSheet.OrderedList!.First(row => row.WorldIdToUnlock == id).CRYSTAL);

    public static FungibleAssetValue CalculateBuffGachaCost(int stageId, bool advancedGacha, CrystalStageBuffGachaSheet stageBuffGachaSheet)
    {
        var row = stageBuffGachaSheet[stageId];
        return CRYSTAL * (advancedGacha ? row.AdvancedCost : row.NormalCost);
    }

    /// <summary>The reward for grinding equipment; who stakes too little for the first level has level 0.</summary>
    public static FungibleAssetValue CalculateCrystal(
        Address agentAddress,
        IEnumerable<Equipment> equipmentList,
        FungibleAssetValue stakedAmount,
        bool enhancementFailed,
        CrystalEquipmentGrindingSheet crystalEquipmentGrindingSheet,
        CrystalMonsterCollectionMultiplierSheet crystalMonsterCollectionMultiplierSheet,
        StakeRegularRewardSheet stakeRegularRewardSheet)
    {
        int level;
        try
        {
            level = stakeRegularRewardSheet.FindLevelByStakedAmount(agentAddress, stakedAmount);
        }
        catch (InsufficientBalanceException)
        {
            level = 0;
        }

        return CalculateCrystal(
            equipmentList, enhancementFailed, crystalEquipmentGrindingSheet, crystalMonsterCollectionMultiplierSheet, level);
    }

    public static FungibleAssetValue CalculateCrystal(
        IEnumerable<Equipment> equipmentList,
        bool enhancementFailed,
        CrystalEquipmentGrindingSheet crystalEquipmentGrindingSheet,
        CrystalMonsterCollectionMultiplierSheet crystalMonsterCollectionMultiplierSheet,
        int stakingLevel)
    {
        var total = CRYSTAL * Sum(equipmentList, WorthOf);
        if (enhancementFailed)
        {
            total = total.DivRem(2).Quotient;
        }

        return total + (total.DivRem(100).Quotient * crystalMonsterCollectionMultiplierSheet[stakingLevel].Multiplier);

        BigInteger WorthOf(Equipment equipment)
        {
            var row = crystalEquipmentGrindingSheet[equipment.Id];
            var enchantBase = crystalEquipmentGrindingSheet[row.EnchantBaseId];
            var levels = BigInteger.Pow(2, Math.Min(equipment.Level, MaxLevelExponent)) - 1;
            return row.CRYSTAL + (levels * enchantBase.CRYSTAL);
        }
    }

    /// <summary>What missing materials of a craft cost instead.</summary>
    public static FungibleAssetValue CalculateMaterialCost(
        int materialId, int materialCount, CrystalMaterialCostSheet crystalMaterialCostSheet) =>
        crystalMaterialCostSheet.TryGetValue(materialId, out var row)
            ? CRYSTAL * ((BigInteger)row.CRYSTAL * materialCount)
            : throw new ArgumentException($"This material is not replaceable with crystal. id : {materialId}");

    /// <summary>
    /// The cost of a craft follows what all players spent from one week to the next, within the row's bounds. The game's crafts pass no
    /// such sums, so their cost never moves.
    /// </summary>
    public static FungibleAssetValue CalculateCombinationCost(
        FungibleAssetValue crystal,
        CrystalFluctuationSheet.Row row,
        CrystalCostState? prevWeeklyCostState = null,
        CrystalCostState? beforePrevWeeklyCostState = null)
    {
        if (prevWeeklyCostState is not { CRYSTAL: { Sign: > 0 } last }
            || beforePrevWeeklyCostState is not { CRYSTAL: { Sign: > 0 } before })
        {
            return crystal;
        }

        var rate = BigInteger.Min(row.MaximumRate, BigInteger.Max(row.MinimumRate, last.RawValue * 100 / before.RawValue));
        return crystal.DivRem(100).Quotient * rate;
    }

    public static FungibleAssetValue CalculateEntranceFee(int level, BigInteger entranceFee) => CRYSTAL * (entranceFee * level * level);

    private static BigInteger Sum<T>(IEnumerable<T> entries, Func<T, BigInteger> worth) =>
        entries.Aggregate(BigInteger.Zero, (sum, entry) => sum + worth(entry));
}
