namespace Velmora.Engine;

/// <summary>The windows that answer the back key, the top one first. Those that have gone are passed over.</summary>
public static class BackStack
{
    private static readonly RunLocal<List<(Component Window, int Layer)>> Entries = new(() => []);

    public static Component? Top
    {
        get
        {
            Entries.Value.RemoveAll(entry => entry.Window is not { Exists: true, SceneObject.ActiveInTree: true });
            return Entries.Value.LastOrDefault().Window;
        }
    }

    /// <summary>What opens under a window of a higher layer stays under it here, too.</summary>
    public static void Push(Component window, int layer = 0)
    {
        Remove(window);
        Entries.Value.Insert(Entries.Value.FindLastIndex(entry => entry.Layer <= layer) + 1, (window, layer));
    }

    public static void Remove(Component window) => Entries.Value.RemoveAll(entry => entry.Window == window);
}
