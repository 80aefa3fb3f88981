namespace Velmora.TableData;

using System.Globalization;
using Tagvex.Types;
using Velmora.Model.State;
using static Velmora.TableData.TableExtensions;

/// <summary>What a redeem code grants; the lines of one id make one row.</summary>
public class RedeemRewardSheet() : Sheet<int, RedeemRewardSheet.Row>(nameof(RedeemRewardSheet))
{
    public enum RewardType
    {
        Item = 0,
        Gold = 1,
    }

    protected override void AddRow(int key, Row value) => AddOrJoin(key, value, row => row.Rewards.AddRange(value.Rewards));

    public record RewardInfo(RewardType Type, int Quantity, int? ItemId = null) : IState
    {
        public RewardInfo(params string[] fields)
            : this(
                Enum.Parse<RewardType>(fields[0]), ParseInt(fields[1]),
                Enum.Parse<RewardType>(fields[0]) is RewardType.Item && fields.Length > 2 && fields[2].Length > 0
                    ? ParseInt(fields[2])
                    : null)
        {
        }

        public RewardInfo(Dictionary serialized)
            : this(
                serialized.TryGetValue((Text)"type", out var type) ? Enum.Parse<RewardType>((Text)type) : default,
                serialized.TryGetValue((Text)"quantity", out var quantity) ? ToInteger(quantity) : 0,
                serialized.TryGetValue((Text)"item_id", out var itemId) ? ToInteger(itemId) : null)
        {
        }

        public IValue Serialize()
        {
            var form = Dictionary.Empty
                .Add("type", ((int)Type).ToString(CultureInfo.InvariantCulture))
                .Add("quantity", Quantity.ToString(CultureInfo.InvariantCulture));
            return ItemId is { } id ? form.Add("item_id", id.ToString(CultureInfo.InvariantCulture)) : form;
        }

        private static int ToInteger(IValue value) => int.Parse((Text)value, CultureInfo.InvariantCulture);
    }

    public class Row : IdRow
    {
        public List<RewardInfo> Rewards { get; } = [];

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            Rewards.Add(new(fields.From(1, "the type", "the quantity")));
        }
    }
}
