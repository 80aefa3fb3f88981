namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.BattleStatus;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>Where every road begins: the hero stands in the clearing, and around him lie the ways to all places.</summary>
public sealed partial class LobbyMenu : Widget
{
    /// <summary>To the map, and so to the next fight: the one button that the eye should find.</summary>
    public required MainMenu btnQuest { get; init; }

    public required MainMenu btnCombination { get; init; }

    public required ArenaMenu btnRanking { get; init; }

    public required WorldBossMenu btnWorldBoss { get; init; }

    public required QelMenu btnQel { get; init; }

    public required CollectionMenu btnCollection { get; init; }

    public required StakingMenu btnStaking { get; init; }

    public required PatrolRewardMenu btnPatrolReward { get; init; }

    public required EventRewardMenu btnEventReward { get; init; }

    public required SeasonPassMenu btnSeasonPass { get; init; }

    public required QmkMenu btnQmk { get; init; }

    public required Badge combinationExclamationMark { get; init; }

    public required Badge questExclamationMark { get; init; }

    public required Badge eventDungeonExclamationMark { get; init; }

    public required Label eventDungeonTicketsText { get; init; }

    public required Image stakingLevelIcon { get; init; }

    public required GuidedQuest guidedQuest { get; init; }

    public required Button playerButton { get; init; }

    public required Button petButton { get; init; }

    public required LobbyCharacter character { get; init; }

    /// <summary>What comes in with the hero, and where it comes to rest.</summary>
    public required RectTransform player { get; init; }

    public required RectTransform playerPosition { get; init; }

    /// <summary>For the title that the hero bears.</summary>
    public required RectTransform titleSocket { get; init; }

    /// <summary>One of the two is seen: a boss is about, or none.</summary>
    public required SceneObject adventureBossMark { get; init; }

    public required SceneObject adventureBossUnMark { get; init; }

    public required Button braskSeasonButton { get; init; }

    public required Label braskScheduleText { get; init; }

    public bool IsShown => AnimationState.Value == AnimationStateType.Shown;

    public PatrolRewardMenu PatrolRewardMenu => btnPatrolReward;

    public void QuestClick()
    {
    }

    public void CombinationClick() => CombinationClickInternal(() => Find<CombinationMain>().Show());

    public void RankingClick()
    {
    }

    public void StakingClick()
    {
    }

    public void WorldBossClick()
    {
    }

    public void QelClick()
    {
    }

    public void PatrolRewardClick()
    {
    }

    public void EventRewardClick()
    {
    }

    public void SeasonPassClick()
    {
    }

    public void CollectionClick()
    {
    }

    public void QmkClick()
    {
    }

    public void HackAndSlash(int stageId)
    {
    }

    public void EventDungeonBattle(int eventDungeonStageId)
    {
    }

    public void GoToCraftEquipment() => GoToCraftWithToggleType(0);

    public void GoToFood() => GoToCraftWithToggleType(1);

    public void GoToCraftWithToggleType(int toggleIndex) => CombinationClickInternal(() => Find<Craft>().ShowWithToggleIndex(toggleIndex));

    public void GoToCombinationEquipmentRecipe(int recipeId) =>
        CombinationClickInternal(() => Find<Craft>().ShowWithEquipmentRecipeId(recipeId));

    public void GoToMarket(TradeType tradeType)
    {
    }

    public void GoToPrepareStage(BattleLog battleLog)
    {
    }

    /// <summary>The hero bears another title now.</summary>
    public void UpdateTitle(Costume? title)
    {
    }

    /// <summary>The hero has arrived.</summary>
    public void EnterLobby()
    {
    }

    public void UpdateGuideQuest(AvatarState avatarState)
    {
    }

    public void UpdateButtons()
    {
    }

    public void ShowWorld() => Show();

    public void TutorialActionGoToWorkShop() => CombinationClick();

    public void TutorialActionClickPatrolRewardMenu() => PatrolRewardClick();

    public void TutorialActionClickArenaMenu() => RankingClick();

    public void TutorialActionClickWorldBossButton() => WorldBossClick();

    /// <summary>All ways into the workshop.</summary>
    private void CombinationClickInternal(System.Action showAction)
    {
        Close();
        showAction();
    }
}
