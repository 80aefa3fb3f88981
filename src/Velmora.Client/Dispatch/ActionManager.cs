namespace Velmora.Dispatch;

using Libzarn.Crypto;
using Libzarn.Types.Tx;
using R3;
using Velmora.Action;
using Velmora.ApiClient;
using Velmora.ApiClient.Arena;
using Velmora.ApiClient.GraphQL;
using Velmora.Blockchain;
using Velmora.Dispatch.Account;
using Velmora.Dispatch.Market;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;

/// <summary>
/// The one road by which the player's actions leave. What each sends stands with its feature, as an extension of this class.
/// </summary>
public sealed class ActionManager : IDisposable
{
    /// <summary>How long the player waits for an action, in real time.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    private readonly IAgent _agent;
    private readonly PendingActions _pending = new();
    private readonly IDisposable _dropped;
    private readonly IDisposable _missed;
    private readonly IDisposable _overtaken;

    public ActionManager(IAgent agent)
    {
        _agent = agent;
        _dropped = agent.OnActionDropped.OnMain().Subscribe(action => Drop(action));
        _missed = agent.OnActionMissed.OnMain().Subscribe(action =>
        {
            if (Drop(action, isDone: true) is { How.IsQuiet: false } sent)
            {
                TellOfMissedAsync(sent).Forget("The words for an action of which nothing was heard");
            }
        });
        _overtaken = agent.OnActionOvertaken.OnMain().Subscribe(action => Drop(action, reason: new ActionOvertakenException()));
    }

    public static ActionManager Instance =>
        Game.Instance.ActionManager ?? throw new InvalidOperationException("The agent has not joined yet.");

    /// <summary>The chosen hero, for whom all actions are sent.</summary>
    internal static Address Hero =>
        States.Instance.CurrentAvatarState?.Address ?? throw new InvalidOperationException("No hero is chosen.");

