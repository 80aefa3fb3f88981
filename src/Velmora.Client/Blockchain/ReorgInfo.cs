namespace Velmora.Blockchain;

using System.Security.Cryptography;
using Libzarn.Common;

/// <summary>Blocks that were replaced by others, from the last one that stayed.</summary>
public readonly record struct ReorgInfo(
    HashDigest<SHA256> BranchpointHash, HashDigest<SHA256> OldTipHash, HashDigest<SHA256> NewTipHash);
