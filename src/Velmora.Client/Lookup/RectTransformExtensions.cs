/*
 * Sets and reads anchors, pivots and positions of rectangles, with shares of a rectangle, from (0,
 * 0) at the lower left to (1, 1) at the upper right, as the common measure. Presets become such
 * shares through ToPoint. GetPivotPositionFromAnchor turns a share into a distance from the pivot,
 * and the methods that align a rectangle with another or push it into its parent build on that.
 * The remaining methods flip a transform, start moves, convert world points to canvas points and
 * mirror vectors.
 */
namespace Velmora.Lookup;

using System.Numerics;
using Velmora.Engine;

/// <summary>Where a rectangle is held: at one of its parent's nine points, or along one or both of its sides.</summary>
public enum AnchorPresetType
{
    TopLeft = 0,
    TopCenter = 1,
    TopRight = 2,
    MiddleLeft = 3,
    MiddleCenter = 4,
    MiddleRight = 5,
    BottomLeft = 6,
    BottomCenter = 7,
    BottomRight = 8,
    /// <summary>
    /// From here on the numbers have no partner in PivotPresetType, so SetAnchor needs a case of
    /// its own for each. A stretch value spans the parent along one axis or both, with the two
    /// anchors apart on that axis.
    /// </summary>
    VertStretchLeft = 9,
    VertStretchRight = 10,
    VertStretchCenter = 11,
    HorStretchTop = 12,
    HorStretchMiddle = 13,
    HorStretchBottom = 14,
    StretchAll = 15,
}

/// <summary>Places rectangles by names instead of numbers, beside each other and inside their parents.</summary>
public static class RectTransformExtensions
{
    public static void SetAnchor(this RectTransform rect, AnchorPresetType anchorPresetType, int offsetX = 0, int offsetY = 0)
    {
        rect.AnchoredPosition = new(offsetX, offsetY);
        (rect.AnchorMin, rect.AnchorMax) = anchorPresetType switch
        {
            >= AnchorPresetType.TopLeft and <= AnchorPresetType.BottomRight
                when ((PivotPresetType)anchorPresetType).ToPoint() is var point => (point, point), // both count the nine points alike
            AnchorPresetType.VertStretchLeft => (new(0, 0), new(0, 1)),
            AnchorPresetType.VertStretchRight => (new(1, 0), new(1, 1)),
            AnchorPresetType.VertStretchCenter => (new(0.5f, 0), new(0.5f, 1)),
            AnchorPresetType.HorStretchTop => (new(0, 1), new(1, 1)),
            AnchorPresetType.HorStretchMiddle => (new(0, 0.5f), new(1, 0.5f)),
            AnchorPresetType.HorStretchBottom => (new(0, 0), new(1, 0)),
            AnchorPresetType.StretchAll => (Vector2.Zero, Vector2.One),
            _ => throw new ArgumentOutOfRangeException(nameof(anchorPresetType), anchorPresetType, null),
        };
    }

    public static void SetPivot(this RectTransform rect, PivotPresetType pivotPresetType) => rect.Pivot = pivotPresetType.ToPoint();

    /// <summary>
    /// The anchor is set with no offsets, so this also resets the anchored position to zero.
    /// </summary>
    public static void SetAnchorAndPivot(this RectTransform rect, AnchorPresetType anchor, PivotPresetType pivot)
    {
        rect.SetAnchor(anchor);
        rect.SetPivot(pivot);
    }

    /// <summary>
    /// Array.Find gives TopLeft, the zero value, when no preset matches, so the result is compared
    /// with the pivot once more to tell a real TopLeft from a miss. The comparison is exact, which
    /// works because 0, 0.5 and 1 have exact float forms; a pivot of 0.49 is a miss.
    /// </summary>
    public static bool TryGetPivotPresetType(this RectTransform rect, out PivotPresetType preset)
    {
        preset = Array.Find(Enum.GetValues<PivotPresetType>(), type => type.ToPoint() == rect.Pivot);
        return preset.ToPoint() == rect.Pivot;
    }

    /// <summary>From the pivot to a point of the rectangle as it is scaled.</summary>
    public static Vector2 GetPivotPositionFromAnchor(this RectTransform rect, PivotPresetType preset) =>
        (preset.ToPoint() - rect.Pivot) * rect.Size * new Vector2(rect.LocalScale.X, rect.LocalScale.Y);

    /// <summary>
    /// Measured from the same origin as AnchoredPosition, so results for different points of one
    /// rectangle can be compared directly. Scale counts, rotation does not.
    /// </summary>
    public static Vector2 GetAnchoredPositionOfPivot(this RectTransform rect, PivotPresetType preset) =>
        rect.AnchoredPosition + rect.GetPivotPositionFromAnchor(preset);

