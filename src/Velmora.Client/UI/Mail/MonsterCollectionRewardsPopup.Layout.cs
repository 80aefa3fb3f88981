namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class MonsterCollectionRewardsPopup
{
    private const int Most = 5;

    [Template("UI/Prefabs/UI_MonsterCollectionRewardsPopup")]
    private static SceneObject Create() => Kit.Popup("UI_MonsterCollectionRewardsPopup", 540, 300, board =>
    {
        board.Rays(At.Top(0, 252, 252));
        board.Banner("UI_REWARDS", width: 240);
        board.Text(At.Across(40, 26, 30, 30), Look.Body, "UI_MONSTER_COLLECTION_MAIL_FORMAT");
        var row = board.Row(At.Across(84, 84, 30, 30), 12);
        return new MonsterCollectionRewardsPopup
        {
            ItemViews = [.. Enumerable.Range(0, Most).Select(_ => row.Cell(At.Size(82, 82)))],
            SubmitButton = board.TextButton(At.Bottom(28, 240, 60), "UI_RECEIVE"),
        };
    });
}
