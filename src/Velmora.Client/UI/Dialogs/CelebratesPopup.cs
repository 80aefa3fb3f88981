namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Quest;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI.Model;

/// <summary>A menu opens, a quest is done, or the smith learns something. Closes by itself, or with a press.</summary>
public sealed partial class CelebratesPopup : PopupWidget
{
    private const float RewardPause = 0.4f;

    private const string Sound = SfxCode.RewardItem;

    private static readonly Dictionary<string, string> Menus =
        new() { ["UI_MAIN_MENU_RANKING"] = "icon/arena", ["UI_WORLD_BOSS"] = "icon/boss" };

    private IReadOnlyList<Reward> _rewards = [];

    public required Label TitleText { get; init; }

    public required LabelledPart ContinueText { get; init; }

    /// <summary>The figure that cheers.</summary>
    public required Image NpcSkeletonGraphic { get; init; }

    public required RewardRow QuestRewards { get; init; }

    public required SceneObject MenuContainer { get; init; }

    public required Image MenuImage { get; init; }

    public required Label MenuText { get; init; }

    public required SceneObject RecipeArea { get; init; }

    public required RecipeCell RecipeCell { get; init; }

    /// <summary>As many stars as the grade of what the recipe makes.</summary>
    public required Stars GradeImages { get; init; }

    public required Label RecipeNameText { get; init; }

    public required Label RecipeOptionText { get; init; }

    public void Show(Quest quest, bool ignoreShowAnimation = false) => Show(
        quest,
        [
            .. quest.Reward.ItemMap.Where(item => TableSheets.Instance.MaterialItemSheet.ContainsKey(item.ItemId))
                .Select(item => new CountableItem(
                    ItemFactory.CreateMaterial(TableSheets.Instance.MaterialItemSheet[item.ItemId]), item.Count)),
        ],
        ignoreShowAnimation);

    /// <summary>Praises for a quest, and shows these things as its rewards.</summary>
    public void Show(Quest quest, IReadOnlyList<CountableItem> rewards, bool ignoreShowAnimation = false)
    {
        Celebrate(
            "UI_QUEST_COMPLETED", QuestRewards.SceneObject,
            [.. rewards.Select(reward => (Thing: reward.ItemBase.Value!, Count: reward.Count.Value))
                .Select(reward => new Reward($"UI/Icons/Item/{reward.Thing.Id}", reward.Thing.Grade, reward.Count))],
            ignoreShowAnimation);
        NotificationSystem.Tell("NOTIFICATION_QUEST_COMPLETE", quest.GetContent());
        if (States.Instance.CurrentAvatarState is { } avatar)
        {
            LocalLayerModifier.ReceiveQuest(quest.Id);
            ReactiveAvatarState.UpdateQuestList(avatar.QuestList);
        }
    }

    public void Show(string menuName, bool ignoreShowAnimation = false)
    {
        MenuImage.Sprite = Menus.TryGetValue(menuName, out var sign) ? Assets.Load<Sprite>(sign) : null;
        MenuText.Text = L10nManager.Localize(menuName);
        Celebrate("UI_NEW_MENU", MenuContainer, [], ignoreShowAnimation);
    }

    /// <summary>Praises for the crafting quest of this row.</summary>
    public void Show(CombinationEquipmentQuestSheet.Row row, bool ignoreShowAnimation = false)
    {
        if (States.Instance.CurrentAvatarState?.QuestList.OfType<CombinationEquipmentQuest>().FirstOrDefault(quest => quest.Id == row.Id)
            is { } quest)
        {
            Show(quest, ignoreShowAnimation);
        }
        else
        {
            QmDebug.LogError($"[{nameof(CelebratesPopup)}]The hero has no quest {row.Id}.");
        }
    }

    public void Show(EquipmentItemRecipeSheet.Row row, bool ignoreShowAnimation = false)
    {
        var made = row.GetResultEquipmentItemRow();
        RecipeCell.Show(row, checkLocked: false);
        GradeImages.Signs.ShowFirst(made.Grade);
        GradeImages.Value = made.Grade;
        RecipeNameText.Text = made.GetLocalizedName(hasColor: false);
        RecipeOptionText.Text = made.GetUniqueStat().OwnStatToString();
        Celebrate("UI_NEW_EQUIPMENT_RECIPE", RecipeArea, [], ignoreShowAnimation);
    }

    public override void Close(bool ignoreCloseAnimation = false)
    {
        AudioController.Instance.StopSfx(Sound);
        base.Close(ignoreCloseAnimation);
    }

    private void Celebrate(string title, SceneObject content, IReadOnlyList<Reward> rewards, bool ignoreShowAnimation)
    {
        TitleText.Text = L10nManager.Localize(title);
        ContinueText.Whole.SetActive(false);
        _rewards = rewards;
        foreach (var other in (SceneObject[])[QuestRewards.SceneObject, MenuContainer, RecipeArea])
        {
            other.SetActive(other == content);
        }

        QuestRewards.Show();
        Show(ignoreShowAnimation);
        AudioController.Instance.PlaySfx(Sound);
        NpcSkeletonGraphic.Transform.Punch(0.12f, 1.2f);
        StopRoutines();
        StartRoutine(Play());
        StartRoutine(Reveal.CloseWithPress(this));
    }

    private Co Play()
    {
        yield return Wait.While(() => AnimationState.Value == AnimationStateType.Showing);
        QuestRewards.Show([.. _rewards]);
        var cells = QuestRewards.Cells.Take(_rewards.Count).ToArray();
        Array.ForEach(cells, cell => cell.Transform.LocalScale = new(0, 0, 1));
        foreach (var cell in cells)
        {
            cell.Transform.Scale(1, 1).Ease(Ease.OutElastic);
            yield return Wait.Seconds(RewardPause);
        }

        ContinueText.Whole.SetActive(true);
        yield return Wait.Run(Reveal.CountDown(left => ContinueText.Text = L10nManager.Localize("UI_PRESS_TO_CONTINUE_FORMAT", left)));
        Close();
    }
}
