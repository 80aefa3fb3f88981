namespace Velmora.UI;

using Velmora.Game.Battle;

public sealed partial class StageLoadingEffect : Widget
{
    public void Show(StageType stageType, string background, string worldName, int stageId, bool isNext, int clearedStageId) => Show();
}
