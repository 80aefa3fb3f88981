namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class GrindSamples
{
    public static IEnumerable<Page> All => [Views.Of<Grind>("workshop-grind")];

    private static readonly int[] Pieces = [10110000, 10111000, 10112000, 10113000, 10114000, 10120000, 10121000, 10122000, 10123000, 10124000, 10130000, 10131000, 10132000, 10133000, 10134000, 10140000];

    [Sample]
    private static void Fill(Grind view)
    {
        HeaderSamples.Over(view, AssetVisibleState.Combination);
        var module = view.grindModule;
        (module.grindInventory.gradeFilter.Options, module.grindInventory.elementalFilter.Options) = (["All grades"], ["All elements"]);
        for (var i = 0; i < Pieces.Length; i++)
        {
            var cell = module.grindInventory.cellTemplate();
            cell.Put(Pieces[i], marks: i < 5 ? CellMarks.Taken : CellMarks.None);
        }

        for (var i = 0; i < 6; i++)
        {
            var cell = module.scroll.cellTemplate();
            if (i < 5)
            {
                cell.Put(Pieces[i]);
            }
        }

        foreach (var (i, icon, text) in ((int, string, string)[])[(0, "icon/crystal", "1,284"), (1, Goods.Icon(303101), "× 12"), (2, Goods.Icon(306011), "× 6"), (3, Goods.Icon(600301), "× 2")])
        {
            (module.grindRewards[i].iconImage.Sprite, module.grindRewards[i].rewardTweener.Text) = (Assets.Load<Sprite>(icon), text);
        }

        Hide(module.grindRewards[4]);
        (module.stakingBonus.stakingLevelText.Text, module.stakingBonus.stakingBonusText.Text) = ("Savings 3", "+20%");
        module.grindButton.Ask(new Cost("icon/sap", 5));
    }
}
