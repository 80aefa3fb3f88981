namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Pictures take their time, and nobody should see an empty place.</summary>
public static class DrawAhead
{
    /// <summary>In seconds; what is on the screen has been seen since.</summary>
    public const float Unseen = 0.5f;

    private static readonly RunLocal<HashSet<Func<Widget>>> Drawn = new(() => []);

    public static bool IsDone => EngineHost.Current.Services.Painter is not { Pending: > 0 };

    /// <summary>One window after the other, whenever nothing else is being drawn.</summary>
    public static async Task RunAsync(params IReadOnlyList<Func<Widget>> windows)
    {
        foreach (var find in windows)
        {
            await Frames.Delay(0.1);
            await Frames.Until(() => IsDone, 10);
            Canvas.Prepare(find().SceneObject);
        }

        await Frames.Until(() => IsDone, 10);
    }

    /// <summary>Where the ways from a place lead: as long as the player stays there, and the rest when he comes again.</summary>
    public static Co Neighbours(IEnumerable<Func<Widget>> windows)
    {
        foreach (var find in windows.Where(find => !Drawn.Value.Contains(find)))
        {
            yield return Wait.Until(() => IsDone);
            Canvas.Prepare(find().SceneObject);
            if (!IsDone)
            {
                yield return Wait.Until(() => IsDone);
                yield return Wait.Seconds(Unseen);
                Release();
            }

            Drawn.Value.Add(find);
        }
    }

    /// <summary>What has been drawn and is not seen takes no room. From the disk it comes at once.</summary>
    public static void Release()
    {
        EngineHost.Current.Services.Painter?.ReleaseUnused(TimeSpan.FromSeconds(Unseen));
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false); // pictures lie outside of what the collector sees, and would stay
    }
}
