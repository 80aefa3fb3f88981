namespace Velmora.Blockchain;

/// <summary>The node had to catch up, and nobody was told what happened meanwhile.</summary>
public sealed class UnableToRenderWhenSyncingBlocksException() : Exception(
    "The node was catching up with blocks; what they did was not told.");
