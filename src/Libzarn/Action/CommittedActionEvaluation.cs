namespace Libzarn.Action;

using System.Security.Cryptography;
using Libzarn.Common;
using Tagvex.Types;

public class CommittedActionEvaluation(
    IValue action,
    ICommittedActionContext inputContext,
    HashDigest<SHA256> outputState,
    Exception? exception = null) : ICommittedActionEvaluation
{
    public IValue Action => action;

    public ICommittedActionContext InputContext => inputContext;

    public HashDigest<SHA256> OutputState => outputState;

    public Exception? Exception => exception;
}
