/*
 * Defines the common row for items and its two sources: a table line read by Set, and a serialized
 * dictionary read by the constructor. Serialize writes the same four values under the same keys,
 * so a row survives the round trip. The item type is not among them; it comes from the class of
 * the row, which is why MaterialItemSheet.Row overrides it.
 */
namespace Velmora.TableData;

using LibZq;
using Tagvex.Types;
using Velmora.Model.Elemental;
using Velmora.Model.Item;
using Velmora.Model.State;
using static Velmora.TableData.TableExtensions;

/// <summary>Every item of the game, made of the four sheets of its kinds.</summary>
public class ItemSheet() : Sheet<int, ItemSheet.Row>(nameof(ItemSheet))
{
    public abstract class RowBase : SheetRow<int>
    {
        public abstract IValue Serialize();
    }

    public class Row : RowBase
    {
        /// <summary>
        /// Written out because the constructor below removes the implicit one; such a row holds
        /// defaults until Set runs.
        /// </summary>
        public Row()
        {
        }

        public Row(Dictionary serialized)
        {
            Id = (Integer)serialized[SerializeKeys.ItemIdKey];
            ItemSubType = serialized[SerializeKeys.ItemSubTypeKey].ToEnum<ItemSubType>();
            Grade = (Integer)serialized[SerializeKeys.GradeKey];
            ElementalType = serialized[SerializeKeys.ElementalTypeKey].ToEnum<ElementalType>();
        }

        public override int Key => Id;

        public int Id { get; private set; }

        /// <summary>
        /// Consumable unless a derived row says otherwise.
        /// </summary>
        public virtual ItemType ItemType => ItemType.Consumable;

        public ItemSubType ItemSubType { get; private set; }

        public int Grade { get; private set; }

        public ElementalType ElementalType { get; private set; }

        public static Row Deserialize(Dictionary serialized) => new(serialized);

        public override void Set(IReadOnlyList<string> fields)
        {
            Id = ParseInt(fields[0]);
            // Enum.Parse heeds case and throws on a name that the enum lacks, so a misspelt cell
            // stops the load.
            ItemSubType = Enum.Parse<ItemSubType>(fields[1]);
            Grade = ParseInt(fields[2]);
            ElementalType = Enum.Parse<ElementalType>(fields[3]);
        }

        /// <summary>
        /// Must stay in step with the dictionary constructor. MaterialItemSheet.Row also hashes
        /// this output, so a change of keys, values or their encoding changes the ItemId of
        /// materials.
        /// </summary>
        public override IValue Serialize() => Dictionary.Empty
            .Add(SerializeKeys.ItemIdKey, Id)
            .Add(SerializeKeys.ItemSubTypeKey, ItemSubType.Serialize())
            .Add(SerializeKeys.GradeKey, Grade)
            .Add(SerializeKeys.ElementalTypeKey, ElementalType.Serialize());
    }
}
