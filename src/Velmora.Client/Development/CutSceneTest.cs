namespace Velmora.UI;

/// <summary>Plays one of two ways to come into the picture, and is gone.</summary>
public sealed partial class CutSceneTest : HudWidget
{
    public const float DestroyDelay = 1.5f;

    public enum AnimationType
    {
        Type4 = 0,
        Type5 = 1,
    }

    /// <summary>Shows an animation of a fighter who comes into the picture; null when there is none of this name.</summary>
    public static CutSceneTest? Show(AnimationType type)
    {
        var made = Create<CutSceneTest>(activate: true);
        var state = $"{type}"[4..];
        if (made.Animator?.HasState(state) is not true)
        {
            made.SceneObject.Destroy();
            return null;
        }

        made.Animator.Play(state);
        made.SceneObject.Destroy(DestroyDelay);
        return made;
    }
}
