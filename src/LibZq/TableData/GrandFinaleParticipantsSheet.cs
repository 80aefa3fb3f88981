/*
 * Gathers the fighters of each grand finale from lines that name one address each. Set turns a
 * line into a row with a single participant, and AddRow joins it to the row with the same finale
 * id.
 */
namespace Velmora.TableData;

using Libzarn.Crypto;
using static Velmora.TableData.TableExtensions;

/// <summary>Who may fight in each grand finale; its lines make one row.</summary>
public class GrandFinaleParticipantsSheet() : Sheet<int, GrandFinaleParticipantsSheet.Row>(nameof(GrandFinaleParticipantsSheet))
{
    /// <summary>
    /// The step given here appends the new line's participant to the row already held.
    /// </summary>
    protected override void AddRow(int key, Row value) => AddOrJoin(key, value, row => row.Participants.AddRange(value.Participants));

    public class Row : SheetRow<int>
    {
        public override int Key => GrandFinaleId;

        public int GrandFinaleId { get; private set; }

        public List<Address> Participants { get; } = [];

        public override void Set(IReadOnlyList<string> fields)
        {
            GrandFinaleId = ParseInt(fields[0]);
            Participants.Add(new(fields[1]));
        }
    }
}
