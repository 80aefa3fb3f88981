/*
 * Works out what grinding a set of equipment yields, in crystals and in materials. The plain
 * calculation lets a missing table row surface as an exception; the Try methods turn that into a
 * log entry, a zero amount and false. The full reward takes the crystals first and goes on to the
 * materials only if that worked.
 */
namespace Velmora.Lookup;

using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Game;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.State;

/// <summary>What the mill gives back. A thing without a row in its table gives nothing at all.</summary>
public static class GrindingRewards
{
    /// <summary>With the parts of a crystal that savings add.</summary>
    public static FungibleAssetValue CalculateCrystal(IEnumerable<Equipment> equipments, bool enhancementFailed)
    {
        var tables = TableSheets.Instance;
        return CrystalCalculator.CalculateCrystal(
            equipments, enhancementFailed, tables.CrystalEquipmentGrindingSheet, tables.CrystalMonsterCollectionMultiplierSheet,
            States.Instance.StakingLevel);
    }

    public static bool TryCalculateCrystal(IEnumerable<Equipment> equipments, bool enhancementFailed, out FungibleAssetValue crystal)
    {
        try
        {
            crystal = CalculateCrystal(equipments, enhancementFailed);
            return true;
        }
        catch (KeyNotFoundException e)
        {
            QmDebug.LogWarning($"분쇄 시트에 행이 없어 크리스탈 계산을 건너뜁니다: {e.Message}");
            // Multiplying by zero keeps the currency, so the result can still be compared or
            // added.
            crystal = Currencies.Crystal * 0;
            return false;
        }
    }

    public static bool TryCalculateGrindingReward(
        IReadOnlyCollection<Equipment> equipments, out FungibleAssetValue crystal, out OrderedDictionary<Material, int> materials)
    {
        // Set before the first return, so a failure hands back an empty collection and not null.
        materials = [];
        if (!TryCalculateCrystal(equipments, enhancementFailed: false, out crystal))
        {
            return false;
        }

        try
        {
            materials = Grinding.CalculateMaterialReward(
                equipments, TableSheets.Instance.CrystalEquipmentGrindingSheet, TableSheets.Instance.MaterialItemSheet);
            return true;
        }
        catch (KeyNotFoundException e)
        {
            QmDebug.LogError($"분쇄 시트에 행이 없어 보상을 계산할 수 없습니다: {e.Message}");
            // The crystals were already worked out here; they are reset so that false never comes
            // with half a reward.
            crystal = Currencies.Crystal * 0;
            return false;
        }
    }
}
