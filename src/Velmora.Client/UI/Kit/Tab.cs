namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A cloth on a rod. The chosen one is let down further and takes the light.</summary>
public sealed class Tab : ToggleControl
{
    private const float Short = 46, Long = 60;

    private Glide _length = new(18);

    public required Image Cloth { get; init; }

    public required RectTransform Content { get; init; }

    protected override void OnActivated()
    {
        base.OnActivated();
        _length.Reset();
        OnFrame();
    }

    protected override void OnFrame()
    {
        var target = IsOn ? Long : Short;
        if (_length.Follow(target))
        {
            // Only two lengths of cloth are drawn; on the way it is pulled out from behind the rod.
            Cloth.Sprite = Assets.Load<Sprite>(IsOn ? "ui/tab/on" : "ui/tab/off");
            Cloth.Rect.SizeDelta = Cloth.Rect.SizeDelta with { Y = target };
            Cloth.Rect.AnchoredPosition = new(0, Math.Max(0, target - _length.Value));
            Content.AnchoredPosition = new(0, -_length.Value * 0.47f);
            Content.LocalScale = new((_length.Value / Long * 0.5f) + 0.5f, (_length.Value / Long * 0.5f) + 0.5f, 1);
            Content.SceneObject.Get<CanvasGroup>()!.Alpha = IsOn ? 1 : 0.88f;
        }
    }
}
