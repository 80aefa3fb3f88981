namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>A place that is open for a season: the boss, the tower.</summary>
public sealed class WorldMapSeason : Component
{
    private static readonly Colour Asleep = new(0.5f, 0.5f, 0.55f);

    private static readonly TimeSpan Minute = TimeSpan.FromMinutes(1);

    private bool? _isOpen;
    private long _left;

    public required SignButton WorldButton { get; init; }

    public required Label RemainingBlockIndexs { get; init; }

    public required Spinner LoadingIndicator { get; init; }

    public required Button PrevSeasonPopupBtn { get; init; }

    /// <summary>The time left, on the sign. A press tells it in hours and minutes.</summary>
    public required Button TimeButton { get; init; }

    /// <summary>How the time is told.</summary>
    public required string TimeKey { get; init; }

    /// <param name="isOpen">Whether the place is open or has something to take.</param>
    /// <param name="blocks">Blocks until the place opens or closes; null when that is unknown.</param>
    public void Show(bool isOpen, long? blocks)
    {
        if (_isOpen != isOpen)
        {
            _isOpen = isOpen;
            WorldButton.Badge.Show(isOpen);
            WorldButton.Icon.Set("_Color", isOpen ? Colour.White : Asleep);
        }

        _left = blocks ?? -1;
        RemainingBlockIndexs.Text = _left < 0 ? "(-)" : _left.BlockRangeToCountdown(limitUnit: true);
    }

    protected override void OnCreated() => TimeButton.SetAction(() =>
    {
        if (_left < 0)
        {
            WorldButton.Button.Press();
            return;
        }

        var left = _left.BlockToTimeSpan();
        if (left < Minute)
        {
            left = Minute; // hours and minutes alone would say that nothing is left
        }

        OneLineSystem.Announce(TimeKey, (int)left.TotalHours, left.Minutes);
    });
}
