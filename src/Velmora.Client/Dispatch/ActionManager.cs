namespace Velmora.Dispatch;

using Libzarn.Crypto;
using Libzarn.Types.Tx;
using R3;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Model.State;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;

/// <summary>
/// The one road by which the player's actions leave. What each sends stands with its feature, as an extension of this class.
/// An action is either evaluated (<see cref="Settle"/>), or the agent finds out how it has ended without that (<see cref="EndAsync"/>).
/// Whoever has waited for a minute is told that no answer came (<see cref="GiveUp"/>); the action itself goes on until its end.
/// </summary>
public sealed class ActionManager : IDisposable
{
    private readonly IAgent _agent;
    private readonly PendingActions _pending = new();
    private readonly IDisposable _ended;

    public ActionManager(IAgent agent)
    {
        _agent = agent;
        _ended = agent.OnActionEnded.OnMain().Subscribe(end => End(end.Action, end.Fate));
    }

    public static ActionManager Instance =>
        Game.Instance.ActionManager ?? throw new InvalidOperationException("The agent has not joined yet.");

    /// <summary>The chosen hero, for whom all actions are sent.</summary>
    internal static Address Hero => Avatar.Address;

    /// <summary>The record of the chosen hero.</summary>
    internal static AvatarState Avatar => States.Instance.CurrentAvatarState ?? throw new NoHeroException();

    /// <summary>Whether the player waits for the answer to anything that he has sent.</summary>
    internal bool IsAwaited => _pending.AreAwaited;

    /// <summary>
    /// Sends the action. The stream gives its one evaluation, be it a success or a failure, or fails when none
    /// comes; the player has been told then.
    /// </summary>
    public Observable<ActionEvaluation<T>> Send<T>(T action, Sending? how = null)
        where T : ActionBase
    {
        how ??= new();
        if (!how.IsForAnyAccount)
        {
            KeyManager.Instance.NoteUse(_agent.Address);
        }

        var pending = how.BeforePut is null ? _pending.WaitAgain(action, how) : null;
        if (pending is null)
        {
            pending = _pending.Add(action, how);
            if (how.Event is { } usage)
            {
                Analyzer.Track(
                    usage.Name,
                    [
                        .. usage.Properties, ("AvatarAddress", $"{States.Instance.CurrentAvatarState?.Address}"),
                        ("AgentAddress", $"{_agent.Address}"),
                    ]);
            }

            _agent.EnqueueAction(action, id => MayLeaveAsync(pending, id));
        }

        if (how.IsBattle)
        {
            ActionRenderHandler.Instance.Battle.Expect(pending.Action);
        }

        ReplaySubject<ActionEvaluation<T>> outcome = new(1);
        _agent.ActionRenderer.EveryRender<T>()
            .Where(evaluation => evaluation.Signer == _agent.Address && PendingActions.IsSame(pending.Action, evaluation.Action))
            .TimeOut(SentActions.Patience)
            .Catch((TimeoutException silence) => Observable.Throw<ActionEvaluation<T>>(GiveUp(pending, silence)))
            .Merge(pending.Unheard.SelectMany(reason => Observable.Throw<ActionEvaluation<T>>(reason)))
            .Take(1)
            .OnMain()
            .Subscribe(outcome.OnNext, outcome.OnCompleted);
        return outcome;
    }

    public void Dispose() => _ended.Dispose();

    /// <summary>Takes back the action's local changes; returns its entry, whose marks are still to be ended.</summary>
    internal PendingActions.Entry? Settle(ActionEvaluation<ActionBase> evaluation) =>
        evaluation.Signer == _agent.Address ? _pending.Settle(evaluation.Action) : null;

    /// <summary>Ends what was pressed but has not left yet. Whoever holds it back tells the player why.</summary>
    internal void HoldBack()
    {
        foreach (var unsent in _pending.Unsent)
        {
            unsent.IsAwaited = false;
            End(unsent.Action, ActionFate.Lost);
        }
    }

