namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class PetLevelUpResultScreen
{
    [Template("UI/Prefabs/UI_PetLevelUpResultScreen")]
    private static SceneObject Create() => Kit.Screen("UI_PetLevelUpResultScreen", "place/den", page =>
    {
        var (pet, words, banner, text, ok) = page.Celebrate("UI_PET_GREW");
        var levels = page.Add("Levels", At.Top(132, 400, 70));
        levels.Image(At.Center(32, 32), "icon/next");
        return new PetLevelUpResultScreen
        {
            PetSkeletonGraphic = pet,
            PetInfoView = words.PetInfo(banner),
            ContentText = text,
            CloseButton = ok,
            PrevLevelText = levels.Label(At.Left(0, 172, 60), Look.Place.At(34).To(Align.MiddleRight)),
            NewLevelText = levels.Label(At.Right(0, 170, 70), Look.Heal.At(46).To(Align.MiddleLeft)),
        };
    });
}
