namespace Velmora.UI;

/// <summary>What a step of the guide does when it is done. Each is called like a method of the window that does it.</summary>
public enum TutorialActionType
{
    None = 0,
    TutorialActionHackAndSlash = 1,
    TutorialActionGoToFirstRecipeCellView = 2,
    TutorialActionClickFirstRecipeCellView = 3,
    TutorialActionClickCombinationSubmitButton = 4,
    TutorialActionClickBottomMenuWorkShopButton = 5,
    TutorialActionClickBottomMenuMailButton = 6,
    TutorialActionClickBottomMenuCharacterButton = 7,
    TutorialActionCloseCombination = 8,
    TutorialActionClickFirstCombinationMailSubmitButton = 9,
    TutorialActionClickCombinationResultPopupSubmitButton = 10,
    TutorialActionClickAvatarInfoFirstInventoryCellView = 11,
    TutorialActionClickItemInformationTooltipSubmitButton = 12,
    TutorialActionCloseAvatarInfoWidget = 13,
    TutorialActionClickGuidedQuestWorldStage2 = 14,
    TutorialActionClickMenuButton = 15,
    TutorialActionClickBattlePreparationFirstInventoryCellView = 30000,
    TutorialActionClickBattlePreparationHackAndSlash = 30001,
    TutorialActionGoToWorkShop = 50000,
    TutorialActionClickSummonEnteringButton = 50001,
    TutorialActionClickNormal1SummonButton = 50002,
    TutorialActionClickBattlePreparationSecondInventoryCellView = 50003,
    TutorialActionClickPortalRewardButton = 70001,
    TutorialActionClickPatrolRewardMenu = 100000,
    TutorialActionClickClaimPatrolRewardButton = 100001,
    TutorialActionClickEventRewardMenu = 101000,
    TutorialActionClickClaimPatrolRewardButtonInEvent = 101001,
    TutorialActionClickArenaMenu = 1000000,
    TutorialActionClickCombinationUpgradeButton = 1000001,
    TutorialActionClickCombinationInventoryFirstCell = 1000002,
    TutorialActionClickCombinationInventorySecondCell = 1000003,
    TutorialActionClickCombinationDeleteButton = 1000004,
    TutorialActionClickCombinationGrindButton = 1000005,
    TutorialActionClickCombineEquipmentSuperCraft = 1000006,
    TutorialActionClickCombineEquipmentSuperCraftPopupClose = 1000007,
    TutorialActionClickCombineEquipmentPremiumRecipeButton = 1000008,
    TutorialActionClickWorldBossButton = 1000009,
    TutorialActionClickWorldBossSeasonRewardsButton = 1000010,
    TutorialActionClickWorldBossRewardsButton = 1000011,
    TutorialActionClickWorldBossEnterPracticeButton = 1000012,
    TutorialActionCloseWorldBossDetail = 1000013,
    TutorialActionClickCombinationRuneButton = 1000014,
    TutorialActionClickCombinationRuneCombineButton = 1000015,
    TutorialActionActionPointHeaderMenu = 1000016,
    TutorialActionActionPointChargeButton = 1000017,
    TutorialActionSeasonPassGuidePopup = 1000018,
    TutorialActionCustomCraftShow = 1000019,
    TutorialActionShowInfo = 1000020,
    TutorialActionSynthesisShow = 1000021,
}

/// <summary>Compares actions by their numbers.</summary>
public sealed class TutorialActionTypeComparer : IEqualityComparer<TutorialActionType>
{
    public bool Equals(TutorialActionType x, TutorialActionType y) => x == y;

    public int GetHashCode(TutorialActionType obj) => (int)obj;
}
