namespace Velmora.Engine;

public enum Permission
{
    Denied,
    DeniedForGood,
    Granted,
}

/// <summary>Live pictures from the machine's camera. The desktop program has none to give.</summary>
public interface ICameraFeed
{
    /// <summary>Whether the machine has a camera.</summary>
    bool IsThere { get; }

    /// <summary>Whether the camera's pictures are upside down.</summary>
    bool IsMirrored { get; }

    /// <summary>What the camera sees now; null until the first picture has come.</summary>
    CameraPicture? Picture { get; }

    Task<Permission> AskPermission();

    void Play(int width, int height);

    void Stop();
}

/// <summary>Red, green, blue and opacity of each pixel, the top row first.</summary>
public sealed record CameraPicture(int Width, int Height, byte[] Rgba);

/// <summary>Shows the pictures that it was given.</summary>
public sealed class RecordingCameraFeed : ICameraFeed
{
    public bool IsThere { get; init; } = true;

    public Permission Permission { get; set; } = Permission.Granted;

    public CameraPicture? Next { get; set; }

    public bool IsPlaying { get; private set; }

    public bool IsMirrored { get; set; }

    public CameraPicture? Picture => IsPlaying ? Next : null;

    public Task<Permission> AskPermission() => Task.FromResult(Permission);

    public void Play(int width, int height) => IsPlaying = true;

    public void Stop() => IsPlaying = false;
}
