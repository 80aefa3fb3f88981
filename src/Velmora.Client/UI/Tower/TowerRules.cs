namespace Velmora.UI;

using Velmora.Game;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.InfiniteTower;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.TableData;

/// <summary>What a floor forbids, and what of it the hero breaks.</summary>
internal static class TowerRules
{
    public static bool Allows(this InfiniteTowerFloorSheet.Row floor, ItemBase item) =>
        !floor.ForbiddenItemSubTypes.Contains(item.ItemSubType) && !(item.Grade < floor.MinItemGrade) && !(item.Grade > floor.MaxItemGrade)
        && (item is not Equipment equipment || (!(equipment.Level < floor.MinItemLevel) && !(equipment.Level > floor.MaxItemLevel)
            && (floor.RequiredElementalTypes.Count == 0 || floor.RequiredElementalTypes.Contains(item.ElementalType))));

    /// <summary>What the chain would say against a thing.</summary>
    private static string ErrorOf(this InfiniteTowerFloorSheet.Row floor, ItemBase item) => ErrorOf(() =>
    {
        List<Equipment> equipments = [.. new[] { item }.OfType<Equipment>()];
        floor.ValidateFloorRestrictions(equipments, [.. new[] { item }.OfType<Costume>()]);
        floor.ValidateEquipmentElementalType<Equipment>(equipments);
    });

    /// <summary>The words with which a rule refuses; empty when it does not.</summary>
    public static string ErrorOf(System.Action validate)
    {
        try
        {
            validate();
            return string.Empty;
        }
        catch (Exception e)
        {
            return e.Message;
        }
    }

    public static bool Allows(this InfiniteTowerFloorSheet.Row floor, int runeId) =>
        !TableSheets.Instance.RuneListSheet.TryGetValue(runeId, out var rune)
            || !floor.ForbiddenRuneTypes.Contains((RuneType)rune.RuneType);

    public static bool Allows(this InfiniteTowerFloorSheet.Row floor, long power) => !(power < floor.RequiredCp) && !(power > floor.MaxCp);

    /// <summary>Whether the equipment that the hero wears for the tower keeps a rule.</summary>
    public static bool IsKept(this InfiniteTowerBattleCondition rule)
    {
        var (equipments, costumes) = States.Instance.GetEquippedItems(BattleType.InfiniteTower);
        var runes = States.Instance.GetEquippedRuneStates(BattleType.InfiniteTower);
        return rule.Type switch
        {
            BattleConditionType.CP =>
                States.Instance.TotalCP(BattleType.InfiniteTower) is var power && !(power < rule.RequiredCp) && !(power > rule.MaxCp),
            BattleConditionType.ItemGrade =>
                equipments.Concat<ItemBase>(costumes).All(item => !(item.Grade < rule.MinItemGrade) && !(item.Grade > rule.MaxItemGrade)),
            BattleConditionType.ItemLevel => equipments.All(item => !(item.Level < rule.MinItemLevel) && !(item.Level > rule.MaxItemLevel)),
            BattleConditionType.ForbiddenRuneTypes =>
                runes.All(rune => !TableSheets.Instance.RuneListSheet.TryGetValue(rune.RuneId, out var row)
                    || !rule.ForbiddenRuneTypes.Contains((RuneType)row.RuneType)),
            BattleConditionType.RequiredElementalType => equipments.All(item => rule.RequiredElementalTypes.Contains(item.ElementalType)),
            _ => equipments.Concat<ItemBase>(costumes).All(item => !rule.ForbiddenItemSubTypes.Contains(item.ItemSubType)),
        };
    }

    /// <summary>The effects of a floor: first the certain one, then those that may be drawn.</summary>
    public static IReadOnlyList<InfiniteTowerCondition> PossibleConditions(this InfiniteTowerFloorSheet.Row floor)
    {
        var sheet = TableSheets.Instance.InfiniteTowerConditionSheet;
        var drawn = floor.MinRandomConditions > 0 ? floor.GetRandomConditionsWithWeights().Select(pair => pair.ConditionId) : [];
        return [.. drawn.Where(id => id != floor.GuaranteedConditionId).Prepend(floor.GuaranteedConditionId)
            .Distinct().Where(sheet.ContainsKey).Select(id => new InfiniteTowerCondition(sheet[id]))];
    }

    /// <summary>Takes off everything that the floor forbids.</summary>
    public static void TakeOffWhatIsForbidden(InfiniteTowerFloorSheet.Row floor)
    {
        var things = States.Instance.CurrentItemSlotStates[BattleType.InfiniteTower];
        var runes = States.Instance.CurrentRuneSlotStates[BattleType.InfiniteTower].GetRuneSlot();
        var (equipments, costumes) = States.Instance.GetEquippedItems(BattleType.InfiniteTower);
        ItemBase[] worn = [.. equipments, .. costumes];
        var forbidden = worn.Where(item => !floor.Allows(item)).ToArray();
        KeptOutfit.PutAside(
            States.Instance.CurrentAvatarState!.Address,
            worn.Where(item => forbidden.Any(other => other.ItemSubType == item.ItemSubType)).Select(IdOf),
            runes.ConvertAll(slot => slot.RuneId is { } id && !floor.Allows(id) ? id : 0));
        things.Equipments.RemoveAll(forbidden.Select(IdOf).Contains);
        things.Costumes.RemoveAll(forbidden.Select(IdOf).Contains);
        foreach (var item in forbidden)
        {
            QmDebug.Log(
                $"[InfiniteTowerPreparation] Unequipping forbidden {(item is Costume ? "costume" : "equipment")} - ItemId: {IdOf(item)}, Error: {floor.ErrorOf(item)}");
        }

        foreach (var slot in runes.Where(slot => slot.RuneId is { } id && !floor.Allows(id)))
        {
            QmDebug.Log(
                $"[InfiniteTowerPreparation] Unequipping rune from forbidden slot - SlotIndex: {slot.Index}, RuneType: {slot.RuneType}, RuneId: {slot.RuneId}");
            slot.Unequip();
        }

        static Guid IdOf(ItemBase item) => ((INonFungibleItem)item).NonFungibleId;
    }
}
