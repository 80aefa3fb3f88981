namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A knob that slides through a trough; sap stands in it while it is on.</summary>
public sealed class SwitchToggle : ToggleControl
{
    private Glide _place = new(16);

    public required Image Knob { get; init; }

    public required Image Sap { get; init; }

    protected override void OnActivated()
    {
        base.OnActivated();
        _place.Reset();
        OnFrame();
    }

    protected override void OnFrame()
    {
        if (_place.Follow(IsOn ? 1 : 0))
        {
            Knob.Rect.AnchorMin = Knob.Rect.AnchorMax = new(_place.Value, 0.5f);
            Knob.Sprite = Assets.Load<Sprite>(_place.Value > 0.5f ? "ui/knob/on" : "ui/knob/off");
            Sap.Colour = Sap.Colour with { A = _place.Value };
        }
    }
}
