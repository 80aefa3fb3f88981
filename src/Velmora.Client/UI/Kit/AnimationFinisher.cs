namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Lets what is hidden in the middle of a motion stand at its end when it is shown again.</summary>
public sealed class AnimationFinisher : Component
{
    public required Animator Animator { get; init; }

    /// <summary>When false, the motion goes on where it was.</summary>
    public bool FinishOnDisabled { get; set; } = true;

    public void FinishAnimation() => Animator.Play(Animator.Current().Name, 1);

    protected override void OnCreated() => Animator.KeepState = true;

    protected override void OnDeactivated()
    {
        if (FinishOnDisabled)
        {
            FinishAnimation();
        }
    }
}
