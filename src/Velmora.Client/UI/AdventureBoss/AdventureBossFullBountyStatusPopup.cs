namespace Velmora.UI;

using R3;
using Velmora.Game;
using Velmora.State;

/// <summary>Lists everybody who has offered a bounty, the most generous first.</summary>
public sealed partial class AdventureBossFullBountyStatusPopup : PopupWidget
{
    public required BountyScroll ScrollView { get; init; }

    public required BountyCell MyBountyCell { get; init; }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(Game.Instance.AdventureBossData.Season.Subscribe(ShowBoard));
        ScrollView.JumpTo(0);
    }

    private void ShowBoard(AdventureBossSeason? season)
    {
        var all = season?.Bounties.Investors.OrderByDescending(investor => investor.Price).ToList() ?? [];
        var mine = season.OwnBounty();
        var nameOf = BountyNames.Among([.. all, mine]);
        ScrollView.UpdateData(all.Select((investor, i) => (i + 1, nameOf(investor), investor)));
        MyBountyCell.UpdateContent((all.IndexOf(mine) + 1, nameOf(mine), mine));
    }
}
