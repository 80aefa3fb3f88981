namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class SeasonPassCouragePopup
{
    [Template("UI/Prefabs/UI_SeasonPassCouragePopup")]
    private static SceneObject Create() => Kit.Popup("UI_SeasonPassCouragePopup", 430, 330, box =>
    {
        box.Banner("UI_SEASONPASS_COURAGE", width: 270);
        var list = box.Column(At.Fill(30, 52, 30, 28), 8);
        return new SeasonPassCouragePopup
        {
            Advanture = Line(list, "icon/battle", "UI_MENU_BATTLE"),
            Arena = Line(list, "icon/arena", "UI_MENU_ARENA"),
            Worldboss = Line(list, "icon/boss", "UI_MENU_WORLD_BOSS"),
            CloseButton = box.Close(),
        };
    });

    private static Label Line(Box list, string icon, string key)
    {
        var strip = list.Add("Line", At.Size(370, 74), new Image { Sprite = Assets.Load<Sprite>("ui/strip"), TakesHits = false });
        strip.Image(At.Left(14, 52, 52), icon);
        strip.Text(At.Fill(82, 0, 110, 2), Look.Heading.At(20), key);
        return strip.Label(At.Fill(0, 0, 20, 2), Look.Heal.At(27).To(Align.MiddleRight));
    }
}
