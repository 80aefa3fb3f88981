namespace Velmora.Renderers;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Tx;
using Tagvex.Types;
using Velmora.Action;

/// <summary>An evaluated action as nodes push it; its fields stand in the order of the wire.</summary>
public readonly record struct QMActionEvaluation(
    ActionBase? Action,
    Address Signer,
    long BlockIndex,
    HashDigest<SHA256> OutputState,
    Exception? Exception,
    HashDigest<SHA256> PreviousState,
    int RandomSeed,
    Dictionary<string, IValue>? Extra,
    TxId? TxId)
{
    /// <summary>Nodes push the chain's own steps without an action; watchers know them as rewards.</summary>
    public ActionEvaluation<ActionBase> ToActionEvaluation() => new(
        Action ?? new RewardGold(), Signer, BlockIndex, TxId, OutputState, Exception, PreviousState, RandomSeed, Extra);
}
