namespace Libzarn.Blockchain.Renderers.Debug;

using System.Collections.Immutable;
using System.Security.Cryptography;
using Libzarn.Action;
using Libzarn.Common;
using Libzarn.Types.Blocks;
using Serilog;
using Tagvex.Types;

/// <summary>Remembers every call and its call stack.</summary>
public class RecordingActionRenderer : IActionRenderer
{
    private readonly List<RenderRecord> _records = [];
    private long _nextIndex;

    public event EventHandler<IValue>? RenderEventHandler;

    public IReadOnlyList<RenderRecord> Records => _records;

    public IReadOnlyList<RenderRecord.ActionBase> ActionRecords => Select<RenderRecord.ActionBase>();

    public IReadOnlyList<RenderRecord.ActionSuccess> ActionSuccessRecords => Select<RenderRecord.ActionSuccess>();

    public IReadOnlyList<RenderRecord.ActionError> ActionErrorRecords => Select<RenderRecord.ActionError>();

    public IReadOnlyList<RenderRecord.BlockEvent> BlockRecords => Select<RenderRecord.BlockEvent>();

    public void ResetRecords()
    {
        _nextIndex = 0;
        _records.Clear();
        Log.ForContext<RecordingActionRenderer>().Debug("Reset records");
    }

    public virtual void RenderAction(IValue action, ICommittedActionContext context, HashDigest<SHA256> nextState)
    {
        _records.Add(new RenderRecord.ActionSuccess(_nextIndex++, CallStack(), action, context, nextState));
        RenderEventHandler?.Invoke(action, action);
    }

    public virtual void RenderActionError(IValue action, ICommittedActionContext context, Exception exception) =>
        _records.Add(new RenderRecord.ActionError(_nextIndex++, CallStack(), action, context, exception));

    public virtual void RenderBlock(Block oldTip, Block newTip) =>
        _records.Add(new RenderRecord.BlockEvent(_nextIndex++, CallStack(), oldTip, newTip));

    public virtual void RenderBlockEnd(Block oldTip, Block newTip) =>
        _records.Add(new RenderRecord.BlockEvent(_nextIndex++, CallStack(), oldTip, newTip, end: true));

    /// <summary>The stack without the frame of its capture.</summary>
    private static string CallStack()
    {
        var text = Environment.StackTrace;
        return text[(text.IndexOf('\n', StringComparison.Ordinal) + 1)..].TrimEnd();
    }

    private ImmutableArray<T> Select<T>() => [.. _records.OfType<T>()];
}
