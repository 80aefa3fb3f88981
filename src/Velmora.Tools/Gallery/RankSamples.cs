namespace Velmora.Tools.Gallery;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.State;
using Velmora.State;
using Velmora.UI;

internal static class RankSamples
{
    private static readonly string[] Best = ["Hazel", "Wren", "Bramble", "Oakley", "Sorrel", "Linnet"];

    public static IEnumerable<Page> All => [new("rank-experience", () => Stage.Draw(Experience))];

    private static void Experience(Box page)
    {
        SamplePlayer.Tell();
        var record = (Dictionary)new RankingInfo(States.Instance.CurrentAvatarState!).Serialize();
        page.RankingRewards(Px.At(820, 60, 400, 150));
        page.Panel(Px.At(60, 60, 700, 460)).ExpRanks(At.Fill(22)).UpdateData(Best.Select((hero, i) => new ExpRankCell.ViewModel(
            i + 1, new(record
                .SetItem("avatarAddress", new Address(new byte[20]).Serialize())
                .SetItem("avatarName", hero)
                .SetItem("armorId", (10200000 + (i * 10000)).Serialize())
                .SetItem("level", (212 - i).Serialize())
                .SetItem("exp", (4_812_000L - (i * 71_300)).Serialize())))));
    }
}
