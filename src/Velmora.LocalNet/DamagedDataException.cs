namespace Velmora.LocalNet;

using Libzarn.RocksDBStore;
using Libzarn.Store.Trie;
using Libzarn.Types.Blocks;
using Tagvex;

/// <summary>The files of a chain were read, and what stands there makes no sense.</summary>
public sealed class DamagedDataException(string folder, Exception cause) : IOException(
    $"The data in {folder} is damaged: {cause.Message} Nothing was changed. --reset begins a new chain and keeps the old data beside it.",
    cause)
{
    /// <summary>Only what proves it: a full disk, too few file handles or a missing right say nothing about the data.</summary>
    internal static bool IsDamage(Exception e) => e switch
    {
        RocksDbException database => database.IsDamage,
        InvalidTrieNodeException { InnerException: { } cause } => IsDamage(cause),
        DecodingException or MissingTrieNodeException or InvalidDataException or InvalidBlockException => true,
        _ => false,
    };
}
