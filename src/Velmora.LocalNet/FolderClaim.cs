namespace Velmora.LocalNet;

using System.Text;
using Velmora.Files;
using Velmora.Rpc;

/// <summary>Only one network runs in a folder. Whoever comes second finds there how to reach it.</summary>
internal sealed class FolderClaim : IDisposable
{
    private const string LockName = "lock", Older = "older_";
    private const string LostAndFound = "lost+found"; // belongs to the system, where the folder is a disk of its own

    // What the systems answer when another program holds a file
    private const int HeldOnLinux = 11;
    private const int HeldOnMac = 35;
    private const int HeldOnWindows = unchecked((int)0x80070020);

    // What Linux and a Mac answer when a disk can only be read, as the system's own may be
    private const int ReadOnly = 30;

    private readonly FileStream _lock;

    private FolderClaim(string folder, FileStream held)
    {
        (Folder, _lock) = (folder, held);
        Forget(); // somebody may have ended without a goodbye
    }

    public string Folder { get; }

    public IEnumerable<string> Content => Directory.GetFileSystemEntries(Folder)
        .Where(entry => Path.GetFileName(entry) is not (LockName or LostAndFound) and var name
            && !name.StartsWith(Older, StringComparison.Ordinal));

    /// <summary>The system gives a claim back when its process ends, however that happens.</summary>
    public static FolderClaim Take(string folder)
    {
        DiskAwayException.ThrowIfAway(folder);
        Directory.CreateDirectory(folder);
        try
        {
            return new(folder, PrivateFile.Lock(Path.Combine(folder, LockName)));
        }
        catch (IOException e) when (e.HResult is HeldOnLinux or HeldOnMac or HeldOnWindows)
        {
            throw new FolderInUseException(
                folder, Stored.Read(Stored.TextOf(PrivateFile.Read(GreetingPath(folder))), NetworkGreeting.Read));
        }
    }

    public void Tell(NetworkGreeting greeting) => PrivateFile.Write(GreetingPath(Folder), Encoding.UTF8.GetBytes(greeting.ToLine()));

    /// <summary>Whether this is still the folder where that was told. Its owner may have put another in its place.</summary>
    public bool HasTold(NetworkGreeting greeting) =>
        File.Exists(GreetingPath(Folder)) && File.ReadAllText(GreetingPath(Folder)) == greeting.ToLine();

    /// <summary>Puts away what is in the folder, for whoever may want it back.</summary>
    public void MoveContentAside()
    {
        string[] content = [.. Content];
        if (content is [])
        {
            return;
        }

        var now = $"{DateTime.UtcNow:yyyyMMdd_HHmmss_fff}";
        var beside = $"{Path.TrimEndingDirectorySeparator(Path.GetFullPath(Folder))}_{now}";
        try
        {
            Move(content, beside);
        }
        catch (Exception e) when (e is UnauthorizedAccessException or IOException { HResult: ReadOnly }
            || (e is IOException && e.FindTrouble() is null))
        {
            Move(content, Path.Combine(Folder, Older + now)); // the folder is a disk of its own, or a link to one
        }

        static void Move(string[] entries, string place)
        {
            Directory.CreateDirectory(place);
            Stack<(string From, string To)> moved = [];
            try
            {
                foreach (var entry in entries)
                {
                    var aside = Path.Combine(place, Path.GetFileName(entry));
                    Patience.MoveFolder(entry, aside);
                    moved.Push((entry, aside));
                }
            }
            catch
            {
                foreach (var (from, to) in moved)
                {
                    Patience.MoveFolder(to, from); // half a world opens nowhere
                }

                Directory.Delete(place);
                throw;
            }
        }
    }

    public void Dispose()
    {
        Forget();
        _lock.Dispose();
    }

    private void Forget()
    {
        if (File.Exists(GreetingPath(Folder)))
        {
            PrivateFile.Delete(GreetingPath(Folder));
        }
    }

    private static string GreetingPath(string folder) => Path.Combine(folder, "running.json");
}

/// <summary>A network runs there already.</summary>
/// <param name="greeting">What it told when it was ready; nothing while it is still starting.</param>
public sealed class FolderInUseException(string folder, NetworkGreeting? greeting) : IOException($"A network runs in {folder} already.")
{
    public NetworkGreeting? Greeting => greeting;
}
