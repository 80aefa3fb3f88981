namespace Velmora.UI;

using Velmora.Engine;
using static Velmora.UI.AvatarInformationLayout;

public sealed partial class ArenaBattlePreparation
{
    private const float Aside = 296, Feet = -172;

    [Template("UI/Prefabs/UI_ArenaBattlePreparation")]
    private static SceneObject Create() => Kit.Screen("UI_ArenaBattlePreparation", "place/arena/duel", page =>
    {
        page.Fireflies();
        var player = Stand(page, -Aside);
        var enemy = Stand(page, Aside, looksBack: true);

        var (playerName, playerCp) = Fighter(page, -Aside, Dye.Moss);
        var (enemyName, enemyCp) = Fighter(page, Aside, Dye.Wine);
        page.Image(At.Center(132, 132, 0, 50), "icon/battle");
        var chip = page.Add(
            "Difference", At.Center(140, 36, 0, -36), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false });
        chip.Image(At.Left(8, 28, 28), "icon/power");
        var rays = page.Image(At.Bottom(-116, 320, 320), "ui/rays/won");
        var gear = page.SignButton(At.Center(82, 88, 0, -118), "icon/armor", size: 66, hints: true);
        gear.Label.Says("UI_ARENA_CHANGE_GEAR");
        var start = page.CostButton(At.Bottom(20, 340, 74), size: 28);
        start.Button.Says("UI_ARENA_FIGHT");
        var refusal = page.Parchment(At.Bottom(20, 330, 74));
        var (things, information, done) = Gear(page);
        var close = page.Header("UI_ARENA_DUEL");
        var cover = page.Add("Cover", At.Fill(), new Image { Colour = Colour.Clear });
        cover.SceneObject.SetActive(false);
        return new ArenaBattlePreparation
        {
            CloseButton = close,
            PlayerStand = player,
            EnemyStand = enemy,
            PlayerName = playerName,
            PlayerCp = playerCp,
            EnemyName = enemyName,
            EnemyCp = enemyCp,
            Difference = chip.Label(At.Fill(34, 0, 12, 1), Look.Amount.At(24)),
            GearButton = gear.Button,
            GearBadge = gear.Badge,
            GearPage = things,
            Information = information,
            GearDoneButton = done,
            StartButton = start,
            Particles = rays.SceneObject.Add(new Spinner { SecondsPerTurn = 40 }),
            CoverToBlockClick = cover.SceneObject,
            BlockStartingText = new(refusal.SceneObject, refusal.Label(At.Fill(16, 6, 16, 10), Look.Paper)),
        };
    });

    /// <summary>The page for the hero's equipment, which covers the duel.</summary>
    private static (SceneObject Page, AvatarInformation Information, PushButton Done) Gear(Box page)
    {
        var things = page.Add("Gear", At.Fill());
        things.Add("Ground", At.Fill(), new Cover { Sprite = Assets.Load<Sprite>("place/arena"), Until = Cover.Lamplight });
        var information = things.AvatarInformation();
        var done = things.MainButton(At.BottomRight(Margin, Margin, RightWidth - 8, 90), size: 28);
        return (things.SceneObject, information, done.Says("UI_OK"));
    }

    private static HeroStand Stand(Box page, float x, bool looksBack = false)
    {
        var stand = page.Add("Stand", At.Center(0, 0, x, Feet));
        stand.Rect.LocalScale = new(looksBack ? -124 : 124, 124, 1);
        return stand.With(new HeroStand());
    }

    private static (Label Name, Label Power) Fighter(Box page, float x, Dye dye)
    {
        var plate = page.Add(
            "Power", At.Center(232, 58, x, Feet - 62), new Image { Sprite = Assets.Load<Sprite>("ui/plate"), TakesHits = false });
        plate.Image(At.Left(28, 42, 42), "icon/power");
        var flag = page.Add("Name", At.Center(190, 34, x, Feet - 22), new Image { Sprite = dye.Of("flag"), TakesHits = false });
        return (
            flag.Label(At.Fill(16, 0, 16, 2), Look.Flag.At(18) with { Cuts = true }),
            plate.Label(At.Fill(70, 2, 30, 5), Look.Title.At(28)));
    }
}
