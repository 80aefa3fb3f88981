namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A part with two looks, for toggles and buttons to switch.</summary>
public interface ISwitchable
{
    bool IsSwitchedOn { get; }

    void Switch();

    void SetSwitchOn();

    void SetSwitchOff();
}

public abstract class Switchable : Component, ISwitchable
{
    public abstract bool IsSwitchedOn { get; }

    public void Switch() => Set(!IsSwitchedOn);

    public void SetSwitchOn() => Set(true);

    public void SetSwitchOff() => Set(false);

    protected abstract void Set(bool on);
}

/// <summary>The picture or text beside it has two colours.</summary>
public sealed class ColorSwitchableGraphic : Switchable
{
    public required Colour SwitchedOnColor { get; init; }

    public required Colour SwitchedOffColor { get; init; }

    public override bool IsSwitchedOn => Graphic.Colour == SwitchedOnColor;

    private Graphic Graphic => SceneObject.Get<Graphic>()!;

    protected override void Set(bool on) => Graphic.Colour = on ? SwitchedOnColor : SwitchedOffColor;
}

/// <summary>The control beside it can be used, or not.</summary>
public sealed class InteractableSwitchableSelectable : Switchable
{
    public event System.Action? OnSwitchedOn;

    public event System.Action? OnSwitchedOff;

    public override bool IsSwitchedOn => Control.Interactable;

    private Control Control => SceneObject.Get<Control>()!;

    protected override void Set(bool on)
    {
        Control.Interactable = on;
        (on ? OnSwitchedOn : OnSwitchedOff)?.Invoke();
    }
}

/// <summary>The image beside it has two pictures.</summary>
public sealed class SpriteSwitchableImage : Switchable
{
    public required Sprite? SwitchedOnSprite { get; init; }

    public required Sprite? SwitchedOffSprite { get; init; }

    /// <summary>Whether the image takes the size of each picture.</summary>
    public bool SetNativeSize { get; init; }

    public override bool IsSwitchedOn => Image.Sprite == SwitchedOnSprite;

    private Image Image => SceneObject.Get<Image>()!;

    protected override void Set(bool on)
    {
        Image.Sprite = on ? SwitchedOnSprite : SwitchedOffSprite;
        if (SetNativeSize && Image.Sprite is { } sprite)
        {
            Image.Rect.SizeDelta = sprite.Size;
        }
    }
}

/// <summary>One of two images is seen.</summary>
public sealed class SwitchableImage : Switchable
{
    public required Image SwitchedOnImage { get; init; }

    public required Image SwitchedOffImage { get; init; }

    public override bool IsSwitchedOn => SwitchedOnImage.Enabled;

    protected override void Set(bool on) => (SwitchedOnImage.Enabled, SwitchedOffImage.Enabled) = (on, !on);
}
