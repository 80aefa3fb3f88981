/*
 * Checks a player's combat power, items and runes against the limits of a tower floor, and lists
 * those limits as records. The Validate methods return nothing and throw when a rule is broken, so
 * a normal return means that the rule holds. ValidateFloorRestrictions bundles the sub-type, grade
 * and level checks; combat power, elemental types and runes have their own methods, which the
 * caller must call as well. GetBattleConditions checks nothing and only reports the limits that
 * are set.
 */
namespace Velmora.TableData;

using System;
using Velmora.Action;
using Velmora.Model.EnumType;
using Velmora.Model.InfiniteTower;
using Velmora.Model.Item;
using Velmora.Model.Rune;

public partial class InfiniteTowerFloorSheet
{
    public partial class Row
    {
        /// <summary>
        /// Both limits are themselves allowed; only a value below RequiredCp or above MaxCp throws.
        /// </summary>
        public void ValidateCpRequirements(long currentCp)
        {
            if (currentCp < RequiredCp)
            {
                throw new Exception(
                    $"Insufficient combat power. Current CP '{currentCp}' is below minimum requirement. Minimum CP required: {RequiredCp}");
            }

            if (currentCp > MaxCp)
            {
                throw new Exception($"Excessive combat power. Current CP '{currentCp}' exceeds maximum limit. Maximum CP allowed: {MaxCp}");
            }
        }

        public void ValidateItemTypeRestrictions<T>(List<T> itemList)
            where T : ItemBase
        {
            // Stops at the first forbidden item, so the message names one sub-type even if several
            // are wrong. An empty list passes.
            if (itemList.Find(item => ForbiddenItemSubTypes.Contains(item.ItemSubType)) is { } item)
            {
                throw new Exception(
                    $"Invalid item sub-type. Item sub-type '{item.ItemSubType}' is forbidden. Forbidden sub-types: {string.Join(", ", ForbiddenItemSubTypes)}");
            }
        }

        public void ValidateItemGradeRestrictions<T>(List<T> itemList)
            where T : ItemBase
        {
            foreach (var item in itemList)
            {
                ValidateBounds("grade", item.Grade, MinItemGrade, MaxItemGrade);
            }
        }

        /// <summary>Costumes have no level; whatever is neither costume nor equipment counts as level 0.</summary>
        public void ValidateItemLevelRestrictions<T>(List<T> itemList)
            where T : ItemBase
        {
            // Costumes are skipped here, so ValidateFloorRestrictions can pass its costume list
            // through the same checks.
            foreach (var item in itemList.Where(item => item is not Costume))
            {
                // Level 0 for other items means that they fail as soon as the floor sets
                // MinItemLevel to 1 or more.
                ValidateBounds("level", (item as Equipment)?.Level ?? 0, MinItemLevel, MaxItemLevel);
            }
        }

        /// <summary>
        /// Equipment goes through all its checks before costumes, and the first failure ends the
        /// call.
        /// </summary>
        public void ValidateFloorRestrictions(List<Equipment> equipmentList, List<Costume> costumeList)
        {
            ValidateAll(equipmentList);
            ValidateAll(costumeList);
        }

        /// <summary>
        /// Serves lists of other item types: for a List&lt;Equipment&gt; the compiler prefers the
        /// non-generic overload below. That one accepts null and throws InvalidElementalException,
        /// while this one needs a list and throws a plain Exception for the first wrong item.
        /// </summary>
        public void ValidateEquipmentElementalType<T>(List<T> equipmentList)
            where T : ItemBase
        {
            if (RequiredElementalTypes.Count > 0
                && equipmentList.Find(item => !RequiredElementalTypes.Contains(item.ElementalType)) is { } item)
            {
                throw new Exception(
                    $"Invalid equipment elemental type. Equipment '{item.Id}' has elemental type '{item.ElementalType}' but required types are: {string.Join(", ", RequiredElementalTypes)}");
            }
        }

