/*
 * Looks up loaded tables and their addresses by type, and joins the item tables and the quest
 * tables into one sheet each. The look-ups come in pairs: the Try form answers false for a missing
 * entry, and the Get form calls it and throws FailedLoadSheetException. Joined sheets stay in a
 * static slot for each joined type and are handed out again while the same table objects come in.
 * Callers therefore share one instance and must not change it.
 */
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
        // The exact type is the key, so asking by a base class finds nothing. An entry that holds
        // a sheet of another class becomes null and counts as missing.
        sheet = sheets.TryGetValue(typeof(T), out var entry) ? entry.Sheet as T : null;
        return sheet is not null;
    }

    public static T GetSheet<T>(this Sheets sheets)
        where T : class, ISheet, new() => sheets.TryGetSheet<T>(out var sheet) ? sheet : throw new FailedLoadSheetException(typeof(T));

    public static bool TryGetSheet(this Sheets sheets, Type type, [NotNullWhen(true)] out ISheet? sheet)
    {
        // IsInstanceOfType is false for null too, so an entry without a sheet is reported as
        // missing.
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
        // Unlike the table look-ups, this does not examine the stored sheet, so an entry of the
        // wrong class still gives its address.
        var found = sheets.TryGetValue(type, out var entry);
        // For a missing type the entry is a default tuple and so is the address; only the returned
        // flag tells the two cases apart.
        address = entry.Address;
        return found;
    }

    public static Address GetAddress(this Sheets sheets, Type type) =>
        sheets.TryGetAddress(type, out var address) ? address : throw new FailedLoadSheetException(type);

    /// <summary>All items in one sheet.</summary>
    public static ItemSheet GetItemSheet(this ITables tables) => Joined<ItemSheet>.Of(
        [
            tables.Get<ConsumableItemSheet>(), tables.Get<CostumeItemSheet>(), tables.Get<EquipmentItemSheet>(),
            tables.Get<MaterialItemSheet>(),
        ],
        items =>
        {
            // The post-set step is held back until the last part is in, so a further table belongs
            // before the last call. It must also stand in the array of parts above, or a changed
            // copy of it would not cause a new join.
            items.Set(tables.Get<ConsumableItemSheet>(), executePostSet: false);
            items.Set(tables.Get<CostumeItemSheet>(), executePostSet: false);
            items.Set(tables.Get<EquipmentItemSheet>(), executePostSet: false);
            items.Set(tables.Get<MaterialItemSheet>());
        });

    /// <summary>All quests in one sheet.</summary>
    public static QuestSheet GetQuestSheet(this ITables tables) => Joined<QuestSheet>.Of(
        [
            tables.Get<WorldQuestSheet>(), tables.Get<CollectQuestSheet>(), tables.Get<CombinationQuestSheet>(),
            tables.Get<TradeQuestSheet>(), tables.Get<MonsterQuestSheet>(), tables.Get<ItemEnhancementQuestSheet>(),
            tables.Get<GeneralQuestSheet>(), tables.Get<ItemGradeQuestSheet>(),
            tables.Get<ItemTypeCollectQuestSheet>(), tables.Get<GoldQuestSheet>(), tables.Get<CombinationEquipmentQuestSheet>(),
        ],
        quests =>
        {
            // Same pattern with eleven parts: keep this list and the array above in step, and
            // leave the flag off the last call only.
            quests.Set(tables.Get<WorldQuestSheet>(), executePostSet: false);
            quests.Set(tables.Get<CollectQuestSheet>(), executePostSet: false);
            quests.Set(tables.Get<CombinationQuestSheet>(), executePostSet: false);
            quests.Set(tables.Get<TradeQuestSheet>(), executePostSet: false);
            quests.Set(tables.Get<MonsterQuestSheet>(), executePostSet: false);
            quests.Set(tables.Get<ItemEnhancementQuestSheet>(), executePostSet: false);
            quests.Set(tables.Get<GeneralQuestSheet>(), executePostSet: false);
            quests.Set(tables.Get<ItemGradeQuestSheet>(), executePostSet: false);
            quests.Set(tables.Get<ItemTypeCollectQuestSheet>(), executePostSet: false);
            quests.Set(tables.Get<GoldQuestSheet>(), executePostSet: false);
            quests.Set(tables.Get<CombinationEquipmentQuestSheet>());
        });

    /// <summary>
    /// The quest sheet is a joined one, so the eleven quest tables have to be loaded besides the
    /// five named here.
    /// </summary>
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
        /// <summary>
        /// Parts and whole sit in one object, so a single assignment replaces both and a reader
        /// cannot pair old parts with a new whole.
        /// </summary>
        private static Tuple<ISheet[], T>? _last;

        public static T Of(ISheet[] parts, Action<T> join)
        {
            // Parts are compared by reference and in order, which spares comparing rows. If only
            // the costume table is a new object, the second comparison fails and all four item
            // tables are joined again, even when its content is equal.
            if (_last is { } known && known.Item1.SequenceEqual(parts, ReferenceEqualityComparer.Instance))
            {
                return known.Item2;
            }

            T whole = new();
            join(whole);
            // Stored after the join has returned: if joining throws, the former pair stays and no
            // half-filled sheet is kept.
            _last = new(parts, whole);
            return whole;
        }
    }
}
