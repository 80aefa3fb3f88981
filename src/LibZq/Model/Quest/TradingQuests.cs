/*
 * Counts market trades, either by number or by the gold they move. QuestList picks the quests of
 * the matching trade type, then calls Check on a TradeQuest and Update on a GoldQuest. The trade
 * type is the one field that both add to the base form, at place 7 after the seven shared ones.
 */
namespace Velmora.Model.Quest;

using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.EnumType;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>Buy or sell on the market.</summary>
public abstract class MarketQuest : Quest
{
    private Kept<int> _type;

    protected MarketQuest(QuestSheet.Row data, TradeType type, QuestReward reward) : base(data, reward) => _type = new((int)type);

    protected MarketQuest(IValue serialized) : base(serialized) => _type = Kept<int>.From<Integer>(Field(serialized, 7, "type"));

    public TradeType Type => (TradeType)_type.Read(ToNumber);

    public override QuestType QuestType => QuestType.Exchange;

    protected override IReadOnlyList<string> Keys => ["type"];

    protected override void Write(ICollection<IValue> fields, bool asList) => fields.Add(_type.Write(ToForm));
}

/// <summary>Trade often enough: every check is a trade.</summary>
public class TradeQuest : MarketQuest
{
    public TradeQuest(TradeQuestSheet.Row data, QuestReward reward) : base(data, data.Type, reward)
    {
    }

    public TradeQuest(IValue serialized) : base(serialized)
    {
    }

    public override string TypeId => "tradeQuest";

    public override void Check()
    {
        if (!Complete)
        {
            // Advance would not do here: it raises the count and then calls Check, which would
            // raise it again, making 2 for one trade.
            Current++;
            base.Check();
        }
    }
}

/// <summary>Trade for enough gold; only whole units count.</summary>
public class GoldQuest : MarketQuest
{
    public GoldQuest(GoldQuestSheet.Row data, QuestReward reward) : base(data, data.Type, reward)
    {
    }

    public GoldQuest(IValue serialized) : base(serialized)
    {
    }

    public override string TypeId => "GoldQuest";

    public void Update(FungibleAssetValue gold)
    {
        if (!Complete)
        {
            // A price of 3.75 has sign 1 and major unit 3, so it adds 3.
            Advance((int)(gold.Sign * gold.MajorUnit));
        }
    }
}
