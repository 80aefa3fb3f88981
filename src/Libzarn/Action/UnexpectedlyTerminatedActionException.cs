namespace Libzarn.Action;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Types.Tx;

/// <summary>Wraps what an action threw, as the record of its evaluation carries it.</summary>
public class UnexpectedlyTerminatedActionException(
    string message,
    HashDigest<SHA256> preEvaluationHash,
    long blockIndex,
    TxId? txid,
    HashDigest<SHA256>? previousStateRootHash,
    IAction action,
    Exception innerException) : Exception(message, innerException)
{
    public HashDigest<SHA256> PreEvaluationHash => preEvaluationHash;

    public long BlockIndex => blockIndex;

    public TxId? TxId => txid;

    public IAction Action => action;

    public HashDigest<SHA256>? PreviousStateRootHash => previousStateRootHash;
}
