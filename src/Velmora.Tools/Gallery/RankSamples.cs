namespace Velmora.Tools.Gallery;

using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class RankSamples
{
    private static readonly (string Name, Velmora.Art.HeroLook Look, string Level, string Power)[] Best =
    [
        ("Hazel", Cast.Juniper, "212", "184,900"), ("Wren", Cast.Ivy, "208", "179,240"), ("Bramble", Cast.Tamsin, "205", "171,030"),
        ("Oakley", Cast.Oakley, "201", "166,480"), ("Sorrel", Cast.Fern, "199", "160,200"), ("Linnet", Cast.Ivy, "198", "158,710"),
    ];

    public static IEnumerable<Page> All =>
    [
        Views.Of<RankPopup>("rank-strength", behind: "place/lobby"),
        Views.Of<RankPopup>("rank-loading", Load, "place/lobby"),
        Views.Of<RankPopup>("rank-narrow", behind: "place/lobby", width: 1024, height: 768),
    ];

    [Sample]
    private static void Fill(RankPopup ranks)
    {
        Hide(ranks.PreloadingObject, ranks.RefreshButton);
        ranks.MissingObject.SetActive(false);
        Cast.Juniper.Enter(ranks.Champion.Rect, "Win");
        ranks.ChampionName.Text = Best[0].Name;
        ranks.FirstColumnText.Text = "Power";
        for (var i = 0; i < Best.Length; i++)
        {
            Show(ranks.NewCell(), i + 1, Best[i]);
        }

        Show(ranks.MyInfoCell, 4812, ("Rowan", Cast.Rowan, "124", "48,210"));
    }

    private static void Show(RankCellPanel cell, int? place, (string Name, Velmora.Art.HeroLook Look, string Level, string Power) who)
    {
        cell.RankImage.Place = place;
        cell.CharacterView.Show(Cast.Face(who.Look), who.Level);
        cell.NicknameText.Text = who.Name;
        cell.FirstElementText.Text = who.Power;
    }

    private static void Load(RankPopup ranks)
    {
        ranks.RankObject.SetActive(false);
        ranks.PreloadingObject.SceneObject.SetActive(true);
        ranks.MissingObject.SetActive(true);
        ranks.MissingText.Text = "The lists are being written. This takes a moment.";
        Show(ranks.MyInfoCell, null, ("Rowan", Cast.Rowan, "124", "-"));
    }
}
