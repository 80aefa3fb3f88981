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

    public void Play(RectTransform? target)
    {
        SceneObject.SetActive(true);
        Tween.KillAll(Night);
        Night.Fade(target is null ? 0 : Darkness, FadeDuration);
        if (target is not null)
        {
            Follow(target);
        }
    }

    public void Follow(RectTransform target)
    {
        var whole = GuideArrow.WholeOf(target);
        Mask.Position = (whole.Corners[0] + whole.Corners[2]) / 2;
        Mask.SizeDelta = Vector2.Max(new(Smallest, Smallest), GuideArrow.SizeOf(whole, Mask.Parent!) * Share);
    }
}
