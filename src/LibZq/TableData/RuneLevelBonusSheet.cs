namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

public class RuneLevelBonusSheet() : Sheet<int, RuneLevelBonusSheet.Row>(nameof(RuneLevelBonusSheet))
{
    public class Row : IdRow
    {
        public int RuneLevel { get; private set; }

        public int Bonus { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            RuneLevel = ParseInt(fields[1]);
            Bonus = ParseInt(fields[2]);
        }
    }
}
