namespace Velmora.Engine;

using System.Numerics;

/// <summary>What lies under a point, the topmost thing first.</summary>
public static class HitTest
{
    public static Hit? At(Vector2 screen) => All(screen).FirstOrDefault();

    internal static IEnumerable<Hit> All(Vector2 screen)
    {
        var cameras = Scene.Roots.SelectMany(root => root.SceneObject.GetAllInChildren<Camera2D>())
            .Where(camera => camera.Enabled && SeesPoint(camera, screen)).OrderByDescending(camera => camera.Depth).ToArray();
        foreach (var camera in cameras)
        {
            var point = ToPoint(camera, screen);
            foreach (var (renderer, _) in DrawCollector.RenderersOf(camera).Reverse())
            {
                if (renderer is Canvas canvas)
                {
                    var found = new Finder(point);
                    CanvasWalk.Run(canvas, found);
                    for (var i = found.Hits.Count - 1; i >= 0; i--)
                    {
                        yield return found.Hits[i];
                    }
                }
            }
        }

        foreach (var camera in cameras)
        {
            var point = ToPoint(camera, screen);
            foreach (var collider in EngineHost.Current.Scene.Contacts.Colliders
                .Where(collider => collider.Enabled && collider.Contains(point))
                .OrderByDescending(OrderOf))
            {
                yield return new(collider.SceneObject, true, null);
            }
        }
    }

    private static int OrderOf(BoxCollider collider) =>
        collider.SceneObject.GetInParents<IWorldRenderer>() is { } renderer ? (Layers.Number(renderer.SortingLayer) * 100_000) + renderer.SortingOrder : 0;

    private static bool SeesPoint(Camera2D camera, Vector2 screen)
    {
        var view = camera.ViewportRect;
        return new Rect(view.X * Screen.Size.X, view.Y * Screen.Size.Y, view.Width * Screen.Size.X, view.Height * Screen.Size.Y).Contains(screen);
    }

    private static Vector2 ToPoint(Camera2D camera, Vector2 screen)
    {
        var world = camera.ScreenToWorld(screen);
        return new(world.X, world.Y);
    }

    private sealed class Finder(Vector2 point) : ICanvasVisitor
    {
        public List<Hit> Hits { get; } = [];

        public void Visit(Graphic graphic, in CanvasPlace place)
        {
            if (graphic.TakesHits && place.TakesHits && (place.Clip?.Contains(point) ?? true) && graphic.IsHit(point, place.Matrix))
            {
                Hits.Add(new(graphic.SceneObject, place.Interactable, graphic));
            }
        }

        public void EnterMask(SoftMask mask, in CanvasPlace place)
        {
        }

        public void LeaveMask(SoftMask mask, in CanvasPlace place)
        {
        }
    }
}

/// <param name="Object">What was hit.</param>
/// <param name="Interactable">Whether its groups let it answer; otherwise the press is swallowed.</param>
/// <param name="Graphic">What was seen there; nothing for a box in the world.</param>
public sealed record Hit(SceneObject Object, bool Interactable, Graphic? Graphic);
