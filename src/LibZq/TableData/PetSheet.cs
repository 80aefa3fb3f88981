namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

public class PetSheet() : Sheet<int, PetSheet.Row>(nameof(PetSheet))
{
    public class Row : IdRow
    {
        public int Grade { get; private set; }

        public string SoulStoneTicker { get; private set; } = string.Empty;

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            Grade = ParseInt(fields[1]);
            SoulStoneTicker = fields[2];
        }
    }
}
