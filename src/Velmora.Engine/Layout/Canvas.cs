namespace Velmora.Engine;

using System.Numerics;

/// <summary>
/// A sheet of interface in front of a camera. It is always 640 units high and as wide as the camera's picture, and its place
/// follows from the camera at every reading, so that its parts have places in the world without lag.
/// </summary>
public class Canvas : Component, IWorldRenderer
{
    private const float Height = 640;

    /// <summary>The main camera, when none is given.</summary>
    public Camera2D? Camera
    {
        get => IsRoot ? field ?? Camera2D.Main : Transform.Parent!.SceneObject.GetInParents<Canvas>()!.Camera;
        set;
    }

    public string SortingLayer { get; set; } = "UI";

    public int SortingOrder { get; set; }

    public bool IsRoot => Transform.Parent?.SceneObject.GetInParents<Canvas>() is null;

    internal Vector2 Size => new(Height * (Camera?.Aspect ?? Screen.Aspect), Height);

    internal Matrix3x2 RootMatrix
    {
        get
        {
            if (Camera is not { } camera)
            {
                return Matrix3x2.CreateScale(0.01f);
            }

            var (scale, place) = (2 * camera.OrthographicSize / Height, camera.Transform.Position);
            return Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(place.X, place.Y);
        }
    }

    public void Emit(DrawContext context) => CanvasWalk.Run(this, new Painter(context.List));

    private sealed class Painter(DrawList list) : ICanvasVisitor
    {
        public void Visit(Graphic graphic, in CanvasPlace place) =>
            graphic.Emit(new(list, graphic.SceneObject, place.Matrix, Colour.White.Fade(place.Alpha), place.Clip));

        public void EnterMask(SoftMask mask, in CanvasPlace place) => new DrawContext(list, mask.SceneObject, place.Matrix, Colour.White, place.Clip)
            .Add(new MaskContent(mask.Sprite, ((RectTransform)mask.Transform).Rect), Colour.White);

        public void LeaveMask(SoftMask mask, in CanvasPlace place) =>
            new DrawContext(list, mask.SceneObject, place.Matrix, Colour.White, place.Clip).Add(MaskEndContent.Instance, Colour.White);
    }
}

/// <summary>What everything below it has in common.</summary>
public class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    public bool Interactable { get; set; } = true;

    public bool TakesHits { get; set; } = true;

    public bool IgnoresParents { get; set; }
}

/// <summary>Nothing below it is seen or pressed outside of its rectangle.</summary>
public class ClipRect : Component
{
    public Sides Padding { get; set; }
}

/// <summary>Everything below it is seen only as far as the picture is opaque.</summary>
public class SoftMask : Component
{
    public required Sprite Sprite { get; set; }
}
