namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class TheatreSamples
{
    public static IEnumerable<Page> All =>
    [
        Drawn.Of<CombinationResultScreen>("workshop-result-craft"), Drawn.Of<CombinationResultScreen>("workshop-result-covered", Covered),
        Drawn.Of<EnhancementResultScreen>("workshop-result-enhance"),
        Drawn.Of<EnhancementResultScreen>("workshop-result-closer", Closer),
        Drawn.Of<CustomCraftResultScreen>("workshop-result-design"),
    ];

    [Sample]
    private static void Fill(CombinationResultScreen view)
    {
        Only(view.TitleGreatSuccessObject, view.TitleSuccessObject, view.TitleFoodSuccessObject);
        var item = view.Result;
        item.ItemView.Sprite = Assets.Load<Sprite>(Goods.Icon(10141000));
        item.ItemNameText.Text = Goods.Name(10141000);
        item.MainStatText.Text = "ATK 383";
        item.CpText.Text = Numbers.Power(4_210);
        foreach (var (i, type, value, marks) in ((int, string, string, int)[])
            [(0, "SPD", "+42", 1), (1, "HIT", "+71", 2), (2, "ATK", "+16", 1)])
        {
            Show(view.ItemStatOptionViews[i], type, value, marks);
        }

        Show(view.ItemSkillOptionViews[0], "Ember Blow", "18%", 0);
        Hide(view.ItemStatOptionViews[3], view.ItemSkillOptionViews[1]);
        Hide([.. view.ItemOptionIconViews]);
    }

    /// <summary>Two gifts still wait under their cloths.</summary>
    private static void Covered(CombinationResultScreen view)
    {
        Only(view.TitleSuccessObject, view.TitleGreatSuccessObject);
        foreach (var gift in (CoveredItemOptionView[])[view.ItemStatOptionViews[2], view.ItemSkillOptionViews[0]])
        {
            gift.CoverLayer.SetActive(true);
            Hide([.. gift.OptionCountObjects]);
        }

        view.Result.CpText.Text = Numbers.Power(3_864);
    }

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

    [Sample]
    private static void Fill(CustomCraftResultScreen screen)
    {
        var view = screen.View;
        view.ItemView.Sprite = Assets.Load<Sprite>(Goods.Icon(10110000).Replace("10110000", "13101003"));
        view.ItemNameText.Text = "Wing of the First Leaf";
        view.BaseStatText.Text = "ATK 560";
        view.OptionCpText.Text = Numbers.Power(4_880);
        view.TopPercentText.Text = "Best 10%";
        foreach (var (i, type, value) in ((int, string, string)[])[(0, "HP", "+3,120"), (1, "DEF", "+204"), (2, "SPD", "+96")])
        {
            Show(view.OptionViews[i], type, value, 0);
        }

        Show(view.SkillView, "Clearing Sweep", "22%", 0);
        Hide(view.OptionViews[3]);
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
