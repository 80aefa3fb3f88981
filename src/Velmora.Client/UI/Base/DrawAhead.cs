namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Pictures take their time, and nobody should see an empty place.</summary>
public static class DrawAhead
{
    /// <summary>In seconds; what is on the screen has been seen since.</summary>
    public const float Unseen = 0.5f;

    public static bool IsDone => EngineHost.Current.Services.Painter is not { Pending: > 0 };

    /// <summary>One window after the other, whenever nothing else is being drawn.</summary>
    public static async Task RunAsync(params IReadOnlyList<Func<Widget>> windows)
    {
        foreach (var find in windows)
        {
            await Frames.Delay(1);
            await Frames.Until(() => IsDone, 10);
            Canvas.Prepare(find().SceneObject);
        }

        await Frames.Until(() => IsDone, 10);
    }

    /// <summary>What has been drawn and is not seen takes no room. From the disk it comes at once.</summary>
    public static void Release()
    {
        EngineHost.Current.Services.Painter?.ReleaseUnused(TimeSpan.FromSeconds(Unseen));
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false); // pictures lie outside of what the collector sees, and would stay
    }
}
