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
    /// <summary>Whole crystals, as the purse shows them. The parts of one that savings add sum up there.</summary>
    public static FungibleAssetValue CalculateCrystal(IEnumerable<Equipment> equipments, bool enhancementFailed)
    {
        var tables = TableSheets.Instance;
        return Currencies.Crystal * CrystalCalculator.CalculateCrystal(
            equipments, enhancementFailed, tables.CrystalEquipmentGrindingSheet, tables.CrystalMonsterCollectionMultiplierSheet,
            States.Instance.StakingLevel).MajorUnit;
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
            QmDebug.LogWarning($"A thing cannot be ground: {e.Message}");
            crystal = Currencies.Crystal * 0;
            return false;
        }
    }

    public static bool TryCalculateGrindingReward(
        IReadOnlyCollection<Equipment> equipments, out FungibleAssetValue crystal, out OrderedDictionary<Material, int> materials)
    {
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
            QmDebug.LogError($"Nobody knows what a thing is ground into: {e.Message}");
            crystal = Currencies.Crystal * 0;
            return false;
        }
    }
}
