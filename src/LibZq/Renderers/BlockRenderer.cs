/*
 * Publishes the old and the new tip of each rendered block to the subscribers of BlockSubject.
 */
namespace Velmora.Renderers;

using Libzarn.Blockchain.Renderers;
using Libzarn.Types.Blocks;
using R3;

public class BlockRenderer : IRenderer
{
    public Subject<(Block OldTip, Block NewTip)> BlockSubject { get; } = new();

    public void RenderBlock(Block oldTip, Block newTip) => BlockSubject.OnNext((oldTip, newTip));
}
