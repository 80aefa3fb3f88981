namespace Libzarn.RocksDBStore;

/// <summary>RocksDB could not do what it was asked for; the message is its own.</summary>
public sealed class RocksDbException(string message) : Exception(message)
{
    /// <summary>Files make no sense, or the list of them is lost. A full disk or a missing right say nothing about the data.</summary>
    public bool IsDamage => Message.StartsWith("Corruption", StringComparison.Ordinal)
        || Message.Contains("MANIFEST", StringComparison.Ordinal) && Message.Contains("No such file", StringComparison.Ordinal);
}
