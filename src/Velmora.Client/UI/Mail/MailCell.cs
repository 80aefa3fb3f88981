namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A letter: sealed while it is new, then a plain sheet that sinks into the wood.</summary>
public sealed class MailCell : Component
{
    public required Image envelope { get; init; }

    public required Image iconImage { get; init; }

    public required Label content { get; init; }

    public required PushButton button { get; init; }

    public bool IsNew
    {
        get;
        set
        {
            field = value;
            envelope.Sprite = Assets.Load<Sprite>(value ? "ui/letter" : "ui/strip/locked");
            content.Look = (value ? Look.Paper : Look.Quiet).Letters;
            button.SceneObject.SetActive(value);
            iconImage.Colour = value ? Colour.White : new(0.7f, 0.64f, 0.8f, 0.8f);
        }
    }
}
