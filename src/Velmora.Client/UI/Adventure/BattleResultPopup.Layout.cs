namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class BattleResultPopup
{
    internal const float Rise = 32;

    private const float Beside = 190, Gains = 379;

    [Template("UI/Prefabs/UI_BattleResultPopup")]
    private static SceneObject Create() => Kit.Screen("UI_BattleResultPopup", null, page =>
    {
        page.Night();
        var outcome = page.Add("Outcome", At.Fill());
        var won = outcome.Triumph(At.Top(30), "UI_VICTORY");
        var lost = page.Triumph(At.Top(30), "UI_DEFEAT", isWon: false);
        var place = page.Label(At.TopLeft(24, 16, 360, 42), Look.Place.At(26).To(Align.MiddleLeft));

        var rewards = page.Add("Rewards", At.Bottom(124, 700, 138));
        var stars = outcome.Stars(At.Top(372, 160, 48), size: 46);
        var (exp, lesson) = Gain(outcome, -Beside, "icon/growth", "UI_EXPERIENCE");
        var (courage, _) = Gain(outcome, Beside, "contest/courage", "UI_COURAGE");
        var items = rewards.Rewards(At.Bottom(0, 700, 78), 72, 12);

        var grow = page.Add("Grow", At.Bottom(117, 460, 150));
        var hint = grow.Heading(At.Across(0, 26, 20, 20), "UI_RESULT_GROW");
        var ways = grow.Row(At.Bottom(0, 460, 104), 34);
        var craft = Way(ways, "icon/workshop", "UI_RESULT_CRAFT");
        var shop = Way(ways, "icon/bag", "UI_RESULT_SHOP");
        var gift = Way(ways, "icon/star", "UI_RESULT_STAR");

        var count = page.Label(At.Bottom(94, 640, 22), Look.Caption.At(14));
        var steps = page.Row(At.Bottom(18, 700, 70), 19);
        var home = steps.TextButton(At.Size(150, 54), "UI_MAIN", Dye.Heather);
        var next = steps.MainButton(At.Size(236, 70), size: 28);
        var again = steps.MainButton(At.Size(236, 70), size: 28);
        var refill = steps.MainButton(At.Size(236, 70), size: 28);
        next.Says("UI_RESULT_NEXT");
        refill.Says("UI_DAILY_REFILL");
        again.Says("UI_RESULT_REPEAT");
        return new BattleResultPopup
        {
            CanvasGroup = page.SceneObject.Get<CanvasGroup>()!,
            Outcome = outcome.Rect,
            VictoryImageContainer = won,
            DefeatImageContainer = lost,
            WorldStageId = place,
            EnableVictorys = [stars.SceneObject],
            EnableDefeats = [hint.Whole],
            CpUp = grow.SceneObject,
            RewardArea = rewards.SceneObject,
            StarRow = stars,
            WonText = outcome.Label(At.Top(Gains + 36, 180, 18), Look.Caption.At(13)),
            ExpText = exp,
            ExpNote = lesson,
            RewardItems = items,
            RecipeList = Recipes(page),
            StartRewards = Stars(page),
            BottomText = count,
            CloseButton = home,
            StagePreparationButton = steps.TextButton(At.Size(150, 54), "UI_RESULT_PREPARE", Dye.Heather),
            NextButton = next,
            RepeatButton = again,
            RefillButton = refill,
            ShopButton = shop,
            CraftButton = craft,
            StarButton = gift,
            PointCounter = page.TicketCounter(At.TopRight(20, 20, 150, 31), "icon/sap"),
            SeasonPassObjs = [courage.Whole],
            SeasonPassCourageAmount = courage,
        };
    });

    /// <summary>Beside the stars; after a defeat, which has none, below the name of the place.</summary>
    internal void PlaceGains(bool isWon)
    {
        Place(ExpText.Whole, -Beside, 0);
        Place(SeasonPassObjs[0], Beside, ExpText.Whole.ActiveSelf ? 62 : 0);

        void Place(SceneObject gain, float beside, float below)
        {
            var place = (RectTransform)gain.Transform;
            place.AnchorMin = place.AnchorMax = new(isWon ? 0.5f : 0, 1);
            place.AnchoredPosition = isWon ? new(beside, -Gains) : new(98, -66 - below);
        }
    }

    /// <summary>A gain beside the stars: experience or courage.</summary>
    private static (LabelledPart Amount, Label Note) Gain(Box page, float x, string icon, string key)
    {
        var amount = page.Gained(At.Top(Gains, 130, 34, x), icon);
        return (amount, new Box(amount.Whole).Text(At.Bottom(-20, 150, 18), Look.Caption.At(13), key));
    }

    private static SignButton Way(Box row, string icon, string key)
    {
        var sign = row.SignButton(At.Size(88, 100), icon, size: 72);
        sign.Label.Says(key);
        return sign;
    }

    /// <summary>The new recipes, at the right edge.</summary>
    private static RecipeItems Recipes(Box page)
    {
        var list = page.Column(At.TopRight(20, 96, 262, 260), 8);
        list.Heading(At.Size(262, 26), "UI_NEW_RECIPE");
        return new(list.SceneObject, [.. Enumerable.Range(0, 3).Select(_ => list.Entry(At.Size(262, 73)))]);
    }

    private static StarForMulti Stars(Box page)
    {
        var sheet = page.Parchment(At.TopLeft(20, 96, 236, 0));
        sheet.With(new VerticalGroup { Padding = new(18, 14, 18, 14), Spacing = 1, ControlsWidth = true, ExpandsWidth = true });
        sheet.With(new FitContent { FitsHeight = true });
        sheet.Text(At.Size(200, 24), Look.PaperValue.At(17), "UI_RESULT_STAR");
        sheet.Text(At.Size(200, 18), Look.PaperQuiet, "UI_STARS_GATHERED");
        var count = sheet.Label(At.Size(200, 34), Look.PaperValue.At(26));
        var lines = Enumerable.Range(0, 4).Select(wave =>
        {
            var line = sheet.Add("Line", At.Size(200, 26));
            line.Stars(At.Left(-2, 80, 24), size: 22).Value = wave;
            return new LabelledPart(line.SceneObject, line.Label(At.Fill(90, 0, 0, 0), Look.PaperValue.At(17).To(Align.MiddleRight)));
        });
        return new(sheet.SceneObject, count, [.. lines]);
    }
}
