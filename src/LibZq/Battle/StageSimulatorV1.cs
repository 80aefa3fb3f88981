namespace Velmora.Battle;

using Libzarn.Action;
using Velmora.TableData;

public static class StageSimulatorV1
{
    public static WeightedSelector<StageSheet.RewardData> SetItemSelector(StageSheet.Row stageRow, IRandom random)
    {
        var selector = new WeightedSelector<StageSheet.RewardData>(random);
        stageRow.Rewards.ForEach(reward => selector.Add(reward, reward.Ratio));
        return selector;
    }
}
