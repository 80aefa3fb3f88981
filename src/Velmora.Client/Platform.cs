namespace Velmora;

using Velmora.Engine;

/// <summary>Where the client runs. It behaves as on a phone, also on a desktop.</summary>
public static class Platform
{
    public static PlatformID CurrentPlatform => Environment.OSVersion.Platform;

    public static bool IsMobilePlatform() => true;

    public static bool IsTargetPlatform(PlatformID platform) => platform == CurrentPlatform;

    public static string GetPersistentDataPath(string fileName)
    {
        var path = EngineHost.Current.Services.Paths.Persistent.Join(fileName);
        QmDebug.Log($"[GetPersistentDataPath] {path}");
        return path;
    }

    public static string GetPersistentDataDirectoryPath(string directoryName) =>
        EngineHost.Current.Services.Paths.Persistent.Join(directoryName);

    /// <summary>A file beside the program itself.</summary>
    public static string GetDataPath(string fileName) => new DataFolder(AppContext.BaseDirectory).Join(fileName);

    public static string GetStreamingAssetsPath(string fileName) => EngineHost.Current.Services.Paths.Streaming.Join(fileName);
}
