/*
 * Guards an action behind a cleared stage; the exception carries the required stage and the last
 * cleared one, which is looked up only on failure.
 */
namespace Velmora.Extensions;

using Velmora.Action;
using Velmora.Model;

public static class WorldInformationExtensions
{
    public static void ValidateFromAction(this WorldInformation worldInformation, int stageId, string actionTypeText, string addressesHex)
    {
        if (!worldInformation.IsStageCleared(stageId))
        {
            worldInformation.TryGetLastClearedStageId(out var current);
            throw new NotEnoughClearedStageLevelException(actionTypeText, addressesHex, stageId, current);
        }
    }
}
