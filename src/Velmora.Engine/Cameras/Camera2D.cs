namespace Velmora.Engine;

using System.Numerics;

/// <summary>Looks straight at the world. Twice its size is the height that it sees.</summary>
public class Camera2D : Component
{
    /// <summary>The active camera with the tag "MainCamera", or else the one that has been active for longest.</summary>
    public static Camera2D? Main => EngineHost.Current.Scene.Cameras.Main;

    public float OrthographicSize { get; set; } = 3.2f;

    /// <summary>Cameras with a higher depth draw over the others.</summary>
    public float Depth { get; set; }

    /// <summary>The part of the screen that it fills, in shares.</summary>
    public Rect ViewportRect
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                LayoutState.MarkCanvases();
            }
        }
    } = new(0, 0, 1, 1);

    /// <summary>Width by height of its picture.</summary>
    public float Aspect => Screen.Aspect * ViewportRect.Width / ViewportRect.Height;

    /// <summary>The sorting layers that the camera sees; null for all.</summary>
    public IReadOnlyCollection<string>? Sees { get; set; }

    internal DrawList View { get; } = new();

    public Vector2 WorldToViewport(Vector3 point)
    {
        var place = Transform.Position;
        return new(
            ((point.X - place.X) / (2 * OrthographicSize * Aspect)) + 0.5f,
            ((point.Y - place.Y) / (2 * OrthographicSize)) + 0.5f);
    }

    public Vector3 ViewportToWorld(Vector2 point)
    {
        var place = Transform.Position;
        return new(
            place.X + ((point.X - 0.5f) * 2 * OrthographicSize * Aspect),
            place.Y + ((point.Y - 0.5f) * 2 * OrthographicSize),
            0);
    }

    public Vector2 WorldToScreen(Vector3 point) => ViewportToScreen(WorldToViewport(point));

    public Vector3 ScreenToWorld(Vector2 point) => ViewportToWorld(ScreenToViewport(point));

    public Vector2 ViewportToScreen(Vector2 point) => new(
        (ViewportRect.X + (point.X * ViewportRect.Width)) * Screen.Size.X,
        (ViewportRect.Y + (point.Y * ViewportRect.Height)) * Screen.Size.Y);

    public Vector2 ScreenToViewport(Vector2 point) => new(
        ((point.X / Screen.Size.X) - ViewportRect.X) / ViewportRect.Width,
        ((point.Y / Screen.Size.Y) - ViewportRect.Y) / ViewportRect.Height);

    /// <summary>A still of the world before the camera, without windows, as large as the screen; null where nothing is painted.</summary>
    public Sprite? Capture()
    {
        DrawList list = new();
        var sees = Sees;
        Sees = Layers.OfWorld;
        DrawCollector.Collect(this, list);
        Sees = sees;
        return EngineHost.Current.Services.Painter?.Capture(list, Screen.Size);
    }

    internal bool Shows(string layer) => Sees is null || Sees.Contains(layer);

    protected override void OnActivated() => EngineHost.Current.Scene.Cameras.Add(this);

    protected override void OnDeactivated() => EngineHost.Current.Scene.Cameras.Remove(this);
}

/// <summary>The active cameras.</summary>
internal sealed class CameraList
{
    private const string MainTag = "MainCamera";

    private readonly List<Camera2D> _cameras = [];
    private readonly List<Camera2D> _ordered = [];

    public Camera2D? Main
    {
        get
        {
            foreach (var camera in _cameras)
            {
                if (camera.SceneObject.Tag == MainTag)
                {
                    return camera;
                }
            }

            return _cameras.Count > 0 ? _cameras[0] : null;
        }
    }

    public void Add(Camera2D camera) => _cameras.Add(camera);

    public void Remove(Camera2D camera) => _cameras.Remove(camera);

    /// <summary>From back to front; valid until the next call.</summary>
    public List<Camera2D> InOrder()
    {
        _ordered.Clear();
        foreach (var camera in _cameras)
        {
            if (camera.Enabled)
            {
                var place = _ordered.FindIndex(other => other.Depth > camera.Depth);
                _ordered.Insert(place < 0 ? _ordered.Count : place, camera);
            }
        }

        return _ordered;
    }
}
