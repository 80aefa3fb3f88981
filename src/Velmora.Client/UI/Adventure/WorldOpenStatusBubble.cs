namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup.WorldOpen;

/// <summary>How far all players together are from opening a land.</summary>
public sealed class WorldOpenStatusBubble : Component
{
    /// <summary>What the bar at the top of the screen takes.</summary>
    private const float Header = 66;

    private static readonly Colour Done = 0x3f7a4a;

    private float _height;

    public required Label TitleText { get; init; }

    public required SceneObject ConditionRow { get; init; }

    public required Label ConditionLabelText { get; init; }

    public required Label ConditionValueText { get; init; }

    public required Label PeriodLabelText { get; init; }

    public required Label PeriodValueText { get; init; }

    /// <summary>Hides the bubble while the status of the land is unknown.</summary>
    public void Show(WorldOpenStatus? status)
    {
        SceneObject.SetActive(status is not null);
        SceneObject.Get<Image>()!.TakesHits = false;
        if (status is null)
        {
            return;
        }

        // The counter may be full before the chain has opened the land.
        var isPending = status is { Target: > 0, ConditionMet: false } && status.Current >= status.Target;
        TitleText.Text = L10nManager.Localize("UI_WORLD_OPEN_CONDITION_TITLE", status.StageBegin, status.StageEnd);
        ConditionRow.SetActive(status.Target > 0);
        ConditionLabelText.Text = L10nManager.Localize("UI_WORLD_OPEN_FIRST_CLEAR");
        SetValue(ConditionValueText, status.ConditionMet || isPending, Numbers.Of(status.Current, status.Target));
        PeriodLabelText.Text = L10nManager.Localize("UI_WORLD_OPEN_PERIOD"
            + (status.Target < 1 ? string.Empty : status.ConditionMet ? "_CONFIRMED" : isPending ? "_PENDING" : "_FALLBACK"));
        SetValue(PeriodValueText, false, status.RemainingBlocks.BlockRangeToCountdown(limitUnit: true));
    }

    /// <summary>All conditions are met; only the player has not paid his crystals yet.</summary>
    public void ShowTapToOpen()
    {
        SceneObject.SetActive(true);
        SceneObject.Get<Image>()!.TakesHits = true; // a press on it is one on its land
        TitleText.Text = L10nManager.Localize("UI_WORLD_OPEN_TAP");
        ConditionRow.SetActive(true);
        ConditionLabelText.Text = L10nManager.Localize("UI_WORLD_OPEN_FIRST_CLEAR");
        PeriodLabelText.Text = L10nManager.Localize("UI_WORLD_OPEN_PERIOD");
        SetValue(ConditionValueText, true, string.Empty);
        SetValue(PeriodValueText, true, string.Empty);
    }

    protected override void OnCreated() => _height = Rect.AnchoredPosition.Y;

    /// <summary>On a wide screen the lands stand higher, and some bubbles would lie behind the bar.</summary>
    protected override void OnLateFrame()
    {
        var land = (RectTransform)Transform.Parent!;
        var top = land.AnchoredPosition.Y + (land.Size.Y / 2) + _height;
        var room = ((OnGround.Height / 2) - Header) / SceneObject.GetInParents<OnGround>()!.Rect.LocalScale.Y;
        Rect.AnchoredPosition = Rect.AnchoredPosition with { Y = _height - Math.Max(0, top - room) };
    }

    private static void SetValue(Label label, bool done, string value) => (label.Text, label.Look) = done
        ? (L10nManager.Localize("UI_WORLD_OPEN_DONE"), label.Look with { Fill = Done })
        : (value, Look.PaperValue.Letters);
}
