namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class PetLevelUpResultScreen
{
    [Template("UI/Prefabs/UI_PetLevelUpResultScreen")]
    private static SceneObject Create() => Kit.Screen("UI_PetLevelUpResultScreen", "place/den", page =>
    {
        var (pet, words, banner, text, ok) = page.Celebrate("UI_PET_GREW");
        var levels = page.Add("Levels", At.Top(132, 400, 70));
        levels.Image("icon/next", At.Center(32, 32));
        return new PetLevelUpResultScreen
        {
            petSkeletonGraphic = pet,
            petInfoView = words.PetInfo(banner),
            contentText = text,
            closeButton = ok,
            prevLevelText = levels.Label(Look.Place.At(34).To(Align.MiddleRight), At.Left(0, 172, 60)),
            newLevelText = levels.Label(Look.Heal.At(46).To(Align.MiddleLeft), At.Right(0, 170, 70)),
        };
    });
}
