namespace Velmora.UI;

using Velmora.Engine;
using Velmora.LiveAssets;

public sealed partial class CombinationMain
{
    private const float Niche = 122, Sign = Niche + 16;

    /// <summary>The way from the middle to the two upper signs, between which the smith speaks.</summary>
    private const float Upper = 216;

    public override IReadOnlyList<TutorialTarget> TutorialTargets =>
    [
        new(TutorialTargetType.SummonEnteringButton, SummonButton),
        new(TutorialTargetType.CombinationUpgradeButton, UpgradeButton),
        new(TutorialTargetType.CombinationGrindButton, GrindButton),
        new(TutorialTargetType.CombinationRuneButton, RuneButton),
        new(TutorialTargetType.CustomCraftMenu, CustomCraftButton),
        new(TutorialTargetType.SynthesisMenu, SynthesisButton),
    ];

    [Template("UI/Prefabs/UI_CombinationMain")]
    private static SceneObject Create() => Kit.Screen("UI_CombinationMain", "place/workshop", page =>
    {
        var back = page.Header("UI_MENU_WORKSHOP");
        page.PaintAhead(At.Center(2, 2, -Upper, 136));
        var ground = page.Ground();
        var smith = Smithy.Stand(ground);
        var touch = ground.Add("Smith", At.Bottom(103, 170, 230, Smithy.Smith), new Image { Colour = Colour.Clear });
        touch.With(new Resident
        {
            Figure = smith, Touch = touch.With(new Button()), Hearts = ground.Burst(At.Bottom(320, 0, 0, Smithy.Smith), "EmotionHeartVFX"),
            Sparks = Smithy.Sparks(ground),
        });
        var summon = Place(page, -Upper, 136, "icon/summon", "UI_WORKSHOP_SUMMON");
        var temper = Place(page, -336, 8, "icon/temper", "UI_WORKSHOP_ENHANCE");
        var merge = Place(page, -332, -162, "icon/merge", "UI_WORKSHOP_SYNTHESIS");
        var rune = Place(page, Upper, 136, "icon/rune", "UI_WORKSHOP_RUNES");
        var design = Place(page, 336, 8, "icon/design", "UI_WORKSHOP_CUSTOM_CRAFT");
        var mill = Place(page, 332, -162, "icon/mill", "UI_MILL");
        var craft = page.MainButton(At.Bottom(14, 250, 84), size: 34);
        craft.Says("UI_WORKSHOP_CRAFT");
        var speech = page.SpeechBubble(At.Center(0, 0, Smithy.Smith, 32), "SPEECH_COMBINE_EQUIPMENT_");
        speech.Between = page.Add("Wall", At.Center((2 * Upper) - Sign, 2)).Rect;
        return new CombinationMain
        {
            SummonButton = summon.Button,
            CombineButton = craft,
            UpgradeButton = temper.Button,
            GrindButton = mill.Button,
            RuneButton = rune.Button,
            CustomCraftButton = design.Button,
            SynthesisButton = merge.Button,
            CloseButton = back,
            CraftNotificationImage = new Box(craft.Whole).Badge(At.TopRight(-4, -5), hints: true),
            RuneNotificationImage = rune.Badge,
            SummonNotificationImage = summon.Badge,
            CustomCraftNotificationImage = design.Badge,
            SpeechBubble = speech,
            LockObjects =
            [
                Lock(temper, GameConfig.RequiredStage.Enhancement), Lock(rune, GameConfig.RequiredStage.Rune),
                Lock(mill, GameConfig.RequiredStage.Grind), Lock(design, GameConfig.RequiredStage.CustomCraft),
            ],
        };
    });

    /// <summary>A hole in the wall with one thing in it, and its name on a cloth below.</summary>
    private static SignButton Place(Box page, float x, float y, string icon, string key)
    {
        var root = page.Add("Place", At.Center(Sign, Niche + 22, x, y));
        var button = root.Add("Button", At.Top(0, Niche, Niche));
        var face = button.Add("Face", At.Fill());
        var hole = face.Add(new Image { Sprite = Assets.Load<Sprite>("ui/niche") }, At.Fill(), null, null);
        var thing = face.Image(At.Center(80, 80, 0, 2), icon);
        button.With(new PressMotion { Face = face.Rect, Travel = 3 });
        var cloth = root.Add("Name", At.Bottom(-6, 130, 32), new Image { Sprite = Dye.Wine.Of("flag"), TakesHits = false });
        return root.With(new SignButton
        {
            Button = button.With(new Button { Target = hole }),
            Label = cloth.Label(At.Fill(16, 0, 16, 1), Look.Flag).Says(key),
            Icon = thing,
            Badge = button.Badge(At.TopRight(2, 2), hints: true),
            Cover = button.LockCover(round: true, foot: 6),
        });
    }

    private static LockObject Lock(SignButton place, int stage) => new(place.Cover.SceneObject, stage, place.Button);
}
