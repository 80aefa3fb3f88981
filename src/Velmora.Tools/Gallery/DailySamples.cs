namespace Velmora.Tools.Gallery;

using Velmora.Game;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Quest;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

/// <summary>Quests and letters.</summary>
internal static class DailySamples
{
    private const string Lobby = "place/lobby";

    public static IEnumerable<Page> All =>
    [
        Drawn.Of<QuestPopup>("town-quests", behind: Lobby),
        Drawn.Of<QuestPopup>("town-quests-gather", popup => popup.Tabs.Choose(QuestType.Obtain), Lobby),
        Drawn.Of<QuestPopup>("town-quests-narrow", behind: Lobby, width: 1024, height: 768),
        Drawn.Of<MailPopup>("town-mail", behind: Lobby), Drawn.Of<MailPopup>("town-mail-narrow", behind: Lobby, width: 1024, height: 768),
        Drawn.Of<MailPopup>("town-mail-empty", Empty, Lobby),
    ];

    [Sample]
    private static void Fill(QuestPopup popup)
    {
        SampleTables.FillIn(TableSheets.Instance);
        var worlds = SampleTables.All.Get<WorldQuestSheet>().OrderedList!;
        var monsters = SampleTables.All.Get<MonsterQuestSheet>().OrderedList!;
        popup.Quests =
        [
            Done(new WorldQuest(worlds[4], Reward((303304, 20), (306033, 5))), isReceivable: true),
            Seen(new MonsterQuest(monsters[0], Reward((302006, 3))), 3),
            Seen(new MonsterQuest(monsters[1], Reward((303304, 120), (306033, 10))), 5),
            Done(new WorldQuest(worlds[0], Reward((303304, 10))), isReceivable: false),
            new CollectQuest(SampleTables.All.Get<CollectQuestSheet>().OrderedList![0], Reward((303304, 20))),
            new ItemGradeQuest(SampleTables.All.Get<ItemGradeQuestSheet>().OrderedList![0], Reward((303304, 10), (306033, 5))),
        ];
        popup.Tabs.Choose(QuestType.Adventure);
        ((SideTab)popup.Tabs[QuestType.Adventure]).Badge!.Count = 1;
        ((SideTab)popup.Tabs[QuestType.Craft]).Badge!.Count = 2;
    }

    private static QuestReward Reward(params (int Id, int Count)[] items) =>
        new(items.Select(item => KeyValuePair.Create(item.Id, item.Count)));

    private static Quest Done(WorldQuest quest, bool isReceivable)
    {
        quest.Update(new() { [quest.Goal] = 1 });
        quest.IsReceivable = isReceivable;
        return quest;
    }

    private static Quest Seen(MonsterQuest quest, int count)
    {
        quest.Update(new() { [quest.MonsterId] = count });
        return quest;
    }

    [Sample]
    private static void Fill(MailPopup popup)
    {
        SamplePlayer.Tell();
        var hero = States.Instance.CurrentAvatarState!;
        var blade = (Equipment)ItemFactory.CreateItemUsable(SampleTables.All.Get<EquipmentItemSheet>()[10151000], default, 0);
        Letter(new CustomCraftMail(5, Guid.NewGuid(), 0, blade), isNew: true);
        Letter(new ClaimItemsMail(4, Guid.NewGuid(), 0, [Currencies.Crystal * 640], [], null), isNew: true);
        Letter(new PatrolRewardMail(3, Guid.NewGuid(), 0, [], [(400000, 5)]), isNew: true);
        Letter(new WorldBossRewardMail(2, Guid.NewGuid(), 0, [], []), isNew: false);
        Letter(new MaterialCraftMail(1, Guid.NewGuid(), 0, 3, 303304), isNew: false);
        ReactiveAvatarState.UpdateMailBox(hero.MailBox);
        popup.Tabs.Choose(MailPopup.MailTabState.All);
        Hide(popup.Loading);

        void Letter(Mail mail, bool isNew)
        {
            mail.New = isNew;
            hero.MailBox.Add(mail);
        }
    }

    private static void Empty(MailPopup mail) => ReactiveAvatarState.UpdateMailBox(new());
}
