namespace Libzarn.Action;

using System.Security.Cryptography;
using Libzarn.Action.Loader;
using Libzarn.Common;
using Libzarn.Types.Blocks;

public interface IActionEvaluator
{
    IActionLoader ActionLoader { get; }

    /// <summary>Runs every action of <paramref name="block"/> over the world at <paramref name="baseStateRootHash"/>.</summary>
    IReadOnlyList<ICommittedActionEvaluation> Evaluate(IPreEvaluationBlock block, HashDigest<SHA256>? baseStateRootHash);
}
