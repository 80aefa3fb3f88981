namespace Velmora.UI;

using Velmora.L10n;
using Velmora.Model.Item;

/// <summary>The smith takes the work and says what he thinks of it.</summary>
public sealed partial class CombinationLoadingScreen : WorkerScreen
{
    private bool _flies;
    private SpeechBubbleItemType _itemType;

    /// <summary>What the smith makes: he has a motion for each.</summary>
    public enum SpeechBubbleItemType
    {
        Equipment,
        Consumable,
        Rune,
        Aura,
    }

    /// <summary>The piece that the smith will make.</summary>
    public required ItemCell ItemView { get; init; }

    protected override Visit Visit => _itemType == SpeechBubbleItemType.Equipment
        ? new(Come: "Greeting", Stay: "Loop", Go: "Nod")
        : new(Come: $"Loop_{_itemType}", Stay: $"Loop_{_itemType}", Go: "Nod");

    protected override bool LeavesAtOnce => true;

    /// <summary>The smith takes the work; the piece flies to its slot on the bench.</summary>
    /// <param name="made">What will come of it.</param>
    /// <param name="blocks">How long it takes him.</param>
    /// <param name="most">How long it may take him where that is open.</param>
    public void Take(ItemBase made, long blocks, long most = 0)
    {
        var time = Numbers.Range(blocks.BlockRangeToCountdown(), Math.Max(blocks, most).BlockRangeToCountdown());
        ItemView.Show(made);
        Take(
            L10nManager.Localize(blocks > 0 ? "UI_COST_BLOCK" : "UI_COST_NO_BLOCK", time), flies: true,
            made.ItemType is ItemType.Consumable or ItemType.Material ? SpeechBubbleItemType.Consumable : SpeechBubbleItemType.Equipment);
    }

    /// <summary>For a work without a known result: the caller fills <see cref="ItemView"/>.</summary>
    public void Take(string quote, bool flies, SpeechBubbleItemType itemType)
    {
        _flies = flies;
        _itemType = itemType;
        ItemView.SceneObject.SetActive(true);
        SpeechBubble.Hide();
        Show();
        AnimateNPC(quote);
    }

    protected override void HandOver()
    {
        base.HandOver();
        if (_flies)
        {
            FlyToBench(ItemView.Icon, ItemView);
        }
    }
}
