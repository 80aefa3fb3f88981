namespace Velmora.UI;

using Velmora.L10n;
using Velmora.Model.Item;

/// <summary>The smith takes the work and says what he thinks of it.</summary>
public sealed partial class CombinationLoadingScreen : WorkerScreen
{
    private bool _flies;

    /// <summary>The piece that the smith will make.</summary>
    public required ItemCell ItemView { get; init; }

    protected override Visit Visit => new(Come: "Greeting", Stay: "Loop", Go: "Nod");

    /// <summary>The smith takes the work; the piece flies to its slot on the bench.</summary>
    /// <param name="made">What will come of it.</param>
    /// <param name="blocks">How long it takes him.</param>
    /// <param name="most">How long it may take him where that is open.</param>
    public void Take(ItemBase made, long blocks, long most = 0)
    {
        var time = Numbers.Range(blocks.BlockRangeToCountdown(), Math.Max(blocks, most).BlockRangeToCountdown());
        ItemView.Show(made);
        Take(L10nManager.Localize(blocks > 0 ? "UI_COST_BLOCK" : "UI_COST_NO_BLOCK", time), flies: true);
    }

    /// <summary>For a work without a known result: the caller fills <see cref="ItemView"/>.</summary>
    public void Take(string quote, bool flies)
    {
        _flies = flies;
        ItemView.SceneObject.SetActive(true);
        Show();
        AnimateNPC(quote);
    }

    protected override void HandOver()
    {
        base.HandOver();
        if (_flies && !Find<CraftResultPopup>().IsActive()) // the flying picture would cross the open result
        {
            FlyToBench(ItemView.Icon, ItemView);
        }
    }
}
