namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Keeps the pet beside the hero: on a narrow screen he stands nearer, clear of the signs above the way to battle.</summary>
internal sealed class PetStand : Component
{
    /// <summary>From the middle.</summary>
    public const float Right = 122;

    /// <summary>The signs and half of a pet, from the right edge of the screen.</summary>
    private const float Signs = 340;

    protected override void OnActivated() => OnLateFrame();

    protected override void OnLateFrame()
    {
        var ground = (RectTransform)Transform.Parent!;
        var half = ((RectTransform)ground.Parent!).Size.X / 2;
        Rect.AnchoredPosition = new(Math.Min(Right, (half - Signs) / ground.LocalScale.X), Rect.AnchoredPosition.Y);
    }
}
