namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.Model.Quest;
using Velmora.State;

/// <summary>The hero's quests. The chain has paid their rewards already; the player takes them to hand here.</summary>
public sealed partial class QuestPopup : PopupWidget
{
    private const string InBag = "UI_QUEST_REWARD_IN_BAG";

    public required TabStrip<QuestType> Tabs { get; init; }

    public required QuestScroll Scroll { get; init; }

    /// <summary>Shown when there is no quest of the chosen kind.</summary>
    public required SceneObject EmptyImage { get; init; }

    public required PushButton ReceiveAllButton { get; init; }

    public required SceneObject ReceiveAllContainer { get; init; }

    /// <summary>The quests of all kinds.</summary>
    public IReadOnlyList<Quest> Quests
    {
        get;
        set
        {
            field = value;
            foreach (var type in Enum.GetValues<QuestType>())
            {
                ((SideTab)Tabs[type]).Badge!.Count = value.Count(
                    quest => quest.QuestType == type && quest is { Complete: true, IsReceivable: true });
            }

            Scroll.ShowFoot(ReceiveAllContainer, value.Any(quest => quest is { IsPaidInAction: true, IsReceivable: true }));
            if (Tabs.Chooses)
            {
                ChangeState(Tabs.Kind);
            }
        }
    } = [];

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        Tabs.Choose(QuestType.Adventure);
    }

    /// <summary>Takes the reward of one quest; those below its sheet move up.</summary>
    public void Receive(Quest quest)
    {
        var index = Scroll.ItemsSource.ToList().FindIndex(known => known.Id == quest.Id);
        var praise = Find<CelebratesPopup>();
        praise.Show(quest);
        praise.TitleText.Text = L10nManager.Localize(InBag);
        Scroll.MoveUpFrom(index);
    }

    public void ReceiveAll()
    {
        List<MailReward> rewards = [];
        foreach (var quest in Quests.Where(quest => quest is { Complete: true, IsReceivable: true }).ToArray())
        {
            LocalLayerModifier.ReceiveQuest(quest.Id);
            rewards.AddRange(quest.Reward.ItemMap
                .Where(item => TableSheets.Instance.MaterialItemSheet.ContainsKey(item.ItemId))
                .Select(
                    item => new MailReward(ItemFactory.CreateMaterial(TableSheets.Instance.MaterialItemSheet[item.ItemId]), item.Count)));
        }

        ReactiveAvatarState.UpdateQuestList(States.Instance.CurrentAvatarState!.QuestList);
        Find<MailRewardScreen>().Show(rewards, InBag);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Tabs.Chosen.Subscribe(ChangeState).AddTo(this);
        ReceiveAllButton.SetAction(ReceiveAll);
        SubmitWidget = ReceiveAllButton.Press;
        ReactiveAvatarState.ObservableQuestList.Where(list => list is not null)
            .Subscribe(list => Quests = [.. list.Where(quest => TableSheets.Instance.QuestSheet.ContainsKey(quest.Id))]).AddTo(this);
    }

    /// <summary>First the quests whose reward can be taken, then those under way, last those that are finished.</summary>
    private void ChangeState(QuestType type)
    {
        Scroll.UpdateData(
            Quests.Where(quest => quest.QuestType == type)
                .OrderBy(quest => !quest.Complete ? 1 : quest.IsReceivable ? 0 : 2)
                .ThenBy(quest => quest.Id),
            jumpToFirst: true);
        EmptyImage.SetActive(Quests.Count > 0 && Scroll.ItemsSource.Count == 0); // without any quest at all, the list has not come yet
    }
}
