namespace Velmora.Engine;

/// <summary>How something scrolled goes on by itself: it rolls out, and springs back from beyond an end.</summary>
internal sealed class ScrollMotion
{
    private const float Friction = 3;
    private const float OutsideFriction = 15;
    private const float OutsidePull = 0.4f;

    private float _velocity;
    private float _last;

    public bool IsHeld { get; private set; }

    public bool IsRolling => Math.Abs(_velocity) > 0.001f;

    public void Grab(float position)
    {
        IsHeld = true;
        _velocity = 0;
        _last = position;
    }

    public void Drop() => IsHeld = false;

    public void Stop() => _velocity = 0;

    /// <summary>Beyond an end it follows the hand only in part.</summary>
    public static float Drag(float position, float by, float end) => position + (position < 0 || position > end ? by * OutsidePull : by);

    /// <param name="position">Where it is now.</param>
    /// <param name="end">The last place where it can rest; the first one is 0. Without one it goes round and has no ends.</param>
    /// <param name="seconds">How long the frame took.</param>
    /// <param name="elasticity">The larger, the softer the spring.</param>
    /// <param name="step">What counts as a small step.</param>
    public float Advance(float position, float? end, float seconds, float elasticity, float step)
    {
        if (seconds <= 0)
        {
            return position;
        }

        if (IsHeld)
        {
            _velocity += (((position - _last) / seconds) - _velocity) * Math.Min(1, 15 * seconds);
            _last = position;
            return position;
        }

        var outside = end is { } last ? position - Math.Clamp(position, 0, last) : 0;
        if (outside == 0 && _velocity == 0)
        {
            return position;
        }

        _velocity *= MathF.Exp(-seconds * (outside == 0 ? Friction : OutsideFriction));
        position += (_velocity * seconds) - (outside * (1 - MathF.Exp(-3 * seconds / Math.Max(0.001f, elasticity))));
        if (Math.Abs(_velocity) < step * 10)
        {
            _velocity = 0;
            position = end is { } rest && Math.Abs(outside) < step ? Math.Clamp(position, 0, rest) : position;
        }

        return position;
    }
}
