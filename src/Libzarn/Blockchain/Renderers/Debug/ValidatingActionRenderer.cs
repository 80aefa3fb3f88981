namespace Libzarn.Blockchain.Renderers.Debug;

using System.Security.Cryptography;
using Libzarn.Action;
using Libzarn.Common;
using Libzarn.Types.Blocks;
using Tagvex.Types;

/// <summary>Fails as soon as the calls do not come in the order that a chain promises: block, its actions, end of the block.</summary>
public class ValidatingActionRenderer(Action<InvalidRenderException>? onError = null) : RecordingActionRenderer
{
    public override void RenderAction(IValue action, ICommittedActionContext context, HashDigest<SHA256> nextState)
    {
        base.RenderAction(action, context, nextState);
        Validate();
    }

    public override void RenderActionError(IValue action, ICommittedActionContext context, Exception exception)
    {
        base.RenderActionError(action, context, exception);
        Validate();
    }

    public override void RenderBlock(Block oldTip, Block newTip)
    {
        base.RenderBlock(oldTip, newTip);
        Validate();
    }

    public override void RenderBlockEnd(Block oldTip, Block newTip)
    {
        base.RenderBlockEnd(oldTip, newTip);
        Validate();
    }

    private static string? Violation(RenderRecord record, RenderRecord.BlockEvent? open) => (open, record) switch
    {
        (null, RenderRecord.BlockEvent { Begin: true }) => null,
        (null, _) => "Expected RenderBlock.",
        (_, RenderRecord.BlockEvent { End: true } end) => end.OldTip == open.OldTip && end.NewTip == open.NewTip
            ? null
            : "RenderBlock and RenderBlockEnd which matches to it should have the same oldTip and newTip.",
        (_, RenderRecord.ActionBase { Render: true, Context.BlockIndex: var index }) => index <= open.NewTip.Index
            ? null
            : $"An action is from a block which has an unexpected index #{index} (expected max: #{open.NewTip.Index}).",
        _ => "Expected RenderBlockEnd or RenderAction or RenderActionError",
    };

    private void Validate()
    {
        RenderRecord.BlockEvent? open = null;
        for (var i = 0; i < Records.Count; i++)
        {
            if (Violation(Records[i], open) is { } violation)
            {
                var error = new InvalidRenderException(violation, [.. Records.Take(i + 1)]);
                onError?.Invoke(error);
                throw error;
            }

            open = Records[i] switch
            {
                RenderRecord.BlockEvent { Begin: true } begin => begin,
                RenderRecord.BlockEvent => null,
                _ => open,
            };
        }
    }
}
