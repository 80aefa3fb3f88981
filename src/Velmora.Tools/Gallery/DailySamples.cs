namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.Game;
using Velmora.Model.Quest;
using Velmora.TableData;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

/// <summary>Quests and letters.</summary>
internal static class DailySamples
{
    private const string Lobby = "place/lobby";

    public static IEnumerable<Page> All =>
    [
        Views.Of<QuestPopup>("town-quests", behind: Lobby), Views.Of<QuestPopup>("town-quests-narrow", behind: Lobby, width: 1024, height: 768),
        Views.Of<MailPopup>("town-mail", behind: Lobby), Views.Of<MailPopup>("town-mail-narrow", behind: Lobby, width: 1024, height: 768), Views.Of<MailPopup>("town-mail-empty", Empty, Lobby),
    ];

    [Sample]
    private static void Fill(QuestPopup popup)
    {
        TableSheets.Instance.MaterialItemSheet = SampleTables.All.Get<MaterialItemSheet>();
        var (worlds, monsters) = (SampleTables.All.Get<WorldQuestSheet>().OrderedList!, SampleTables.All.Get<MonsterQuestSheet>().OrderedList!);
        popup.Quests =
        [
            Done(new WorldQuest(worlds[4], Reward((303304, 20), (306033, 5))), isReceivable: true),
            Seen(new MonsterQuest(monsters[0], Reward((302006, 3))), 3),
            Seen(new MonsterQuest(monsters[1], Reward((303304, 120), (306033, 10))), 5),
            Done(new WorldQuest(worlds[0], Reward((303304, 10))), isReceivable: false),
        ];
        popup.tabs.Choose(QuestType.Adventure);
        ((SideTab)popup.tabs[QuestType.Adventure]).Badge!.Count = 1;
        ((SideTab)popup.tabs[QuestType.Craft]).Badge!.Count = 2;
        foreach (var (cell, words) in popup.SceneObject.GetAllInChildren<QuestCell>().Zip(["Win stage 40", "Beat the moss walkers", "Beat the bark boars", "Win stage 10"]))
        {
            cell.contentText.Text = words;
        }
    }

    private static QuestReward Reward(params (int Id, int Count)[] items) => new(items.Select(item => KeyValuePair.Create(item.Id, item.Count)));

    private static Quest Done(WorldQuest quest, bool isReceivable)
    {
        quest.Update(new() { [quest.Goal] = 1 });
        quest.isReceivable = isReceivable;
        return quest;
    }

    private static Quest Seen(MonsterQuest quest, int count)
    {
        quest.Update(new() { [quest.MonsterId] = count });
        return quest;
    }

    [Sample]
    private static void Fill(MailPopup mail)
    {
        mail.allButton.Badge!.Count = 3;
        mail.workshopButton.Badge!.Count = 1;
        mail.marketButton.Badge!.Count = 2;
        Hide(mail.loading, mail.emptyImage);
        Letter(mail, "workshop", "The <#8a4526>Lantern Blade</color> is forged.", true);
        Letter(mail, "auction", "Somebody bought your <#8a4526>Moss Ring</color> for 640.", true);
        Letter(mail, "auction", "Five hourglasses have arrived.", true);
        Letter(mail, "worldBoss", "Your reward for last week's boss.", false);
        Letter(mail, "system", "Welcome to the clearing, Rowan.", false);
    }

    private static void Letter(MailPopup mail, string icon, string words, bool isNew)
    {
        var letter = mail.cell();
        (letter.iconImage.Sprite, letter.content.Text, letter.IsNew) = (Assets.Load<Sprite>($"UI/Icons/Mail/icon_mail_{icon}"), words, isNew);
    }

    private static void Empty(MailPopup mail)
    {
        Hide(mail.scroll.SceneObject, mail.receiveAllContainer);
        mail.emptyImage.SetActive(true);
        mail.emptyText.Text = "No letters yet";
        mail.allButton.Badge!.Count = mail.workshopButton.Badge!.Count = mail.marketButton.Badge!.Count = 0;
    }
}
