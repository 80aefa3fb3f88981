namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;

/// <summary>Darkens the screen but for the part at which the guide points.</summary>
public sealed class GuideBackground : Component
{
    private const float FadeDuration = 0.5f, Darkness = 0.8f, Smallest = 150, Share = 1.9f;

    public required RectTransform Mask { get; init; }

    /// <summary>Takes the presses beside the lit part.</summary>
    public required Image Background { get; init; }

    private Image Night => Mask.SceneObject.Get<Image>()!;

    /// <summary>Where the guide points at nothing, nothing grows dark.</summary>
    public void Play(RectTransform? target)
    {
        Fade(target is null ? 0 : Darkness);
        Mask.SizeDelta = default;
        if (target is not null)
        {
            Follow(target);
        }
    }

    /// <summary>Gives the light back while nothing is said.</summary>
    public void Clear() => Fade(0);

    public void Follow(RectTransform target)
    {
        var whole = GuideArrow.WholeOf(target);
        Mask.Position = (whole.Corners[0] + whole.Corners[2]) / 2;
        Mask.SizeDelta = Vector2.Max(new(Smallest, Smallest), GuideArrow.SizeOf(whole, Mask.Parent!) * Share);
    }

    private void Fade(float darkness)
    {
        SceneObject.SetActive(true);
        Tween.KillAll(Night);
        Night.Fade(darkness, FadeDuration);
    }
}
