/*
 * Turns the chain's render callbacks into two streams that anyone can subscribe to, one of
 * evaluated actions and one of finished blocks. Successes and failures both go through Publish,
 * which loads the raw action and wraps it with its context. EveryRender narrows the action stream
 * to one class by a type test and a copy of each field.
 */
namespace Velmora.Renderers;

using System.Security.Cryptography;
using Libzarn.Action;
using Libzarn.Blockchain.Renderers;
using Libzarn.Common;
using Libzarn.Types.Blocks;
using R3;
using Serilog;
using Tagvex.Types;
using Velmora.Action;

/// <summary>Tells everyone who watches of every evaluated action, on the thread that renders it.</summary>
public class ActionRenderer : IActionRenderer
{
    private readonly QMActionLoader _actionLoader = new();

    public Subject<ActionEvaluation<ActionBase>> ActionRenderSubject { get; } = new();

    public Subject<(Block OldTip, Block NewTip)> BlockEndSubject { get; } = new();

    public virtual void RenderAction(IValue action, ICommittedActionContext context, HashDigest<SHA256> nextState) =>
        Publish(action, context, nextState, null);

    public virtual void RenderActionError(IValue action, ICommittedActionContext context, Exception exception)
    {
        // Logged before publishing, so the failure is on record even if Publish throws because the
        // action cannot be loaded.
        Log.ForContext("PlainValue", action).Error(exception, "{action} execution failed.", action);
        // A failed action reports the previous state as its output state, so watchers see no
        // change and find the exception beside it.
        Publish(action, context, context.PreviousState, exception);
    }

    public virtual void RenderBlockEnd(Block oldTip, Block newTip) => BlockEndSubject.OnNext((oldTip, newTip));

    public virtual void RenderBlock(Block oldTip, Block newTip)
    {
    }

    /// <summary>The evaluations of one class of actions and of those derived from it.</summary>
    public Observable<ActionEvaluation<T>> EveryRender<T>()
        where T : ActionBase => ActionRenderSubject
        .Where(evaluation => evaluation.Action is T)
        .Select(evaluation => new ActionEvaluation<T>(
            (T)evaluation.Action,
            evaluation.Signer,
            evaluation.BlockIndex,
            evaluation.TxId,
            evaluation.OutputState,
            evaluation.Exception,
            evaluation.PreviousState,
            evaluation.RandomSeed,
            evaluation.Extra));

    /// <summary>
    /// A policy action never reaches the loader: a new RewardGold stands for it. Any other action
    /// is loaded by the rules of its own block's index, and if that throws, watchers get nothing.
    /// </summary>
    private void Publish(IValue action, ICommittedActionContext context, HashDigest<SHA256> outputState, Exception? exception) =>
        ActionRenderSubject.OnNext(new(
            context.IsPolicyAction ? new RewardGold() : (ActionBase)_actionLoader.LoadAction(context.BlockIndex, action),
            context.Signer,
            context.BlockIndex,
            context.TxId,
            outputState,
            exception,
            context.PreviousState,
            context.RandomSeed,
            null));
}
