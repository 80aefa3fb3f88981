/*
 * Holds the builders and recording components that the cases share. The builders put what they
 * make into the static Scene before they return it, so a case can go straight on to stepping the
 * host. Probe logs hooks and lets a case act inside them.
 */
namespace Velmora.Engine.Tests;

using System.Numerics;

/// <summary>Short ways to build what the cases need.</summary>
internal static class Stage
{
    public static T Place<T>(string name)
        where T : Component, new() => Scene.Place(new(name, new T())).Get<T>()!;

    /// <summary>
    /// Places a new camera at each call as well, and returns just the transform of the canvas, to
    /// serve as parent for Box.
    /// </summary>
    public static Transform PlaceCanvas()
    {
        Scene.Place(new("camera", new Camera2D()));
        return Scene.Place(SceneObject.Ui("canvas", new Canvas())).Transform;
    }

    public static SceneObject Box(string name, Transform parent, Vector2 size, params Component[] components)
    {
        var o = SceneObject.Ui(name, components);
        // Set before placing, so that whatever runs on placement already sees the final size.
        o.Rect().SizeDelta = size;
        return Scene.Place(o, parent);
    }

    /// <summary>
    /// The cast throws for an object with a plain transform, so use it on those made by
    /// SceneObject.Ui.
    /// </summary>
    public static RectTransform Rect(this SceneObject o) => (RectTransform)o.Transform;
}

/// <summary>Writes down which hooks were called.</summary>
internal sealed class Probe : Component
{
    public List<string> Log { get; } = [];

    public System.Action OnCreate { get; set; } = () => { };

    public System.Action OnActivate { get; set; } = () => { };

    public System.Action OnEachFrame { get; set; } = () => { };

    protected override void OnCreated()
    {
        // Logged before the callback, so the entry stands even if the callback hides or destroys
        // the object, and later hooks follow it in the log.
        Log.Add("created");
        OnCreate();
    }

    protected override void OnActivated()
    {
        Log.Add("activated");
        OnActivate();
    }

    protected override void OnDeactivated() => Log.Add("deactivated");

    protected override void OnDiscarded() => Log.Add("discarded");

    protected override void OnFrame()
    {
        Log.Add("frame");
        OnEachFrame();
    }
}

internal sealed class Numbers : ScrollList<int, object>;

internal sealed class Number : ListCell<int, object>
{
    public int Shown { get; private set; }

    public float Place { get; private set; }

    public override void UpdateContent(int item) => Shown = item;

    public override void UpdatePosition(float position) => Place = position;
}
