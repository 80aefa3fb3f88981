namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class SeasonPassCouragePopup
{
    private const float Height = 50, Gap = 7;

    [Template("UI/Prefabs/UI_SeasonPassCouragePopup")]
    private static SceneObject Create() => Kit.Popup("UI_SeasonPassCouragePopup", 430, 80 + (3 * (Height + Gap)), box =>
    {
        box.Banner("UI_SEASONPASS_COURAGE", width: 270);
        var list = box.Column(At.Fill(30, 52, 30, 28), Gap);
        return new SeasonPassCouragePopup
        {
            Advanture = Line(list, "icon/battle", "UI_MENU_BATTLE"),
            Arena = Line(list, "icon/arena", "UI_MENU_ARENA"),
            Worldboss = Line(list, "icon/boss", "UI_MENU_WORLD_BOSS"),
        };
    });

    private static Label Line(Box list, string icon, string key)
    {
        var strip = list.Add("Line", At.Size(370, Height), new Image { Sprite = Assets.Load<Sprite>("ui/strip"), TakesHits = false });
        strip.Image(At.Left(14, 38, 38), icon);
        strip.Text(At.Fill(66, 0, 100, 2), Look.Heading.At(18), key);
        return strip.Label(At.Fill(0, 0, 20, 2), Look.Heal.At(23).To(Align.MiddleRight));
    }
}
