/*
 * Maps the id of one buff, the key in column 0, to the id of a linked buff in column 1; only the
 * ids are stored, so the caller looks up the buff itself.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>The stat buff that an action buff gives to an attacker.</summary>
public class BuffLinkSheet() : Sheet<int, BuffLinkSheet.Row>(nameof(BuffLinkSheet))
{
    public class Row : SheetRow<int>
    {
        public override int Key => BuffId;

        public int BuffId { get; private set; }

        public int LinkedBuffId { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            BuffId = ParseInt(fields[0]);
            LinkedBuffId = ParseInt(fields[1]);
        }
    }
}
