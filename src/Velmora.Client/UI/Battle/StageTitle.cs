namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game.Battle;

/// <summary>Where the fight begins, on a cloth over it.</summary>
public sealed partial class StageTitle : Widget
{
    public required Label textStage { get; init; }

    public void Show(StageType stageType, int stageId) => Show();

    public void Show(string stageText) => Show();
}
