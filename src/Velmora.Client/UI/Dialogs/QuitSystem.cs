namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.State;

/// <summary>Asks before the game ends.</summary>
public sealed partial class QuitSystem : SystemWidget
{
    public required PushButton characterSelectEventSubject { get; init; }

    public required PushButton quitEventSubject { get; init; }

    public required PushButton closeEventSubject { get; init; }

    /// <summary>Tells that crafts and patrols stand still with a network of the player's own.</summary>
    public required Label standsStillText { get; init; }

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        standsStillText.SceneObject.SetActive(BlockIndexExtensions.StandsStill);
        characterSelectEventSubject.SceneObject.SetActive(
            Game.instance.IsInitialized && States.Instance.AvatarStates.Count > 0 && !BattleRenderer.Instance.IsOnBattle.Value);
        AudioController.PlayPopup();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeEventSubject.SetAction(() => Close());
        quitEventSubject.SetAction(Game.ApplicationQuit);
        characterSelectEventSubject.SetAction(() =>
        {
            Close();
            Game.BackToNest();
        });
    }
}
