namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Mail;

/// <summary>A place that is open for a season: the boss, the tower.</summary>
public sealed class WorldMapSeason : Component
{
    private static readonly Colour Asleep = new(0.5f, 0.5f, 0.55f);

    private (bool IsOpen, bool Calls)? _shown;
    private long _left;

    public required SignButton worldButton { get; init; }

    public required Label remainingBlockIndexs { get; init; }

    public required Spinner loadingIndicator { get; init; }

    public required Button prevSeasonPopupBtn { get; init; }

    /// <summary>The time left on the sign; a press shows the exact blocks.</summary>
    public required Button timeButton { get; init; }

    /// <param name="isOpen">Whether the place is open or has something to take.</param>
    /// <param name="blocks">Blocks until the place opens or closes; null when that is unknown.</param>
    /// <param name="calls">Whether the hero has something to do there.</param>
    public void Show(bool isOpen, long? blocks, bool calls = true)
    {
        if (_shown != (isOpen, calls))
        {
            _shown = (isOpen, calls);
            worldButton.Badge.Show(isOpen && calls);
            worldButton.Icon.Set("_Color", isOpen ? Colour.White : Asleep);
        }

        _left = blocks ?? -1;
        timeButton.SceneObject.SetActive(_left >= 0);
        remainingBlockIndexs.Text = _left.BlockRangeToTimeSpanString(limitUnit: true);
    }

    protected override void OnCreated() => timeButton.SetAction(() =>
    {
        var left = _left.BlockToTimeSpan();
        var text = L10nManager.Localize("NOTIFICATION_ADVENTURE_BOSS_REMAINIG_TIME", (int)left.TotalHours, left.Minutes);
        OneLineSystem.Push(MailType.System, text, NotificationCell.NotificationType.Notification);
    });
}
