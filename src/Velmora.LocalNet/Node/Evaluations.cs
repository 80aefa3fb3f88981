namespace Velmora.LocalNet.Node;

using Tagvex.Types;
using Velmora.Action;
using Velmora.Renderers;

/// <summary>Which of a block's evaluations clients hear of.</summary>
internal static class Evaluations
{
    private static readonly QMActionLoader Loader = new();

    public static IEnumerable<QMActionEvaluation> Of(BlockReport report)
    {
        for (var i = 0; i < report.Evaluations.Count; i++)
        {
            var evaluation = report.Evaluations[i];
            var context = evaluation.Context;
            var isLast = i == report.Evaluations.Count - 1 || report.Evaluations[i + 1].Context.TxId != context.TxId;
            if (context.TxId is null || (context.IsPolicyAction ? !isLast : !IsKnown(evaluation.Action)))
            {
                continue;
            }

            // The policy's last word on a transaction is its refund: it tells the signer to look at his balance.
            yield return new(
                context.IsPolicyAction ? null : (ActionBase)Loader.LoadAction(context.BlockIndex, evaluation.Action),
                context.Signer,
                context.BlockIndex,
                evaluation.OutputState,
                evaluation.Exception,
                context.PreviousState,
                context.RandomSeed,
                null,
                context.TxId);
        }
    }

    /// <summary>Developers' actions are nothing that a client could read.</summary>
    public static bool IsKnown(IValue action) =>
        action is Dictionary dictionary
            && dictionary.TryGetValue((Text)"type_id", out var typeId)
            && QMActionLoader.Types.ContainsKey(typeId);
}
