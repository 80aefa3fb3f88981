namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

public class PetSheet() : Sheet<int, PetSheet.Row>(nameof(PetSheet))
{
    public class Row : SheetRow<int>
    {
        public override int Key => Id;

        public int Id { get; private set; }

        public int Grade { get; private set; }

        public string SoulStoneTicker { get; private set; } = string.Empty;

        public override void Set(IReadOnlyList<string> fields)
        {
            Id = ParseInt(fields[0]);
            Grade = ParseInt(fields[1]);
            SoulStoneTicker = fields[2];
        }
    }
}
