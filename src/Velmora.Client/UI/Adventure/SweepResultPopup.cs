namespace Velmora.UI;

using Libzarn.Action;
using Velmora.Engine;
using Velmora.TableData;

/// <summary>The hero runs through his fights, and what he finds on the way falls out.</summary>
public sealed partial class SweepResultPopup : PopupWidget
{
    public required Scenery background { get; init; }

    public required RectTransform character { get; init; }

    public required Label stageText { get; init; }

    public required Label expText { get; init; }

    public required Bar attackCountBar { get; init; }

    public required Label attackCountText { get; init; }

    public required RewardRow items { get; init; }

    /// <summary>Traces of what is still to be found.</summary>
    public required IReadOnlyList<SceneObject> questionMarks { get; init; }

    public required PushButton okButton { get; init; }

    public required PushButton mainButton { get; init; }

    public required IReadOnlyList<SceneObject> seasonPassObjs { get; init; }

    public required Label seasonPassCourageAmount { get; init; }

    /// <summary>The chain has swept: with its luck, the same things are found here.</summary>
    public void OnActionRender(IRandom random, long blockIndex, BoostScheduleSheet? boosts)
    {
    }
}
