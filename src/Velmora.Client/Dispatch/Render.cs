namespace Velmora.Dispatch;

using Velmora.Action;
using Velmora.Renderers;
using Velmora.State;

/// <summary>
/// What the client does when an action of one kind has been evaluated. It begins on the main thread and comes back there after each read;
/// the next evaluation waits until it is done.
/// </summary>
public sealed record Render(Func<ActionEvaluation<ActionBase>, bool> Concerns, Func<ActionEvaluation<ActionBase>, Task> Show)
{
    /// <summary>
    /// For the player's own actions. Without a handler for failures, a general error is shown and the hero is read again.
    /// </summary>
    public static Render Own<T>(
        Func<ActionEvaluation<T>, Task> done, Func<ActionEvaluation<T>, Task>? failed = null, Func<ActionEvaluation<T>, bool>? only = null)
        where T : ActionBase => Any<T>(
            evaluation => evaluation.Signer == States.Instance.AgentState?.Address && only?.Invoke(evaluation) != false,
            evaluation => evaluation.Exception is null
                ? done(evaluation)
                : (failed ?? ActionHandler.Refuse)(evaluation));

    /// <summary>For actions of any player, successful or not.</summary>
    public static Render Any<T>(Func<ActionEvaluation<T>, bool> concerns, Func<ActionEvaluation<T>, Task> show)
        where T : ActionBase => new(
            evaluation => evaluation.Action is T && concerns(As<T>(evaluation)),
            evaluation => show(As<T>(evaluation)));

    private static ActionEvaluation<T> As<T>(ActionEvaluation<ActionBase> evaluation)
        where T : ActionBase => new(
            (T)evaluation.Action, evaluation.Signer, evaluation.BlockIndex, evaluation.TxId, evaluation.OutputState, evaluation.Exception,
            evaluation.PreviousState, evaluation.RandomSeed, evaluation.Extra);
}
