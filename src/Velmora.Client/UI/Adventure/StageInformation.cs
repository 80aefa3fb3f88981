namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Extensions;
using Velmora.Game.Battle;
using Velmora.TableData;

/// <summary>The road through one land, and what waits at the chosen stone.</summary>
public sealed partial class StageInformation : Widget
{
    public required Button closeButton { get; init; }

    /// <summary>The land's name.</summary>
    public required Label closeButtonText { get; init; }

    public required WorldMapWorld world { get; init; }

    public required Label titleText { get; init; }

    public required IReadOnlyList<Image> monsterCharacterViews { get; init; }

    public required RewardRow rewards { get; init; }

    public required Label expText { get; init; }

    public required PushButton submitButton { get; init; }

    public required Badge submitNotification { get; init; }

    public required Button stageHelpButton { get; init; }

    public required IReadOnlyList<SceneObject> seasonPassObjs { get; init; }

    public required Label seasonPassCourageAmount { get; init; }

    /// <summary>The number of a stage as players know it.</summary>
    public static string GetStageIdString(StageType stageType, int stageId, bool isTitle = false) => stageType switch
    {
        StageType.Veduruvered => $"<sprite name=icon_Element_1>{(isTitle ? string.Empty : "\n")}{stageId % 10_000_000}",
        StageType.EventDungeon => $"{stageId.ToEventDungeonStageNumber()}",
        _ => $"{stageId}",
    };

    public void Show(WorldMap.ViewModel viewModel, WorldSheet.Row worldRow, StageType stageType) => Show();

    public void Show(WorldMap.ViewModel viewModel, EventDungeonSheet.Row eventDungeonRow, int openedStageId, int nextStageId) => Show();
}
