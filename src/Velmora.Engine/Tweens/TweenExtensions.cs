/*
 * Builds tweens that move, turn, scale and fade things. Each method goes through Tween.To, which
 * starts playing at once, and binds the result to its target, so that it ends with that target and
 * KillAll finds it. Position tweens share their arithmetic in Place, which reads and writes either
 * world or anchored coordinates. Movements with a formula of their own go through Along, which
 * captures the start at the first tick and then hands over a share of the way.
 */
namespace Velmora.Engine;

using System.Numerics;
using System.Runtime.CompilerServices;

/// <summary>The ready-made ways to move things.</summary>
public static class TweenExtensions
{
    /// <summary>
    /// The punch that last started on each transform. The weak keys let a transform be collected
    /// although it has an entry here.
    /// </summary>
    private static readonly ConditionalWeakTable<Transform, Tween> Punches = [];

    public static Tween MoveAnchored(this RectTransform rect, Vector2 end, float seconds) => Anchored(rect).Move(new(end, 0), seconds);

    /// <summary>
    /// Reads the position anew at each write and changes X alone, so a tween of Y can run beside
    /// it.
    /// </summary>
    public static Tween MoveAnchoredX(this RectTransform rect, float end, float seconds) =>
        Tween.To(() => rect.AnchoredPosition.X, value => rect.AnchoredPosition = rect.AnchoredPosition with { X = value }, end, seconds)
            .On(rect);

    public static Tween MoveAnchoredY(this RectTransform rect, float end, float seconds) =>
        Tween.To(() => rect.AnchoredPosition.Y, value => rect.AnchoredPosition = rect.AnchoredPosition with { Y = value }, end, seconds)
            .On(rect);

    /// <summary>Adds to whatever else moves the element.</summary>
    public static Tween MoveAnchoredBlendable(this RectTransform rect, Vector2 by, float seconds) =>
        Anchored(rect).Blend(new(by, 0), seconds);

    public static Tween Move(this Transform transform, Vector3 end, float seconds) => World(transform).Move(end, seconds);

    public static Tween MoveX(this Transform transform, float end, float seconds) =>
        Tween.To(() => transform.Position.X, value => transform.Position = transform.Position with { X = value }, end, seconds)
            .On(transform);

    /// <summary>In arcs from here to there.</summary>
    public static Tween Jump(this Transform transform, Vector3 end, float height, int jumps, float seconds) =>
        World(transform).Jump(end, height, jumps, seconds);

    public static Tween JumpAnchored(this RectTransform rect, Vector2 end, float height, int jumps, float seconds) =>
        Anchored(rect).Jump(new(end, 0), height, jumps, seconds);

    /// <summary>A smooth line through all points.</summary>
    public static Tween Path(this Transform transform, IReadOnlyList<Vector3> points, float seconds) =>
        World(transform).Path(points, seconds);

    public static Tween Shake(this Transform transform, float seconds, float strength, int vibrato = 10) =>
        World(transform).Shake(seconds, strength, vibrato);

    /// <summary>
    /// Brings the depth to 1, whatever it was before.
    /// </summary>
    public static Tween Scale(this Transform transform, float end, float seconds) => transform.Scale(new Vector3(end, end, 1), seconds);

    public static Tween Scale(this Transform transform, Vector3 end, float seconds) =>
        Tween.To(() => transform.LocalScale, value => transform.LocalScale = value, end, seconds).On(transform);

    /// <summary>
    /// Blends the angle as a plain number and does not look for the shorter way: from 350 to 10 it
    /// turns back through 340 degrees.
    /// </summary>
    public static Tween Rotate(this Transform transform, float degrees, float seconds) => Tween.To(
        () => transform.LocalEulerAngles.Z,
        value => transform.LocalEulerAngles = transform.LocalEulerAngles with { Z = value }, degrees, seconds)
        .On(transform);

    /// <summary>Swells and swings back. One that still swings ends first, so that the size stays what it was.</summary>
    public static Tween Punch(this Transform transform, float strength, float seconds, int vibrato = 4)
    {
        var from = Vector3.One;
        Tween? punch = null;
        // The tween is kept in a variable because its own start action must recognise it. That
        // action runs at a later tick, when the variable is set.
        return punch = Along(
            () =>
            {
                // A rewound punch starts again and finds itself here; it must not complete itself.
                if (Punches.TryGetValue(transform, out var last) && last != punch)
                {
                    // Must come before the scale is read below. Completing puts back the size the
                    // last punch began with; otherwise a half-swollen size would become the new
                    // resting size. On a punch that is already over this does nothing.
                    last.Complete();
                }

                Punches.AddOrUpdate(transform, punch!);
                from = transform.LocalScale;
            },
            share => transform.LocalScale = share >= 1
                ? from
                : from * (1 + (strength * MathF.Sin(share * vibrato * MathF.PI) * (1 - share))),
            seconds).On(transform);
    }

    public static Tween Fade(this Graphic graphic, float end, float seconds) =>
        Tween.To(() => graphic.Colour.A, value => graphic.Colour = graphic.Colour with { A = value }, end, seconds).On(graphic);

    public static Tween Fade(this CanvasGroup group, float end, float seconds) =>
        Tween.To(() => group.Alpha, value => group.Alpha = value, end, seconds).On(group);

