namespace Velmora.UI;

using R3;
using Velmora.Action;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Renderers;

/// <summary>The way from a start button into a battle. Whatever ends it early gives the screen back to the player.</summary>
public sealed class BattleStart(SceneObject cover, SceneObject button, ReactiveValue<bool> isOnBattle)
{
    /// <summary>
    /// The battle that was started on this screen has come: its stage is made ready behind the loading screen, and both give way to it.
    /// </summary>
    /// <returns>Whether it was started here.</returns>
    public static bool TryEnter(Widget screen, StageFight fight)
    {
        if (!screen.IsActive() || !Widget.TryFind<LoadingScreen>(out var way) || !way.IsActive())
        {
            return false;
        }

        BattleRenderer.Instance.Take(fight);
        screen.StartRoutine(Enter());
        return true;
        Co Enter()
        {
            yield return Wait.Run(BattleRenderer.Instance.LoadStageResources(fight));
            way.Close();
            screen.Close(ignoreCloseAnimation: true);
        }
    }

    /// <param name="flight">The price flies from the header to the button.</param>
    /// <param name="send">Sends the fight; returns null when it is refused after a last check.</param>
    public Co Run<T>(Co flight, Func<Observable<ActionEvaluation<T>>?> send)
        where T : ActionBase
    {
        var isSent = false;
        Hold(true);
        try
        {
            yield return Wait.Run(flight);
            if (send() is { } answer)
            {
                isSent = true;
                button.SetActive(false);
                // The battle may be over already.
                answer.Subscribe(
                    evaluation => Hold(isOnBattle.Value && evaluation.Exception is null), end => Hold(isOnBattle.Value && end.IsSuccess));
            }
        }
        finally
        {
            if (!isSent)
            {
                Hold(false);
            }
        }
    }

    private void Hold(bool on)
    {
        isOnBattle.Value = on;
        cover.SetActive(on);
        if (on)
        {
            return;
        }

        button.SetActive(true);
        if (Widget.TryFind<LoadingScreen>(out var way) && way.IsActive())
        {
            way.Close(); // there is nothing to wait for
        }
    }
}
