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

    /// <summary>A bar behind the number, for what comes back by itself.</summary>
    public Bar? Gauge { get; init; }

    /// <summary>How long until there is more.</summary>
    public Label? Left { get; init; }

    /// <summary>The place of the counter with the time below it.</summary>
    public RectTransform? Whole { get; init; }

    /// <summary>Whether great amounts are shortened: 1.2M.</summary>
    public bool IsShort { get; set; }

    public long Amount
    {
        get;
        set
        {
            _tween?.Kill();
            Show(field = value);
        }
    }

    /// <summary>Shows an amount with its most, as in 3/8, and the time until there is more.</summary>
    /// <param name="amount">How much there is.</param>
    /// <param name="most">How much there can be.</param>
    /// <param name="left">The time until there is more.</param>
    /// <param name="seconds">How long the gauge takes to a new amount.</param>
    public void ShowOf(long amount, long most, string left = "", float seconds = 0)
    {
        Label.Text = Numbers.Of(amount, most);
        Left?.Text = left;
        var share = Math.Clamp(amount / (float)Math.Max(1, most), 0, 1);
        if (seconds == 0)
        {
            Gauge?.Value = share;
        }
        else if (Gauge is { } gauge && gauge.Value != share)
        {
            gauge.FlowTo(share, seconds);
        }
    }

    public void CountTo(long amount, float seconds = 0.6f)
    {
        var from = _shown;
        Amount = amount;
        Show(from);
        _tween = Tween.To(() => _shown, Show, amount, seconds).On(this);
        Icon.Transform.Punch(0.18f, seconds, 2).Play();
    }

    private void Show(long amount) => Label.Text = IsShort ? (_shown = amount).ToCurrencyNotation() : (_shown = amount).Parted();
}
