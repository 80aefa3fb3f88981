namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;

/// <summary>A seal that says how many things wait. It hides when there are none and hops when there are more.</summary>
public sealed class Badge : Component
{
    private const string Waiting = "!";

    private Tween? _hop;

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

    /// <summary>Something waits that cannot be counted.</summary>
    public void Show() => Show(Waiting, hops: true);

    /// <summary>The same, or nothing waits any more.</summary>
    public void Show(bool on)
    {
        if (on && SceneObject.ActiveSelf && Label.Text == Waiting)
        {
            return; // it has said so already
        }

        Count = 0;
        if (on)
        {
            Show();
        }
    }

    private void Show(string text, bool hops)
    {
        Label.Text = text;
        Rect.SizeDelta = Rect.SizeDelta with { X = Math.Max(Rect.SizeDelta.Y, Label.PreferredSize().X + 12) };
        SceneObject.SetActive(text.Length > 0);
        if (hops && IsActive)
        {
            _hop?.Complete(); // another one would take its middle for the badge's own size
            _hop = Transform.Punch(0.3f, 0.4f, 2).Play();
        }
    }
}
