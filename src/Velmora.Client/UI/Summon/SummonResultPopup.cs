namespace Velmora.UI;

using R3;
using Velmora.Engine;

/// <summary>What a draw has brought, one thing after the other.</summary>
public sealed partial class SummonResultPopup : PopupWidget
{
    public required IReadOnlyList<ItemCell> summonItemViews { get; init; }

    public required PushButton drawAgainButton { get; init; }

    /// <summary>A draw is under way; the send says so.</summary>
    public required ReactiveValue<bool> IsSummoning { get; init; }

    public void Show(int count)
    {
        base.Show();
        StartRoutine(Present([.. summonItemViews.Take(count)]));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        drawAgainButton.SleepsWhile(IsSummoning);
    }

    private Co Present(IReadOnlyList<ItemCell> cells)
    {
        yield return Wait.Run(Reveal.OneByOne(cells, cell => cell.SceneObject.SetActive(true), pause: 1.1 / cells.Count));
        yield return Wait.Run(Reveal.Press());
        Close();
    }
}
