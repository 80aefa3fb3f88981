namespace Libzarn.Blockchain;

using Libzarn.Types.Blocks;

/// <summary>Says where a chain stands: by the hash of its tip.</summary>
public sealed record BlockLocator(BlockHash Hash);
