namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A liquid in a trough. What has just gone stays pale for a moment.</summary>
public sealed class Bar : Component
{
    private Tween? _tween;
    private float _shown;
    private float _pale;
    private float _width;

    public required Image Liquid { get; init; }

    public required Image Front { get; init; }

    public Image? Pale { get; init; }

    public Label? Label { get; internal set; }

    /// <summary>How full the trough is, from 0 to 1. Setting it moves the liquid at once.</summary>
    public float Value
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            _tween?.Kill();
            _shown = field;
            _pale = field;
            Show();
        }
    }

    /// <summary>Takes another liquid.</summary>
    public void Pour(Dye dye)
    {
        Liquid.Sprite = dye.Of("liquid");
        Front.Sprite = dye.Of("front");
    }

    /// <summary>Lets the liquid flow to a value. What is lost stays pale for a moment and then drains.</summary>
    public void FlowTo(float value, float seconds = 0.4f)
    {
        var from = _shown;
        var to = Math.Clamp(value, 0, 1);
        Value = to;
        (_shown, _pale) = to < from ? (to, from) : (from, to);
        _tween = to < from
            ? Tween.To(() => _pale, pale => Show(_pale = pale), to, seconds).Delay(0.25f).On(this)
            : Tween.To(() => _shown, shown => Show(_shown = shown), to, seconds).On(this);
        Show();
    }

    protected override void OnActivated() => Show();

    /// <summary>The trough may have grown with its window.</summary>
    protected override void OnFrame()
    {
        if (Liquid.Rect.Size.X != _width)
        {
            Show();
        }
    }

    private void Show(float changed = 0)
    {
        if (!Exists)
        {
            return;
        }

        // The liquid has a round front, which takes half the height of the trough, at both ends, too.
        var width = _width = Liquid.Rect.Size.X;
        var height = Liquid.Rect.Size.Y;
        var end = height + ((width - height) * _shown);
        Liquid.Enabled = Front.Enabled = _shown > 0;
        Liquid.Fill = width > 0 ? (end - (height / 2)) / width : 0;
        Front.Rect.AnchoredPosition = new(end - (height / 2), 0);
        Front.Rect.SizeDelta = new(height / 2, 0);
        if (Pale is { } pale)
        {
            pale.Enabled = _pale > _shown;
            pale.Fill = _pale;
        }
    }
}
