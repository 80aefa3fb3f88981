namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Model.Quest;

/// <summary>What is asked of the character, pinned to a board.</summary>
public sealed partial class QuestPopup : PopupWidget
{
    public required TabStrip<QuestType> tabs { get; init; }

    public required QuestScroll scroll { get; init; }

    public required Button closeButton { get; init; }

    public required PushButton receiveAllButton { get; init; }

    public required SceneObject receiveAllContainer { get; init; }

    public IEnumerable<Quest> Quests { get; set; } = [];

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        tabs.Choose(QuestType.Adventure);
    }

    public void EnqueueCompletedQuest(Quest quest)
    {
    }

    public void DisappearAnimation(int index)
    {
    }

    public void DoneScrollAnimation()
    {
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        tabs.Chosen.Subscribe(ChangeState).AddTo(this);
        closeButton.SetAction(() => Close());
    }

    private void ChangeState(QuestType type) => scroll.UpdateData(Quests.Where(quest => quest.QuestType == type), jumpToFirst: true);
}
