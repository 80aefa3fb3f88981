namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class PetLevelUpResultScreen
{
    [Template("UI/Prefabs/UI_PetLevelUpResultScreen")]
    private static SceneObject Create() => Kit.Screen("UI_PetLevelUpResultScreen", "place/den", page =>
    {
        var (pet, words, banner, text, ok) = page.Celebrate("UI_PET_GREW");
        var levels = page.Row(At.Top(132, 400, 70), 20);
        var former = levels.Snug(Look.Place.At(34), 60);
        levels.Image(At.Size(32, 32), "icon/next");
        return new PetLevelUpResultScreen
        {
            PetSkeletonGraphic = pet,
            PetInfoView = words.PetInfo(banner),
            ContentText = text,
            CloseButton = ok,
            PrevLevelText = former,
            NewLevelText = levels.Snug(Look.Heal.At(46), 70),
        };
    });
}
