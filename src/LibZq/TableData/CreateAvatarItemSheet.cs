/*
 * Reads item ids with their counts; the item id is itself the key, so it has to be set before the
 * key is read, and the count is a separate cell.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>The items that a new character starts with.</summary>
public class CreateAvatarItemSheet() : Sheet<int, CreateAvatarItemSheet.Row>(nameof(CreateAvatarItemSheet))
{
    public class Row : SheetRow<int>
    {
        public override int Key => ItemId;

        public int ItemId { get; private set; }

        public int Count { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            ItemId = ParseInt(fields[0]);
            Count = ParseInt(fields[1]);
        }
    }
}
