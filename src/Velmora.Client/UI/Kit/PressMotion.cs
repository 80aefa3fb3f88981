namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Moves the face of a pressed button down at once, and lets it spring back.</summary>
public sealed class PressMotion : Component
{
    private Tween? _tween;
    private float _rest;

    public required RectTransform Face { get; init; }

    public float Travel { get; init; } = 4.4f;

    protected override void OnCreated()
    {
        _rest = Face.AnchoredPosition.Y;
        SceneObject.Get<Control>()!.PressChanged += Move;
    }

    protected override void OnDeactivated()
    {
        _tween?.Kill();
        Face.AnchoredPosition = Face.AnchoredPosition with { Y = _rest };
    }

    private void Move(bool down)
    {
        if (IsActive)
        {
            _tween?.Kill();
            _tween = down
                ? Face.MoveAnchoredY(_rest - Travel, 0.05f)
                : Face.MoveAnchoredY(_rest, 0.25f).Ease(Ease.OutBack);
        }
    }
}
