namespace Velmora;

using Velmora.Engine;

/// <summary>Where the client runs. It behaves as on a phone, also on a desktop.</summary>
public static class Platform
{
    public static bool IsMobilePlatform() => true;

    public static string GetPersistentDataPath(string fileName)
    {
        var path = EngineHost.Current.Services.Paths.Persistent.Join(fileName);
        QmDebug.Log($"[GetPersistentDataPath] {path}");
        return path;
    }

    public static string GetStreamingAssetsPath(string fileName) => EngineHost.Current.Services.Paths.Streaming.Join(fileName);
}
