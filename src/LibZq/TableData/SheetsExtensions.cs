namespace Velmora.TableData;

using System.Diagnostics.CodeAnalysis;
using Libzarn.Crypto;
using Velmora.Action;

/// <summary>Takes typed tables, and what is made of several, out of those that an action has loaded.</summary>
public static partial class SheetsExtensions
{
    public static bool TryGetSheet<T>(this Sheets sheets, [NotNullWhen(true)] out T? sheet)
        where T : class, ISheet, new()
    {
        sheet = sheets.TryGetValue(typeof(T), out var entry) ? entry.Sheet as T : null;
        return sheet is not null;
    }

    public static T GetSheet<T>(this Sheets sheets)
        where T : class, ISheet, new() => sheets.TryGetSheet<T>(out var sheet) ? sheet : throw new FailedLoadSheetException(typeof(T));

    public static bool TryGetSheet(this Sheets sheets, Type type, [NotNullWhen(true)] out ISheet? sheet)
    {
        sheet = sheets.TryGetValue(type, out var entry) && type.IsInstanceOfType(entry.Sheet) ? entry.Sheet : null;
        return sheet is not null;
    }

    public static ISheet GetSheet(this Sheets sheets, Type sheetType) =>
        sheets.TryGetSheet(sheetType, out var sheet) ? sheet : throw new FailedLoadSheetException(sheetType);

    public static bool TryGetAddress<T>(this Sheets sheets, out Address address)
        where T : ISheet => sheets.TryGetAddress(typeof(T), out address);

    public static Address GetAddress<T>(this Sheets sheets)
        where T : ISheet => sheets.GetAddress(typeof(T));

    public static bool TryGetAddress(this Sheets sheets, Type type, out Address address)
    {
        var found = sheets.TryGetValue(type, out var entry);
        address = entry.Address;
        return found;
    }

    public static Address GetAddress(this Sheets sheets, Type type) =>
        sheets.TryGetAddress(type, out var address) ? address : throw new FailedLoadSheetException(type);

    /// <summary>All items in one sheet.</summary>
    public static ItemSheet GetItemSheet(this ITables tables)
    {
        var (food, costumes) = (tables.Get<ConsumableItemSheet>(), tables.Get<CostumeItemSheet>());
        var (equipment, materials) = (tables.Get<EquipmentItemSheet>(), tables.Get<MaterialItemSheet>());
        return Joined<ItemSheet>.Of([food, costumes, equipment, materials], items =>
        {
            items.Set(food, executePostSet: false);
            items.Set(costumes, executePostSet: false);
            items.Set(equipment, executePostSet: false);
            items.Set(materials);
        });
    }

    /// <summary>All quests in one sheet.</summary>
    public static QuestSheet GetQuestSheet(this ITables tables)
    {
        ISheet[] parts =
        [
            tables.Get<WorldQuestSheet>(), tables.Get<CollectQuestSheet>(), tables.Get<CombinationQuestSheet>(), tables.Get<TradeQuestSheet>(),
            tables.Get<MonsterQuestSheet>(), tables.Get<ItemEnhancementQuestSheet>(), tables.Get<GeneralQuestSheet>(), tables.Get<ItemGradeQuestSheet>(),
            tables.Get<ItemTypeCollectQuestSheet>(), tables.Get<GoldQuestSheet>(), tables.Get<CombinationEquipmentQuestSheet>(),
        ];
        return Joined<QuestSheet>.Of(parts, quests =>
        {
            quests.Set((WorldQuestSheet)parts[0], executePostSet: false);
            quests.Set((CollectQuestSheet)parts[1], executePostSet: false);
            quests.Set((CombinationQuestSheet)parts[2], executePostSet: false);
            quests.Set((TradeQuestSheet)parts[3], executePostSet: false);
            quests.Set((MonsterQuestSheet)parts[4], executePostSet: false);
            quests.Set((ItemEnhancementQuestSheet)parts[5], executePostSet: false);
            quests.Set((GeneralQuestSheet)parts[6], executePostSet: false);
            quests.Set((ItemGradeQuestSheet)parts[7], executePostSet: false);
            quests.Set((ItemTypeCollectQuestSheet)parts[8], executePostSet: false);
            quests.Set((GoldQuestSheet)parts[9], executePostSet: false);
            quests.Set((CombinationEquipmentQuestSheet)parts[10]);
        });
    }

    public static AvatarSheets GetAvatarSheets(this Sheets sheets) => new(
        sheets.GetSheet<WorldSheet>(),
        sheets.GetQuestSheet(),
        sheets.GetSheet<QuestRewardSheet>(),
        sheets.GetSheet<QuestItemRewardSheet>(),
        sheets.GetSheet<EquipmentItemRecipeSheet>(),
        sheets.GetSheet<EquipmentItemSubRecipeSheet>());

    /// <summary>What was joined last: every action asks for it, and its parts change only when the operator patches them.</summary>
    private static class Joined<T>
        where T : new()
    {
        private static Tuple<ISheet[], T>? last;

        public static T Of(ISheet[] parts, Action<T> join)
        {
            if (last is { } known && known.Item1.SequenceEqual(parts, ReferenceEqualityComparer.Instance))
            {
                return known.Item2;
            }

            T whole = new();
            join(whole);
            last = new(parts, whole);
            return whole;
        }
    }
}
