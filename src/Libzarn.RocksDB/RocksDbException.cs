namespace Libzarn.RocksDBStore;

using Velmora.Files;

/// <summary>RocksDB could not do what it was asked for; the message is its own.</summary>
public sealed class RocksDbException(string message) : Exception(message)
{
    /// <summary>How messages begin to tell that a disk, or Windows, does not give back what it holds.</summary>
    private static readonly string[] Unreadable = ["While pread", "While reading", "ReadFile failed"];

    /// <summary>The disk did not do something, for whatever reason.</summary>
    public bool IsRefusal => !IsDamage && Message.StartsWith("IO error", StringComparison.Ordinal) && !IsLoss;

    private bool IsLoss => Message.Contains("No such file", StringComparison.Ordinal);

    /// <summary>
    /// Files make no sense, cannot be read from the disk, or the list of them is lost. A full disk or a missing right say nothing about
    /// the data.
    /// </summary>
    public bool IsDamage => this.FindTrouble() is null
        && (Message.StartsWith("Corruption", StringComparison.Ordinal)
            || Array.Exists(Unreadable, sign => Message.Contains(sign, StringComparison.Ordinal))
            || (Message.Contains("MANIFEST", StringComparison.Ordinal) && IsLoss));
}
