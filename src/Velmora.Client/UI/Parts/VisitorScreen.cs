namespace Velmora.UI;

using R3;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;

/// <summary>The clips with which somebody comes, stays and goes.</summary>
public readonly record struct Visit(string Come, string Stay, string Go);

/// <summary>Somebody works while an action is on its way: he comes, says something, counts down and goes.</summary>
public abstract class VisitorScreen : ScreenWidget
{
    /// <summary>The second at which the countdown begins; one second after zero the visitor leaves.</summary>
    private const int ContinueTime = 5;

    /// <summary>How long a price that comes where somebody taps a visitor away takes no press.</summary>
    internal static readonly TimeSpan TimeToStop = TimeSpan.FromSeconds(1.5);

    private Routine? _visit;

    public required Button Button { get; init; }

    public required LabelledPart ContinueText { get; init; }

    /// <summary>The visitor; null where the ground already shows him.</summary>
    public Puppet? Npc { get; init; }

    /// <summary>Fly up with each stroke of the hammer.</summary>
    public Burst? Sparks { get; init; }

    /// <summary>Called once after the screen has closed.</summary>
    public System.Action? OnDisappear { get; set; }

    protected abstract Visit Visit { get; }

    /// <summary>Whether a press sends the visitor away also while the screen still appears. Else it only ends his countdown.</summary>
    protected virtual bool LeavesAtOnce => false;

    protected override bool IsTalk => true;

    public void AnimateNPC(string quote)
    {
        Button.Interactable = true;
        CountDown(ContinueTime);
        _visit = StartRoutine(Stay(quote));
    }

    /// <summary>Shows something that the visitor would hide, when he has left; during a fight, it waits until the player is home.</summary>
    public void Present(System.Action show)
    {
        var isHere = IsActive() && AnimationState.Value != AnimationStateType.Closing; // who is going hands nothing over any more
        if (isHere && !BattleRenderer.Instance.IsOnBattle.Value)
        {
            OnDisappear += show;
        }
        else
        {
            Lobby.ShowAtHome(show);
        }
    }

    public override void Close(bool ignoreCloseAnimation = false)
    {
        base.Close(ignoreCloseAnimation);
        var gone = OnDisappear;
        OnDisappear = null;
        gone?.Invoke();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = () =>
        {
            _visit?.Stop();
            if (LeavesAtOnce || AnimationState.Value == AnimationStateType.Shown)
            {
                Leave();
            }
        };
        Button.SetAction(SubmitWidget);
        Npc?.Events.Where(e => e.Name == "Smash").Subscribe(_ =>
        {
            AudioController.Instance.PlaySfx(SfxCode.CombinationSmash);
            Sparks?.Play();
        }).AddTo(this);
    }

    protected abstract void Say(string quote);

    /// <summary>Called when the visitor leaves.</summary>
    protected virtual void HandOver()
    {
    }

    private Co Stay(string quote)
    {
        Npc?.Tracks.Set(0, Visit.Come, loop: false);
        Npc?.Tracks.Queue(0, Visit.Stay, loop: true);
        yield return Wait.Seconds(1);
        Say(quote);
        for (var left = ContinueTime; left >= 0; left--)
        {
            CountDown(left);
            yield return Wait.Seconds(1);
        }

        Leave();
    }

    /// <summary>Sends the visitor away.</summary>
    public void Leave()
    {
        if (Button.Interactable)
        {
            Button.Interactable = false;
            ContinueText.Whole.SetActive(false);
            _visit?.Stop();
            StartRoutine(Go());
        }
    }

    private void CountDown(int left)
    {
        ContinueText.Whole.SetActive(true);
        ContinueText.Label.Text = L10nManager.Localize("UI_PRESS_TO_CONTINUE_FORMAT", left);
    }

    private Co Go()
    {
        var last = Npc?.Tracks.Set(0, Visit.Go, loop: false);
        HandOver();
        yield return Wait.Until(() => last is null or { IsComplete: true }, 5, "somebody to leave");
        Close();
    }
}
