namespace Velmora.Engine;

using System.Numerics;

/// <summary>What the engine needs of the machine it runs on. Everything has a form that works without a device.</summary>
public sealed class EngineServices
{
    public ILog Log { get; init; } = new ConsoleLog();

    public IPreferences Preferences { get; init; } = new MemoryPreferences();

    public ISystem System { get; init; } = new RecordingSystem();

    public IAudio Audio { get; init; } = new SilentAudio();

    /// <summary>Without one nothing is drawn; everything else goes on.</summary>
    public IPainter? Painter { get; init; }

    public Vector2 ScreenSize { get; init; } = new(1280, 720);

    public DateTimeOffset UtcNow { get; init; } = DateTimeOffset.UtcNow;

    /// <summary>Makes chance in looks repeatable.</summary>
    public int? Seed { get; init; }
}
