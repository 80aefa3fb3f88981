namespace Velmora.LocalNet.Node;

using Libzarn.Action;
using Libzarn.Types.Blocks;
using Tagvex.Types;

/// <summary>One action of a block and what became of it.</summary>
public sealed record EvaluationReport(
    IValue Action, ICommittedActionContext Context,
    Libzarn.Common.HashDigest<System.Security.Cryptography.SHA256> OutputState, Exception? Exception);

/// <summary>A new block with all its actions in the order in which they ran.</summary>
public sealed record BlockReport(Block OldTip, Block NewTip, IReadOnlyList<EvaluationReport> Evaluations);
