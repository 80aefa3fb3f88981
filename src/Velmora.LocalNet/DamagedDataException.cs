namespace Velmora.LocalNet;

using Libzarn.RocksDBStore;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Types.Blocks;
using Tagvex;
using Velmora.Files;

/// <summary>A chain does not open, and trying once more is of no use: its files make no sense, or it has been tried already.</summary>
public sealed class DamagedDataException(string folder, Exception cause) : IOException(
    $"The chain in {folder} does not open: {cause.Message} Nothing was changed. --reset begins a new chain and keeps the old data beside it.",
    cause)
{
    public string Folder => folder;

    /// <summary>
    /// Whether a file of the program is missing or damaged. The loader says so; so does whoever reads what is shipped beside the program.
    /// No file of a chain is told of in this way: what is missing there is made anew, or is an <see cref="InvalidDataException"/>.
    /// </summary>
    internal static bool IsOfProgram(Exception e) =>
        e is FileNotFoundException or FileLoadException or BadImageFormatException or InvalidProgramException
            or TypeLoadException or TypeInitializationException or MissingMemberException
        || (e is IOException && e.Message.Contains(Path.Combine(AppContext.BaseDirectory, "data"), StringComparison.Ordinal))
        || (e.InnerException is { } cause && IsOfProgram(cause));

    /// <summary>Only what proves it: a full disk, too few file handles or a missing right say nothing about the data.</summary>
    internal static bool IsDamage(Exception e) => e switch
    {
        RocksDbException database => database.IsDamage,
        InvalidTrieNodeException { InnerException: { } cause } => IsDamage(cause),
        DecodingException or MissingTrieNodeException or InvalidDataException or IncompleteBlockException or InvalidBlockException => true,
        _ => false,
    };

    /// <summary>Whether the disk has refused something, which proves no damage either.</summary>
    internal static bool IsRefusal(Exception e) =>
        e.GetBaseException() is var cause && (cause is RocksDbException { IsRefusal: true } || PrivateFile.IsUnreadable(cause));

    /// <summary>
    /// The machine is short of something, or does not let anybody in, or the program is not whole, or its tables have faults: that says
    /// nothing about a chain.
    /// </summary>
    internal static bool IsPassing(Exception e) => e is FaultyTablesException || IsOfProgram(e) || e.FindTrouble() is not null;
}