    /// <summary>Tells of an action whose result is not shown. The player has what he wanted, and must not try again.</summary>
    internal static async Task TellDoneAsync(PendingActions.Entry sent, Task reading)
    {
        if (EndFight(sent))
        {
            Lobby.Enter();
        }

        sent.IsAnswered = true;
        await Task.WhenAny(reading); // what the action gave is seen when the player hears of it
        sent.How.DoneUnheard?.Invoke();
        if (!sent.How.IsQuiet)
        {
            Lobby.ShowAtHome(() => OneLineSystem.Announce("UI_DONE_UNHEARD"));
        }
    }

    /// <summary>Whether the action may still be sent: not after the player has been told that it is lost.</summary>
    private async Task<bool> MayLeaveAsync(PendingActions.Entry sent, TxId txId)
    {
        await MainThread.Switch();
        if (_pending.Has(sent) && sent.How.BeforePut is { } ask && await ask(txId) is { } refusal)
        {
            End(sent.Action, ActionFate.Lost, refusal);
        }

        sent.TxId = _pending.Has(sent) ? txId : null;
        return sent.TxId is not null;
    }

    /// <summary>Ends the player's wait. What has left may still happen, so its changes stay until its end is known.</summary>
    private ActionTimeoutException GiveUp(PendingActions.Entry sent, TimeoutException silence)
    {
        var late = NoAnswer(sent, silence.Message, mayBeDone: sent.TxId is not null);
        if (sent.TxId is null)
        {
            End(sent.Action, ActionFate.Lost, late);
        }
        else if (_pending.Has(sent))
        {
            sent.EndMarks();
            TellFailure(sent, late);
        }

        return late;
    }

    private void End(ActionBase action, ActionFate fate, Exception? reason = null)
    {
        if (_pending.Settle(action) is { } sent)
        {
            sent.EndMarks();
            EndAsync(sent, fate, reason).Forget("The end of an action of which nothing was heard");
        }
    }

    /// <summary>Reads the hero anew, whose state shows whether the action was done, and tells the player.</summary>
    private static async Task EndAsync(PendingActions.Entry sent, ActionFate fate, Exception? reason)
    {
        var reading = ActionHandler.ReloadAsync();
        reading.Forget("The hero after an action of which nothing was heard");
        if (sent.How.LookForHero is { } look)
        {
            await look();
        }

        if (fate is ActionFate.Done)
        {
            await Task.WhenAny(reading); // callers look at what the hero has now
        }

        reason ??= fate is ActionFate.Overtaken
            ? new ActionOvertakenException()
            : NoAnswer(sent, "Nobody has told what became of the action.");
        sent.Unheard.OnNext(reason);
        if (fate is ActionFate.Done)
        {
            await TellDoneAsync(sent, reading);
        }
        else if (sent.IsAwaited)
        {
            TellFailure(sent, reason);
        }
    }

    private static void TellFailure(PendingActions.Entry sent, Exception reason)
    {
        var isAwaited = EndFight(sent);
        sent.IsAwaited = false;
        if (sent.How.IsQuiet)
        {
            return;
        }

        if (isAwaited)
        {
            Game.BackToMainAsync(reason, isPast: IsPast);
        }
        else if (sent.How.LookForHero is not null)
        {
            Tell(); // without the hero, nobody comes home
        }
        else
        {
            Lobby.ShowAtHome(Tell);
        }

        void Tell() => Game.PopupError(reason, IsPast);

        bool IsPast() => !sent.IsSilent;
    }

    /// <summary>Ends the wait for a fight or a sweep that will not be shown. Returns whether the player still waits for it.</summary>
    private static bool EndFight(PendingActions.Entry sent)
    {
        var battle = ActionRenderHandler.Instance.Battle;
        if (!battle.IsExpected(sent.Action))
        {
            return sent is { How.IsSweep: true, IsAwaited: true } && !BattleRenderer.Instance.IsOnBattle.Value;
        }

        battle.OverAsync().Forget("A battle that never came");
        return true;
    }

    private static ActionTimeoutException NoAnswer(PendingActions.Entry sent, string message, bool mayBeDone = false) =>
        new(message, sent.TxId, (sent.Action as GameAction)?.Id) { MayBeDone = mayBeDone };
}

/// <summary>Nobody is chosen, also when the hero was left while something was read for him.</summary>
internal sealed class NoHeroException() : InvalidOperationException("No hero is chosen.");
