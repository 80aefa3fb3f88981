namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class AreaAttackCutscene
{
    private const float Height = 250, Lean = 5;

    [Template("UI/Prefabs/UI_AreaAttackCutscene")]
    private static SceneObject Create() => Kit.Screen("UI_AreaAttackCutscene", null, page =>
    {
        page.Night(0.45f);
        var place = page.Add("Place", At.Center(1700, Height));
        place.Rect.LocalEulerAngles = new(0, 0, Lean);
        var band = place.Add("Band", At.Fill(), new ClipRect());
        band.Add("Cloth", At.Fill(), new Image { Colour = 0x6a2346, TakesHits = false });
        band.Image(At.Center(1500, 1500, 18), "ui/rays/won");
        var stand = band.Add("Character", At.Center(0, 0, -130, -380));
        stand.Rect.LocalScale = new(265, 265, 1);
        stand.Rect.LocalEulerAngles = new(0, 0, -Lean);
        foreach (var edge in (At[])[At.Across(-5, 12), At.Along(-5, 12)])
        {
            place.Add("Edge", edge, new Image { Sprite = Assets.Load<Sprite>("ui/groove/brass"), TakesHits = false })
                .Add("Sap", At.Fill(2), new Image { Sprite = Dye.Amber.Of("liquid"), TakesHits = false });
        }

        return new AreaAttackCutscene { Band = place.Rect, Character = stand.Rect };
    });
}
