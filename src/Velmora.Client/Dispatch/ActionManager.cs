namespace Velmora.Dispatch;

using Libzarn.Crypto;
using Libzarn.Types.Tx;
using R3;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Renderers;
using Velmora.State;

/// <summary>The one road by which the player's actions leave. What each sends stands with its feature, as an extension of this class.</summary>
public sealed class ActionManager : IDisposable
{
    /// <summary>So long the player waits for an action of a kind, in real time.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    private readonly IAgent _agent;
    private readonly PendingActions _pending = new();
    private readonly IDisposable _dropped;

    public ActionManager(IAgent agent)
    {
        _agent = agent;
        _dropped = agent.OnActionDropped.OnMain().Subscribe(Drop);
    }

    public static ActionManager Instance => Game.instance.ActionManager ?? throw new InvalidOperationException("The agent has not joined yet.");

    /// <summary>Everything is sent for the chosen hero.</summary>
    internal static Address Hero => States.Instance.CurrentAvatarState?.address ?? throw new InvalidOperationException("No hero is chosen.");

    /// <summary>Sends the action. The stream gives its one evaluation, be it a success or a failure.</summary>
    public Observable<ActionEvaluation<T>> Send<T>(T action, Sending? how = null)
        where T : ActionBase
    {
        how ??= new();
        var pending = _pending.Add(action, how, _agent.BlockIndex);
        if (how.Event is { } usage)
        {
            Analyzer.Track(
                usage.Name,
                [.. usage.Properties, ("AvatarAddress", $"{States.Instance.CurrentAvatarState?.address}"), ("AgentAddress", $"{_agent.Address}")]);
        }

        _agent.EnqueueAction(action, how.BeforePut);
        if (how.IsBattle)
        {
            ActionRenderHandler.Instance.Battle.Expect(action);
        }

        var answer = _agent.ActionRenderer.EveryRender<T>()
            .TimeOut(Patience)
            .Where(evaluation => evaluation.Signer == _agent.Address && PendingActions.IsSame(action, evaluation.Action))
            .Merge(_agent.OnActionDropped.OnMain().Where(dropped => ReferenceEquals(dropped, action))
                .SelectMany(_ => Observable.Throw<ActionEvaluation<T>>(new TimeoutException("The action never reached the chain."))))
            .Take(1);
        answer.Subscribe(_ => { }, result =>
        {
            if (result.IsFailure)
            {
                pending.EndMarks(); // the action may still land, so its changes stay
                GiveUp(action);
            }
        });
        return answer.OnMain().Catch<ActionEvaluation<T>, Exception>(
            failure => Observable.Throw<ActionEvaluation<T>>(Fail((action as GameAction)?.Id, failure, how.OnFailure)));
    }

    public void Dispose() => _dropped.Dispose();

    /// <summary>Takes back what this action had changed on the screens; what is still to be ended is given.</summary>
    internal PendingActions.Entry? Settle(ActionEvaluation<ActionBase> evaluation) =>
        evaluation.Signer == _agent.Address ? _pending.Settle(evaluation.Action) : null;

    /// <summary>What was sent so long ago and never heard of again has not happened.</summary>
    internal void ForgetBefore(long blockIndex)
    {
        foreach (var action in _pending.SentBefore(blockIndex))
        {
            Drop(action);
        }
    }

    private void Drop(ActionBase action)
    {
        _pending.Settle(action)?.EndMarks();
        GiveUp(action);
        ActionHandler.ReloadAsync().Forget("The hero after an action that never came");
    }

    private static void GiveUp(ActionBase action)
    {
        if (ActionRenderHandler.Instance.Battle is { } battle && battle.IsExpected(action))
        {
            battle.OverAsync().Forget("A battle that never came");
        }
    }

    private Exception Fail(Guid? actionId, Exception failure, OnFailure then)
    {
        if (then == OnFailure.Nothing)
        {
            return failure;
        }

        var told = failure is TimeoutException
            ? new ActionTimeoutException(failure.Message, actionId is { } id && _agent.TryGetTxId(id, out var txId) ? txId : null, actionId)
            : failure;
        QmDebug.LogException(told);
        if (then == OnFailure.ToLobby)
        {
            Game.BackToMainAsync(told);
        }
        else if (then == OnFailure.ToNest)
        {
            Game.BackToNest();
        }

        return then is OnFailure.Rethrow or OnFailure.ToNest ? told : failure;
    }
}
