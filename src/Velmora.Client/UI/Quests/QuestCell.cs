namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Effects;
using Velmora.L10n;
using Velmora.Model.Quest;

public sealed partial class QuestCell : ListCell<Quest, object>
{
    private Quest _quest = null!;

    public required Label TitleText { get; init; }

    public required Label ContentText { get; init; }

    public required Label ProgressText { get; init; }

    public required Bar ProgressBar { get; init; }

    public required RewardRow RewardViews { get; init; }

    public required PushButton ReceiveButton { get; init; }

    /// <summary>Stands in the button's place until there is something to take.</summary>
    public required Label UnderWayText { get; init; }

    /// <summary>Lies over a sheet whose reward was taken.</summary>
    public required SceneObject DoneMark { get; init; }

    /// <summary>The part that moves: the list sets the place of the cell itself.</summary>
    public required RectTransform Body { get; init; }

    public override void Initialize() => ReceiveButton.SetAction(() => StartRoutine(Receive()));

    public override void UpdateContent(Quest quest)
    {
        _quest = quest;
        TitleText.Text = quest.GetTitle();
        TitleText.SceneObject.SetActive(TitleText.Text != NameOf(quest.QuestType));
        ContentText.Text = quest.GetContent();
        ProgressText.Text = quest.GetProgressText();
        ProgressBar.Value = quest.Progress;
        ProgressBar.SceneObject.SetActive(ProgressText.Text.Length > 0);
        ContentText.Rect.Fill(new(
            20, TitleText.SceneObject.ActiveSelf ? 29 : 14, 148 + (66 * quest.Reward.ItemMap.Count),
            ProgressBar.SceneObject.ActiveSelf ? 31 : 14));
        RewardViews.Show([.. quest.Reward.ItemMap.Select(item =>
            new Reward(
                $"UI/Icons/Item/{item.ItemId}",
                TableSheets.Instance.MaterialItemSheet.TryGetValue(item.ItemId, out var row) ? row.Grade : 1, item.Count))]);
        foreach (var (cell, item) in RewardViews.Cells.Zip(quest.Reward.ItemMap))
        {
            cell.ShowItem(item.ItemId, item.Count);
        }

        ReceiveButton.Interactable = quest is { Complete: true, IsReceivable: true };
        ReceiveButton.SceneObject.SetActive(ReceiveButton.Interactable);
        UnderWayText.SceneObject.SetActive(!quest.Complete);
        DoneMark.SetActive(quest is { Complete: true, IsReceivable: false });
        Body.LocalScale = new(1, 1, 1);
    }

    /// <summary>The name of the tab in which such quests stand.</summary>
    private static string NameOf(QuestType type) => L10nManager.Localize($"UI_QUEST_{type.ToString().ToUpperInvariant()}");

    /// <summary>Takes the reward: the things fly to the bag, and the sheet folds up.</summary>
    private Co Receive()
    {
        var quest = _quest;
        ReceiveButton.Interactable = false;
        foreach (var cell in RewardViews.Cells.Where(cell => cell.IsActive))
        {
            Header.Take(cell.Icon);
            VFXController.CreateAndChaseCam("QuestRewardVFX", cell.Transform.Position);
        }

        yield return Body.Scale(new System.Numerics.Vector3(1, 0, 1), 0.3f);
        Widget.Find<QuestPopup>().Receive(quest);
    }
}
