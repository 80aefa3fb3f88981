namespace Libzarn.Action;

using System.Security.Cryptography;
using Libzarn.Common;
using Tagvex.Types;

public interface ICommittedActionEvaluation
{
    IValue Action { get; }

    ICommittedActionContext InputContext { get; }

    HashDigest<SHA256> OutputState { get; }

    Exception? Exception { get; }
}
