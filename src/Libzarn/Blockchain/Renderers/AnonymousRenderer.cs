namespace Libzarn.Blockchain.Renderers;

using System.Security.Cryptography;
using Libzarn.Action;
using Libzarn.Common;
using Libzarn.Types.Blocks;
using Tagvex.Types;

/// <summary>Passes blocks on to a callback.</summary>
public class AnonymousRenderer : IRenderer
{
    public Action<Block, Block>? BlockRenderer { get; set; }

    public void RenderBlock(Block oldTip, Block newTip) => BlockRenderer?.Invoke(oldTip, newTip);
}

/// <summary>Passes blocks and actions on to callbacks.</summary>
public class AnonymousActionRenderer : AnonymousRenderer, IActionRenderer
{
    public Action<IValue, ICommittedActionContext, HashDigest<SHA256>>? ActionRenderer { get; set; }

    public Action<IValue, ICommittedActionContext, Exception>? ActionErrorRenderer { get; set; }

    public Action<Block, Block>? BlockEndRenderer { get; set; }

    public void RenderAction(IValue action, ICommittedActionContext context, HashDigest<SHA256> nextState) =>
        ActionRenderer?.Invoke(action, context, nextState);

    public void RenderActionError(IValue action, ICommittedActionContext context, Exception exception) =>
        ActionErrorRenderer?.Invoke(action, context, exception);

    public void RenderBlockEnd(Block oldTip, Block newTip) => BlockEndRenderer?.Invoke(oldTip, newTip);
}
