namespace Velmora.Tools.Gallery;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.L10n;
using Velmora.Model.State;
using Velmora.State;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class RankSamples
{
    private static readonly (string Name, Velmora.Art.HeroLook Look, string Level, string Power)[] Best =
    [
        ("Hazel", Cast.Juniper, "212", "184,900"), ("Wren", Cast.Ivy, "208", "179,240"), ("Bramble", Cast.Tamsin, "205", "171,030"),
        ("Oakley", Cast.Oakley, "201", "166,480"), ("Sorrel", Cast.Fern, "199", "160,200"), ("Linnet", Cast.Ivy, "198", "158,710"),
    ];

    /// <summary>Of the best, and one's own.</summary>
    private static readonly int[] Blades = [13140000, 13140000, 13130000, 13120000, 13110000, 13100000, 10151001];

    public static IEnumerable<Page> All =>
    [
        Drawn.Of<RankPopup>("rank-strength", behind: "place/lobby"),
        Drawn.Of<RankPopup>("rank-crafted", Crafted, "place/lobby"),
        Drawn.Of<RankPopup>("rank-weapons", Weapons, "place/lobby"),
        Drawn.Of<RankPopup>("rank-weapons-narrow", Weapons, "place/lobby", width: 1024, height: 768),
        Drawn.Of<RankPopup>("rank-nobody", Nobody, "place/lobby"),
        Drawn.Of<RankPopup>("rank-loading", Load, "place/lobby"),
        Drawn.Of<RankPopup>("rank-narrow", behind: "place/lobby", width: 1024, height: 768),
        new("rank-experience", () => Stage.Draw(Experience)),
    ];

    [Sample]
    private static void Fill(RankPopup ranks)
    {
        Hide(ranks.PreloadingObject, ranks.RefreshButton);
        Hide(ranks.SecondColumnText, ranks.EquipmentToggles[0].Group!);
        ranks.MissingObject.SetActive(false);
        Cast.Juniper.Enter(ranks.Champion.Rect, "Win");
        ranks.ChampionName.Text = Best[0].Name;
        ranks.FirstColumnText.Text = L10nManager.Localize("UI_CP");
        for (var i = 0; i < Best.Length; i++)
        {
            Show(ranks.NewCell(), i + 1, Best[i]);
        }

        Show(ranks.MyInfoCell, 4812, ("Rowan", Cast.Rowan, "124", "48,210"));
        ranks.MyInfoCell.ShowPiece(L10nManager.Localize("UI_RANK_POWER_SOON", "52,340"));
    }

    private static void Show(RankCellPanel cell, int? place, (string Name, Velmora.Art.HeroLook Look, string Level, string Power) who)
    {
        cell.RankImage.Place = place;
        cell.CharacterView.Show(Cast.Face(who.Look), who.Level);
        cell.NicknameText.Text = who.Name;
        cell.FirstElementText.Text = who.Power;
    }

    private static void Crafted(RankPopup ranks)
    {
        ranks.CategoryToggles[2].SetSilently(true);
        ranks.FirstColumnText.Text = L10nManager.Localize("UI_COUNTS_CRAFTED");
        foreach (var (i, cell) in ranks.RankScroll.SceneObject.GetAllInChildren<RankCellPanel>().Index())
        {
            cell.FirstElementText.Text = $"{1204 - (i * 97):N0}";
            if (i == 3)
            {
                foreach (var own in (RankCellPanel[])[cell, ranks.MyInfoCell])
                {
                    Show(own, i + 1, ("Rowan", Cast.Rowan, "124", cell.FirstElementText.Text));
                    own.IsOwn = true;
                }
            }
        }
    }

    private static void Weapons(RankPopup ranks)
    {
        ranks.CategoryToggles[3].SetSilently(true);
        ranks.SecondColumnText.SceneObject.SetActive(true);
        ranks.EquipmentToggles[0].Group!.SceneObject.SetActive(true);
        foreach (var (i, cell) in ranks.RankScroll.SceneObject.GetAllInChildren<RankCellPanel>().Append(ranks.MyInfoCell).Index())
        {
            cell.ShowPiece(Goods.Row(Blades[i]).GetLocalizedName(level: 9 - i));
            cell.FirstElementText.Text = $"{84_310 - (i * 9_120):N0}";
        }
    }

    private static void Nobody(RankPopup ranks)
    {
        Load(ranks);
        ranks.CategoryToggles[2].SetSilently(true);
        Hide(ranks.PreloadingObject);
        ranks.MissingText.Text = L10nManager.Localize("UI_RANK_NONE");
    }

    private static void Experience(Box page)
    {
        SamplePlayer.Tell();
        var record = (Dictionary)new RankingInfo(States.Instance.CurrentAvatarState!).Serialize();
        page.RankingRewards(Px.At(820, 60, 400, 150));
        page.Panel(Px.At(60, 60, 700, 460)).ExpRanks(At.Fill(22)).UpdateData(Best.Select((hero, i) => new ExpRankCell.ViewModel(
            i + 1, new(record
                .SetItem("avatarAddress", new Address(new byte[20]).Serialize())
                .SetItem("avatarName", hero.Name)
                .SetItem("armorId", (10200000 + (i * 10000)).Serialize())
                .SetItem("level", (212 - i).Serialize())
                .SetItem("exp", (4_812_000L - (i * 71_300)).Serialize())))));
    }

    private static void Load(RankPopup ranks)
    {
        ranks.RankObject.SetActive(false);
        ranks.PreloadingObject.SceneObject.SetActive(true);
        ranks.MissingObject.SetActive(true);
        ranks.MissingText.Text = L10nManager.Localize("UI_PRELOADING_MESSAGE");
        Show(ranks.MyInfoCell, null, ("Rowan", Cast.Rowan, "124", "-"));
    }
}
