namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class LobbySamples
{
    public static IEnumerable<Page> All =>
    [
        Views.Of<LobbyMenu>("shell-lobby-new", Newcomer), Views.Of<LobbyMenu>("shell-lobby-old"),
        Views.Of<LobbyMenu>("shell-lobby-narrow", width: 1024, height: 768),
        Views.Of<LobbyMenu>("shell-menu", lobby => lobby.SceneObject.GetInChildren<HeaderMenuStatic>()!.menuToggleDropdown.IsOn = true),
        Views.Of<LobbyMenu>("shell-lobby-winter", Winter), Views.Of<LobbyMenu>("shell-lobby-goals", Goals, seconds: 4),
    ];

    /// <summary>Somebody who has seen everything: all places are open, and several call.</summary>
    [Sample]
    private static void Fill(LobbyMenu lobby)
    {
        SamplePlayer.Tell();
        lobby.character.Hero.Show(Cast.Rowan);
        var status = TemplateStage.Open("UI/Prefabs/UI_Status", lobby).Get<Status>()!;
        status.UpdateForLobby(States.Instance.CurrentAvatarState!, [], []);
        (status.characterView.Sprite, status.hpBar.Value) = (Assets.Load<Sprite>("UI/Icons/Profile/10230000"), 0.64f);
        TemplateStage.Open("UI/Prefabs/UI_EventBanner", lobby);
        HeaderSamples.Over(lobby, AssetVisibleState.Main);

        Goal(
            lobby.guidedQuest._worldQuestCell,
            L10nManager.Localize("QUEST_CLEAR_STAGE_FORMAT", L10nManager.Localize("WORLD_NAME_MUSPELHEIM"), 212),
            new("icon/crystal", 3, 20));
        Goal(
            lobby.guidedQuest._combinationEquipmentQuestCell,
            L10nManager.Localize("QUEST_COMBINATION_EQUIPMENT_FORMAT", Goods.Name(10114000)), new("icon/coin", 5, 90));
        Hide(lobby.guidedQuest._eventDungeonQuestCell, lobby.guidedQuest._craftEventItemQuestCell);

        lobby.craftsPill.SetActive(true);
        lobby.craftsText.Text = "3/6";
        lobby.eventDungeonTicketsText.Text = "3";
        lobby.eventDungeonExclamationMark.Show();
        lobby.braskScheduleText.Text = "3d";
        Hide(lobby.btnPatrolReward.SceneObject);
        lobby.btnEventReward.notification.Show();
        lobby.btnQel.notification.Show();
        lobby.combinationExclamationMark.Show();

        var arena = lobby.btnRanking;
        (arena._ticketCount.Text, arena._ticketResetTime.Text, arena._seasonText.Text) = ("5", "2h 14m", "Season 12");
        Hide(arena.championshipObject);

        var boss = lobby.btnWorldBoss;
        (boss.ticketText.Text, boss.timeBlock.Text) = ("2", "4d");
        Hide(boss.offSeason, boss.seasonRewardIcon.SceneObject);

        var savings = lobby.btnStaking;
        (savings.levelText.Text, savings.stakedQmzText.Text, savings.claimableTimeBlock.Text) = ("Lv. 3", "5,000", "6d");
        Hide(savings.notStakingObj);

        foreach (var bubble in lobby.SceneObject.GetAllInChildren<SpeechBubble>())
        {
            bubble.Say(bubble == arena.speechBubble ? L10nManager.Localize("UI_MENU_ARENA_SPEECH_1") : string.Empty);
        }

        lobby.btnSeasonPass.timeText.Text = "12d";
        lobby.btnSeasonPass.notification.Count = 2;
        Hide(lobby.btnSeasonPass.dim, lobby.btnSeasonPass.premiumPlusIcon.SceneObject);
        lobby.titleSocket.Bear(
            (Costume)ItemFactory.CreateItem((ItemSheet.Row)SampleTables.All.Items[49900003], new Libzarn.Action.Random(0)));
    }

    [Sample]
    private static void Fill(EventBanner events)
    {
        foreach (var place in (string[])["place/tree/door", "place/forge", "place/nest"])
        {
            var poster = events.Banner();
            poster.bannerImage.Sprite = Assets.Load<Sprite>(place);
            poster.badge.Count = 0;
            _ = place == "place/tree/door" ? events.IndexOn() : events.IndexOff();
        }
    }

    /// <summary>The fair has come: its tasks are dressed like the rest.</summary>
    private static void Winter(LobbyMenu lobby)
    {
        lobby.SceneObject.GetAllInChildren<EventContainer>(inactive: true)[0].SceneObject.SetActive(true);
        RxProps.EventScheduleRowForDungeon.Value = RxProps.EventScheduleRowForRecipe.Value = TableSheets.Instance.EventScheduleSheet[1002];
        lobby.guidedQuest.Show(States.Instance.CurrentAvatarState, ignoreAnimation: true);
    }

    /// <summary>As many goals as there can be.</summary>
    private static void Goals(LobbyMenu lobby)
    {
        var tables = TableSheets.Instance;
        QuestSheet quests = new();
        quests.Set(tables.WorldQuestSheet);
        States.Instance.CurrentAvatarState!.questList = new(
            quests, tables.QuestRewardSheet, tables.QuestItemRewardSheet, tables.EquipmentItemRecipeSheet);
        Winter(lobby);
    }

    /// <summary>Somebody who has just come: one goal, one way, and a few locks that promise more.</summary>
    private static void Newcomer(LobbyMenu lobby)
    {
        SamplePlayer.Tell(level: 2, clearedStage: 2, gold: 150, crystal: 20);
        Hide(lobby.guidedQuest._combinationEquipmentQuestCell);
        Hide(lobby.braskSeasonContainer, lobby.eventDungeonContainer);
        Hide(lobby.adventureBossMark, lobby.titleSocket.SceneObject);
        Hide(lobby.SceneObject.GetInChildren<EventBanner>()!);
        lobby.guidedQuest._worldQuestCell.contentText.Text = "Win stage 3";
        var status = lobby.SceneObject.GetInChildren<Status>()!;
        (status.levelText.Text, status.hpBar.Value) = ("2", 0.3f);
        var header = lobby.SceneObject.GetInChildren<HeaderMenuStatic>()!;
        header.menuToggleNotifications[0].Count = 0;
        lobby.combinationExclamationMark.Count = 0;
        lobby.btnRanking.speechBubble!.Say(string.Empty);
        Hide(lobby.btnRanking.ticketContainer, lobby.btnRanking.seasonObject, lobby.btnRanking.resetTimeContainer);
        Hide(lobby.btnWorldBoss.ticketContainer, lobby.btnWorldBoss.timeContainer, lobby.btnWorldBoss.onSeason);
    }

    private static void Goal(GuidedQuestCell cell, string words, Reward reward)
    {
        cell.contentText.Text = words;
        cell.rewards.Show(reward);
    }
}
