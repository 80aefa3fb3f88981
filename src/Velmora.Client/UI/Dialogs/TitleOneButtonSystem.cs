namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;

/// <summary>An <see cref="Alert"/> above all other windows, with a button that closes it.</summary>
public sealed partial class TitleOneButtonSystem : Alert
{
    public required Button CloseButton { get; init; }

    public override WidgetType WidgetType => WidgetType.System;

    public override void Show(string title, string content, string labelOK = "UI_OK", bool localize = true)
    {
        Analyzer.Track("Vantor/SystemPopupImpression");
        if (BattleRenderer.Instance.IsOnBattle.Value)
        {
            Analyzer.Track("Vantor/Stage Exit Crash", ("StageId", Stage.Instance.StageId));
        }

        base.Show(title, content, labelOK, localize);
    }

    public void Set(string title, string content, bool hasCloseBtn, string labelOK = "UI_OK", bool localize = true)
    {
        Set(title, content, labelOK, localize);
        CloseButton.SceneObject.SetActive(hasCloseBtn);
    }

    /// <summary>Tells something and then ends the game.</summary>
    public void ShowAndQuit(string title, string content, string labelOK = "UI_OK", bool localize = true)
    {
        Show(title, content, labelOK, localize);
        SubmitCallback = Game.ApplicationQuit;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseButton.SetAction(() => Close(ignoreCloseAnimation: true));
    }
}
