namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.L10n;

/// <summary>Where the fight begins, on a cloth over it.</summary>
public sealed partial class StageTitle : Widget
{
    public required Label textStage { get; init; }

    public void Show(StageType stageType, int stageId) => Show($"{L10nManager.Localize("UI_STAGE")}{StageInformation.GetStageIdString(stageType, stageId, isTitle: true)}");

    public void Show(string stageText)
    {
        textStage.Text = stageText;
        Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
    }
}
