namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.UI;

internal static class SynthesisSamples
{
    public static IEnumerable<Page> All => [Views.Of<Synthesis>("workshop-synthesis")];

    private static readonly (string Grade, int Number, int Held, int Needed)[] Grades = [("Plain", 1, 2, 5), ("Fine", 2, 14, 5), ("Rare", 3, 23, 5), ("Epic", 4, 7, 4), ("Legendary", 5, 1, 3)];

    [Sample]
    private static void Fill(Synthesis view)
    {
        HeaderSamples.Over(view, AssetVisibleState.Synthesis);
        foreach (var (name, grade, held, needed) in Grades)
        {
            var (cell, times) = (view.synthesisScroll.cellTemplate(), held / needed);
            (cell.nameText.Text, cell.holdText.Text, cell.countBadge.Count) = (name, $"{held} here, {needed} for one", times);
            cell.gradeImage.Sprite = Assets.Load<Sprite>($"UI/Textures/item_bg_{grade}");
            new Box(cell.gradeImage.SceneObject).Image(At.Fill(8), "icon/aura").Colour = times > 0 ? Colour.White : new(0.6f, 0.5f, 0.8f, 0.6f);
            cell.activeBackgroundObject.SetActive(times > 0);
            cell.inactiveBackgroundObject.SetActive(times == 0);
        }

        var module = view.synthesisModule;
        for (var i = 0; i < 16; i++)
        {
            var cell = module.cellTemplate();
            if (i < 15)
            {
                cell.Show("icon/aura", 3);
            }
        }

        module.pendantItemIcon.Sprite = Assets.Load<Sprite>("icon/aura");
        module.impossibleSynthesisTextObj.SetActive(false);
        (module.numberSynthesisText.Text, module.successRateText.Text) = ("3 of 12 at once", "30%");
        module.synthesisButton.Ask(new Cost("icon/sap", 5));
    }
}
