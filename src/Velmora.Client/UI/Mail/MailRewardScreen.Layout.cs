namespace Velmora.UI;

using Velmora.Engine;

public partial class MailRewardScreen
{
    private const float Small = 78, Large = 112, Gap = 16;

    private static readonly Colour Night = new(0.06f, 0.04f, 0.12f, 0.8f);

    [Template("UI/Prefabs/UI_MailRewardScreen")]
    private static SceneObject Letters() =>
        Kit.Screen("UI_MailRewardScreen", null, page => Fill(page, Small, (title, content, hint, rewards) =>
            new MailRewardScreen { TitleTextObj = title, Content = content, PressToContinue = hint, RewardsObject = rewards }));

    [Template("UI/Prefabs/UI_RewardScreen")]
    private static SceneObject Rewards() => Kit.Screen("UI_RewardScreen", null, page => Fill(page, Large, (title, content, hint, rewards) =>
        new RewardScreen { TitleTextObj = title, Content = content, PressToContinue = hint, RewardsObject = rewards }));

    private static MailRewardScreen Fill(
        Box page, float cell, Func<Label, RectTransform, SceneObject, Func<MailRewards>, MailRewardScreen> screen)
    {
        page.Add("Night", At.Fill(-30), new Image { Colour = Night });
        var cloth = page.Celebration(At.Top(40, 440, 78)); // above the messages
        var content = page.Add("Content", At.Fill(60, 190, 60, 90), new HorizontalGroup
        {
            ControlsWidth = true,
            ControlsHeight = true,
            ExpandsWidth = true,
            ExpandsHeight = true,
        });
        // A ground of its own: buttons of the window behind may shine through there.
        var hint = page.Add("Hint", At.Bottom(28, 330, 40), new Image { Sprite = Assets.Load<Sprite>("ui/pill"), TakesHits = false });
        hint.Text(At.Fill(12, 0, 12, 1), Look.Caption.At(17), "UI_PRESS_TO_CONTINUE");
        return screen(cloth.Label, content.Rect, hint.SceneObject, () => Page(content, cell));
    }

    private static MailRewards Page(Box content, float cell)
    {
        var root = content.Add("MailRewards", At.Size(), new CanvasGroup(), new CenteredGridLayout
        {
            CellSize = new(cell, cell),
            Spacing = new(Gap, Gap),
            Alignment = Align.MiddleCenter,
        });
        return root.With(new MailRewards
        {
            CanvasGroup = root.SceneObject.Get<CanvasGroup>()!,
            Items = [.. Enumerable.Range(0, MaxItemCount).Select(_ => Item(root, cell))],
        });
    }

    private static MailRewardItemView Item(Box page, float cell)
    {
        var root = page.Add("Item", At.Size(cell, cell));
        var light = root.Image(At.Center(cell * 2.2f, cell * 2.2f), "ui/rays/won");
        return root.With(new MailRewardItemView { Effect = light.SceneObject, BaseItemView = root.Cell(At.Fill()) });
    }
}
