/*
 * Reads equipment rows from table lines and turns them into a serialized dictionary and back. A
 * row is filled either by Set, from the cells of one line, or by the constructor that takes a
 * dictionary, which reads the keys that Serialize writes. All three let ItemSheet.Row handle the
 * shared columns first and then add their own. A new column that must survive the round trip
 * therefore needs a place in each of them.
 */
namespace Velmora.TableData;

using LibZq;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.Model.State;
using static Velmora.TableData.TableExtensions;

public class EquipmentItemSheet() : Sheet<int, EquipmentItemSheet.Row>(nameof(EquipmentItemSheet))
{
    public class Row : ItemSheet.Row
    {
        public Row()
        {
        }

        public Row(Dictionary serialized) : base(serialized)
        {
            SetId = (Integer)serialized[SerializeKeys.SetIdKey];
            Stat = serialized[SerializeKeys.StatKey].ToDecimalStat();
            AttackRange = serialized["attack_range"].ToDecimal();
            SkeletonResourcePath = serialized["skeleton_resource_path"].ToDotnetString();
            // A missing key gives null, the counterpart of Serialize leaving the key out.
            Exp = serialized.TryGetValue(SerializeKeys.ExpKey, out var exp) ? exp.ToLong() : null;
        }

        public override ItemType ItemType => ItemType.Equipment;

        public int SetId { get; private set; }

        public DecimalStat Stat { get; private set; } = new(StatType.NONE);

        public decimal AttackRange { get; private set; }

        public string SkeletonResourcePath { get; private set; } = string.Empty;

        public long? Exp { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            // An empty cell counts as set 0 and never reaches ParseInt.
            SetId = fields[4].Length == 0 ? 0 : ParseInt(fields[4]);
            Stat = new DecimalStat(Enum.Parse<StatType>(fields[5]), ParseDecimal(fields[6]));
            AttackRange = ParseDecimal(fields[7]);
            SkeletonResourcePath = fields[8];
            // Three cases are kept apart: a line of nine cells gives null, an empty tenth cell
            // gives 0, and a tenth cell of "120" gives 120.
            Exp = fields.Count < 10 ? null : fields[9].Length == 0 ? 0 : ParseLong(fields[9]);
        }

        public override IValue Serialize()
        {
            var serialized = ((Dictionary)base.Serialize())
                .Add(SerializeKeys.SetIdKey, SetId)
                .Add(SerializeKeys.StatKey, Stat.SerializeForLegacyEquipmentStat())
                .Add("attack_range", AttackRange.Serialize())
                .Add("skeleton_resource_path", SkeletonResourcePath);
            // The key is written for 0 but not for null, so a row from a table without that column
            // serializes without it.
            return Exp is { } exp ? serialized.Add(SerializeKeys.ExpKey, exp.Serialize()) : serialized;
        }
    }
}
