namespace Velmora.TableData;

using Velmora.Model.EnumType;

/// <summary>Quests to spend or earn gold on the market.</summary>
public class GoldQuestSheet() : Sheet<int, GoldQuestSheet.Row>(nameof(GoldQuestSheet))
{
    public class Row : QuestSheet.Row
    {
        public TradeType Type { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            Type = Enum.Parse<TradeType>(fields[3]);
        }
    }
}
