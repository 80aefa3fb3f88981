namespace Velmora.UI;

using Velmora.Engine;
using static Velmora.UI.AvatarInformationLayout;

public sealed partial class BattlePreparation
{
    public override IReadOnlyList<TutorialTarget> TutorialTargets => [new(TutorialTargetType.BattlePreparationStartButton, StartButton)];

    [Template("UI/Prefabs/UI_BattlePreparation")]
    private static SceneObject Create() => Kit.Screen("UI_BattlePreparation", null, page =>
    {
        var land = page.Scenery("chapter_01_01");
        var close = page.Header(out var name);
        name.Wraps = true; // on a narrow screen, hard lands with long names take two lines
        var information = page.AvatarInformation();
        var buff = Buff(page.Add("BonusBuff", At.BottomRight(Width - 62 + Margin, 118, 62, 62)));
        var sweep = page.Button(At.BottomRight(Margin, 122, 180, 52), Dye.Heather, size: 20);
        var boost = page.TextButton(At.BottomRight(Margin, 122, 180, 52), "UI_BOOSTER", Dye.Heather);
        var (start, block) = Start(page, "UI_BATTLE_EQUIPMENT_BLOCKED");
        return new BattlePreparation
        {
            Information = information,
            CloseButton = close,
            CloseButtonText = name,
            MarketButton = Market(information),
            StartButton = start,
            Particles = [page.Image(At.BottomRight(20, 84, 40, 40), "fx/firefly")],
            RandomBuffButton = buff,
            CoverToBlockClick = page.Add("Cover", At.Fill(), new Image { Colour = Colour.Clear }).SceneObject,
            SweepButton = sweep,
            BoostPopupButton = boost,
            Enemies = page.EnemyPlate(At.BottomRight(Margin, 190, Width, 66), information),
            HasBg = land,
            BlockStartingTextObject = block,
        };
    });

    private static BonusBuffButton Buff(Box place)
    {
        var button = place.RoundButton(At.Fill(), null).Named("UI_BUFF_BONUS");
        Box face = new(button.SceneObject.Find("Face")!);
        var back = face.Image(At.Fill(), "ui/medallion/plum");
        var star = face.Image(At.Fill(9), "icon/star").SceneObject;
        var ready = place.Image(At.Fill(-7), "ui/stud/glow").SceneObject;
        var chosen = face.Add("Chosen", At.Fill()).SceneObject;
        var count = place.Add("Stars", At.Bottom(-8, 58, 20), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false });
        return place.With(new BonusBuffButton
        {
            Button = button,
            BgImage = back,
            BuffIconImage = new Box(chosen).Image(At.Fill(9), null),
            StarCountText = count.Label(At.Fill(4, 0, 4, 1), Look.Caption.At(13)),
            NormalObject = star,
            AvailableObject = ready,
            BuffSelectedObject = chosen,
        });
    }
}
