namespace Velmora.UI;

using Velmora.Device;
using Velmora.Dispatch;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.State;

/// <summary>Asks before the game ends. A fight or a story behind the question waits for the answer.</summary>
public sealed partial class QuitSystem : SystemWidget
{
    public required PushButton ToHeroesButton { get; init; }

    public required PushButton QuitButton { get; init; }

    public required PushButton StayButton { get; init; }

    /// <summary>
    /// Tells that a fight is decided before it is seen; elsewhere, that crafts and patrols stand still with a network of the player's own.
    /// </summary>
    public required Label NoteText { get; init; }

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        var isDecided = ActionRenderHandler.Instance.Battle.IsShowing;
        NoteText.SceneObject.SetActive(isDecided || BlockIndexExtensions.StandsStill);
        NoteText.Text = L10nManager.Localize(isDecided ? "UI_QUIT_DECIDED" : "UI_QUIT_STANDS_STILL");
        var isOnTheWay = TryFind<LoadingScreen>(out var way) && way.IsActive(); // the place would open over the choice of heroes
        ToHeroesButton.SceneObject.SetActive(
            Game.Instance.IsInitialized && States.Instance.AvatarStates.Count > 0
            && !BattleRenderer.Instance.IsOnBattle.Value && !isOnTheWay);
        AudioController.PlayPopup();
        if (BattleRenderer.Instance.IsOnBattle.Value || (TryFind<Synopsis>(out var story) && story.IsActive()))
        {
            Clock.Free = Transform.Parent!.SceneObject; // other messages of the system can still appear
        }
    }

    protected override void OnDeactivated()
    {
        base.OnDeactivated();
        Clock.Free = null;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = () => Close();
        StayButton.SetAction(() => Close());
        QuitButton.SetAction(Game.ApplicationQuit);
        ToHeroesButton.SetAction(() =>
        {
            Close();
            Game.BackToNest();
        });
    }
}
