namespace Velmora.Engine;

using System.Numerics;

/// <summary>What the engine needs of the machine it runs on. Everything has a form that works without a device.</summary>
public sealed class EngineServices
{
    public ILog Log { get; init; } = new ConsoleLog();

    public IPreferences Preferences { get; init; } = new MemoryPreferences();

    public IPaths Paths
    {
        get => field ??= ProgramPaths.Of("Velmora");
        init;
    }

    public IWeb Web
    {
        get => field ??= new HttpWeb();
        init;
    }

    public ISystem System { get; init; } = new RecordingSystem();

    public IAudio Audio { get; init; } = new SilentAudio();

    public INotifications Notifications { get; init; } = new RecordingNotifications();

    public ICameraFeed CameraFeed { get; init; } = new RecordingCameraFeed();

    public IPicturePicker PicturePicker { get; init; } = new RecordingPicturePicker();

    public ISocialSignIn SocialSignIn { get; init; } = new RecordingSocialSignIn();

    /// <summary>Without a painter nothing is drawn, and everything else goes on.</summary>
    public IPainter? Painter { get; init; }

    public Vector2 ScreenSize { get; init; } = new(1280, 720);

    /// <summary>Where the time of day comes from; without it, it starts at <see cref="UtcNow"/> and follows the frames.</summary>
    public TimeProvider? WallClock { get; init; }

    public DateTimeOffset UtcNow { get; init; } = DateTimeOffset.UtcNow;

    /// <summary>Makes chance in looks repeatable.</summary>
    public int? Seed { get; init; }
}
