namespace Libzarn.Blockchain.Renderers.Debug;

using System.Security.Cryptography;
using Libzarn.Action;
using Libzarn.Common;
using Libzarn.Types.Blocks;
using Tagvex.Types;

/// <summary>One call of a renderer, and where it came from.</summary>
public abstract class RenderRecord(long index, string stackTrace)
{
    public long Index { get; } = index;

    public string StackTrace { get; } = stackTrace;

    public override string ToString() => $"{Index}.";

    public abstract class ActionBase(
        long index, string stackTrace, IValue action, ICommittedActionContext context, bool unrender = false)
        : RenderRecord(index, stackTrace)
    {
        public IValue Action { get; } = action;

        public ICommittedActionContext Context { get; } = context;

        public bool Render { get; } = !unrender;

        public bool Unrender => !Render;

        public override string ToString() => $"{base.ToString()} #{Context.BlockIndex} {(Render ? "Render" : "Unrender")}Action";
    }

    public class ActionSuccess(
        long index,
        string stackTrace,
        IValue action,
        ICommittedActionContext context,
        HashDigest<SHA256> nextState,
        bool unrender = false)
        : ActionBase(index, stackTrace, action, context, unrender)
    {
        public HashDigest<SHA256> NextState { get; } = nextState;

        public override string ToString() => $"{base.ToString()} [success]";
    }

    public class ActionError(
        long index,
        string stackTrace,
        IValue action,
        ICommittedActionContext context,
        Exception exception,
        bool unrender = false)
        : ActionBase(index, stackTrace, action, context, unrender)
    {
        public Exception Exception { get; } = exception;

        public override string ToString() => $"{base.ToString()} [error]";
    }

    public abstract class BlockBase(long index, string stackTrace, Block oldTip, Block newTip, bool end = false)
        : RenderRecord(index, stackTrace)
    {
        public Block OldTip { get; } = oldTip;

        public Block NewTip { get; } = newTip;

        public bool Begin { get; } = !end;

        public bool End => !Begin;

        public override string ToString() =>
            $"{base.ToString()} #{OldTip.Index} {OldTip.Hash} -> #{NewTip.Index} {NewTip.Hash} Render...{(Begin ? string.Empty : "End")}";
    }

    public class BlockEvent(long index, string stackTrace, Block oldTip, Block newTip, bool end = false)
        : BlockBase(index, stackTrace, oldTip, newTip, end)
    {
        public override string ToString() => base.ToString().Replace("Render...", "RenderBlock", StringComparison.Ordinal);
    }
}
