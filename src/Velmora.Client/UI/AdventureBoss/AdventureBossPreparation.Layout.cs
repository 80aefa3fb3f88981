namespace Velmora.UI;

using Velmora.Engine;
using static Velmora.UI.AvatarInformationLayout;

public sealed partial class AdventureBossPreparation
{
    [Template("UI/Prefabs/UI_AdventureBossPreparation")]
    private static SceneObject Create() => Kit.Screen("UI_AdventureBossPreparation", "place/tower", page =>
    {
        var floor = page.Image(At.Bottom(-267, 957, 383, 46), "tower/awake");
        var close = page.Header(out var name);
        var information = page.AvatarInformation();
        var (start, block) = Start(page, "UI_BATTLE_EQUIPMENT_BLOCKED");
        return new AdventureBossPreparation
        {
            Information = information,
            CloseButton = close,
            CloseButtonText = name,
            MarketButton = Market(information),
            StartButton = start,
            Particles = [page.Image(At.BottomRight(20, 84, 40, 40), "fx/firefly")],
            CoverToBlockClick = page.Add("Cover", At.Fill(), new Image { Colour = Colour.Clear }).SceneObject,
            BlockStartingTextObject = block,
            Enemies = page.EnemyPlate(At.BottomRight(Margin, 122, Width, 66), information),
            HasBg = floor.SceneObject,
        };
    });
}
