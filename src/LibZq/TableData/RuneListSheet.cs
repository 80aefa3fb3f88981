namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

public class RuneListSheet() : Sheet<int, RuneListSheet.Row>(nameof(RuneListSheet))
{
    public class Row : IdRow
    {
        public int Grade { get; private set; }

        /// <summary>The number of a <see cref="Model.EnumType.RuneType"/>.</summary>
        public int RuneType { get; private set; }

        public int RequiredLevel { get; private set; }

        /// <summary>The number of a <see cref="Model.EnumType.RuneUsePlace"/>.</summary>
        public int UsePlace { get; private set; }

        public int BonusCoef { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            Grade = ParseInt(fields[1]);
            RuneType = ParseInt(fields[2]);
            RequiredLevel = ParseInt(fields[3]);
            UsePlace = ParseInt(fields[4]);
            BonusCoef = ParseInt(fields[5]);
        }
    }
}
