namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class CelebratesPopup
{
    [Template("UI/Prefabs/UI_CelebratesPopup")]
    private static SceneObject Create() => Kit.Screen("UI_CelebratesPopup", null, page =>
    {
        page.Night();
        page.Image(At.Top(-120, 760, 760), "ui/rays/won").SceneObject.Add(new Spinner { SecondsPerTurn = 60 });
        var friend = page.Image(At.Top(62, 260, 260), "figure/pup");
        var title = page.Celebration(At.Top(296, 460, 84));
        title.Rays.Enabled = false;
        title.Label.Size = 36;
        var rewards = page.Rewards(At.Top(404, 700, 92), 84, 14);

        var menu = page.Add("Menu", At.Top(398, 240, 126));
        var sign = menu.Portrait(At.Top(0, 92, 92));
        var word = menu.Label(At.Bottom(-4, 240, 32), Look.Title.At(22));
        return new CelebratesPopup
        {
            TitleText = title.Label,
            ContinueText = page.Label(At.Bottom(44, 420, 28), Look.Caption.At(16)),
            NpcSkeletonGraphic = friend,
            QuestRewards = rewards,
            MenuContainer = menu.SceneObject,
            MenuImage = sign,
            MenuText = word,
        };
    });
}
