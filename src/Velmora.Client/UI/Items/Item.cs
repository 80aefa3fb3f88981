namespace Velmora.UI.Model;

using Libzarn.Types.Assets;
using R3;
using Velmora.Engine;
using Velmora.Model.Item;

/// <summary>A thing or an amount, as an icon shows it.</summary>
public class Item
{
    public Item(ItemBase? value)
    {
        ItemBase.Value = value;
        var level = (value as Equipment)?.Level ?? 0;
        Enhancement.Value = level > 0 ? $"+{level}" : string.Empty;
        EnhancementEnabled.Value = level > 0;
        EnhancementEffectEnabled.Value = level > 9;
    }

    public Item(FungibleAssetValue value) => FungibleAssetValue.Value = value;

    public ReactiveValue<ItemBase?> ItemBase { get; } = new(null);

    public ReactiveValue<FungibleAssetValue> FungibleAssetValue { get; } = new(default);

    /// <summary>Whether the ground has the colour of the grade.</summary>
    public ReactiveValue<bool> GradeEnabled { get; } = new(true);

    public ReactiveValue<string> Enhancement { get; } = new(string.Empty);

    public ReactiveValue<bool> EnhancementEnabled { get; } = new(false);

    /// <summary>Whether the thing glows, as it does from the tenth level on.</summary>
    public ReactiveValue<bool> EnhancementEffectEnabled { get; } = new(false);

    public ReactiveValue<bool> Dimmed { get; } = new(false);

    public ReactiveValue<bool> Selected { get; } = new(false);

    public ReactiveValue<bool> ActiveSelf { get; } = new(true);

    /// <summary>Whoever shows the icon tells of presses here.</summary>
    public Subject<Item> OnClick { get; } = new();

    public Subject<Item> OnDoubleClick { get; } = new();
}
