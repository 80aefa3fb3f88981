namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;

/// <summary>Shakes a part until it is told to stop.</summary>
public sealed class RectTransformShakeTweener : Component
{
    private const float Round = 10;

    /// <summary>Turns in one round, each of which ends where it began.</summary>
    private const int Vibrations = 30;

    private Vector2 _rest;

    public float Magnitude { get; init; } = 2.5f;

    /// <summary>Null while the part rests.</summary>
    public Tween? Tweener { get; private set; }

    public Tween PlayLoop()
    {
        KillTween();
        _rest = Rect.AnchoredPosition;
        return Tweener = Tween.To(() => 0f, Shift, Vibrations * MathF.Tau, Round).Ease(Ease.Linear).Loops(-1).On(this);
    }

    public void KillTween()
    {
        if (Tweener is { } shaking)
        {
            shaking.Kill();
            Tweener = null;
            Rect.AnchoredPosition = _rest;
        }
    }

    private void Shift(float angle) => Rect.AnchoredPosition = _rest + (Magnitude * new Vector2(MathF.Sin(angle), MathF.Sin(2 * angle)));
}
