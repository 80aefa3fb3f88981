namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Effects;
using Velmora.L10n;
using Velmora.Model.Quest;

public sealed partial class QuestCell : ListCell<Quest, object>
{
    private Quest _quest = null!;

    public required Label contentText { get; init; }

    public required Label progressText { get; init; }

    public required Bar progressBar { get; init; }

    public required RewardRow rewardViews { get; init; }

    public required PushButton receiveButton { get; init; }

    /// <summary>Lies over a sheet whose reward was taken.</summary>
    public required SceneObject done { get; init; }

    /// <summary>The part that moves: the list sets the place of the cell itself.</summary>
    public required RectTransform body { get; init; }

    public override void Initialize() => receiveButton.SetAction(() => StartRoutine(Receive()));

    public override void UpdateContent(Quest quest)
    {
        _quest = quest;
        contentText.Text = quest.GetContent();
        progressText.Text = quest.GetProgressText();
        progressBar.Value = quest.Progress;
        progressBar.SceneObject.SetActive(progressText.Text.Length > 0);
        contentText.Rect.Fill(new(20, 8, 346, progressBar.SceneObject.ActiveSelf ? 34 : 8));
        rewardViews.Show([.. quest.Reward.ItemMap.Select(item =>
            new Reward(
                $"UI/Icons/Item/{item.ItemId}",
                TableSheets.Instance.MaterialItemSheet.TryGetValue(item.ItemId, out var row) ? row.Grade : 1, item.Count))]);
        foreach (var (cell, item) in rewardViews.Cells.Zip(quest.Reward.ItemMap))
        {
            cell.ShowItem(item.ItemId, item.Count);
        }

        receiveButton.Text = L10nManager.Localize(quest.Complete ? "UI_RECEIVE" : "UI_PROGRESS");
        receiveButton.Interactable = quest is { Complete: true, isReceivable: true };
        receiveButton.SceneObject.SetActive(quest is { Complete: false } or { isReceivable: true });
        done.SetActive(quest is { Complete: true, isReceivable: false });
        body.LocalScale = new(1, 1, 1);
    }

    /// <summary>The rewards fly to the bag, and the sheet folds up.</summary>
    private Co Receive()
    {
        var quest = _quest;
        receiveButton.Interactable = false;
        foreach (var cell in rewardViews.Cells.Where(cell => cell.IsActive))
        {
            Header.Take(cell.Icon);
            VFXController.CreateAndChaseCam("QuestRewardVFX", cell.Transform.Position);
        }

        yield return body.Scale(new System.Numerics.Vector3(1, 0, 1), 0.3f);
        Widget.Find<QuestPopup>().Receive(quest);
    }
}
