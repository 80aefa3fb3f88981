namespace Velmora.Renderers;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Tx;
using Tagvex.Types;
using Velmora.Action;

/// <summary>An evaluated action as its watchers get it, by the class of the action.</summary>
public record struct ActionEvaluation<T>(
    T Action,
    Address Signer,
    long BlockIndex,
    TxId? TxId,
    HashDigest<SHA256> OutputState,
    Exception? Exception,
    HashDigest<SHA256> PreviousState,
    int RandomSeed,
    IReadOnlyDictionary<string, IValue>? Extra)
    where T : ActionBase;
