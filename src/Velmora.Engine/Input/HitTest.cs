namespace Velmora.Engine;

using System.Numerics;

/// <summary>What lies under a point, as it was last drawn: canvases first, then boxes in the world.</summary>
public static class HitTest
{
    private static readonly RunLocal<Finder> Shared = new(() => new());

    public static Hit? At(Vector2 screen)
    {
        var cameras = EngineHost.Current.Scene.Cameras.InOrder();
        for (var i = cameras.Count - 1; i >= 0; i--)
        {
            if (IsInView(cameras[i], screen) && Shared.Value.Find(cameras[i], ToWorld(cameras[i], screen)) is { } hit)
            {
                return hit;
            }
        }

        for (var i = cameras.Count - 1; i >= 0; i--)
        {
            if (IsInView(cameras[i], screen) && BoxAt(ToWorld(cameras[i], screen)) is { } box)
            {
                return new(box.SceneObject, null, null);
            }
        }

        return null;
    }

    private static BoxCollider? BoxAt(Vector2 point)
    {
        (BoxCollider? Box, long Order) top = (null, long.MinValue);
        foreach (var box in EngineHost.Current.Scene.Contacts.Colliders)
        {
            if (box.Enabled && box.Contains(point) && OrderOf(box) is var order && order >= top.Order)
            {
                top = (box, order);
            }
        }

        return top.Box;
    }

    private static long OrderOf(BoxCollider box)
    {
        for (var transform = box.Transform; transform is not null; transform = transform.Parent)
        {
            if (transform.SceneObject.Get<SortingGroup>() is { } group)
            {
                return ((long)Layers.Number(group.SortingLayer) << 32) + group.SortingOrder;
            }
        }

        return box.SceneObject.GetInParents<IWorldRenderer>() is { } renderer
            ? ((long)Layers.Number(renderer.SortingLayer) << 32) + renderer.SortingOrder
            : 0;
    }

    private static bool IsInView(Camera2D camera, Vector2 screen) => new Rect(0, 0, 1, 1).Contains(camera.ScreenToViewport(screen));

    private static Vector2 ToWorld(Camera2D camera, Vector2 screen)
    {
        var world = camera.ScreenToWorld(screen);
        return new(world.X, world.Y);
    }

    private sealed class Finder : ISceneVisitor
    {
        private readonly SortedRuns<Hit> _runs = new();
        private readonly List<Hit> _hits = [];
        private Vector2 _point;

        public Hit? Find(Camera2D camera, Vector2 point)
        {
            _point = point;
            _hits.Clear();
            SceneWalk.Run(camera, this);
            _runs.MoveTo(_hits);
            var top = _hits.Count - 1;
            while (top > 0 && _hits[top].Graphic?.LetsThrough?.Invoke(_hits[top - 1].Object) == true)
            {
                top--;
            }

            return top >= 0 ? _hits[top] : null;
        }

        public void Sort(string layer, int order) => _runs.Sort(layer, order);

        public void Visit(IRenderer renderer, SceneObject owner, in ScenePlace place)
        {
            if (renderer is Graphic { TakesHits: true } graphic && graphic.Transform is RectTransform
                && place.TakesHits && graphic.IsHit(_point, place.Matrix) && (place.Clip?.Contains(_point) ?? true))
            {
                _runs.Add(new(owner, graphic, place.Mute));
            }
        }

        public void EnterMask(SoftMask mask, in ScenePlace place)
        {
        }

        public void LeaveMask(SoftMask mask, in ScenePlace place)
        {
        }

        public void EnterGroup()
        {
        }

        public void LeaveGroup()
        {
        }
    }
}

/// <param name="Object">What was hit.</param>
/// <param name="Graphic">What was seen there; nothing for a box in the world.</param>
/// <param name="Mute">The outermost group that does not let it answer: the press is swallowed.</param>
public sealed record Hit(SceneObject Object, Graphic? Graphic, CanvasGroup? Mute)
{
    public bool Interactable => Mute is null;
}
