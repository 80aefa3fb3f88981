namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>How much of something the player has. A new amount is counted up to.</summary>
public sealed class Counter : Button
{
    private Tween? _tween;
    private long _shown;

    public required Image Icon { get; init; }

    public required Label Label { get; init; }

    /// <summary>Behind the number of what comes back by itself: how full it is.</summary>
    public Bar? Gauge { get; init; }

    /// <summary>How long until there is more.</summary>
    public Label? Left { get; init; }

    public long Amount
    {
        get;
        set
        {
            _tween?.Kill();
            Show(field = value);
        }
    }

    /// <summary>So many of so many.</summary>
    public void ShowOf(long amount, long most, string left = "")
    {
        Label.Text = Numbers.Of(amount, most);
        Gauge?.Value = amount / (float)Math.Max(1, most);
        Left?.Text = left;
    }

    public void CountTo(long amount, float seconds = 0.6f)
    {
        var from = _shown;
        Amount = amount;
        Show(from);
        _tween = Tween.To(() => _shown, Show, amount, seconds).On(this);
        Icon.Transform.Punch(0.18f, seconds, 2).Play();
    }

    private void Show(long amount) => Label.Text = (_shown = amount).Parted();
}
