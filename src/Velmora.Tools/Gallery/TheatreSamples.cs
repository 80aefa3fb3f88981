namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class TheatreSamples
{
    public static IEnumerable<Page> All =>
    [
        Views.Of<CombinationResultScreen>("workshop-result-craft"), Views.Of<CombinationResultScreen>("workshop-result-covered", Covered),
        Views.Of<EnhancementResultScreen>("workshop-result-enhance"),
        Views.Of<CustomCraftResultScreen>("workshop-result-design"),
    ];

    [Sample]
    private static void Fill(CombinationResultScreen view)
    {
        Only(view._titleGreatSuccessObject, view._titleSuccessObject, view._titleFoodSuccessObject);
        var item = view._resultItem;
        item.itemView.Sprite = Assets.Load<Sprite>(Goods.Icon(10141000));
        (item.itemNameText.Text, item.mainStatText.Text, item.cpText.Text) = (Goods.Name(10141000), "ATK 383", "CP 4,210");
        foreach (var (i, type, value, marks) in ((int, string, string, int)[])
            [(0, "SPD", "+42", 1), (1, "HIT", "+71", 2), (2, "ATK", "+16", 1)])
        {
            Show(view._itemStatOptionViews[i], type, value, marks);
        }

        Show(view._itemSkillOptionViews[0], "Ember Blow", "18%", 0);
        Hide(view._itemStatOptionViews[3], view._itemSkillOptionViews[1]);
        Hide([.. view._itemOptionIconViews]);
    }

    /// <summary>Two gifts still wait under their cloths.</summary>
    private static void Covered(CombinationResultScreen view)
    {
        Only(view._titleSuccessObject, view._titleGreatSuccessObject);
        foreach (var gift in (CoveredItemOptionView[])[view._itemStatOptionViews[2], view._itemSkillOptionViews[0]])
        {
            gift.cover.SetActive(true);
            Hide([.. gift._optionCountObjects]);
        }

        view._resultItem.cpText.Text = "CP 3,864";
    }

    [Sample]
    private static void Fill(EnhancementResultScreen view)
    {
        Only(view._titleSuccessObject, view._titleGreatSuccessObject, view._titleFailSuccessObject);
        var item = view._resultItem;
        item.itemView.Sprite = Assets.Load<Sprite>(Goods.Icon(10151000));
        (item.itemNameText.Text, item.beforeGradeText.Text, item.afterGradeText.Text, item.cpText.Text) =
            (Goods.Name(10151000), "+8", "+9", "CP 14,910");
        Show(view._itemMainStatView, "ATK", Grown("1,210", 186), 0);
        foreach (var (i, type, value, gain) in ((int, string, string, int)[])[(0, "SPD", "158", 12), (1, "HIT", "338", 28)])
        {
            Show(view._itemStatOptionViews[i], type, Grown(value, gain), 0);
        }

        Show(view._itemSkillOptionViews[0], "Ember Blow", Grown("18%", 2), 0);
        Hide(view._itemStatOptionViews[2], view._itemStatOptionViews[3], view._itemSkillOptionViews[1]);
    }

    [Sample]
    private static void Fill(CustomCraftResultScreen screen)
    {
        var view = screen.view;
        view.itemView.Sprite = Assets.Load<Sprite>(Goods.Icon(10110000).Replace("10110000", "13101003"));
        (view.itemNameText.Text, view.baseStatText.Text, view.optionCpText.Text, view.topPercentText.Text) =
            ("Wing of the First Leaf", "ATK 560", "CP 4,880", "Best 10%");
        foreach (var (i, type, value) in ((int, string, string)[])[(0, "HP", "+3,120"), (1, "DEF", "+204"), (2, "SPD", "+96")])
        {
            Show(view.optionViews[i], type, value, 0);
        }

        Show(view.skillView, "Clearing Sweep", "22%", 0);
        Hide(view.optionViews[3]);
    }

    private static string Grown(string value, int gain) => $"{value} <size=70%><#3f7a4a>+{gain}</color></size>";

    private static void Show(CoveredItemOptionView gift, string type, string value, int marks)
    {
        (gift._leftText.Text, gift._rightText.Text) = (type, value);
        gift.cover.SetActive(false);
        Hide([.. gift._optionCountObjects.Skip(marks)]);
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
