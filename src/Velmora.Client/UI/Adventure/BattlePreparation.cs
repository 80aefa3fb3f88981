namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Model.Elemental;
using Velmora.Model.EnumType;

/// <summary>The last stop before a fight: who goes, in what, against whom, and what it takes.</summary>
public sealed partial class BattlePreparation : ScreenWidget
{
    public required AvatarInformation information { get; init; }

    public required Button closeButton { get; init; }

    public required Label closeButtonText { get; init; }

    public required CostButton startButton { get; init; }

    /// <summary>Sparks around the button while it can be pressed.</summary>
    public required IReadOnlyList<Image> particles { get; init; }

    public required BonusBuffButton randomBuffButton { get; init; }

    public required ToggleControl repeatToggle { get; init; }

    /// <summary>Where the price flies to.</summary>
    public required RectTransform buttonStarImageTransform { get; init; }

    public float animationTime { get; init; } = 1;

    public bool moveToLeft { get; init; }

    public float middleXGap { get; init; } = 1;

    public required SceneObject coverToBlockClick { get; init; }

    public required PushButton sweepButton { get; init; }

    public Label sweepButtonText => sweepButton.Label!;

    public required Label enemyCp { get; init; }

    public required SceneObject enemyCpContainer { get; init; }

    public required PushButton boostPopupButton { get; init; }

    /// <summary>The land of the stage, another place for special stages, and one for each kind of event.</summary>
    public required Scenery hasBg { get; init; }

    public required SceneObject veduruveredBg { get; init; }

    public required IReadOnlyList<EventDungeonBg> eventDungeonBgs { get; init; }

    /// <summary>Stands in place of the start button while the hero wears what he must not.</summary>
    public required SceneObject blockStartingTextObject { get; init; }

    public sealed record EventDungeonBg(int eventType, SceneObject background);

    public void Show(
        StageType stageType, int worldId, int stageId, string closeButtonName, bool ignoreShowAnimation = false,
        bool showByGuideQuest = false) =>
        Show(ignoreShowAnimation);

    public void UpdateInventory()
    {
    }

    public void UpdateInventoryView() => UpdateInventory();

    /// <summary>What may be worn on this stage.</summary>
    public IReadOnlyList<ElementalType> GetElementalTypes() => ElementalTypeExtension.GetAllTypes();

    public void GoToMarket(TradeType tradeType)
    {
    }

    public void SendBattleAction(StageType stageType, int playCount = 1, int apStoneCount = 0, bool buyTicketIfNeeded = false)
    {
    }
}
