namespace Velmora.Engine;

/// <summary>The windows that answer the back key, the top one first. Those that have gone are passed over.</summary>
public static class BackStack
{
    private static readonly RunLocal<List<Component>> Entries = new(() => []);

    public static Component? Top
    {
        get
        {
            Entries.Value.RemoveAll(entry => entry is not { Exists: true, SceneObject.ActiveInTree: true });
            return Entries.Value.LastOrDefault();
        }
    }

    public static void Push(Component entry)
    {
        Entries.Value.Remove(entry);
        Entries.Value.Add(entry);
    }

    public static void Remove(Component entry) => Entries.Value.Remove(entry);
}
