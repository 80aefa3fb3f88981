namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;

/// <summary>How much of something the player has. A new amount is counted up to.</summary>
public sealed class Counter : Button
{
    private Tween? _tween;
    private long _shown;

    public required Image Icon { get; init; }

    public required Label Label { get; init; }

    public long Amount
    {
        get;
        set
        {
            _tween?.Kill();
            Show(field = value);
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

    private void Show(long amount) => Label.Text = (_shown = amount).ToString("N0", CultureInfo.InvariantCulture);
}
