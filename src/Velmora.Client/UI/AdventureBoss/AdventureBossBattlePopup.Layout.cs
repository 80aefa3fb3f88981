namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class AdventureBossBattlePopup
{
    private const int FloorCount = 30;

    [Template("UI/Prefabs/UI_AdventureBossBattlePopup")]
    private static SceneObject Create() => Kit.Popup("UI_AdventureBossBattlePopup", 800, 516, box =>
    {
        box.Banner("UI_ADVENTURE_BOSS_ENTER", width: 236);
        var ways = box.Row(At.Along(24, 450, 0, 0), 16);
        var left = Side(ways);
        var right = Side(ways);
        var fight = left.Add("Contents", At.Fill());
        var shut = left.Add("Lock", At.Fill());
        shut.Surface(At.Fill(), "ui/strip/locked");
        var run = right.Add("Contents", At.Fill());
        var none = right.Add("None", At.Fill());
        none.Surface(At.Fill(), "ui/strip/locked");
        none.Nothing(At.Center(280, 170), "icon/speed", "UI_ADVENTURE_BOSS_BREAKTHROUGH_HINT");
        var gifts = Gifts(fight, 184, "UI_ADVENTURE_BOSS_FIRST_TIME");
        run.Text(At.TopLeft(22, 190, 320, 62), Look.Body.At(16).To(Align.TopLeft), "UI_ADVENTURE_BOSS_BREAKTHROUGH_HINT");
        return new AdventureBossBattlePopup
        {
            FirstClearItems = gifts,
            ChallengeContents = fight.SceneObject,
            ChallengeLockObj = shut.SceneObject,
            ChallengeLockText = shut.Nothing(At.Center(280, 170, 0, 30), "icon/key"),
            GotoUnlock = shut.TextButton(At.Bottom(18, 250, 58), "UI_ADVENTURE_BOSS_OPEN_FLOORS"),
            BreakThroughContent = run.SceneObject,
            BreakThroughNoContent = none.SceneObject,
            Challenge = MakeWay(fight, "UI_ADVENTURE_BOSS_CHALLENGE", "icon/battle", Dye.Amber),
            BreakThrough = MakeWay(run, "UI_ADVENTURE_BOSS_BREAKTHROUGH", "icon/speed", Dye.Heather),
        };
    });

    private static Box Side(Box ways) => ways.Surface(At.Size(366, 450), "ui/strip");

    private static TowerWay MakeWay(Box side, string key, string icon, Dye dye)
    {
        side.Image(At.TopLeft(18, 14, 72, 72), icon);
        side.Text(At.TopLeft(104, 14, 240, 34), Look.Heading.At(23), key);
        var lights = side.Row(At.Across(98, 18, 16, 16), 2);
        side.Text(At.TopLeft(22, 134, 160, 30), Look.Quiet.At(15), "UI_ADVENTURE_BOSS_UP_TO");
        var button = side.CostButton(At.Bottom(16, 326, 62), size: 25, dye: dye);
        button.Button.Says(key);
        return side.With(new TowerWay
        {
            FloorText = side.Label(At.TopLeft(104, 49, 240, 32), Look.Value.At(21)),
            MaxScore = side.Label(At.TopRight(22, 128, 180, 40), Look.Title.At(30).To(Align.MiddleRight)),
            Floors = [.. Enumerable.Range(0, FloorCount).Select(_ => lights.Image(At.Size(9, 9), "ui/stud/off"))],
            RandomItems = Gifts(side, 266, "UI_ADVENTURE_BOSS_FLOOR_GIFT"),
            Button = button,
        });
    }

    private static RewardRow Gifts(Box side, float top, string key)
    {
        side.Text(At.TopLeft(22, top, 200, 20), Look.Quiet, key);
        return side.Rewards(At.TopLeft(20, top + 22, 326, 54), 52, 8, Align.MiddleLeft);
    }
}
