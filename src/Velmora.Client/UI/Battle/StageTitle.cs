namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.Lookup;

/// <summary>Where the fight begins, on a cloth over it.</summary>
public sealed partial class StageTitle : Widget
{
    public required Label TextStage { get; init; }

    /// <summary>The floor in a tower, else the stage.</summary>
    public static string NameOf(StageType stageType, int stageId) => stageType == StageType.InfiniteTower
        ? L10nManager.Localize("UI_INFINITETOWER_FLOOR_NUMBER", InfiniteTowerFloorHelper.GetFloorNumber(stageId))
        : $"{L10nManager.Localize("UI_STAGE")}{StageInformation.GetStageIdString(stageType, stageId, isTitle: true)}";

    public void Show(string stageText)
    {
        TextStage.Text = stageText;
        Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
    }
}