    /// <summary>
    /// Sends the action. The stream gives its one evaluation, be it a success or a failure, or fails when none
    /// comes; the player has been told then.
    /// </summary>
    public Observable<ActionEvaluation<T>> Send<T>(T action, Sending? how = null)
        where T : ActionBase
    {
        how ??= new();
        var pending = how.BeforePut is null ? _pending.WaitAgain(action, how) : null;
        if (pending is null)
        {
            pending = _pending.Add(action, how, _agent.BlockIndex);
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
            .TimeOut(Patience)
            .Merge(pending.Lost.SelectMany(reason => Observable.Throw<ActionEvaluation<T>>(reason)))
            .Take(1)
            .OnMain()
            .Subscribe(
                outcome.OnNext,
                result => outcome.OnCompleted(result.IsFailure ? Result.Failure(GiveUp(pending, result.Exception)) : result));
        return outcome;
    }

    public void Dispose()
    {
        _dropped.Dispose();
        _missed.Dispose();
        _overtaken.Dispose();
    }

    /// <summary>Takes back the action's local changes; returns its entry, whose marks are still to be ended.</summary>
    internal PendingActions.Entry? Settle(ActionEvaluation<ActionBase> evaluation)
    {
        var sent = evaluation.Signer == _agent.Address ? _pending.Settle(evaluation.Action) : null;
        sent?.IsHeard = true;
        return sent;
    }

    /// <summary>Drops the actions that were sent before this block and never answered.</summary>
    internal void ForgetBefore(long blockIndex)
    {
        foreach (var action in _pending.SentBefore(blockIndex))
        {
            Drop(action);
        }
    }

    /// <summary>Whether the action may still be sent: not after the player has been told that it is lost.</summary>
    private async Task<bool> MayLeaveAsync(PendingActions.Entry sent, TxId txId)
    {
        await MainThread.Switch();
        sent.Refusal = _pending.Has(sent) && sent.How.BeforePut is { } ask ? await ask(txId) : null;
        if (sent.Refusal is not null || !_pending.Has(sent))
        {
            return false;
        }

        sent.TxId = txId;
        return true;
    }

    /// <summary>
    /// For an action that a block has taken in while the connection was away. Unless the rules have refused it, the player has what he
    /// wanted, and must not try again.
    /// </summary>
    private static async Task TellOfMissedAsync(PendingActions.Entry sent)
    {
        var isRefused = sent.TxId is { } txId
            && await ApiClients.Instance.RpcGraphQlClient.QueryTxResultAsync(txId) is TxStatus.FAILURE;
        await MainThread.Switch();
        await Task.WhenAny(sent.Reading); // what the action gave is seen when the player hears of it
        if (!isRefused && sent.Action is BuyProduct { ProductInfos: var bought })
        {
            ReactiveShopState.Take(bought.Select(offer => offer.ProductId)); // the market may still list them
        }
        else if (sent.Action is RegisterProduct or CancelProductRegistration or ReRegisterProduct
            && States.Instance.CurrentAvatarState is not null)
        {
            MarketRenders.AskForOwnOffers();
        }

        Lobby.ShowAtHome(() =>
        {
            if (isRefused)
            {
                Game.PopupError(new ActionTimeoutException("The rules have refused it.", sent.TxId, (sent.Action as GameAction)?.Id));
            }
            else
            {
                OneLineSystem.Announce("UI_DONE_UNHEARD");
            }
        });
    }

    /// <summary>Ends an action that will not be answered, and reads the hero anew, whose state shows whether it was done.</summary>
    private PendingActions.Entry? Drop(ActionBase action, bool isDone = false, Exception? reason = null)
    {
        var sent = _pending.Settle(action);
        if (sent is not null)
        {
            sent.IsDone = isDone;
            sent.EndMarks();
            EndAsync(sent, reason ?? sent.Refusal ?? new TimeoutException("Nobody has told what became of the action."))
                .Forget("The end of an action of which nothing was heard");
            sent.Reading = ActionHandler.ReloadAsync();
            sent.Reading.Forget("The hero after an action of which nothing was heard");
        }

        return sent;
    }

    /// <summary>Whoever has made a hero waits until it is known whether the hero is there.</summary>
    private static async Task EndAsync(PendingActions.Entry sent, Exception reason)
    {
        try
        {
            if (sent.Action is CreateAvatar { Index: var place })
            {
                await AvatarRenders.LookForAsync(place);
            }
        }
        finally
        {
            sent.Lost.OnNext(reason);
        }
    }

    /// <summary>
    /// Ends the wait for an action without an answer. Once sent it may still happen, so its changes stay until that is known.
    /// </summary>
    private Exception GiveUp(PendingActions.Entry sent, Exception reason)
    {
        var action = sent.Action;
        var battle = ActionRenderHandler.Instance.Battle;
        var told = reason is TimeoutException ? new ActionTimeoutException(reason.Message, sent.TxId, (action as GameAction)?.Id) : reason;
        var isAwaited = sent.How.IsBattle ? battle.IsExpected(action) : sent.How.IsSweep && !BattleRenderer.Instance.IsOnBattle.Value;
        var isSilent = _pending.Has(sent);
        if (battle.IsExpected(action))
        {
            battle.OverAsync().Forget("A battle that never came");
        }

        if (sent.IsDone)
        {
            if (isAwaited)
            {
                Lobby.Enter();
            }

            return told;
        }

        var isTold = sent.How.IsQuiet || (sent.IsTold && !isSilent);
        var isWatched = sent.IsTold;
        sent.IsTold = true;
        if (isSilent && sent.TxId is { } txId)
        {
            sent.IsLate = true;
            sent.EndMarks();
            if (!isWatched)
            {
                LookAfterAsync(sent, txId).Forget("A late action");
            }
        }
        else if (isSilent)
        {
            Drop(action);
        }

        if (!isTold)
        {
            if (isAwaited)
            {
                Game.BackToMainAsync(told);
            }
            else
            {
                Lobby.ShowAtHome(() => Game.PopupError(told, isPast: () => isSilent && sent.IsHeard));
            }
        }

        return told;
    }

    /// <summary>
    /// Follows a late action, and asks the node for it again and again. Once its transaction no longer waits there, the action was carried
    /// out unheard, or never will be; the states of the next blocks tell which.
    /// </summary>
    private async Task LookAfterAsync(PendingActions.Entry late, TxId txId)
    {
        while (_pending.Has(late))
        {
            var isGone = await IsGoneAsync(txId);
            var tip = _agent.BlockIndex;
            await Frames.Until(() => _agent.BlockIndex > tip + 1 || !_pending.Has(late), double.PositiveInfinity);
            if (isGone && _pending.Has(late))
            {
                Drop(late.Action);
            }
        }
    }

    private async Task<bool> IsGoneAsync(TxId txId)
    {
        try
        {
            return !await _agent.IsTxStagedAsync(txId);
        }
        catch (IOException e)
        {
            QmDebug.Log($"The node does not say what became of an action; it is asked again. {e.Message}");
            return false;
        }
    }
}
