namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Quest;

public sealed partial class QuestCell : ListCell<Quest, object>
{
    public required Label titleText { get; init; }

    public required Label contentText { get; init; }

    public required Label progressText { get; init; }

    public required Bar progressBar { get; init; }

    public required RewardRow rewardViews { get; init; }

    public required PushButton receiveButton { get; init; }

    /// <summary>Lies over a sheet whose reward was taken.</summary>
    public required SceneObject done { get; init; }

    public override void UpdateContent(Quest quest)
    {
        titleText.Text = quest.GetTitle();
        progressText.Text = quest.GetProgressText();
        progressBar.Value = quest.Progress;
        progressBar.SceneObject.SetActive(progressText.Text.Length > 0);
        rewardViews.Show([.. quest.Reward.ItemMap.Select(item =>
            new Reward($"UI/Icons/Item/{item.ItemId}", TableSheets.Instance.MaterialItemSheet[item.ItemId].Grade, item.Count))]);
        receiveButton.Text = L10nManager.Localize(quest.Complete ? "UI_RECEIVE" : "UI_PROGRESS");
        receiveButton.Interactable = quest is { Complete: true, isReceivable: true };
        done.SetActive(quest is { Complete: true, isReceivable: false });
    }
}
