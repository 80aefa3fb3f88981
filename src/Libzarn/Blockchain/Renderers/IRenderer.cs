namespace Libzarn.Blockchain.Renderers;

using System.Security.Cryptography;
using Libzarn.Action;
using Libzarn.Common;
using Libzarn.Types.Blocks;
using Tagvex.Types;

/// <summary>Hears of every appended block, on the thread that appends it.</summary>
public interface IRenderer
{
    void RenderBlock(Block oldTip, Block newTip);

    /// <summary>A chain that is being opened makes the lost state after <paramref name="block"/> anew, and goes on up to its tip.</summary>
    void RenderRestoration(Block block, Block tip)
    {
    }
}

/// <summary>Hears of the actions too: they come between the block and its end.</summary>
public interface IActionRenderer : IRenderer
{
    void RenderAction(IValue action, ICommittedActionContext context, HashDigest<SHA256> nextState);

    void RenderActionError(IValue action, ICommittedActionContext context, Exception exception);

    void RenderBlockEnd(Block oldTip, Block newTip);
}
