namespace Velmora.UI;

using Velmora.ApiClient.SeasonPass;
using Velmora.Engine;

public sealed partial class SeasonPassCouragePopup
{
    private const float Height = 50, Gap = 7;

    private static readonly (ActionType Action, string Icon, string Key)[] OfAdventureBoss =
    [
        (ActionType.wanted, "icon/coin", "UI_ADVENTURE_BOSS_OFFER"),
        (ActionType.explore_adventure_boss, "icon/tree", "UI_ADVENTURE_BOSS_CHALLENGE"),
        (ActionType.sweep_adventure_boss, "icon/speed", "UI_ADVENTURE_BOSS_BREAKTHROUGH"),
    ];

    [Template("UI/Prefabs/UI_SeasonPassCouragePopup")]
    private static SceneObject Create() => Kit.Popup("UI_SeasonPassCouragePopup", 430, 113 + (7 * (Height + Gap)), box =>
    {
        box.Banner("UI_SEASONPASS_COURAGE", width: 270);
        var list = box.Column(At.Fill(30, 52, 30, 28), Gap);
        var stages = Line(list, "icon/battle", "UI_MENU_BATTLE");
        var arena = Line(list, "icon/arena", "UI_MENU_ARENA");
        var boss = Line(list, "icon/boss", "UI_MENU_WORLD_BOSS");
        Dictionary<ActionType, Label> others = new() { [ActionType.event_dungeon] = Line(list, "icon/pass", "UI_EVENT_DUNGEON") };
        list.Heading(At.Size(370, 26), "UI_SEASONPASS_ADVENTUREBOSS"); // the tower has a climb, too, which brings no courage
        foreach (var (action, icon, key) in OfAdventureBoss)
        {
            others.Add(action, Line(list, icon, key));
        }

        return new SeasonPassCouragePopup
        {
            Advanture = stages,
            Arena = arena,
            Worldboss = boss,
            OtherActions = others,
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
