namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.LiveAssets;

/// <summary>Tells that the third network is open for a while. A press tells more.</summary>
public sealed class ChainInfoItem : Component
{
    public required Label BlockIndexText { get; init; }

    public required Button ViewDetailButton { get; init; }

    private static BraskSchedule? Schedule => LiveAssetManager.Instance.BraskSchedule;

    protected override void OnCreated() =>
        ViewDetailButton.SetAction(() => EngineHost.Current.Services.System.OpenUrl(Schedule!.InformationUrl));

    protected override void OnActivated() =>
        OwnWhileActive(Observable.Interval(TimeSpan.FromMinutes(1)).Prepend(Unit.Default).Where(_ => Schedule is not null).Subscribe(_ =>
        {
            BlockIndexText.Text =
                $"{L10nManager.Localize("UI_REMAINING_TIME_ONLY")} {Schedule!.DiffFromEndTimeSpan.TimespanToString(limitUnit: true)}";
            ViewDetailButton.Interactable = Schedule.InformationUrl.Length > 0;
        }));
}
