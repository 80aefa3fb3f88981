namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup.WorldOpen;

/// <summary>How far all players together are from opening a land.</summary>
public sealed class WorldOpenStatusBubble : Component
{
    private static readonly Colour Done = 0x3f7a4a;

    public required Label titleText { get; init; }

    public required SceneObject conditionRow { get; init; }

    public required Label conditionLabelText { get; init; }

    public required Label conditionValueText { get; init; }

    public required Label periodLabelText { get; init; }

    public required Label periodValueText { get; init; }

    /// <summary>Hides the bubble while the status of the land is unknown.</summary>
    public void Show(WorldOpenStatus? status)
    {
        SceneObject.SetActive(status is not null);
        if (status is null)
        {
            return;
        }

        // The counter may be full before the chain has opened the land.
        var isPending = status is { Target: > 0, ConditionMet: false } && status.Current >= status.Target;
        titleText.Text = L10nManager.Localize("UI_WORLD_OPEN_CONDITION_TITLE", status.StageBegin, status.StageEnd);
        conditionRow.SetActive(status.Target > 0);
        conditionLabelText.Text = L10nManager.Localize("UI_WORLD_OPEN_FIRST_CLEAR");
        SetValue(conditionValueText, status.ConditionMet || isPending, Numbers.Of(status.Current, status.Target));
        periodLabelText.Text = L10nManager.Localize("UI_WORLD_OPEN_PERIOD"
            + (status.Target < 1 ? string.Empty : status.ConditionMet ? "_CONFIRMED" : isPending ? "_PENDING" : "_FALLBACK"));
        SetValue(periodValueText, false, status.RemainingBlocks.BlockRangeToTimeSpanString(limitUnit: true));
    }

    /// <summary>All conditions are met; only the player has not paid his crystals yet.</summary>
    public void ShowTapToOpen()
    {
        SceneObject.SetActive(true);
        titleText.Text = L10nManager.Localize("UI_WORLD_OPEN_TAP");
        conditionRow.SetActive(true);
        conditionLabelText.Text = L10nManager.Localize("UI_WORLD_OPEN_FIRST_CLEAR");
        periodLabelText.Text = L10nManager.Localize("UI_WORLD_OPEN_PERIOD");
        SetValue(conditionValueText, true, string.Empty);
        SetValue(periodValueText, true, string.Empty);
    }

    private static void SetValue(Label label, bool done, string value) => (label.Text, label.Look) = done
        ? (L10nManager.Localize("UI_WORLD_OPEN_DONE"), label.Look with { Fill = Done })
        : (value, Look.PaperValue.Letters);
}
