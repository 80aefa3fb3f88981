namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;

/// <summary>Darkens the screen but for the part at which the guide points, and lays the button over it that goes on.</summary>
public sealed class GuideBackground : TutorialItem
{
    private const float FadeDuration = 0.5f, Darkness = 0.8f, Smallest = 150, Share = 1.9f;

    private GuideBackgroundData? _data;

    public required RectTransform Mask { get; init; }

    /// <summary>Takes the presses beside the lit part.</summary>
    public required Image Background { get; init; }

    private Image Night => Mask.SceneObject.Get<Image>()!;

    /// <summary>Where the guide points at nothing, nothing grows dark, and a press anywhere goes on.</summary>
    public override void Play(ITutorialData data)
    {
        if (data is not GuideBackgroundData background)
        {
            return;
        }

        _data = background;
        var isDark = background is { Target: not null, IsEnableMask: true };
        Fade(isDark ? Darkness : 0, isDark && !background.IsExistFadeIn ? 0 : FadeDuration);
        Mask.SizeDelta = default;
        var isAnywhere = background.FullScreenButton || background.Target is null;
        var button = background.ButtonRectTransform;
        button.SceneObject.Get<Image>()!.HitPadding = isAnywhere ? default : background.ButtonRaycastPadding;
        if (background.Target is { } target)
        {
            Follow(target);
        }
        else
        {
            Fill(button);
        }
    }

    /// <summary>Gives the light back while nothing is said.</summary>
    public void Clear() => Fade(0, FadeDuration);

    /// <summary>Keeps to the part while its list or window still moves.</summary>
    public void Follow(RectTransform target)
    {
        if (_data is not { } data)
        {
            return;
        }

        var whole = GuideArrow.WholeOf(target);
        Mask.Position = (whole.Corners[0] + whole.Corners[2]) / 2;
        Mask.SizeDelta = Vector2.Max(
            new(Smallest, Smallest), (GuideArrow.SizeOf(whole, Mask.Parent!) + data.TargetSizeOffset) * Share);
        if (data.FullScreenButton)
        {
            Fill(data.ButtonRectTransform);
        }
        else if (data.Target is not null)
        {
            GuideArrow.Cover(data.ButtonRectTransform, target, data.TargetPositionOffset, data.TargetSizeOffset);
        }
    }

    /// <summary>Lays the button over the whole window, however broad it has become.</summary>
    public void Fill(RectTransform button)
    {
        button.Position = (Rect.Corners[0] + Rect.Corners[2]) / 2;
        button.SizeDelta = GuideArrow.SizeOf(Rect, button.Parent!);
    }

    private void Fade(float darkness, float seconds)
    {
        SceneObject.SetActive(true);
        Tween.KillAll(Night);
        Night.Fade(darkness, seconds);
    }
}
