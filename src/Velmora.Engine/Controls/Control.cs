namespace Velmora.Engine;

using R3;

public sealed record StateColours(Colour Normal, Colour Hovered, Colour Pressed, Colour Disabled)
{
    public static readonly StateColours None = new(Colour.White, Colour.White, Colour.White, Colour.White);

    public static readonly StateColours Default = new(
        Colour.White, new(1.08f, 1.08f, 1.08f), new(0.82f, 0.82f, 0.82f), new(0.55f, 0.55f, 0.6f, 0.8f));
}

/// <summary>What controls have in common: they can be switched off, and show how the pointer treats them.</summary>
public abstract class Control : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp
{
    private bool _hovered;

    /// <summary>For motion on press; told with whether the control is down.</summary>
    public event Action<bool>? PressChanged;

    public bool Interactable
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                ShowState();
            }
        }
    } = true;

    public bool IsPressed { get; private set; }

    /// <summary>The picture that shows the state.</summary>
    public Graphic? Target
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    }

    public StateColours Colours { get; set; } = StateColours.Default;

    public virtual void OnPointerEnter(PointerEvent e) => SetState(true, IsPressed);

    public virtual void OnPointerExit(PointerEvent e) => SetState(false, IsPressed);

    public virtual void OnPointerDown(PointerEvent e) => SetState(_hovered, Interactable && e.Button == PointerButton.Left);

    public virtual void OnPointerUp(PointerEvent e) => SetState(_hovered, false);

    protected override void OnActivated() => ShowState();

    protected override void OnDeactivated() => SetState(false, false);

    /// <summary>A stream that ends with this control.</summary>
    private protected Subject<T> Tells<T>(Subject<T> subject)
    {
        Own(Disposable.Create(subject.OnCompleted));
        return subject;
    }

    private void SetState(bool hovered, bool pressed)
    {
        var changed = pressed != IsPressed;
        _hovered = hovered;
        IsPressed = pressed;
        ShowState();
        if (changed)
        {
            PressChanged?.Invoke(pressed);
        }
    }

    /// <summary>Called whenever the look may have to change.</summary>
    protected virtual void ShowState() => Target?.Set("_Color",
        !Interactable ? Colours.Disabled : IsPressed ? Colours.Pressed : _hovered ? Colours.Hovered : Colours.Normal);
}
