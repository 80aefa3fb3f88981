namespace Velmora.UI;

using Velmora.Game.Battle;

public sealed partial class StageTitle : Widget
{
    public void Show(StageType stageType, int stageId) => Show();

    public void Show(string stageText) => Show();
}