    /// <summary>
    /// Distances from the pivot to the two corners, without the scale: a size of 100 by 40 with
    /// pivot (0.5, 0.5) gives (-50, -20) and (50, 20).
    /// </summary>
    public static void GetOffsetsFromPivot(
        this RectTransform rect, Vector2 pivot, out Vector2 bottomLeftOffset, out Vector2 topRightOffset)
    {
        bottomLeftOffset = -pivot * rect.Size;
        topRightOffset = (Vector2.One - pivot) * rect.Size;
    }

    /// <summary>Puts it at a point of another rectangle.</summary>
    public static void MoveToRelatedPosition(this RectTransform rect, RectTransform? target, PivotPresetType preset, Vector2 offset)
    {
        if (target is not null)
        {
            // First the two pivots are brought together in world space, and only then is the shift
            // added, because it counts from the target's pivot. The shift uses the target's size
            // and scale.
            rect.Position = target.Position;
            rect.AnchoredPosition += offset + target.GetPivotPositionFromAnchor(preset);
        }
    }

    /// <summary>Pushes it back by what sticks out of its parent, less a margin.</summary>
    public static void MoveInsideOfParent(this RectTransform rect, Vector2 margin = default)
    {
        if (rect.Parent is RectTransform parent)
        {
            // The share of the parent from which AnchoredPosition counts. With both anchors at one
            // point it is that point; with stretched anchors it lies between them, in proportion
            // to the pivot.
            var held = rect.AnchorMin + ((rect.AnchorMax - rect.AnchorMin) * rect.Pivot);
            parent.GetOffsetsFromPivot(held, out var bottomLeft, out var topRight);
            // Positive where the rectangle sticks out at the left or bottom, while high is
            // negative where it does so at the right or top; other signs are cut to zero below. In
            // a parent 100 wide, held at its middle, a centred rectangle 40 wide at x = -45 has
            // its left edge at -65, so low is -50 + 65 = 15 and it moves to -30. If it is too
            // large for the parent, both pushes may apply and are summed.
            var low = margin + bottomLeft - rect.GetAnchoredPositionOfPivot(PivotPresetType.BottomLeft);
            var high = topRight - margin - rect.GetAnchoredPositionOfPivot(PivotPresetType.TopRight);
            rect.AnchoredPosition += Vector2.Max(low, Vector2.Zero) + Vector2.Min(high, Vector2.Zero);
        }
    }

    public static Vector3 GetWorldPositionOfCenter(this RectTransform rect) => rect.GetWorldPositionOfPivot(PivotPresetType.MiddleCenter);

    public static Vector3 GetWorldPositionOfPivot(this RectTransform rect, PivotPresetType preset)
    {
        var point = preset.ToPoint();
        var corners = rect.Corners;
        // Goes from corner 0 along the edges to corner 3 for x and corner 1 for y. As it follows
        // the edges themselves, it also holds for a rotated rectangle.
        return corners[0] + (point.X * (corners[3] - corners[0])) + (point.Y * (corners[1] - corners[0]));
    }

    /// <summary>
    /// Works from the absolute value, so repeated calls with the same flag do not flip it back.
    /// </summary>
    public static void FlipX(this Transform transform, bool isFlip)
    {
        var scale = transform.LocalScale;
        transform.LocalScale = scale with { X = isFlip ? -Math.Abs(scale.X) : Math.Abs(scale.X) };
    }

    /// <summary>
    /// The goal is worked out at the call: a relative move counts from where the rectangle stands
    /// at that moment.
    /// </summary>
    public static Tween DoAnchoredMove(this RectTransform rect, Vector2 to, float duration, bool relative = false) =>
        rect.MoveAnchored(relative ? rect.AnchoredPosition + to : to, duration);

    public static Tween DoAnchoredMoveX(this RectTransform rect, float to, float duration, bool relative = false) =>
        rect.MoveAnchoredX(relative ? rect.AnchoredPosition.X + to : to, duration);

    public static Tween DoAnchoredMoveY(this RectTransform rect, float to, float duration, bool relative = false) =>
        rect.MoveAnchoredY(relative ? rect.AnchoredPosition.Y + to : to, duration);

    /// <summary>Where a point of the world lies on a canvas, from its middle.</summary>
    public static Vector2 ToCanvasPosition(this Vector3 position, Camera2D camera, Canvas canvas) =>
        canvas.Rect.SizeDelta * (camera.WorldToViewport(position) - new Vector2(0.5f));

    /// <summary>
    /// These mirror an offset about zero, whereas the methods of the same names for PivotPresetType
    /// mirror a point within its rectangle.
    /// </summary>
    public static Vector2 ReverseX(this Vector2 vector) => vector with { X = -vector.X };

    public static Vector2 ReverseY(this Vector2 vector) => vector with { Y = -vector.Y };

    public static Vector2 Reverse(this Vector2 vector) => -vector;
}
