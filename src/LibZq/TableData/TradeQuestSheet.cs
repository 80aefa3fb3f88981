/*
 * Reads trade quests: the quest base row takes the shared cells, and the fourth cell must name a
 * TradeType, or loading throws.
 */
namespace Velmora.TableData;

using Velmora.Model.EnumType;

/// <summary>Quests to buy or sell on the market.</summary>
public class TradeQuestSheet() : Sheet<int, TradeQuestSheet.Row>(nameof(TradeQuestSheet))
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
