namespace Velmora.UI;

using System;
using Velmora.Art;
using Velmora.Engine;

public sealed partial class WorldMap
{
    private const float Unit = 640f / Picture.Height, Land = GreatTree.PlaceWidth / 190 * 220 * Unit;

    /// <summary>Bubbles of lands at the side lean to the middle, so that they stay on narrow screens.</summary>
    private static float LeanOf(int i) => Math.Clamp((640 - GreatTree.Places[i].X) / 7, -62, 62);

    [Template("UI/Prefabs/UI_WorldMap")]
    private static SceneObject Create() => Kit.Screen("UI_WorldMap", "place/map", page =>
    {
        var ground = page.Backdrop();
        var calm = page.Add("Calm", At.Fill());
        calm.Fireflies();
        var embers = page.Add("Embers", At.Fill());
        embers.Surface(At.Fill(0, 320, 0, -30), "ui/dusk").SceneObject.Get<Image>()!.Colour = new(1, 0.2f, 0.12f, 0.4f);
        var map = page.Ground().Add("Map", At.Center(Picture.Width * Unit, 640));
        WorldButton[] lands = [.. Enumerable.Range(0, GreatTree.Places.Length).Reverse().Select(i => World(map, i)).Reverse()];
        // No place that leads on lies where "Battle" was pressed in the village.
        var boss = Season(
            page, At.BottomLeft(100, 12, 112, 100), "icon/boss", "UI_ADVENTURE_BOSS", "NOTIFICATION_ADVENTURE_BOSS_REMAINIG_TIME");
        var tower = Season(page, At.Bottom(12, 86, 100), "icon/lantern", "UI_INFINITETOWER", "NOTIFICATION_INFINITE_TOWER_REMAINING_TIME");
        var dungeon = page.SignButton(At.BottomLeft(14, 12, 86, 100), "icon/pass", hints: true);
        dungeon.Label.Says("UI_EVENT_DUNGEON");
        var time = Time(dungeon);
        var close = page.Header("UI_CHOOSE_WORLD");
        return new WorldMap
        {
            CloseButton = close,
            WorldButtons = lands,
            NormalModeButton = Mode(page, 136, "UI_NORMAL"),
            HardModeButton = Mode(page, 18, "UI_HARD"),
            BackgroundImage = ground,
            NormalBackgroundSprite = ground.Sprite!,
            HardBackgroundSprite = Assets.Load<Sprite>("place/map/hard")!,
            NormalEffectObject = calm.SceneObject,
            HardEffectObject = embers.SceneObject,
            EventDungeon = dungeon,
            EventDungeonTime = time,
            Lands = map.With(new CanvasGroup()),
            HeroFigure = Hero(map),
            WorldMapAdventureBossButton = boss,
            WorldMapInfiniteTowerButton = tower,
        };
    });

    private static HeroStand Hero(Box map)
    {
        var stand = map.Add("Hero", At.Center(0, 0));
        stand.Rect.LocalScale = new(32, 32, 1);
        return stand.With(new HeroStand());
    }

    private static WorldButton World(Box map, int i)
    {
        var at = GreatTree.Places[i];
        var place = map.Add(
            $"World{i + 1}", At.Center(Land, Land * 0.8f, (at.X - (Picture.Width / 2f)) * Unit, ((Picture.Height / 2f) - at.Y) * Unit));
        var face = place.Add("Face", At.Fill());

        // In the picture of a land the middle of the meadow lies at 130 of 330.
        var awake = face.Image(At.Center(Land, Land * 1.5f, 0, -Land * 35 / 220), $"map/land/{i + 1}");
        place.With(new Image { Colour = Colour.Clear });
        var name = place.Add("Name", At.Bottom(-26, 144, 27), new Image { Sprite = Dye.Heather.Of("flag") });
        var cost = place.Add("Cost", At.Bottom(-52, 84, 26), new Image { Sprite = Assets.Load<Sprite>("ui/chip") });
        var button = place.With(new Button { Target = awake });
        place.With(new PressMotion { Face = face.Rect, Travel = 3 });
        return place.With(new WorldButton
        {
            Button = button,
            ColorImage = awake,
            WorldName = name.Label(At.Fill(8, 0, 8, 2), Look.Flag.At(15)),
            NameFlag = name.SceneObject.Get<Image>()!,
            HasNotificationImage = place.Badge(At.TopRight(24, 6), hints: true),
            LockImage = place.Image(At.Bottom(-6, 44, 44), "ui/lock").SceneObject,
            UnlockableImage = cost.SceneObject,
            OpenCostText = cost.Label(At.Fill(26, 0, 8, 1), Look.Caption.At(15)),
            Opening = place.Burst(At.Center(), "OpeningVFX", 0.35f),
            OpenStatusBubble = Bubble(place, cost, LeanOf(i)),
        });
    }

    private static WorldOpenStatusBubble Bubble(Box place, Box cost, float lean)
    {
        cost.Image(At.Left(1, 25, 25), "icon/crystal");
        var tag = place.Add(
            "OpenStatus", At.Top(-88, 242, 82, lean), new Image { Sprite = Assets.Load<Sprite>("ui/tag"), TakesHits = false });
        tag.Add("Tip", At.Bottom(-10, 20, 14, -lean), new Image { Sprite = Assets.Load<Sprite>("ui/tag/tip"), TakesHits = false });
        var condition = tag.Add("Condition", At.Across(32, 20, 16, 14));
        return tag.With(new WorldOpenStatusBubble
        {
            TitleText = tag.Label(At.Across(8, 22, 16, 14), Look.PaperTitle.At(16)),
            ConditionRow = condition.SceneObject,
            ConditionLabelText = condition.Label(At.Fill(0, 0, 62, 0), Look.PaperQuiet.At(13)),
            ConditionValueText = condition.Label(At.Fill(146, 0, 0, 0), Look.PaperValue.At(14).To(Align.MiddleRight)),
            PeriodLabelText = tag.Label(At.Across(51, 20, 16, 112), Look.PaperQuiet.At(13)),
            PeriodValueText = tag.Label(At.Across(51, 20, 130, 14), Look.PaperValue.At(14).To(Align.MiddleRight)),
        });
    }

    private static ListStrip Mode(Box page, float x, string key)
    {
        var strip = page.Strip(At.BottomRight(x, 22, 112, 46));
        strip.Label.Alignment = Align.MiddleCenter;
        strip.Label.Says(key);
        return strip;
    }

    private static WorldMapSeason Season(Box page, At at, string icon, string key, string timeKey)
    {
        var sign = page.SignButton(at, icon, hints: true);
        sign.Label.Says(key);
        Box button = new(sign.Button.SceneObject);
        var time = Time(sign);
        var chip = time.Whole;
        chip.Get<Image>()!.TakesHits = true;
        return sign.SceneObject.Add(new WorldMapSeason
        {
            WorldButton = sign,
            RemainingBlockIndexs = time,
            TimeButton = chip.Add(new Button { Target = chip.Get<Image>() }),
            TimeKey = timeKey,
            LoadingIndicator = button.Spinner(At.Fill(9)),
            PrevSeasonPopupBtn = button.RoundButton(At.TopLeft(-30, -14, 36, 36), "icon/quests"),
        });
    }

    /// <summary>The time left, on the lower rim of a sign.</summary>
    private static LabelledPart Time(SignButton sign)
    {
        var chip = new Box(sign.Button.SceneObject)
            .Add("Time", At.Bottom(-6, 84, 17), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false });
        return new(chip.SceneObject, chip.Label(At.Fill(4, 0, 4, 1), Look.Caption.At(12)));
    }
}
