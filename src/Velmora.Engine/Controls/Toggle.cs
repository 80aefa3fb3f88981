/*
 * Provides an on/off switch and a group that ties several of them together. A press or a write to
 * IsOn goes through Set, which stores and shows the state, lets the group switch the other members
 * off and then tells the change. Joining and leaving happen through the toggle's Group property.
 */
namespace Velmora.Engine;

using R3;

public class ToggleControl : Control, IPointerClick
{
    private readonly Subject<bool> _changed = new();
    private readonly Subject<ToggleControl> _pressed = new();
    private bool _isOn;

    public bool IsOn
    {
        get => _isOn;
        set => Set(value, tell: true);
    }

    /// <summary>Only real changes, whoever made them.</summary>
    public Observable<bool> Changed => _changed;

    /// <summary>Every press by the player.</summary>
    public Observable<ToggleControl> Pressed => _pressed;

    public RadioGroup? Group
    {
        get;
        set
        {
            // Leaving comes before joining, so setting the same group again lists the toggle once,
            // at the end of Members.
            field?.Leave(this);
            field = value;
            value?.Join(this);
        }
    }

    /// <summary>Seen while it is on, and while it is off.</summary>
    public SceneObject? OnObject { get; set; }

    public SceneObject? OffObject { get; set; }

    public void SetSilently(bool on) => Set(on, tell: false);

    /// <summary>
    /// Tells the present state even if it did not change, for instance after SetSilently.
    /// </summary>
    public void RaiseChanged() => _changed.OnNext(_isOn);

    public void Press()
    {
        if (!Interactable || !SceneObject.ActiveInTree)
        {
            return;
        }

        // Listeners run before the switch and still see the old state; the check below reads
        // whatever they leave behind.
        _pressed.OnNext(this);
        // In a group that doesn't allow none, pressing the lit toggle leaves it on and raises
        // Reselected instead of Changed. Code can still switch it off through IsOn.
        if (_isOn && Group is { AllowsNone: false } group)
        {
            group.Reselect(this);
        }
        else
        {
            IsOn = !_isOn;
        }
    }

    public void OnPointerClick(PointerEvent e) => Press();

    protected override void OnActivated()
    {
        base.OnActivated();
        Show();
    }

    private void Set(bool on, bool tell)
    {
        if (_isOn == on)
        {
            return;
        }

        _isOn = on;
        Show();
        if (on)
        {
            // The others go off first, so their changes are told before this one's. A silent
            // change silences theirs too.
            Group?.Selected(this, tell);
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

/// <summary>At most one of its toggles is on.</summary>
public class RadioGroup : Component
{
    private readonly List<ToggleControl> _members = [];
    private readonly Subject<ToggleControl> _reselected = new();

    public bool AllowsNone { get; set; }

    public IReadOnlyList<ToggleControl> Members => _members;

    public ToggleControl? On => _members.Find(member => member.IsOn);

    /// <summary>The one that is on was pressed again.</summary>
    public Observable<ToggleControl> Reselected => _reselected;

    /// <summary>
    /// Switches the members off whatever AllowsNone says, as that flag limits presses alone.
    /// </summary>
    public void AllOff(bool tell = true)
    {
        foreach (var member in _members)
        {
            if (tell)
            {
                member.IsOn = false;
            }
            else
            {
                member.SetSilently(false);
            }
        }
    }

    internal void Join(ToggleControl member) => _members.Add(member);

    internal void Leave(ToggleControl member) => _members.Remove(member);

    internal void Reselect(ToggleControl member) => _reselected.OnNext(member);

    internal void Selected(ToggleControl selected, bool tell)
    {
        // The copy lets listeners change the group's membership while the others are being
        // switched off.
        foreach (var member in _members.Where(member => member != selected && member.IsOn).ToArray())
        {
            if (tell)
            {
                member.IsOn = false;
            }
            else
            {
                member.SetSilently(false);
            }
        }
    }
}
