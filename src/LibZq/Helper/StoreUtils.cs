/*
 * Renames a store, be it a directory or a file, to a backup name with the UTC time beside it, and
 * deletes such backups later. Both entry points normalise the path through Checked and build names
 * from the same parts, so BackupNameFormat, BackupNamePattern and TimeOfBackup must change
 * together.
 */
namespace Velmora.Helper;

using System.Globalization;
using System.Text.RegularExpressions;
using Libzarn.Common;

/// <summary>Moves a chain's store aside, and clears what was moved aside before.</summary>
public static partial class StoreUtils
{
    public const string BackupNameFormat = "{0}_{1:yyyyMMdd_HHmmss}";
    public const string BackupNamePattern = "{0}_*";

    public static void ResetStore(string storePath)
    {
        var path = Checked(storePath);
        // The time goes between name and extension: chain.db becomes chain_, the time, then .db.
        var backup = Path.Combine(
            DirectoryOf(path),
            string.Format(CultureInfo.InvariantCulture, BackupNameFormat, Path.GetFileNameWithoutExtension(path), Clock.UtcNow)
                + Path.GetExtension(path));
        // A store that doesn't exist is left alone without an error. A second reset within the
        // same second throws, because the backup name is then taken.
        if (Directory.Exists(path))
        {
            Directory.Move(path, backup);
        }
        else if (File.Exists(path))
        {
            File.Move(path, backup);
        }
    }

    /// <summary>Only names with the time of a backup go: a neighbour may begin with the store's name, too.</summary>
    public static void ClearBackupStores(string storePath)
    {
        var path = Checked(storePath);
        var name = Path.GetFileNameWithoutExtension(path);
        var extension = Path.GetExtension(path);
        var pattern = string.Format(CultureInfo.InvariantCulture, BackupNamePattern, name) + extension;
        // The array fixes the list before anything is deleted from the folder being read.
        foreach (var entry in new DirectoryInfo(DirectoryOf(path)).EnumerateFileSystemInfos(pattern).ToArray())
        {
            // Cuts off the name with its underscore and the extension, which the pattern
            // guarantees are there, and leaves the time.
            var time = entry.Name[(name.Length + 1)..^extension.Length];
            if (entry.FullName == path || !TimeOfBackup().IsMatch(time))
            {
                continue;
            }

            // Only a real directory is deleted with its contents; for a link, the link goes and
            // its target stays.
            if (entry is DirectoryInfo { LinkTarget: null } directory)
            {
                directory.Delete(recursive: true);
            }
            else
            {
                entry.Delete();
            }
        }
    }

    [GeneratedRegex("^[0-9]{8}_[0-9]{6}$")]
    private static partial Regex TimeOfBackup();

    private static string Checked(string storePath)
    {
        ArgumentNullException.ThrowIfNull(storePath);
        // A trailing separator would make the file name empty, so it is trimmed.
        return storePath.Length > 0
            ? Path.TrimEndingDirectorySeparator(Path.GetFullPath(storePath))
            : throw new ArgumentException("The path is empty.", nameof(storePath));
    }

    /// <summary>
    /// A root has no parent and stands for itself.
    /// </summary>
    private static string DirectoryOf(string path) => Path.GetDirectoryName(path) ?? path;
}
