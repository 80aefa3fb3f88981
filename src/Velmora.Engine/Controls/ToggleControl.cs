/*
 * Implements a switch that the player presses or code sets, alone or within a radio group. Input
 * ends in Press, which tells the press and then, where the group permits, flips IsOn; Set stores
 * and shows the state, informs the group when it turns on and tells the change last.
 */
namespace Velmora.Engine;

using R3;

public class ToggleControl : Control, IPointerClick
{
    private readonly Subject<bool> _changed;
    private readonly Subject<ToggleControl> _pressed;
    private bool _isOn;

    public ToggleControl() => (_changed, _pressed) = (Tells<bool>(new()), Tells<ToggleControl>(new()));

    public bool IsOn
    {
        get => _isOn;
        set => Set(value, tell: true);
    }

    /// <summary>Tells changes, whoever made them, but no setting to the same value.</summary>
    public Observable<bool> Changed => _changed;

    /// <summary>Tells every press, whether it changes anything or not.</summary>
    public Observable<ToggleControl> Pressed => _pressed;

    public RadioGroup? Group
    {
        get;
        set
        {
            field?.Leave(this);
            field = value;
            value?.Join(this);
        }
    }

    /// <summary>Shown while the toggle is on; <see cref="OffObject"/> while it is off.</summary>
    public SceneObject? OnObject { get; set; }

    public SceneObject? OffObject { get; set; }

    public void SetSilently(bool on) => Set(on, tell: false);

    public void RaiseChanged() => _changed.OnNext(_isOn);

    public void Press()
    {
        if (!Interactable || !IsActive)
        {
            return;
        }

        _pressed.OnNext(this);
        // A lit toggle in a group that doesn't allow none stays on, so such a press raises Pressed
        // but not Changed.
        if (!_isOn || Group is not { AllowsNone: false })
        {
            IsOn = !_isOn;
        }
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (e.Button == PointerButton.Left)
        {
            Press();
        }
    }

    protected override void OnActivated()
    {
        // Set skips equal values, so a toggle that was never changed gets its first display here.
        base.OnActivated();
        Show();
    }

    /// <summary>
    /// Keeps the group from holding on to a discarded member.
    /// </summary>
    protected override void OnDiscarded() => Group?.Leave(this);

    private void Set(bool on, bool tell)
    {
        if (_isOn == on)
        {
            return;
        }

        // Stored before the group and listeners run, so setting the same value again from there
        // returns early.
        _isOn = on;
        Show();
        if (on)
        {
            Group?.PutOut(this, tell);
        }

        if (tell)
        {
            RaiseChanged();
        }
    }

    private void Show()
    {
        OnObject?.SetActive(_isOn);
        OffObject?.SetActive(!_isOn);
    }
}
