namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class CelebratesPopup
{
    [Template("UI/Prefabs/UI_CelebratesPopup")]
    private static SceneObject Create() => Kit.Screen("UI_CelebratesPopup", null, page =>
    {
        page.Night();
        page.Burst(At.Center(), "PraiseVFX", isSteady: true);
        page.Image(At.Top(-120, 760, 760), "ui/rays/won").SceneObject.Add(new Spinner { SecondsPerTurn = 60 });
        var friend = page.Image(At.Top(62, 260, 260), "figure/pup");
        var title = page.Celebration(At.Top(296, 460, 84));
        title.Rays.Enabled = false;
        title.Label.Size = 36;
        var rewards = page.Rewards(At.Top(404, 700, 92), 84, 14);

        var menu = page.Add("Menu", At.Top(398, 240, 126));
        var sign = menu.Portrait(At.Top(0, 92, 92));
        var word = menu.Label(At.Bottom(-4, 240, 32), Look.Title.At(22));

        var recipe = page.Add("Recipe", At.Top(412, 430, 132));
        recipe.Surface(At.Fill(-16, -8, -16, -8), "ui/chip"); // so that the piece is told from what lies in the dark
        var cell = recipe.RecipeCell(At.TopLeft(0, 0, 132, 132), 132, onTray: false);
        cell.GradeEffectObject.Enabled = false;
        var stars = recipe.Stars(At.Fill(150, 6, 0, 100), count: 7, size: 26);
        stars.SceneObject.Get<HorizontalGroup>()!.Alignment = Align.MiddleLeft;
        return new CelebratesPopup
        {
            TitleText = title.Label,
            ContinueText = page.Countdown(),
            NpcSkeletonGraphic = friend,
            QuestRewards = rewards,
            MenuContainer = menu.SceneObject,
            MenuImage = sign,
            MenuText = word,
            RecipeArea = recipe.SceneObject,
            RecipeCell = cell,
            GradeImages = stars,
            RecipeNameText = recipe.Label(At.Fill(150, 38, 0, 54), Look.Title.At(26).To(Align.MiddleLeft)),
            RecipeOptionText = recipe.Label(At.Fill(150, 82, 0, 22), Look.Caption.At(18).To(Align.MiddleLeft)),
        };
    });
}
