namespace Velmora.Engine;

using System.Numerics;

/// <summary>Anything that puts itself on a draw list.</summary>
public interface IRenderer
{
    void Emit(DrawContext context);
}

/// <summary>Anything in the world that is drawn by itself. On a canvas it is drawn where it stands.</summary>
public interface IWorldRenderer : IRenderer
{
    string SortingLayer { get; }

    int SortingOrder { get; }
}

/// <summary>Everything below it is drawn as one thing.</summary>
public class SortingGroup : Component
{
    public string SortingLayer { get; set; } = Layers.Default;

    public int SortingOrder { get; set; }
}

/// <summary>What the objects above say about a part.</summary>
/// <param name="Matrix">From the part's space to the world's.</param>
/// <param name="Alpha">0 below a group that is not seen at all.</param>
/// <param name="TakesHits">Whether presses end here at all.</param>
/// <param name="Mute">The outermost group that does not let its parts answer.</param>
/// <param name="Clip">What may be seen.</param>
internal readonly record struct ScenePlace(Matrix3x2 Matrix, float Alpha, bool TakesHits, CanvasGroup? Mute, Clip? Clip);

internal interface ISceneVisitor
{
    /// <summary>What follows belongs to this layer and order.</summary>
    void Sort(string layer, int order);

    void Visit(IRenderer renderer, SceneObject owner, in ScenePlace place);

    void EnterMask(SoftMask mask, in ScenePlace place);

    void LeaveMask(SoftMask mask, in ScenePlace place);

    /// <summary>What follows is half transparent as a whole.</summary>
    void EnterFade(Canvas canvas)
    {
    }

    void LeaveFade(CanvasGroup group, in ScenePlace place)
    {
    }

    void EnterGroup();

    void LeaveGroup();
}

/// <summary>
/// One walk over all that a camera sees, in the order of the tree, for the painter and for the pointer: both find the same.
/// </summary>
internal static class SceneWalk
{
    /// <summary>How many canvas units a world unit has.</summary>
    private const float UnitsPerWorldUnit = 100;

    public static void Run(Camera2D camera, ISceneVisitor visitor)
    {
        foreach (var root in EngineHost.Current.Scene.Roots.Active)
        {
            World(root.SceneObject, new(root.MatrixBelow(Matrix3x2.Identity), 1, true, null, null), camera, visitor);
        }
    }

    private static void World(SceneObject o, ScenePlace place, Camera2D camera, ISceneVisitor visitor)
    {
        if (o.Canvas is { } canvas)
        {
            if (canvas.Enabled && canvas.Camera == camera && camera.Shows(canvas.SortingLayer))
            {
                visitor.Sort(canvas.SortingLayer, canvas.SortingOrder);
                Interface(o, place with { Matrix = canvas.RootMatrix }, canvas, visitor);
            }

            return;
        }

        SortingGroup? group = null;
        foreach (var component in o.Parts)
        {
            if (component is SortingGroup { Enabled: true } found && camera.Shows(found.SortingLayer))
            {
                group = found;
                visitor.Sort(group.SortingLayer, group.SortingOrder);
                visitor.EnterGroup();
            }
        }

        foreach (var component in o.Parts)
        {
            if (component is IWorldRenderer renderer && component.Enabled && camera.Shows(renderer.SortingLayer))
            {
                visitor.Sort(renderer.SortingLayer, renderer.SortingOrder);
                visitor.Visit(renderer, o, place);
            }
        }

        foreach (var child in o.Transform.ActiveChildren)
        {
            World(child.SceneObject, place with { Matrix = child.MatrixBelow(place.Matrix) }, camera, visitor);
        }

        if (group is not null)
        {
            visitor.LeaveGroup();
        }
    }

    private static void Interface(SceneObject o, ScenePlace place, Canvas canvas, ISceneVisitor visitor)
    {
        SoftMask? mask = null;
        CanvasGroup? fade = null;
        var outside = place;
        foreach (var component in o.Parts)
        {
            switch (component)
            {
                case CanvasGroup { Enabled: true } group:
                    if (group.Alpha is > 0.001f and < 1)
                    {
                        fade = group;
                        visitor.EnterFade(canvas);
                    }

                    place = place with
                    {
                        Alpha = group.Alpha > 0.001f ? place.Alpha : 0,
                        TakesHits = group.TakesHits && (place.TakesHits || group.IgnoresParents),
                        Mute = group.IgnoresParents || place.Mute is null ? group.Interactable ? null : group : place.Mute,
                    };
                    break;
                case ClipRect { Enabled: true } clip:
                    place = place with { Clip = clip.Below(place.Matrix, place.Clip) };
                    break;
                case SoftMask { Enabled: true } soft:
                    mask = soft;
                    visitor.EnterMask(soft, place);
                    break;
            }
        }

        foreach (var component in o.Parts)
        {
            if (component is IRenderer renderer && component.Enabled)
            {
                visitor.Visit(
                    renderer, o,
                    component is Graphic ? place : place with { Matrix = Matrix3x2.CreateScale(UnitsPerWorldUnit) * place.Matrix });
            }
        }

        foreach (var child in o.Transform.ActiveChildren)
        {
            var below = place with { Matrix = child.MatrixBelow(place.Matrix) };
            if (child.SceneObject.Canvas is not { } nested)
            {
                Interface(child.SceneObject, below, canvas, visitor);
            }
            else if (nested.Enabled)
            {
                visitor.Sort(nested.SortingLayer, nested.SortingOrder);
                Interface(child.SceneObject, below, nested, visitor);
                visitor.Sort(canvas.SortingLayer, canvas.SortingOrder);
            }
        }

        if (mask is not null)
        {
            visitor.LeaveMask(mask, place);
        }

        if (fade is not null)
        {
            visitor.LeaveFade(fade, outside);
        }
    }
}