        /// <summary>Names every wrong piece at once.</summary>
        public void ValidateEquipmentElementalType(List<Equipment>? equipments)
        {
            // No required types means that every element is allowed, and a null list counts as no
            // equipment.
            var invalid = RequiredElementalTypes.Count == 0
                ? []
                : (equipments ?? []).Where(item => !RequiredElementalTypes.Contains(item.ElementalType)).ToList();
            if (invalid.Count > 0)
            {
                throw new InvalidElementalException(
                    $"Invalid equipment elemental type. Required types: [{string.Join(", ", RequiredElementalTypes)}], Invalid equipment: "
                    + string.Join(", ", invalid.Select(item => $"ID:{item.Id}({item.ElementalType})")));
            }
        }

        public void ValidateRuneTypes(List<RuneSlotInfo>? runeInfos, RuneListSheet runeListSheet)
        {
            // A rune that the sheet does not know becomes null and is dropped by OfType, so it
            // never counts as forbidden. Distinct makes two runes of one type appear once in the
            // exception.
            List<RuneType> equipped =
            [
                .. (runeInfos ?? [])
                    .Select(info => runeListSheet.TryGetValue(info.RuneId, out var row) ? (RuneType)row.RuneType : (RuneType?)null)
                    .OfType<RuneType>().Distinct().Where(ForbiddenRuneTypes.Contains),
            ];
            if (equipped.Count > 0)
            {
                throw new ForbiddenRuneTypeEquippedException(ForbiddenRuneTypes, equipped);
            }
        }

        /// <summary>One record for each restriction that the floor sets.</summary>
        public List<InfiniteTowerBattleCondition> GetBattleConditions() =>
            [.. Enum.GetValues<BattleConditionType>().Select(GetBattleCondition).OfType<InfiniteTowerBattleCondition>()];

        /// <summary>
        /// Null stands for a kind without a case here or one that the floor does not restrict;
        /// GetBattleConditions filters those out with OfType.
        /// </summary>
        public InfiniteTowerBattleCondition? GetBattleCondition(BattleConditionType conditionType)
        {
            // Grade and level both pass a pair of limits, so the extra true is what sets the grade
            // record apart.
            InfiniteTowerBattleCondition? condition = conditionType switch
            {
                BattleConditionType.CP => new(RequiredCp, MaxCp),
                BattleConditionType.ItemGrade => new(MinItemGrade, MaxItemGrade, true),
                BattleConditionType.ItemLevel => new(MinItemLevel, MaxItemLevel),
                BattleConditionType.ForbiddenRuneTypes => new(ForbiddenRuneTypes),
                BattleConditionType.RequiredElementalType => new(RequiredElementalTypes, true),
                BattleConditionType.ForbiddenItemSubTypes => new(ForbiddenItemSubTypes, true),
                _ => null,
            };
            return condition?.HasRestrictions() is true ? condition : null;
        }

        /// <summary>
        /// A null limit is no limit, because comparing an int with null is false. With least 2 and
        /// most null, 1 throws while 2 and 50 pass.
        /// </summary>
        private static void ValidateBounds(string what, int value, int? least, int? most)
        {
            if (value < least)
            {
                throw new Exception(
                    $"Invalid item {what}. Item {what} '{value}' is below minimum requirement. Minimum {what} required: {least}");
            }

            if (value > most)
            {
                throw new Exception($"Invalid item {what}. Item {what} '{value}' exceeds maximum limit. Maximum {what} allowed: {most}");
            }
        }

        /// <summary>
        /// The order decides which error is reported for an item that breaks several rules:
        /// sub-type, then grade, then level.
        /// </summary>
        private void ValidateAll<T>(List<T> items)
            where T : ItemBase
        {
            ValidateItemTypeRestrictions(items);
            ValidateItemGradeRestrictions(items);
            ValidateItemLevelRestrictions(items);
        }
    }
}