    public static Tween Fade(this SpriteRenderer renderer, float end, float seconds) =>
        Tween.To(() => renderer.Colour.A, value => renderer.Colour = renderer.Colour with { A = value }, end, seconds).On(renderer);

    /// <summary>
    /// The start comes from the caller, since the graphic is only written to here. The local value
    /// stands in for a getter, and rewinding sets it back to the start before it is read again.
    /// </summary>
    public static Tween Parameter(this Graphic graphic, string name, float from, float end, float seconds)
    {
        var now = from;
        return Tween.To(() => now, value => graphic.Set(name, now = value), end, seconds).On(graphic);
    }

    private static Place World(Transform transform) => new(transform, () => transform.Position, value => transform.Position = value);

    /// <summary>
    /// Lifts the two coordinates into three with a depth of 0, which is dropped again on writing.
    /// </summary>
    private static Place Anchored(RectTransform rect) =>
        new(rect, () => new(rect.AnchoredPosition, 0), value => rect.AnchoredPosition = new(value.X, value.Y));

    /// <summary>A tween that runs evenly from 0 to 1. The start value is read when the tween starts.</summary>
    private static Tween Along(System.Action begin, Action<float> show, float seconds) => Tween.To(
        () =>
        {
            // Tween.To calls its getter once per start, before the first value is shown, so start
            // values can be captured here. From 0 to 1, the value passed on is then the eased
            // share itself.
            begin();
            return 0;
        },
        show,
        1f,
        seconds).Ease(Ease.Linear);

    /// <summary>Where something is, in whichever space it is moved.</summary>
    private sealed record Place(object Target, Func<Vector3> Get, Action<Vector3> Set)
    {
        public Tween Move(Vector3 end, float seconds) => Tween.To(Get, Set, end, seconds).On(Target);

        /// <summary>
        /// Tweens the distance covered instead of the position, from zero up to the whole of it, so
        /// movements by others in the meantime are kept.
        /// </summary>
        public Tween Blend(Vector3 by, float seconds)
        {
            var done = Vector3.Zero;
            return Tween.To(() => done = Vector3.Zero, value => Shift(ref done, value), by, seconds).On(Target);
        }

        /// <summary>
        /// Adds a sine arc to the straight way. With 2 jumps it touches the line at share 0.5 and
        /// is highest at 0.25 and 0.75. From share 1 on it stays at the end, even under an ease
        /// that swings beyond.
        /// </summary>
        public Tween Jump(Vector3 end, float height, int jumps, float seconds)
        {
            var from = Vector3.Zero;
            return Along(
                () => from = Get(),
                share => Set(share >= 1
                    ? end
                    : Vector3.Lerp(from, end, share) + new Vector3(0, MathF.Abs(MathF.Sin(share * jumps * MathF.PI)) * height, 0)),
                seconds).On(Target);
        }

        public Tween Path(IReadOnlyList<Vector3> points, float seconds)
        {
            Vector3[] line = [];
            // The line begins where the target is at the first tick, and the points are copied
            // then too. The later Ease call replaces the linear one from Along.
            return Along(() => line = [Get(), .. points], share => Set(share >= 1 ? line[^1] : OnLine(line, share)), seconds)
                .Ease(Ease.OutQuad)
                .On(Target);
        }

        /// <summary>Shakes the target less and less, and leaves other movements of it as they are.</summary>
        public Tween Shake(float seconds, float strength, int vibrato)
        {
            // The offset now contained in the position. It shrinks with the remaining share, and
            // the last step takes it out entirely.
            var done = Vector3.Zero;
            return Along(
                () => done = Vector3.Zero,
                share => Shift(ref done, share >= 1
                    ? Vector3.Zero
                    : strength * (1 - share) * new Vector3(MathF.Sin(share * vibrato * 12.9f), MathF.Cos(share * vibrato * 9.7f), 0)),
                seconds).On(Target);
        }

        /// <summary>
        /// Replaces the offset added last by the new one. If 3 was added and 5 is wanted, the
        /// target moves by 2 from wherever it is now.
        /// </summary>
        private void Shift(ref Vector3 done, Vector3 to)
        {
            Set(Get() + to - done);
            done = to;
        }

        /// <summary>
        /// A Catmull-Rom spline, which passes through each point. Stretches take equal shares
        /// whatever their length: with 4 points, share 0.5 is place 1.5, halfway from point 1 to
        /// point 2, with points 0 and 3 shaping the bend.
        /// </summary>
        private static Vector3 OnLine(Vector3[] points, float share)
        {
            var place = Math.Max(0, share) * (points.Length - 1);
            // Stops at the last stretch, so that rounding up to the last point gives its end and
            // not a stretch beyond it.
            var i = Math.Min((int)place, points.Length - 2);
            var t = place - i;
            // At both ends the missing neighbour is the end point itself. A line of one point thus
            // yields that point.
            Vector3 At(int index) => points[Math.Clamp(index, 0, points.Length - 1)];
            var a = At(i - 1);
            var b = At(i);
            var c = At(i + 1);
            var d = At(i + 2);
            return 0.5f
                * ((2 * b) + ((c - a) * t) + (((2 * a) - (5 * b) + (4 * c) - d) * t * t) + (((3 * b) - a - (3 * c) + d) * t * t * t));
        }
    }
}
