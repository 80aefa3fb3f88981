namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class QelCollection
{
    private const float List = 224, Sheet = 268;

    [Template("UI/Prefabs/UI_QelCollection")]
    private static SceneObject Create() => Kit.Screen("UI_QelCollection", "place/den", page =>
    {
        page.Fireflies();
        var pet = page.Companion(At.Bottom(PetPieces.Nest, 0, 0), 1.55f);
        var back = page.Header("UI_PETS_TITLE");

        var list = page.Panel(At.DownLeft(18, List, 78, 18));
        list.Medals(At.TopLeft(22, 22, 112, 50), 50, 10, "icon/star", "icon/paw");
        list.Scroll(At.Fill(26, 86, 26, 24), out var content, 12);

        var sheet = page.Panel(At.BottomRight(18, 18, Sheet, 410));
        var name = sheet.Label(At.Across(30, 36, 22, 22), Look.Title.At(26));
        var grade = sheet.Label(At.Across(66, 24, 22, 22), Look.Caption);
        var level = sheet.Label(At.Across(98, 60, 22, 22), Look.Place.At(44));
        var words = sheet.Parchment(At.Fill(22, 172, 22, 106)).Label(At.Fill(18, 12, 18, 14), Look.Paper.At(17));
        var grow = sheet.MainButton(At.Along(24, 68, 18, 18));
        var call = new Box(grow.SceneObject).Badge(At.TopRight(-7, -9));
        call.Show();
        return new QelCollection
        {
            BackButton = back,
            QelButton = page.RoundButton(At.BottomLeft(18 + List + 14, 22, 58, 58), "icon/tree").Named("UI_QEL_SHOP"),
            SettingButton = page.RoundButton(At.BottomLeft(18 + List + 14 + 66, 22, 58, 58), "icon/gear").Named("UI_QEL_TITLE"),
            Scroll = content.With(new PetSlotScroll { CellTemplate = () => content.PetSlot(At.Size()) }),
            PetSkeletonGraphic = pet,
            InfoView = sheet.With(new PetInfoView { PetNameText = name, GradeText = grade }),
            DescriptionText = words,
            LockedButton = list.RoundButton(At.TopRight(22, 22, 50, 50), "ui/lock"),
            LevelUpButton = grow,
            LevelText = level,
            LevelUpNotification = call.SceneObject,
            Grown = sheet.Text(At.Along(24, 68, 18, 18), Look.Title.At(26), "UI_PET_GROWN"),
        };
    });
}
