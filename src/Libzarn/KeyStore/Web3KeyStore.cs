namespace Libzarn.KeyStore;

using System.Globalization;
using System.Text.RegularExpressions;
using Libzarn.Common;
using Serilog;
using SystemPath = System.IO.Path;

/// <summary>A folder with one key file for each key, as other wallets keep them.</summary>
public sealed partial class Web3KeyStore : IKeyStore
{
    /// <summary>The name of a key's file, by the time at which it was added and its id.</summary>
    public const string NameFormat = "UTC--{0:yyyy-MM-dd}T{0:HH-mm-ss}Z--{1:D}";

    private readonly ILogger _logger;

    public Web3KeyStore(string path)
    {
        ArgumentNullException.ThrowIfNull(path);
        Path = path;
        _logger = Log.ForContext<Web3KeyStore>().ForContext("DirectoryPath", path);
        if (!Directory.Exists(path))
        {
            Directory.CreateDirectory(path);
            _logger.Debug("Created a directory {DirectoryPath} as it did not exist", path);
        }
    }

    public static string DefaultPath
    {
        get
        {
            var data = Environment.GetFolderPath(Environment.SpecialFolder.ApplicationData);
            var root = data.Length > 0
                ? data
                : SystemPath.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".config");
            return SystemPath.Combine(root, "orrivane", "keystore");
        }
    }

    public static Web3KeyStore DefaultKeyStore => new(DefaultPath);

    public string Path { get; }

    public IEnumerable<Guid> ListIds() => ListFiles().Select(file => file.Id);

    public IEnumerable<(Guid Id, ProtectedPrivateKey Key)> List() => ListFiles().Select(file => (file.Id, Read(file.Path)));

    /// <summary>Files that are not named as keys are, and so are none. Skips hidden ones, and a folder that cannot be read.</summary>
    public IEnumerable<string> ListOthers() => Directory.EnumerateFiles(Path, "*", new EnumerationOptions())
        .Where(file => !NamePattern.IsMatch(SystemPath.GetFileName(file)));

    public ProtectedPrivateKey Get(Guid id) => Read(Find(id, "There is no key with such ID"));

    /// <summary>The file gets its name only when it is whole: it may be the only copy of the key.</summary>
    public Guid Add(ProtectedPrivateKey key)
    {
        ArgumentNullException.ThrowIfNull(key);
        var id = Guid.NewGuid();
        var name = string.Format(CultureInfo.InvariantCulture, NameFormat, Clock.UtcNow, id);
        var unfinished = SystemPath.Combine(Path, $".{name}.tmp");
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }

        try
        {
            using (var stream = new FileStream(unfinished, options))
            {
                key.WriteJson(stream, id);
                stream.Flush(flushToDisk: true);
            }

            File.Move(unfinished, SystemPath.Combine(Path, name), overwrite: false);
        }
        finally
        {
            File.Delete(unfinished);
        }

        RemoveUnfinished();
        return id;
    }

    public void Remove(Guid id) => File.Delete(Find(id, "No key have such ID"));

    /// <summary>Moves the file of a key into another folder as it is, also one that cannot be read.</summary>
    public void Move(Guid id, string folder)
    {
        var file = Find(id, "There is no key with such ID");
        File.Move(file, SystemPath.Combine(folder, SystemPath.GetFileName(file)), overwrite: true);
    }

    private static ProtectedPrivateKey Read(string path) => ProtectedPrivateKey.FromJson(File.ReadAllText(path));

    [GeneratedRegex(
        @"^UTC--\d{4}-\d\d-\d\dT\d\d-\d\d-\d\dZ--([\da-f]{8}-?(?:[\da-f]{4}-?){3}[\da-f]{12})$",
        RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    public static partial Regex NamePattern { get; }

    private string Find(Guid id, string refusal) =>
        ListFiles().Where(file => file.Id == id).Select(file => file.Path).FirstOrDefault() ?? throw new NoKeyException(refusal, id);

    /// <summary>What programs that were killed left behind. A younger one may be another program's that is just writing.</summary>
    private void RemoveUnfinished()
    {
        foreach (var file in Directory.EnumerateFiles(Path, ".UTC--*.tmp")
            .Where(file => File.GetLastWriteTimeUtc(file) < Clock.UtcNow.AddDays(-1)))
        {
            File.Delete(file);
        }
    }

    private IEnumerable<(Guid Id, string Path)> ListFiles()
    {
        foreach (var path in Directory.Exists(Path) ? Directory.EnumerateFiles(Path) : []) // a folder that has gone holds no keys
        {
            if (NamePattern.Match(SystemPath.GetFileName(path)) is not { Success: true } match)
            {
                continue;
            }

            if (Guid.TryParseExact(match.Groups[1].Value, "D", out var id) || Guid.TryParseExact(match.Groups[1].Value, "N", out id))
            {
                yield return (id, path);
            }
            else
            {
                _logger.Debug("Failed to parse the file name due to invalid UUID: {keyPath}", path);
            }
        }
    }
}
