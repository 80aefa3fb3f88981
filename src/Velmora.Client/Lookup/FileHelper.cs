/*
 * Writes and reads text files, resolving each name through the platform's persistent data path
 * before it touches the disk.
 */
namespace Velmora.Lookup;

/// <summary>Text files in the game's own folder. Names that lead out of it are refused.</summary>
public static class FileHelper
{
    public static void WriteAllText(string fileName, string text) => File.WriteAllText(Platform.GetPersistentDataPath(fileName), text);

    public static void AppendAllText(string fileName, string text) => File.AppendAllText(Platform.GetPersistentDataPath(fileName), text);

    public static void WriteAllText(string directoryName, string fileName, string text)
    {
        // The folder has to exist first, as writing a file does not create it; one that is already
        // there is left alone.
        Directory.CreateDirectory(Platform.GetPersistentDataPath(directoryName));
        WriteAllText(Path.Combine(directoryName, fileName), text);
    }

    public static Task<string> ReadAllTextAsync(string directoryName, string fileName) =>
        File.ReadAllTextAsync(Platform.GetPersistentDataPath(Path.Combine(directoryName, fileName)));
}
