/*
 * Reads lines that each tie one stat and its amount to a costume; CostumeId is a plain cell beside
 * the row's own id, so several lines can serve one costume.
 */
namespace Velmora.TableData;

using Velmora.Model.Stat;
using static Velmora.TableData.TableExtensions;

public class CostumeStatSheet() : Sheet<int, CostumeStatSheet.Row>(nameof(CostumeStatSheet))
{
    public class Row : IdRow
    {
        public int CostumeId { get; private set; }

        public StatType StatType { get; private set; }

        public decimal Stat { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            CostumeId = ParseInt(fields[1]);
            StatType = Enum.Parse<StatType>(fields[2]);
            Stat = ParseDecimal(fields[3]);
        }
    }
}
