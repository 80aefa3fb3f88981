namespace Velmora.Engine;

/// <summary>A folder whose names cannot lead out of it, wherever they come from.</summary>
public sealed class DataFolder(string path)
{
    public string Path { get; } = System.IO.Path.GetFullPath(path);

    public string Join(string name)
    {
        var joined = System.IO.Path.GetFullPath(System.IO.Path.Combine(Path, name));
        if (joined == Path
            || joined.StartsWith(
                System.IO.Path.TrimEndingDirectorySeparator(Path) + System.IO.Path.DirectorySeparatorChar, StringComparison.Ordinal))
        {
            return joined;
        }

        Debug.Warning("A file name that leads out of its folder was refused.");
        throw new ArgumentException("The name leads out of the folder.", nameof(name));
    }
}

public interface IPaths
{
    /// <summary>What came with the program; it is only read.</summary>
    DataFolder Streaming { get; }

    /// <summary>What the program keeps for its player.</summary>
    DataFolder Persistent { get; }
}

public sealed record ProgramPaths(DataFolder Streaming, DataFolder Persistent) : IPaths
{
    public static DataFolder Shipped { get; } = new(Path.Combine(AppContext.BaseDirectory, "data"));

    public static ProgramPaths Of(string program)
    {
        var local = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create);
        return new(Shipped, new(Path.Combine(local, program)));
    }

    /// <summary>Where the system expects what a program can make again.</summary>
    public static DataFolder CacheOf(string program) =>
        new(Path.Combine(PlatformFolder("XDG_CACHE_HOME", ".cache", "Caches"), program, "cache"));

    /// <summary>Where the system expects what a program tells of its runs.</summary>
    public static DataFolder LogsOf(string program) =>
        new(Path.Combine(PlatformFolder("XDG_STATE_HOME", ".local/state", "Logs"), program, "logs"));

    /// <summary>Puts all folders of the program below one.</summary>
    public static ProgramPaths Below(string folder) =>
        new(new(Path.Combine(folder, "streaming")), new(Path.Combine(folder, "persistent")));

    private static string PlatformFolder(string variable, string onLinux, string onMac)
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        return OperatingSystem.IsWindows() ? Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData)
            : OperatingSystem.IsMacOS() ? Path.Combine(home, "Library", onMac)
            : Environment.GetEnvironmentVariable(variable) is { } named && Path.IsPathFullyQualified(named) ? named
            : Path.Combine(home, onLinux);
    }
}
