namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class TheatreSamples
{
    public static IEnumerable<Page> All =>
    [
        Drawn.Of<EnhancementResultScreen>("workshop-result-enhance"),
        Drawn.Of<EnhancementResultScreen>("workshop-result-closer", Closer),
    ];

    [Sample]
    private static void Fill(EnhancementResultScreen view)
    {
        view.ShowLevels(hasRisen: true);
        Only(view.TitleSuccessObject, view.TitleGreatSuccessObject, view.TitleFailSuccessObject);
        view.Offer(wear: true);
        var item = view.Result;
        item.ItemView.Sprite = Assets.Load<Sprite>(Goods.Icon(10151000));
        item.ItemNameText.Text = Goods.Name(10151000);
        item.BeforeGradeText.Text = "+8";
        item.AfterGradeText.Text = "+9";
        item.CpText.Text = Numbers.Power(14_910);
        Show(view.ItemMainStatView, "ATK", Grown("1,210", 186), 0);
        foreach (var (i, type, value, gain) in ((int, string, string, int)[])[(0, "SPD", "158", 12), (1, "HIT", "338", 28)])
        {
            Show(view.ItemStatOptionViews[i], type, Grown(value, gain), 0);
        }

        Show(view.ItemSkillOptionViews[0], "Ember Blow", Grown("18%", 2), 0);
        Hide(view.ItemStatOptionViews[2], view.ItemStatOptionViews[3], view.ItemSkillOptionViews[1]);
    }

    /// <summary>What went into the fire was not enough for a level.</summary>
    private static void Closer(EnhancementResultScreen view)
    {
        view.ShowLevels(hasRisen: false);
        view.WayToLevel.Text = L10nManager.Localize("UI_WORKSHOP_WAY_TO_LEVEL", 12, 9);
        Show(view.ItemMainStatView, "ATK", "1,210", 0);
        Show(view.ItemStatOptionViews[0], "SPD", "158", 0);
        Show(view.ItemStatOptionViews[1], "HIT", "338", 0);
        Show(view.ItemSkillOptionViews[0], "Ember Blow", "18%", 0);
    }

    private static string Grown(string value, int gain) => $"{value} <size=70%><#3f7a4a>+{gain}</color></size>";

    private static void Show(CoveredItemOptionView gift, string type, string value, int marks)
    {
        gift.LeftText.Text = type;
        gift.RightText.Text = value;
        gift.CoverLayer.SetActive(false);
        Hide([.. gift.OptionCountObjects.Skip(marks)]);
    }

    private static void Only(SceneObject seen, params ReadOnlySpan<SceneObject> others)
    {
        foreach (var other in others)
        {
            other.SetActive(false);
        }

        seen.SetActive(true);
    }
}
