/*
 * Supplies what is needed to offer a synthesis: the usable items of the player, the number
 * required, the chance of a better grade and the possible results. The numbers come from DataOf,
 * which looks up the grade first and then the kind. Its null becomes a null count but a rate of 0,
 * and GetResultPool builds on that rate. Find reads the present player and block, so its answer
 * holds only for the moment of the call.
 */
namespace Velmora.Lookup;

using Velmora.Battle;
using Velmora.Game;
using Velmora.Helper;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.TableData;

/// <summary>Which things can be melted together, how many it takes, and what may come of them.</summary>
public static class SynthesisMaterials
{
    private static TableSheets Tables => TableSheets.Instance;

    /// <summary>The materials of a kind and grade, the weakest first.</summary>
    public static IReadOnlyList<ItemBase> Find(ItemSubType kind, Grade grade)
    {
        // Read once, so that all items are measured against the same block. An item whose required
        // block is still ahead is left out, as are locked ones. Without a current avatar the list
        // is empty.
        var now = Game.Instance.Agent.BlockIndex;
        return [.. (States.Instance.CurrentAvatarState?.Inventory.Items ?? [])
            .Where(entry => !entry.Locked && entry.ItemBase is INonFungibleItem thing && thing.RequiredBlockIndex <= now
                && entry.ItemBase.ItemSubType == kind
                && entry.ItemBase.Grade == (int)grade
                && RestrictionHelper.CanUseAsSynthesizeMaterial(entry.ItemBase.Id))
            .Select(entry => entry.ItemBase)
            .OrderBy(
                item => item is Costume costume ? CPHelper.GetCP(costume, Tables.CostumeStatSheet) : CPHelper.GetCP((ItemUsable)item))];
    }

    /// <summary>How many things a synthesis takes, with the present boosts; null where the kind has no such grade.</summary>
    public static int? GetRequiredCount(ItemSubType kind, Grade grade) => DataOf(kind, grade) is { } data
        ? SynthesizeSimulator.GetRequiredCount(
            data.RequiredCount, BoostScheduleFrontHelper.FindActiveNow(BoostScheduleSheet.Targets.SynthesizeRequiredCount, (int)grade))
        : null;

    /// <summary>The chance of a result of the next grade, in ten-thousandths.</summary>
    public static int GetSucceedRate(ItemSubType kind, Grade grade) => DataOf(kind, grade)?.SucceedRate ?? 0;

    /// <summary>
    /// The ids that can really come out. The rate decides which grades count: at the maximum only
    /// the better one, at the minimum only the present one, and in between both.
    /// </summary>
    public static IReadOnlyList<int> GetResultPool(ItemSubType kind, Grade grade)
    {
        var isCostume = kind is ItemSubType.FullCostume or ItemSubType.Title;
        // Costumes and equipment have separate tables, so the upgrade grade and the pool must both
        // be taken from the one that fits the kind.
        var better = (Grade)(isCostume
            ? SynthesizeSimulator.GetUpgradeGrade((int)grade, kind, Tables.CostumeItemSheet)
            : SynthesizeSimulator.GetUpgradeGrade((int)grade, kind, Tables.EquipmentItemSheet));
        var rate = GetSucceedRate(kind, grade);
        // A set, so that a grade counts once even if the upgrade grade equals the present one.
        HashSet<Grade> grades =
        [
            .. rate < SynthesizeSheet.SucceedRateMax ? [grade] : Array.Empty<Grade>(),
            .. rate > SynthesizeSheet.SucceedRateMin ? [better] : Array.Empty<Grade>(),
        ];
        var pool = isCostume
            ? SynthesizeSimulator.GetSynthesizeResultPool(grades, kind, Tables.CostumeItemSheet)
            : SynthesizeSimulator.GetSynthesizeResultPool(grades, kind, Tables.EquipmentItemSheet);
        // The pool holds candidates by grade and kind only. Those without a weight, or with a
        // weight of zero, are dropped here.
        return
        [
            .. pool.Select(result => result.Id).Where(id => Tables.SynthesizeWeightSheet.TryGetValue(id, out var row) && row.Weight > 0),
        ];
    }

    private static SynthesizeSheet.SynthesizeData? DataOf(ItemSubType kind, Grade grade) =>
        Tables.SynthesizeSheet.TryGetValue((int)grade, out var row) && row.RequiredCountDict.TryGetValue(kind, out var data) ? data : null;
}
