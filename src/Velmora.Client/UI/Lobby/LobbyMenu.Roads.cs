namespace Velmora.UI;

using R3;
using Velmora.ApiClient;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Quest;
using Velmora.State;

/// <summary>Where the signs of the lobby lead.</summary>
public sealed partial class LobbyMenu
{
    private const string FirstOpenQuestKey = "Velmora.UI.Menu.FirstOpenQuestKey";
    private const string FirstOpenCombinationKey = "Velmora.UI.Menu.FirstOpenCombinationKey";

    internal static bool IsMarketOpen =>
        States.Instance.CurrentAvatarState?.WorldInformation.IsStageCleared(LiveAssets.GameConfig.RequiredStage.Shop) == true;

    public void QuestClick()
    {
        if (!BtnQuest.IsUnlocked || States.Instance.CurrentAvatarState is not { } avatar)
        {
            return;
        }

        HeroMemory.Keep(FirstOpenQuestKey);
        Close();
        Find<WorldMap>().Show(avatar.WorldInformation);
    }

    public void CombinationClick() => CombinationClickInternal(() => Find<CombinationMain>().Show());

    public void RankingClick()
    {
        if (BtnRanking.IsUnlocked)
        {
            Close(ignoreCloseAnimation: true);
            Find<ArenaJoin>().ShowAsync().Forget("The way into the arena");
            Analyzer.Track(
                "Vantor/Enter arena page",
                ("AvatarAddress", $"{States.Instance.CurrentAvatarState?.Address}"),
                ("AgentAddress", $"{States.Instance.AgentState?.Address}"));
        }
    }

    public void StakingClick() => Over<StakingPopup>(BtnStaking);

    public void WorldBossClick()
    {
        if (!BtnWorldBoss.IsUnlocked)
        {
            return;
        }

        if (!WorldBossFrontHelper.IsItInSeason(Game.Instance.Agent.BlockIndex)
            && !WorldBossFrontHelper.TryGetNextRow(Game.Instance.Agent.BlockIndex, out _))
        {
            if (WorldBossLook.HasRewards)
            {
                Find<WorldBossDetail>().Show(WorldBossDetail.ToggleType.Reward); // what the last season has left
            }
            else
            {
                OneLineSystem.Warn("There is no world boss schedule.");
            }

            return;
        }

        Canvas.Prepare(Find<WorldBoss>().SceneObject);
        if (!DrawAhead.IsDone)
        {
            Find<LoadingScreen>().Show(LoadingScreen.LoadingType.WorldBoss, autoClose: true); // its picture is not drawn yet
        }

        GoTo<WorldBoss>();
        Analyzer.Track("Vantor/Enter world boss page");
    }

    public void QelClick() => GoTo<QelMain>(BtnQel);

    public void PatrolRewardClick() => Over<PatrolRewardPopup>(BtnPatrolReward);

    public void EventRewardClick() => Over<EventRewardPopup>(BtnEventReward);

    public void BraskSeasonClick()
    {
        if (BtnEventReward.IsUnlocked)
        {
            Find<EventRewardPopup>().ShowAsBraskChain();
        }
    }

    public void TutorialActionClickEventRewardMenu() => Find<EventRewardPopup>().ShowAsPatrolReward();

    public void SeasonPassClick()
    {
        var passes = ApiClients.Instance.SeasonPassServiceManager;
        if (BtnSeasonPass.IsUnlocked && passes.UserSeasonPassDatas.Count == 0)
        {
            OneLineSystem.Announce("NOTIFICATION_SEASONPASS_CONNECT_FAIL");
            return;
        }

        Over<SeasonPass>(BtnSeasonPass);
    }

    public void CollectionClick() => GoTo<Collection>(BtnCollection);

    public void QmkClick() => Over<QmkPopup>(BtnQmk);

    /// <summary>Opens the preparation of a stage, or the map when the stage cannot be fought yet.</summary>
    public void HackAndSlash(int stageId)
    {
        TableSheets.Instance.WorldSheet.TryGetByStageId(stageId, out var world);
        GoToStage(
            ShortcutHelper.PlaceType.Stage, stageId,
            () => ShortcutHelper.ShortcutActionForStage(world!.Id, stageId, showByGuideQuest: true));
    }

    public void EventDungeonBattle(int eventDungeonStageId)
    {
        if (RxProps.EventScheduleRowForDungeon.Value is null)
        {
            NotificationSystem.Tell("UI_EVENT_NOT_IN_PROGRESS");
            return;
        }

        GoToStage(
            ShortcutHelper.PlaceType.EventDungeonStage, eventDungeonStageId,
            () => ShortcutHelper.ShortcutActionForEventStage(eventDungeonStageId, showByGuideQuest: true));
    }

    public void GoToCraftEquipment() => GoToCraftWithToggleType(0);

    public void GoToFood() => GoToCraftWithToggleType(1);

    public void GoToCraftWithToggleType(int toggleIndex)
    {
        Analyzer.Track("Vantor/Click Guided Quest Combination Equipment");
        CombinationClickInternal(() => Find<Craft>().ShowWithToggleIndex(toggleIndex));
    }

    public void GoToCombinationEquipmentRecipe(int recipeId)
    {
        Analyzer.Track(
            "Vantor/Click Guided Quest Combination Equipment",
            ("AvatarAddress", $"{States.Instance.CurrentAvatarState?.Address}"),
            ("AgentAddress", $"{States.Instance.AgentState?.Address}"));
        CombinationClickInternal(() => Find<Craft>().ShowWithEquipmentRecipeId(recipeId));
    }

