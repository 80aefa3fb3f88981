namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;

/// <summary>Lets a part swell while the pointer is over this one.</summary>
public sealed class HoverScaleTweener : Component, IPointerEnter, IPointerExit
{
    private Vector3 _rest;
    private System.Action? _entered;
    private System.Action? _left;

    public required Transform Target { get; init; }

    public float TweenDuration { get; init; } = 0.3f;

    public float TargetScale { get; init; } = 1.05f;

    /// <summary>Sets what else happens when the pointer comes and when it goes.</summary>
    public void AddCondition(System.Action? enter, System.Action? exit) => (_entered, _left) = (enter, exit);

    public void OnPointerEnter(PointerEvent e)
    {
        if (Enabled)
        {
            Target.Scale(_rest * TargetScale, TweenDuration);
            _entered?.Invoke();
        }
    }

    public void OnPointerExit(PointerEvent e)
    {
        if (Enabled)
        {
            Target.Scale(_rest, TweenDuration);
            _left?.Invoke();
        }
    }

    protected override void OnCreated() => _rest = Target.LocalScale;

    protected override void OnActivated() => Target.LocalScale = _rest;
}
