namespace Velmora.UI;

using Velmora.Game;
using Velmora.State;
using Velmora.TableData;

internal static class StageCosts
{
    /// <summary>The action points that one play takes; less for players who stake.</summary>
    public static int GetCostOfPlay(this StageSheet.Row stage) => States.Instance.StakingLevel is > 0 and var level
        ? TableSheets.Instance.StakeActionPointCoefficientSheet.GetActionPointByStaking(stage.CostAP, 1, level)
        : stage.CostAP;
}
