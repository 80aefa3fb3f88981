namespace Velmora.UI.Model;

using System.Numerics;
using Libzarn.Types.Assets;
using R3;
using Velmora.Battle;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>A thing, a rune or an amount in the bag, and all that its cell marks.</summary>
public sealed class InventoryItem
{
    private long? _power;

    public InventoryItem(ItemBase itemBase, int count, bool limited, bool tradable)
    {
        ItemBase = itemBase;
        (Count.Value, LevelLimited.Value, Tradable.Value) = (count, limited, tradable);
    }

    public InventoryItem(RuneState runeState)
    {
        RuneState = runeState;
        Count.Value = 1;
    }

    public InventoryItem(FungibleAssetValue fungibleAssetValue)
    {
        FungibleAssetValue = fungibleAssetValue;
        Count.Value = (int)BigInteger.Min(fungibleAssetValue.MajorUnit, int.MaxValue);
        Tradable.Value = RestrictionHelper.CanRegisterCurrency(fungibleAssetValue.Currency);
        DimObjectEnabled.Value = Count.Value < 1;
    }

    public ItemBase? ItemBase { get; }

    public RuneState? RuneState { get; }

    public FungibleAssetValue FungibleAssetValue { get; }

    /// <summary>The power, computed once: a changed thing gets a new entry.</summary>
    public long Power => _power ??= this switch
    {
        { ItemBase: ItemUsable usable } => CPHelper.GetCP(usable),
        { ItemBase: Costume costume } => CPHelper.GetCP(costume, TableSheets.Instance.CostumeStatSheet),
        { RuneState: { } rune } => rune.GetRuneCp(),
        _ => 0,
    };

    public ReactiveValue<int> Count { get; } = new(0);

    /// <summary>Shown in the window for selling.</summary>
    public bool IsForSale { get; init; }

    /// <summary>Whether the thing asks for a higher level than the hero's, or is in no table any more.</summary>
    public ReactiveValue<bool> LevelLimited { get; } = new(false);

    public ReactiveValue<bool> Equipped { get; } = new(false);

    public ReactiveValue<bool> Tradable { get; } = new(false);

    /// <summary>Whether the thing is of no use in the present window.</summary>
    public ReactiveValue<bool> DimObjectEnabled { get; } = new(false);

    public ReactiveValue<bool> Selected { get; } = new(false);

    /// <summary>Whether the thing was put in elsewhere already.</summary>
    public ReactiveValue<bool> Taken { get; } = new(false);

    /// <summary>Whether the thing fits the place that the player wants to fill.</summary>
    public ReactiveValue<bool> Focused { get; } = new(false);

    /// <summary>Whether the thing is better than what is worn.</summary>
    public ReactiveValue<bool> HasNotification { get; } = new(false);

    /// <summary>Tells once at the start, and whenever a mark changes.</summary>
    public Observable<Unit> Changed => Observable
        .Merge(LevelLimited.Skip(1), Equipped.Skip(1), DimObjectEnabled.Skip(1), Selected.Skip(1), Taken.Skip(1), Focused.Skip(1),
            HasNotification.Skip(1))
        .AsUnitObservable()
        .Merge(Count.Skip(1).AsUnitObservable())
        .Prepend(Unit.Default);

    public CellMarks Marks => Mark(CellMarks.Worn, Equipped) | Mark(CellMarks.Locked, LevelLimited) | Mark(CellMarks.New, HasNotification)
        | Mark(CellMarks.Chosen, Selected) | Mark(CellMarks.Taken, Taken) | Mark(CellMarks.Focused, Focused)
        | Mark(CellMarks.Dim, DimObjectEnabled)
        | (IsForSale && !Tradable.Value ? CellMarks.Dim : CellMarks.None);

    private static CellMarks Mark(CellMarks mark, ReactiveValue<bool> when) => when.Value ? mark : CellMarks.None;
}
