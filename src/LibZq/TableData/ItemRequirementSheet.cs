namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>The character level that an item asks for.</summary>
public class ItemRequirementSheet() : Sheet<int, ItemRequirementSheet.Row>(nameof(ItemRequirementSheet))
{
    public class Row : SheetRow<int>
    {
        public override int Key => ItemId;

        public int ItemId { get; private set; }

        public int Level { get; private set; }

        /// <summary>The level for a piece made by its special-world recipe.</summary>
        public int DaruzLevel { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            ItemId = ParseInt(fields[0]);
            Level = ParseInt(fields[1]);
            DaruzLevel = ParseInt(fields[2]);
        }
    }
}
