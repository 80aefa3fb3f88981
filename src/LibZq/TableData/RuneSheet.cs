namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>Each rune and the currency that counts its stones.</summary>
public class RuneSheet() : Sheet<int, RuneSheet.Row>(nameof(RuneSheet))
{
    public class Row : SheetRow<int>
    {
        public int Id;
        public string Ticker = string.Empty;

        public override int Key => Id;

        public override void Set(IReadOnlyList<string> fields)
        {
            Id = ParseInt(fields[0]);
            Ticker = fields[1];
        }
    }
}
