namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model;
using Velmora.TableData;

/// <summary>The great tree with its nine lands: where to next?</summary>
public sealed partial class WorldMap : Widget
{
    public required Button closeButton { get; init; }

    /// <summary>From the roots to the crown.</summary>
    public required IReadOnlyList<WorldButton> _worldButtons { get; init; }

    public required ListStrip normalModeButton { get; init; }

    public required ListStrip hardModeButton { get; init; }

    public required Image backgroundImage { get; init; }

    public required Sprite normalBackgroundSprite { get; init; }

    public required Sprite hardBackgroundSprite { get; init; }

    /// <summary>Fireflies, or embers where it is hard.</summary>
    public required SceneObject normalEffectObject { get; init; }

    public required SceneObject hardEffectObject { get; init; }

    public required SceneObject worldMapRoot { get; init; }

    public required IReadOnlyList<EventDungeonObject> eventDungeonObjects { get; init; }

    public required Button eventDungeonLockButton { get; init; }

    public required WorldMapSeason worldMapAdventureBossButton { get; init; }

    public required WorldMapSeason worldMapInfiniteTowerButton { get; init; }

    public sealed record EventDungeonObject(int eventId, SignButton button, SceneObject remainingTimeObject, Label remainingTimeText);

    public ViewModel SharedViewModel { get; } = new();

    public bool HasNotification { get; private set; }

    /// <summary>Where the player should go next; -1 is nowhere.</summary>
    public int StageIdToNotify { get; private set; } = -1;

    public void SetWorldInformation(WorldInformation worldInformation)
    {
    }

    public bool TryShowWorldOpenedPopup(int worldId) => worldId > 0;

    public void Show(WorldInformation worldInformation, bool blockWorldUnlockPopup = false) => Show();

    public void Show(int worldId, int stageId, bool showWorld, bool callByShow = false) => Show(ignoreShowAnimation: true);

    public void ShowWorld(int worldId, int stageId, bool showWorld, bool callByShow = false)
    {
    }

    public void ShowEventDungeonStage(EventDungeonSheet.Row eventDungeonRow, bool showWorld, bool callByShow = false)
    {
    }

    public void UpdateNotificationInfo()
    {
    }

    public void UpdateAssets(bool isForceSetBattle)
    {
    }

    public void SetAdventureBossButtonLoading(bool isLoading)
    {
    }

    /// <summary>What is chosen on the map; the panel of the stages follows it.</summary>
    public sealed class ViewModel
    {
        public ReactiveValue<bool> IsWorldShown { get; } = new(false, always: true);

        public ReactiveValue<int> SelectedWorldId { get; } = new(1);

        public ReactiveValue<int> SelectedStageId { get; } = new(1);

        public WorldInformation? WorldInformation { get; set; }
    }
}
