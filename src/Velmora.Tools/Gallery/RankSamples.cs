namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class RankSamples
{
    private static readonly (string Name, string Address, Velmora.Art.HeroLook Look, string Level, string Power)[] Best =
    [
        ("Hazel", "0x91ac", Cast.Juniper, "212", "184,900"), ("Wren", "0x4f1a", Cast.Ivy, "208", "179,240"), ("Bramble", "0xd07e", Cast.Tamsin, "205", "171,030"),
        ("Oakley", "0x77d0", Cast.Oakley, "201", "166,480"), ("Sorrel", "0x1b9e", Cast.Fern, "199", "160,200"), ("Linnet", "0xc3a4", Cast.Ivy, "198", "158,710"),
    ];

    public static IEnumerable<Page> All =>
    [
        Views.Of<RankPopup>("rank-strength", behind: "place/lobby"),
        Views.Of<RankPopup>("rank-loading", Load, "place/lobby"),
        Views.Of<RankPopup>("rank-pieces", Pieces, "place/lobby", 1024, 768),
    ];

    [Sample]
    private static void Fill(RankPopup ranks)
    {
        Hide(ranks.preloadingObject, ranks.refreshButton);
        ranks.missingObject.SetActive(false);
        ranks.categoryDropdown.SetActive(false);
        Cast.Juniper.Enter(ranks.champion.Rect, "Win");
        ranks.championName.Text = Best[0].Name;
        (ranks.firstColumnText.Text, ranks.secondColumnText.Text) = ("Power", "Level");
        for (var i = 0; i < Best.Length; i++)
        {
            Show(ranks.cell(), i + 1, Best[i]);
        }

        Show(ranks.myInfoCell, 4812, ("Rowan", "0x6e02", Cast.Rowan, "124", "48,210"));
    }

    private static void Show(RankCellPanel cell, int? place, (string Name, string Address, Velmora.Art.HeroLook Look, string Level, string Power) who)
    {
        cell.rankImage.Place = place;
        cell.characterView.Show(Cast.Face(who.Look), who.Level);
        (cell.nicknameText.Text, cell.addressText.Text, cell.firstElementText.Text, cell.secondElementText.Text) = (who.Name, who.Address, who.Power, who.Level);
    }

    private static void Pieces(RankPopup ranks)
    {
        ranks.categoryToggles[3].IsOn = true;
        ranks.categoryDropdown.SetActive(true);
    }

    private static void Load(RankPopup ranks)
    {
        ranks.rankObject.SetActive(false);
        ranks.preloadingObject.SceneObject.SetActive(true);
        ranks.missingObject.SetActive(true);
        ranks.missingText.Text = "The lists are being written. This takes a moment.";
        Show(ranks.myInfoCell, null, ("Rowan", "0x6e02", Cast.Rowan, "124", "-"));
    }
}
