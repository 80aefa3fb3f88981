namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Draws the pictures of windows before they are opened, since drawing takes time.</summary>
public static class DrawAhead
{
    /// <summary>Seconds without use after which a picture counts as unseen.</summary>
    public const float Unseen = 0.5f;

    private static readonly RunLocal<HashSet<Func<Widget>>> Drawn = new(() => []);

    public static bool IsDone => EngineHost.Current.Services.Painter is not { Pending: > 0 };

    /// <summary>Draws one window after the other, whenever nothing else is being drawn.</summary>
    public static async Task RunAsync(params IReadOnlyList<Func<Widget>> windows)
    {
        foreach (var find in windows)
        {
            await Frames.Delay(0.1);
            await Frames.Until(() => IsDone, 10, "the windows to be drawn");
            Canvas.Prepare(find().SceneObject);
        }

        await Frames.Until(() => IsDone, 10, "the windows to be drawn");
    }

    /// <summary>Draws the windows to which a place leads while the player stays there; the rest when he comes again.</summary>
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

    /// <summary>Shows things when the ground on which they stand is drawn: without it they would hang in the air.</summary>
    public static Co Reveal(CanvasGroup things, SceneObject ground)
    {
        if (!IsDrawn())
        {
            things.Alpha = 0;
            yield return Wait.Until(IsDrawn, 10, "the ground to be drawn");
        }

        things.Alpha = 1;

        bool IsDrawn() => !ground.Exists || Canvas.Prepare(ground);
    }

    /// <summary>Frees the pictures that are not on the screen; from the disk they come back at once.</summary>
    public static void Release()
    {
        EngineHost.Current.Services.Painter?.ReleaseUnused(TimeSpan.FromSeconds(Unseen));
        // The garbage collector does not count the memory of pictures.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }
}
