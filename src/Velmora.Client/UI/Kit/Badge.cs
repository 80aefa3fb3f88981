namespace Velmora.UI;

using System.Globalization;
using System.Numerics;
using Velmora.Engine;

/// <summary>A seal that says how many things wait. It hides when there are none and hops when there are more.</summary>
public sealed class Badge : Component
{
    private const string Waiting = "!";

    private const float Dot = 14;

    private Tween? _hop;
    private bool _isDot;

    public required Label Label { get; init; }

    public int Count
    {
        get;
        set
        {
            var more = value > field;
            field = value;
            Show(value switch { <= 0 => string.Empty, > 99 => "99+", _ => value.ToString(CultureInfo.InvariantCulture) }, more);
        }
    }

    /// <summary>Shows the badge without a number, for what cannot be counted.</summary>
    public void Show() => Show(Waiting, hops: true);

    /// <summary>Shows the badge without a number, or hides it.</summary>
    public void Show(bool on)
    {
        if (on && SceneObject.ActiveSelf && Label.Text == Waiting)
        {
            return; // the badge is there already, and need not hop again
        }

        Count = 0;
        if (on)
        {
            Show();
        }
    }

    /// <summary>Shrinks the badge to a dot around the same middle; the dot says no number.</summary>
    internal Badge AsDot()
    {
        var before = Rect.SizeDelta;
        _isDot = true;
        Label.Colour = Colour.Clear;
        Rect.SizeDelta = new(Dot, Dot);
        Rect.AnchoredPosition += (new Vector2(0.5f, 0.5f) - Rect.Pivot) * (before - Rect.SizeDelta);
        return this;
    }

    private void Show(string text, bool hops)
    {
        Label.Text = text;
        Rect.SizeDelta = Rect.SizeDelta with { X = _isDot ? Rect.SizeDelta.Y : Math.Max(Rect.SizeDelta.Y, Label.PreferredSize().X + 12) };
        SceneObject.SetActive(text.Length > 0);
        if (hops && IsActive)
        {
            _hop?.Complete(); // a hop that began during another one would take a swollen size for the badge's own
            _hop = Transform.Punch(0.3f, 0.4f, 2).Play();
        }
    }
}
