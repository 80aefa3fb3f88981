namespace Velmora.Engine;

using System.Numerics;

/// <summary>
/// A rectangle that keeps its place relative to its parent's: the anchors are shares of the parent's size, the pivot is the
/// rectangle's own point of reference. Nothing is stored that follows from that, so every reading is current.
/// </summary>
public class RectTransform : Transform
{
    private Vector2 _anchorMin = new(0.5f, 0.5f);
    private Vector2 _anchorMax = new(0.5f, 0.5f);
    private Vector2 _pivot = new(0.5f, 0.5f);
    private Vector2 _anchoredPosition;
    private Vector2 _sizeDelta = new(100, 100);

    public Vector2 AnchorMin
    {
        get => _anchorMin;
        set => Resize(ref _anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => _anchorMax;
        set => Resize(ref _anchorMax, value);
    }

    public Vector2 Pivot
    {
        get => _pivot;
        set => Resize(ref _pivot, value);
    }

    public Vector2 AnchoredPosition
    {
        get => _anchoredPosition;
        set => Change(ref _anchoredPosition, value);
    }

    public Vector2 SizeDelta
    {
        get => _sizeDelta;
        set => Resize(ref _sizeDelta, value);
    }

    public Vector2 Size
    {
        get => Canvas is { IsRoot: true } canvas ? canvas.Size
            : _anchorMin == _anchorMax ? _sizeDelta
            : ((_anchorMax - _anchorMin) * ParentSize) + _sizeDelta;
        set => SizeDelta = value - ((_anchorMax - _anchorMin) * ParentSize);
    }

    /// <summary>In its own space, whose origin is the pivot.</summary>
    public Rect Rect
    {
        get
        {
            var size = Size;
            return new(-size.X * _pivot.X, -size.Y * _pivot.Y, size.X, size.Y);
        }
    }

    /// <summary>In the world: bottom left, top left, top right, bottom right.</summary>
    public Vector3[] Corners
    {
        get
        {
            var rect = Rect;
            var matrix = WorldMatrix;
            Vector2[] corners = [new(rect.X, rect.Y), new(rect.X, rect.Top), new(rect.Right, rect.Top), new(rect.Right, rect.Y)];
            return Array.ConvertAll(corners, corner => new Vector3(Vector2.Transform(corner, matrix), 0));
        }
    }

    public override Vector3 LocalPosition
    {
        get => Parent is RectTransform ? new(Offset + _anchoredPosition, base.LocalPosition.Z) : base.LocalPosition;
        set
        {
            base.LocalPosition = value;
            if (Parent is RectTransform)
            {
                AnchoredPosition = new Vector2(value.X, value.Y) - Offset;
            }
        }
    }

    /// <summary>A canvas hangs on its camera instead of a place of its own.</summary>
    public override Matrix3x2 WorldMatrix => Canvas is { IsRoot: true } canvas ? canvas.RootMatrix : base.WorldMatrix;

    internal LayoutMemory Layout { get; } = new();

    private Canvas? Canvas => SceneObject.Canvas;

    private Vector2 ParentSize => Parent is RectTransform parent ? parent.Size : Vector2.Zero;

    /// <summary>From the parent's pivot to the point that this pivot is anchored to.</summary>
    private Vector2 Offset =>
        (_anchorMin + ((_anchorMax - _anchorMin) * _pivot) - ((RectTransform)Parent!).Pivot) * ParentSize;

    /// <summary>Fills its parent, but for the given margins.</summary>
    public void Fill(Sides margins = default)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        SizeDelta = new(-margins.Left - margins.Right, -margins.Top - margins.Bottom);
        AnchoredPosition = new(
            (margins.Left * (1 - _pivot.X)) - (margins.Right * _pivot.X), (margins.Bottom * (1 - _pivot.Y)) - (margins.Top * _pivot.Y));
    }

    private protected override void OnChildrenChanged() => LayoutState.Mark(this);

    private protected override void OnScaled()
    {
        if (Parent?.SceneObject.Get<LineGroup>() is { ScalesChildren: true })
        {
            LayoutState.Mark(this);
        }
    }

    private void Resize(ref Vector2 field, Vector2 value)
    {
        if (Change(ref field, value))
        {
            LayoutState.Mark(this);
        }
    }

    /// <summary>A move alone lays nothing out: groups leave what moves in peace until something changes its size.</summary>
    private bool Change(ref Vector2 field, Vector2 value)
    {
        if (field == value || !SceneObject.CheckExists("its rectangle"))
        {
            return false;
        }

        field = value;
        return true;
    }
}
