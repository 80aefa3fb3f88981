namespace Velmora.UI;

using R3;
using Velmora.Engine;

/// <summary>How many blocks are left until something happens. It counts while it is seen.</summary>
public sealed class Countdown : Component
{
    private long _end;
    private System.Action? _over;

    public required Label Label { get; init; }

    public required ReactiveValue<long> Tip { get; init; }

    public Func<long, string> Words { get; set; } = left => $"{left:N0}";

    public void CountTo(long block, System.Action? over = null)
    {
        (_end, _over) = (block, over);
        Show(Tip.Value);
    }

    protected override void OnActivated() => OwnWhileActive(Tip.Subscribe(Show));

    private void Show(long tip)
    {
        Label.Text = Words(Math.Max(0, _end - tip));
        if (tip >= _end && _over is { } over)
        {
            _over = null;
            over();
        }
    }
}