    public void MarketClick()
    {
        if (IsMarketOpen && Game.Instance.CommandLineOptions.WebMarketUrl is { Length: > 0 })
        {
            Find<MarketExchangePopup>().Show(); // there is a market on the web, too
        }
        else
        {
            GoToMarket(TradeType.Buy);
        }
    }

    /// <summary>Leads to the market from any page.</summary>
    /// <param name="tradeType">Whether the player buys or sells there.</param>
    /// <param name="goods">What he wants to buy, if that is known.</param>
    public void GoToMarket(TradeType tradeType, ItemSubTypeFilter? goods = null)
    {
        if (!IsMarketOpen)
        {
            OneLineSystem.Demand("UI_LOCK_SHOP_NOTI", LiveAssets.GameConfig.RequiredStage.Shop);
            return;
        }

        Widget market = tradeType switch
        {
            TradeType.Buy => Find<ShopBuy>(),
            TradeType.Sell => Find<ShopSell>(),
            _ => throw new ArgumentOutOfRangeException(nameof(tradeType), tradeType, null),
        };
        market.CloseWithOtherWidgets();
        Find<HeaderMenuStatic>().UpdateAssets(AssetVisibleState.Shop);
        market.Show();
        if (goods is { } wanted)
        {
            Find<ShopBuy>().View.TurnTo(wanted);
        }
    }

    /// <summary>A battle that was started here is ready to be seen.</summary>
    public void GoToPrepareStage(StageFight fight) => BattleStart.TryEnter(this, fight);

    public void TutorialActionGoToWorkShop() => CombinationClick();

    public void TutorialActionClickPatrolRewardMenu() => PatrolRewardClick();

    public void TutorialActionClickArenaMenu() => RankingClick();

    public void TutorialActionClickWorldBossButton() => WorldBossClick();

    public void TutorialActionClickGuidedQuestWorldStage2() => HackAndSlash(States.Instance.LastClearedStage + 1);

    private void BindRoads()
    {
        BtnQuest.Button.SetAction(QuestClick);
        BtnCombination.Button.SetAction(CombinationClick);
        BtnRanking.Button.SetAction(RankingClick);
        BtnWorldBoss.Button.SetAction(WorldBossClick);
        BtnQel.Button.SetAction(QelClick);
        BtnCollection.Button.SetAction(CollectionClick);
        BtnStaking.Button.SetAction(StakingClick);
        BtnPatrolReward.Button.SetAction(PatrolRewardClick);
        BtnEventReward.Button.SetAction(EventRewardClick);
        BraskSeasonButton.SetAction(BraskSeasonClick);
        BtnSeasonPass.Button.SetAction(SeasonPassClick);
        BtnQmk.Button.SetAction(QmkClick);
        GuidedQuest.Chosen.Subscribe(GoTo).AddTo(this);
        PlayerButton.SetAction(HeroFigure.Touch);
        FaceButton.SetAction(() => Find<HeaderMenuStatic>().TutorialActionClickBottomMenuCharacterButton());
        PetButton.SetAction(HeroFigure.TouchPet);
        SmithButton.SetAction(CombinationClick);
        MerchantButton.SetAction(MarketClick);
    }

    private void GoToStage(ShortcutHelper.PlaceType type, int stageId, System.Action go)
    {
        if (ShortcutHelper.CheckConditionOfShortcut(type, stageId))
        {
            CloseWithOtherWidgets();
            go();
        }
        else if (ShortcutHelper.CheckUIStateForUsingShortcut(type))
        {
            QuestClick();
        }
    }

    /// <summary>Opens the place where a quest can be done.</summary>
    private void GoTo(Quest quest)
    {
        if (quest == GuidedQuest.WorldQuestCell.Quest)
        {
            HackAndSlash(quest.Goal);
        }
        else if (quest == GuidedQuest.EventDungeonQuestCell.Quest)
        {
            EventDungeonBattle(quest.Goal);
        }
        else if (quest == GuidedQuest.CraftEventItemQuestCell.Quest)
        {
            GoToCraftWithToggleType(2);
        }
        else if (quest is CombinationEquipmentQuest craft)
        {
            GoToCombinationEquipmentRecipe(craft.RecipeId);
        }
    }

    /// <summary>Opens a place that takes the whole picture.</summary>
    private void GoTo<T>(MainMenu? menu = null)
        where T : Widget
    {
        if (menu?.IsUnlocked != false)
        {
            Close(ignoreCloseAnimation: true);
            Find<T>().Show();
        }
    }

    /// <summary>Opens a window over the lobby.</summary>
    private static void Over<T>(MainMenu menu)
        where T : Widget
    {
        if (menu.IsUnlocked)
        {
            Find<T>().Show();
        }
    }

    /// <summary>Opens the workshop; every way into it goes through here.</summary>
    private void CombinationClickInternal(System.Action showAction)
    {
        if (BtnCombination.IsUnlocked)
        {
            HeroMemory.Keep(FirstOpenCombinationKey);
            Close();
            Find<LoadingScreen>().Show(LoadingScreen.LoadingType.Workshop, autoClose: true);
            Find<HeaderMenuStatic>().UpdateAssets(AssetVisibleState.Combination);
            showAction();
        }
    }
}
