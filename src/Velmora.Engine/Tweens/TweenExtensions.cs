namespace Velmora.Engine;

using System.Numerics;

/// <summary>The ready-made ways to move things.</summary>
public static class TweenExtensions
{
    public static Tween MoveAnchored(this RectTransform rect, Vector2 end, float seconds) =>
        Tween.To(() => rect.AnchoredPosition, value => rect.AnchoredPosition = value, end, seconds).On(rect);

    public static Tween MoveAnchoredX(this RectTransform rect, float end, float seconds) =>
        Tween.To(() => rect.AnchoredPosition.X, value => rect.AnchoredPosition = rect.AnchoredPosition with { X = value }, end, seconds).On(rect);

    public static Tween MoveAnchoredY(this RectTransform rect, float end, float seconds) =>
        Tween.To(() => rect.AnchoredPosition.Y, value => rect.AnchoredPosition = rect.AnchoredPosition with { Y = value }, end, seconds).On(rect);

    public static Tween Move(this Transform transform, Vector3 end, float seconds) =>
        Tween.To(() => transform.Position, value => transform.Position = value, end, seconds).On(transform);

    public static Tween MoveX(this Transform transform, float end, float seconds) =>
        Tween.To(() => transform.Position.X, value => transform.Position = transform.Position with { X = value }, end, seconds).On(transform);

    public static Tween MoveY(this Transform transform, float end, float seconds) =>
        Tween.To(() => transform.Position.Y, value => transform.Position = transform.Position with { Y = value }, end, seconds).On(transform);

    /// <summary>Adds to whatever else moves the object.</summary>
    public static Tween MoveBlendable(this Transform transform, Vector3 by, float seconds)
    {
        var done = Vector3.Zero;
        return Tween.To(
            () => done,
            value =>
            {
                transform.Position += value - done;
                done = value;
            },
            by,
            seconds).On(transform);
    }

    /// <summary>In arcs from here to there.</summary>
    public static Tween Jump(this Transform transform, Vector3 end, float height, int jumps, float seconds)
    {
        var from = transform.Position;
        var share = 0f;
        return Tween.To(
            () => share,
            value =>
            {
                share = value;
                var arc = MathF.Abs(MathF.Sin(value * jumps * MathF.PI)) * height;
                transform.Position = Vector3.Lerp(from, end, value) + new Vector3(0, arc, 0);
            },
            1,
            seconds).OnStart(() => from = transform.Position).Ease(Ease.Linear).On(transform);
    }

    /// <summary>A smooth line through all points.</summary>
    public static Tween Path(this Transform transform, IReadOnlyList<Vector3> points, float seconds)
    {
        var from = transform.Position;
        var share = 0f;
        return Tween.To(
            () => share,
            value =>
            {
                share = value;
                transform.Position = OnPath([from, .. points], value);
            },
            1,
            seconds).OnStart(() => from = transform.Position).On(transform);
    }

    public static Tween Shake(this Transform transform, float seconds, float strength, int vibrato = 10)
    {
        var done = Vector3.Zero;
        var share = 0f;
        return Tween.To(
            () => share,
            value =>
            {
                share = value;
                var now = value >= 1 ? Vector3.Zero : strength * (1 - value) * new Vector3(
                    MathF.Sin(value * vibrato * 12.9f), MathF.Cos(value * vibrato * 9.7f), 0);
                transform.Position += now - done;
                done = now;
            },
            1,
            seconds).Ease(Ease.Linear).On(transform);
    }

    public static Tween Scale(this Transform transform, float end, float seconds) => transform.Scale(new Vector3(end, end, 1), seconds);

    public static Tween Scale(this Transform transform, Vector3 end, float seconds) =>
        Tween.To(() => transform.LocalScale, value => transform.LocalScale = value, end, seconds).On(transform);

    public static Tween Rotate(this Transform transform, float degrees, float seconds) => Tween.To(
        () => transform.LocalEulerAngles.Z, value => transform.LocalEulerAngles = transform.LocalEulerAngles with { Z = value }, degrees, seconds).On(transform);

    /// <summary>Swells and swings back.</summary>
    public static Tween Punch(this Transform transform, float strength, float seconds, int vibrato = 4)
    {
        var from = transform.LocalScale;
        var share = 0f;
        return Tween.To(
            () => share,
            value =>
            {
                share = value;
                transform.LocalScale = value >= 1 ? from : from * (1 + (strength * MathF.Sin(value * vibrato * MathF.PI) * (1 - value)));
            },
            1,
            seconds).OnStart(() => from = transform.LocalScale).Ease(Ease.Linear).On(transform);
    }

    public static Tween Resize(this RectTransform rect, Vector2 end, float seconds) =>
        Tween.To(() => rect.SizeDelta, value => rect.SizeDelta = value, end, seconds).On(rect);

    public static Tween Fade(this Graphic graphic, float end, float seconds) =>
        Tween.To(() => graphic.Colour.A, value => graphic.Colour = graphic.Colour with { A = value }, end, seconds).On(graphic);

    public static Tween Fade(this CanvasGroup group, float end, float seconds) =>
        Tween.To(() => group.Alpha, value => group.Alpha = value, end, seconds).On(group);

    public static Tween Fade(this SpriteRenderer renderer, float end, float seconds) =>
        Tween.To(() => renderer.Colour.A, value => renderer.Colour = renderer.Colour with { A = value }, end, seconds).On(renderer);

    public static Tween Paint(this Graphic graphic, Colour end, float seconds) =>
        Tween.To(() => graphic.Colour, value => graphic.Colour = value, end, seconds).On(graphic);

    public static Tween Parameter(this Graphic graphic, string name, float from, float end, float seconds)
    {
        var now = from;
        return Tween.To(() => now, value => graphic.Set(name, now = value), end, seconds).On(graphic);
    }

    private static Vector3 OnPath(IReadOnlyList<Vector3> points, float share)
    {
        var place = Math.Clamp(share, 0, 1) * (points.Count - 1);
        var i = Math.Min((int)place, points.Count - 2);
        var t = place - i;
        Vector3 At(int index) => points[Math.Clamp(index, 0, points.Count - 1)];
        var (a, b, c, d) = (At(i - 1), At(i), At(i + 1), At(i + 2));
        return 0.5f * ((2 * b) + ((c - a) * t) + (((2 * a) - (5 * b) + (4 * c) - d) * t * t) + (((3 * b) - a - (3 * c) + d) * t * t * t));
    }
}
