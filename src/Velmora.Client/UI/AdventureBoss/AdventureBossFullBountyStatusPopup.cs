namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.State;

/// <summary>Everybody who offers something, the most generous first.</summary>
public sealed partial class AdventureBossFullBountyStatusPopup : PopupWidget
{
    public required ScrollView scrollView { get; init; }

    public required Func<BountyCell> cell { get; init; }

    public required BountyCell myBountyCell { get; init; }

    public required Button closeButton { get; init; }

    private readonly List<BountyCell> _cells = [];

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        scrollView.Position = default;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(Game.instance.AdventureBossData.Season.Subscribe(ShowBoard));
    }

    private void ShowBoard(AdventureBossSeason? season)
    {
        var all = season?.Bounties.Investors.OrderByDescending(investor => investor.Price).ToList() ?? [];
        _cells.Fill(cell, all.Index(), (view, entry) => view.Show(entry.Index + 1, entry.Item));
        if (season?.Investor is { } mine)
        {
            myBountyCell.Show(all.IndexOf(mine) + 1, mine);
        }
        else
        {
            myBountyCell.Show(0, new(default, States.Instance.CurrentAvatarState?.name ?? string.Empty, default) { Count = 0 });
        }
    }
}
