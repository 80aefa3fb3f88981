namespace Velmora.LocalNet.Node;

using System.Security.Cryptography;
using Libzarn.Action;
using Libzarn.Blockchain.Renderers;
using Libzarn.Common;
using Libzarn.Types.Blocks;
using Tagvex.Types;

/// <summary>
/// Gathers what the chain renders into one report for each block. It is called under the chain's lock: listeners only take note.
/// </summary>
internal sealed class BlockReporter : IActionRenderer
{
    private List<EvaluationReport> _evaluations = [];

    public event Action<BlockReport>? Reported;

    public void RenderRestoration(Block block, Block tip) => Speaker.TellProgress(block.Index, tip.Index);

    public void RenderBlock(Block oldTip, Block newTip) => _evaluations = [];

    public void RenderAction(IValue action, ICommittedActionContext context, HashDigest<SHA256> nextState) =>
        _evaluations.Add(new(action, context, nextState, null));

    /// <summary>What failed left the state as it was.</summary>
    public void RenderActionError(IValue action, ICommittedActionContext context, Exception exception) =>
        _evaluations.Add(new(action, context, context.PreviousState, exception));

    public void RenderBlockEnd(Block oldTip, Block newTip) => Reported?.Invoke(new(oldTip, newTip, _evaluations));
}
