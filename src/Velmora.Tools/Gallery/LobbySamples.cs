namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;
using Velmora.ViewData;
using static Velmora.Tools.Gallery.SampleParts;

internal static class LobbySamples
{
    public static IEnumerable<Page> All =>
    [
        Drawn.Of<LobbyMenu>("shell-lobby-narrow", Goals, width: 1024, height: 768), Drawn.Of<LobbyMenu>("shell-lobby-wide", width: 1680),
        Drawn.Of<LobbyMenu>("shell-menu", lobby => lobby.SceneObject.GetInChildren<HeaderMenuStatic>()!.MenuToggleDropdown.IsOn = true),
        Drawn.Of<LobbyMenu>("shell-lobby-winter", Winter), Drawn.Of<LobbyMenu>("shell-lobby-goals", Goals, seconds: 4),
    ];

    /// <summary>Somebody who has seen everything: all places are open, and several call.</summary>
    [Sample]
    private static void Fill(LobbyMenu lobby)
    {
        SamplePlayer.Tell();
        SavingsSamples.Save();
        lobby.HeroFigure.Hero.Show(Cast.Rowan);
        lobby.HeroFigure.SetPet(1003);
        var status = TemplateStage.Open("UI/Prefabs/UI_Status", lobby).Get<Status>()!;
        status.UpdateForLobby(States.Instance.CurrentAvatarState!, [], []);
        status.CharacterView.Sprite = Assets.Load<Sprite>("UI/Icons/Profile/10230000");
        TemplateStage.Open("UI/Prefabs/UI_EventBanner", lobby);
        HeaderSamples.Over(lobby, AssetVisibleState.Main);

        Goal(
            lobby.GuidedQuest.WorldQuestCell,
            L10nManager.Localize("QUEST_CLEAR_STAGE_FORMAT", L10nManager.Localize("WORLD_NAME_MUSPELHEIM"), 212),
            new("icon/crystal", 3, 20));
        Goal(
            lobby.GuidedQuest.CombinationEquipmentQuestCell,
            L10nManager.Localize("QUEST_COMBINATION_EQUIPMENT_FORMAT", Goods.Name(10114000)), new("icon/coin", 5, 90));
        Hide(lobby.GuidedQuest.EventDungeonQuestCell, lobby.GuidedQuest.CraftEventItemQuestCell);

        lobby.CraftsPill.SetActive(true);
        lobby.CraftsText.Text = "3/6";
        lobby.EventDungeonTicketsText.Text = "3";
        lobby.EventDungeonExclamationMark.Show();
        lobby.BraskScheduleText.Text = SampleTexts.Time(3, 0, 0);
        Hide(lobby.BtnPatrolReward.SceneObject);
        lobby.BtnEventReward.Notification.Show();
        lobby.BtnQel.Notification.Show();
        lobby.CombinationExclamationMark.Show();

        var arena = lobby.BtnRanking;
        arena.TicketCount.Text = "5";
        arena.TicketResetTime.Text = SampleTexts.Time(0, 2, 14);
        arena.SeasonText.Text = "Season 12";
        Hide(arena.ChampionshipObject);

        var boss = lobby.BtnWorldBoss;
        boss.TicketText.Text = "2";
        boss.TimeBlock.Text = SampleTexts.Time(4, 0, 0);
        Hide(boss.OffSeason, boss.SeasonRewardIcon.SceneObject);

        foreach (var bubble in lobby.SceneObject.GetAllInChildren<SpeechBubble>())
        {
            bubble.Say(bubble == arena.SpeechBubble ? L10nManager.Localize("UI_MENU_ARENA_SPEECH_1") : string.Empty);
        }

        lobby.BtnSeasonPass.TimeText.Text = SampleTexts.Time(12, 0, 0);
        lobby.BtnSeasonPass.Notification.Count = 2;
        Hide(lobby.BtnSeasonPass.Dim, lobby.BtnSeasonPass.PremiumPlusIcon.SceneObject);
        lobby.TitleSocket.Bear(
            (Costume)ItemFactory.CreateItem((ItemSheet.Row)SampleTables.All.Items[49900003], new Libzarn.Action.Random(0)));
    }

    [Sample]
    private static void Fill(EventBanner events)
    {
        foreach (var place in (string[])["place/tree/door", "place/forge", "place/nest"])
        {
            var poster = events.Banner();
            poster.BannerImage.Sprite = Assets.Load<Sprite>(place);
            poster.Badge.Count = 0;
            _ = place == "place/tree/door" ? events.IndexOn() : events.IndexOff();
        }
    }

    /// <summary>The fair has come: its tasks are dressed like the rest.</summary>
    private static void Winter(LobbyMenu lobby)
    {
        lobby.SceneObject.GetAllInChildren<EventContainer>(inactive: true)[0].SceneObject.SetActive(true);
        RxProps.EventScheduleRowForDungeon.Value = RxProps.EventScheduleRowForRecipe.Value = TableSheets.Instance.EventScheduleSheet[1002];
        lobby.GuidedQuest.Show(States.Instance.CurrentAvatarState, ignoreAnimation: true);
    }

    /// <summary>As many goals as there can be.</summary>
    private static void Goals(LobbyMenu lobby)
    {
        var tables = TableSheets.Instance;
        QuestSheet quests = new();
        quests.Set(tables.WorldQuestSheet);
        States.Instance.CurrentAvatarState!.QuestList = new(
            quests, tables.QuestRewardSheet, tables.QuestItemRewardSheet, tables.EquipmentItemRecipeSheet);
        Winter(lobby);
        lobby.BtnQmk.SceneObject.SetActive(true);
        lobby.AdventureBossMark.SetActive(true);
        lobby.AdventureBossFace.Sprite = SpriteHelper.GetCharacterIcon(209002);
    }

    /// <summary>Somebody who has just come: one goal, one way, and a few locks that promise more.</summary>
    private static void Newcomer(LobbyMenu lobby)
    {
        SamplePlayer.Tell(level: 2, clearedStage: 2, gold: 150, crystal: 20);
        Hide(lobby.GuidedQuest.CombinationEquipmentQuestCell);
        Hide(lobby.BraskSeasonContainer, lobby.EventDungeonContainer);
        Hide(lobby.AdventureBossMark, lobby.TitleSocket.SceneObject);
        Hide(lobby.SceneObject.GetInChildren<EventBanner>()!);
        lobby.GuidedQuest.WorldQuestCell.ContentText.Text = "Win stage 3";
        var status = lobby.SceneObject.GetInChildren<Status>()!;
        status.LevelText.Text = "2";
        status.HpBar.Value = 0.3f;
        var header = lobby.SceneObject.GetInChildren<HeaderMenuStatic>()!;
        header.MenuToggleNotifications[0].Count = 0;
        lobby.CombinationExclamationMark.Count = 0;
        lobby.BtnRanking.SpeechBubble!.Say(string.Empty);
        Hide(lobby.BtnRanking.TicketContainer, lobby.BtnRanking.SeasonObject, lobby.BtnRanking.ResetTimeContainer);
        Hide(lobby.BtnWorldBoss.TicketContainer, lobby.BtnWorldBoss.TimeContainer, lobby.BtnWorldBoss.OnSeason);
    }

    private static void Goal(GuidedQuestCell cell, string words, Reward reward)
    {
        cell.ContentText.Text = words;
        cell.Rewards.Show(reward);
    }
}
