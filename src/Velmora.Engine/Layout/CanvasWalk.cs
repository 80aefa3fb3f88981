namespace Velmora.Engine;

using System.Numerics;

internal readonly record struct CanvasPlace(Matrix3x2 Matrix, float Alpha, bool Interactable, bool TakesHits, Clip? Clip);

internal interface ICanvasVisitor
{
    void Visit(Graphic graphic, in CanvasPlace place);

    void EnterMask(SoftMask mask, in CanvasPlace place);

    void LeaveMask(SoftMask mask, in CanvasPlace place);
}

/// <summary>One walk over a canvas, from back to front, for the painter and for the pointer: both see the same.</summary>
internal static class CanvasWalk
{
    public static void Run(Canvas canvas, ICanvasVisitor visitor)
    {
        List<(Canvas Canvas, CanvasPlace Place)> above = [];
        Walk(canvas.SceneObject, new(canvas.Transform.WorldMatrix, 1, true, true, null), canvas, visitor, above);
        foreach (var (nested, place) in above.OrderBy(item => item.Canvas.SortingOrder).ToArray())
        {
            List<(Canvas, CanvasPlace)> deeper = [];
            Walk(nested.SceneObject, place, nested, visitor, deeper);
            foreach (var (deepest, deepPlace) in deeper)
            {
                Walk(deepest.SceneObject, deepPlace, deepest, visitor, []);
            }
        }
    }

    private static void Walk(SceneObject o, CanvasPlace place, Canvas root, ICanvasVisitor visitor, List<(Canvas, CanvasPlace)> above)
    {
        if (o.Get<Canvas>() is { } nested && nested != root && nested.SortingOrder != root.SortingOrder)
        {
            above.Add((nested, place)); // drawn later, with what its parents say about it
            return;
        }

        SoftMask? mask = null;
        foreach (var component in o.Components)
        {
            switch (component)
            {
                case CanvasGroup { Enabled: true } group:
                    place = group.IgnoresParents
                        ? place with { Alpha = group.Alpha, Interactable = group.Interactable, TakesHits = group.TakesHits }
                        : place with
                        {
                            Alpha = place.Alpha * group.Alpha,
                            Interactable = place.Interactable && group.Interactable,
                            TakesHits = place.TakesHits && group.TakesHits,
                        };
                    break;
                case ClipRect { Enabled: true } clip:
                    place = place with { Clip = new(place.Matrix, ((RectTransform)o.Transform).Rect.Inflate(-clip.Padding), place.Clip) };
                    break;
                case SoftMask { Enabled: true } soft:
                    mask = soft;
                    visitor.EnterMask(soft, place);
                    break;
            }
        }

        foreach (var component in o.Components)
        {
            if (component is Graphic { Enabled: true } graphic)
            {
                visitor.Visit(graphic, place);
            }
        }

        foreach (var child in o.Transform.Children)
        {
            if (child.SceneObject.ActiveSelf)
            {
                Walk(child.SceneObject, place with { Matrix = child.MatrixBelow(place.Matrix) }, root, visitor, above);
            }
        }

        if (mask is not null)
        {
            visitor.LeaveMask(mask, place);
        }
    }
}
