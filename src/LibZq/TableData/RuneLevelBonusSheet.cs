namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

public class RuneLevelBonusSheet() : Sheet<int, RuneLevelBonusSheet.Row>(nameof(RuneLevelBonusSheet))
{
    public class Row : SheetRow<int>
    {
        public override int Key => Id;

        public int Id { get; private set; }

        public int RuneLevel { get; private set; }

        public int Bonus { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            Id = ParseInt(fields[0]);
            RuneLevel = ParseInt(fields[1]);
            Bonus = ParseInt(fields[2]);
        }
    }
}
