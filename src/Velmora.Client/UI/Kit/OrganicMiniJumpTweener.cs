namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;

/// <summary>Lets a part hop for as long as it is seen.</summary>
public sealed class OrganicMiniJumpTweener : Component
{
    private Tween? _jump;
    private Vector2 _rest;

    /// <summary>Where each jump ends.</summary>
    public Vector2 EndValue { get; init; }

    public float JumpPower { get; init; } = 1;

    public int JumpCount { get; init; } = 1;

    public float Duration { get; init; } = 1;

    /// <summary>How often it jumps; -1 for ever.</summary>
    public int LoopCount { get; init; } = -1;

    protected override void OnActivated()
    {
        _rest = Rect.AnchoredPosition;
        _jump = Rect.JumpAnchored(EndValue, JumpPower, JumpCount, Duration).Loops(LoopCount);
    }

    protected override void OnDeactivated()
    {
        _jump?.Kill();
        Rect.AnchoredPosition = _rest;
    }
}
