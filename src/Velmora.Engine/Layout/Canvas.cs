namespace Velmora.Engine;

using System.Numerics;

/// <summary>
/// A sheet of interface in front of a camera. It is always 640 units high and as wide as the camera's picture, and its place
/// follows from the camera at every reading, so that its parts have places in the world without lag. A canvas within another
/// one is drawn by its own order; with the order of the outer one it stays where it stands.
/// </summary>
public class Canvas : Component
{
    internal const float Height = 640;

    private static readonly RunLocal<List<SceneObject>> Kept = new(() => []);

    /// <summary>The main camera, when none is given.</summary>
    public Camera2D? Camera
    {
        get => Outer is { } outer ? outer.Camera : field is { Exists: true } ? field : Camera2D.Main;
        set
        {
            field = value;
            Layout.Changed(this);
        }
    }

    public string SortingLayer { get; set; } = "UI";

    public int SortingOrder { get; set; }

    public bool IsRoot => Outer is null;

    internal Vector2 Size => new(Height * (Camera?.Aspect ?? Screen.Aspect), Height);

    internal Matrix3x2 RootMatrix
    {
        get
        {
            if (Camera is not { } camera)
            {
                return Matrix3x2.CreateScale(0.01f);
            }

            var scale = 2 * camera.OrthographicSize / Height;
            var place = camera.Transform.Position;
            return Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(place.X, place.Y);
        }
    }

    /// <summary>Has the pictures of a window or a figure drawn before they are seen. True when all of them are there.</summary>
    public static bool Prepare(SceneObject window) => Prepare(window, EngineHost.Current.Services.Painter);

    /// <summary>
    /// Keeps the pictures of a window that must cover all others at once, however long it has been hidden. Those that it has now count.
    /// </summary>
    public static void Keep(SceneObject window) => Kept.Value.Add(window);

    /// <summary>Lets the kept pictures count as seen. Painters call it before they release any.</summary>
    public static void PrepareKept() => Kept.Value.ForEach(window => Prepare(window));

    internal static bool Prepare(SceneObject window, IPainter? painter)
    {
        if (Camera2D.Main is not { } camera)
        {
            return true;
        }

        DrawList list = new();
        list.Begin(camera);
        SortedRuns<DrawItem> items = new();
        items.Sort(Layers.Default, 0);
        foreach (var graphic in window.GetAllInChildren<Graphic>(inactive: true))
        {
            DrawContext context = new(items, graphic.SceneObject, new(graphic.Transform.WorldMatrix, 1, false, null, null));
            graphic.Emit(context);
            (graphic as Puppet)?.EmitVariants(context);
        }

        items.MoveTo(list.Items);
        return painter?.Prepare(list) ?? true;
    }

    private Canvas? Outer
    {
        get
        {
            for (var above = Transform.Parent; above is not null; above = above.Parent)
            {
                if (above.SceneObject.Canvas is { } canvas)
                {
                    return canvas;
                }
            }

            return null;
        }
    }
}

/// <summary>What everything below it has in common.</summary>
public class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    /// <summary>When off, controls below the group do not answer, and presses on them do nothing.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>When off, presses go through the group to what lies behind.</summary>
    public bool TakesHits { get; set; } = true;

    /// <summary>Whether the groups above say nothing about presses here. How well they are seen still holds.</summary>
    public bool IgnoresParents { get; set; }
}

/// <summary>Nothing below it is seen or pressed outside of its rectangle.</summary>
public class ClipRect : Component
{
    private Clip? _last;

    public Sides Padding { get; set; }

    internal Clip Below(Matrix3x2 matrix, Clip? outer)
    {
        var area = Rect.Rect.Inflate(-Padding);
        area = area with { Width = Math.Max(0, area.Width), Height = Math.Max(0, area.Height) };
        return _last is { } last && last.Matrix == matrix && last.Area == area && ReferenceEquals(last.Outer, outer)
            ? last
            : _last = new(matrix, area, outer);
    }
}

/// <summary>Everything below it is seen only as far as the picture is opaque.</summary>
public class SoftMask : Component
{
    public required Sprite Sprite { get; set; }
}
