namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;

/// <summary>A pup that comes up, says its line, and is gone again.</summary>
public sealed class MessageCat : Component
{
    private bool _follows;
    private Tween? _motion;

    public required SpeechBubble Bubble { get; init; }

    /// <summary>The window on whose behalf the message is shown.</summary>
    public SceneObject? CreatedByThisObject { get; private set; }

    public bool IsShown => SceneObject.ActiveSelf;

    public void Show(Vector3 position, string message, SceneObject? maker, bool reverseDirection)
    {
        _follows = false;
        Transform.Position = position;
        Show(message, maker, reverseDirection);
    }

    public void Show(bool followMouse, string message, SceneObject? maker, bool reverseDirection)
    {
        _follows = followMouse;
        Show(message, maker, reverseDirection);
        OnLateFrame();
    }

    /// <summary>Shakes itself once, to be looked at.</summary>
    public void Jingle() => Transform.Punch(0.12f, 0.5f);

    public void Hide(bool lazyHide = true)
    {
        _follows = false;
        _motion?.Kill();
        if (lazyHide)
        {
            _motion = Transform.Scale(0, 0.12f).Ease(Ease.InBack).OnComplete(() => SceneObject.SetActive(false));
        }
        else
        {
            SceneObject.SetActive(false);
        }
    }

    /// <summary>Keeps the pup near the pointer, with room for its words.</summary>
    protected override void OnLateFrame()
    {
        if (_follows)
        {
            var canvas = SceneObject.GetInParents<Canvas>()!;
            Transform.Position = canvas.Camera!.ScreenToWorld(Input.PointerPosition);
            Transform.Position -= new Vector3(0, Math.Max(0, Bubble.ContentSize.Corners[1].Y - canvas.Rect.Corners[1].Y), 0);
        }
    }

    /// <summary>Shows the message. With the direction reversed the pup is mirrored, its words are not.</summary>
    private void Show(string message, SceneObject? maker, bool reverseDirection)
    {
        CreatedByThisObject = maker;
        SceneObject.SetActive(true);
        Bubble.Say(message);
        var face = reverseDirection ? -1 : 1;
        Bubble.Transform.LocalScale = new(face, 1, 1);
        Transform.LocalScale = new(0.4f * face, 0.4f, 1);
        _motion?.Kill();
        _motion = Tween.To(() => Transform.LocalScale, scale => Transform.LocalScale = scale, new(face, 1, 1), 0.2f)
            .Ease(Ease.OutBack)
            .On(Transform);
    }
}
