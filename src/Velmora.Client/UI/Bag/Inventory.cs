namespace Velmora.UI;

using System.Diagnostics.CodeAnalysis;
using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Elemental;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.UI.Model;
using Record = Velmora.Model.Item.Inventory;

/// <summary>What the hero carries, one kind at a time. Each screen says what a press does; the bag follows the hero by itself.</summary>
public sealed partial class Inventory : Component
{
    private readonly Dictionary<InventoryTabType, List<InventoryItem>> _items = Enum.GetValues<InventoryTabType>()
        .ToDictionary(type => type, _ => new List<InventoryItem>());
    private TabStrip<InventoryTabType>? _tabs;
    private IDisposable? _following;
    private Action<InventoryItem>? _onClickItem;
    private Action<InventoryItem>? _onDoubleClickItem;
    private Action<InventoryTabType>? _onClickTab;
    private System.Action? _onUpdate;
    private BattleType _battleType = BattleType.Adventure;
    private InventoryItem? _selected;
    private InventoryTabType _shown;
    private long _nextReady = long.MaxValue;

    public enum InventoryTabType
    {
        Equipment,
        Consumable,
        Rune,
        Material,
        Costume,
        FungibleAsset,
    }

    public required MarkedTab EquipmentButton { get; init; }

    public required MarkedTab CostumeButton { get; init; }

    public required MarkedTab RuneButton { get; init; }

    public required MarkedTab ConsumableButton { get; init; }

    public required MarkedTab MaterialButton { get; init; }

    public required MarkedTab FungibleAssetButton { get; init; }

    public required InventoryScroll Scroll { get; init; }

    public required LabelledPart EmptyContainer { get; init; }

    private TabStrip<InventoryTabType> Tabs => _tabs ??= new(
        (InventoryTabType.Equipment, EquipmentButton.Tab), (InventoryTabType.Costume, CostumeButton.Tab),
        (InventoryTabType.Rune, RuneButton.Tab), (InventoryTabType.Consumable, ConsumableButton.Tab),
        (InventoryTabType.Material, MaterialButton.Tab), (InventoryTabType.FungibleAsset, FungibleAssetButton.Tab));

    /// <summary>Sets the bag up for a fight: suitable things come first, all others are dim.</summary>
    public void SetAvatarInformation(
        Action<InventoryItem> clickItem, Action<InventoryItem> doubleClickItem, Action<InventoryTabType> onClickTab,
        IReadOnlyList<ElementalType> elementalTypes, BattleType battleType, System.Action? onUpdate = null, bool useConsumable = false)
    {
        _elementalTypes = elementalTypes;
        _isForMill = false;
        MarkTaken(_ => false);
        SetAction(clickItem, doubleClickItem, onClickTab);
        SetInventoryTab(
            battleType, onUpdate, useConsumable,
            elementalTypes.Count is 0 or 5 ? [] : [(ItemType.Equipment, item => !elementalTypes.Contains(item.ItemBase!.ElementalType))]);
    }

    public void SetAction(
        Action<InventoryItem>? clickItem, Action<InventoryItem>? doubleClickItem = null, Action<InventoryTabType>? onClickTab = null)
    {
        _onClickItem = clickItem;
        _onDoubleClickItem = doubleClickItem;
        _onClickTab = onClickTab;
    }

    /// <summary>In the order in which they are shown.</summary>
    public IReadOnlyList<InventoryItem> GetModels(InventoryTabType type) => type switch
    {
        InventoryTabType.Equipment => GetOrganizedEquipments(),
        InventoryTabType.Material => GetOrganizedMaterials(),
        InventoryTabType.Rune => GetOrganizedRunes(),
        _ => _items[type],
    };

    public IReadOnlyList<InventoryItem> GetModels(ItemType type) => GetModels(TabOf(type));

    public bool TryGetModel(ItemBase? itemBase, [NotNullWhen(true)] out InventoryItem? result) =>
        TryGetModel(itemBase, itemBase is null ? null : _items[TabOf(itemBase.ItemType)], out result);

    /// <summary>Looks for a piece only among these; for food always in the bag.</summary>
    public bool TryGetModel(
        ItemBase? itemBase, IReadOnlyList<InventoryItem>? models, [NotNullWhen(true)] out InventoryItem? result) =>
        (result = (itemBase, models) switch
        {
            (null, _) or (_, null) => null,
            (Consumable, _) => _items[InventoryTabType.Consumable].Find(item => item.ItemBase!.Id == itemBase.Id),
            (INonFungibleItem one, _) => models
                .FirstOrDefault(item => item.ItemBase is INonFungibleItem other && other.NonFungibleId == one.NonFungibleId),
            _ => null,
        }) is not null;

    public bool TryGetModel(int runeId, [NotNullWhen(true)] out InventoryItem? result) =>
        (result = _items[InventoryTabType.Rune].Find(item => item.RuneState!.RuneId == runeId)) is not null;

    public bool TryGetConsumable(int itemId, [NotNullWhen(true)] out InventoryItem? model) =>
        (model = _items[InventoryTabType.Consumable].Find(item => item.ItemBase!.Id == itemId)) is not null;

    public bool TryGetMaterial(int itemId, bool isTradable, [NotNullWhen(true)] out InventoryItem? model) =>
        (model = _items[InventoryTabType.Material]
            .Find(item => item.ItemBase!.Id == itemId && item.ItemBase is ITradableItem == isTradable)) is not null;

    /// <summary>Presses the first thing in view.</summary>
    public bool TryGetFirstCell([NotNullWhen(true)] out InventoryItem? first)
    {
        first = Scroll.ItemsSource.SelectMany(line => line).FirstOrDefault();
        if (first is not null)
        {
            Click(first);
        }

        return first is not null;
    }

    /// <summary>The cell that shows the thing at a place of the open page; none while it is out of view.</summary>
    public bool TryGetCellByIndex(int index, [NotNullWhen(true)] out InventoryCell? cell)
    {
        var item = Scroll.ItemsSource.SelectMany(line => line).ElementAtOrDefault(index);
        cell = Scroll.SceneObject.GetAllInChildren<InventoryCell>().FirstOrDefault(cell => cell.Item == item);
        return cell is not null;
    }

    public void ClearSelectedItem()
    {
        Select(null);
        ClearFocus();
    }

    public void UpdateFungibleAssets()
    {
        FillFungibleAssets();
        Refresh();
    }

    protected override void OnCreated()
    {
        Tabs.Chosen.Subscribe(type =>
        {
            if (_isForMill && type != InventoryTabType.Equipment)
            {
                Tabs[InventoryTabType.Equipment].SetSilently(true);
                OneLineSystem.Refuse("ERROR_NOT_GRINDING_TABCHANGE");
                return;
            }

            ClearFocus();
            Refresh(jumpToFirst: type != _shown, inOrder: true);
            _onClickTab?.Invoke(type);
        }).AddTo(this);
        Scroll.Context.OnClick.Subscribe(Click).AddTo(this);
        Scroll.Context.OnDoubleClick.Subscribe(item =>
        {
            if (item.ItemBase is not null || item.RuneState is not null)
            {
                Select(null);
                NewVerticalTooltipWidget.CloseAll(); // after a late frame, a sheet opens only between the two presses
                _onDoubleClickItem?.Invoke(item);
            }
        }).AddTo(this);
    }

    protected override void OnDiscarded() => _following?.Dispose();

    private static InventoryTabType TabOf(ItemType type) => type switch
    {
        ItemType.Consumable => InventoryTabType.Consumable,
        ItemType.Costume => InventoryTabType.Costume,
        ItemType.Equipment => InventoryTabType.Equipment,
        ItemType.Material => InventoryTabType.Material,
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };

    private void SetInventoryTab(
        BattleType battleType, System.Action? onUpdate = null, bool useConsumable = false,
        IReadOnlyList<(ItemType Type, Predicate<InventoryItem> IsDim)>? dims = null)
    {
        _battleType = battleType;
        _onUpdate = onUpdate;
        _dims = [.. dims ?? []];
        _following?.Dispose();
        _following = ReactiveAvatarState.Inventory.Skip(1).Select(Record? (inventory) => inventory) // the first value is the present bag
            .Merge(Game.Instance.Agent.BlockIndexSubject.OnMain()
                .Where(block => block >= _nextReady)
                .AsUnitObservable()
                .Merge(Event.OnUpdateRuneState)
                .Select(_ => States.Instance.CurrentAvatarState?.Inventory))
            .Where(_ => SceneObject.ActiveInTree).Subscribe(SetInventory);
        Tabs[InventoryTabType.Equipment].SetSilently(true); // the mill can put nothing else in order
        SetInventory(States.Instance.CurrentAvatarState?.Inventory);
        Open(useConsumable && _items[InventoryTabType.Consumable].Count > 0 ? InventoryTabType.Consumable : InventoryTabType.Equipment);
    }

    private void Open(InventoryTabType type)
    {
        Tabs[type].SetSilently(true);
        Refresh(jumpToFirst: true);
    }

    private void SetInventory(Record? inventory)
    {
        foreach (var list in _items.Values)
        {
            list.Clear();
        }

        _selected = null;
        _nextReady = long.MaxValue;
        if (inventory is null)
        {
            return;
        }

        foreach (var entry in inventory.Items.Where(entry => !entry.Locked).OrderBy(entry => entry.ItemBase is not ITradableItem))
        {
            Add(entry.ItemBase, entry.Count);
        }

        _items[InventoryTabType.Rune].AddRange(FindRunes());
        FillFungibleAssets();
        Refresh(inOrder: true);
        UpdateDimmedInventoryItem();
        MarkEquipped();
        _onUpdate?.Invoke();
    }

    /// <summary>What lies in piles is one thing; what can be sold and what cannot are two.</summary>
    private void Add(ItemBase item, int count)
    {
        if (item.ReadyAt() is var ready && ready > Game.Instance.Agent.BlockIndex)
        {
            _nextReady = Math.Min(_nextReady, ready);
            return;
        }

        if ((item is Consumable && TryGetConsumable(item.Id, out var pile))
            || (item is Material && TryGetMaterial(item.Id, item is ITradableItem, out pile)))
        {
            pile.Count.Value += count;
            return;
        }

        var isLimited = item is not Material && !item.IsUsableItem();
        _items[TabOf(item.ItemType)].Add(new(item, count, isLimited, tradable: RestrictionHelper.CanRegisterItem(item))
        {
            IsForSale = _isForSale,
        });
    }

    private void FillFungibleAssets()
    {
        var list = _items[InventoryTabType.FungibleAsset];
        list.Clear();
        list.AddRange(States.Instance.CurrentAvatarBalances.Values.OrderBy(value => value.Currency.Ticker, StringComparer.Ordinal)
            .Select(value => new InventoryItem(value) { IsForSale = _isForSale }));
    }

    /// <summary>Shows the open tab. What is only marked anew keeps its place, so that nothing moves under the player's hand.</summary>
    private void Refresh(bool jumpToFirst = false, bool inOrder = false)
    {
        var items = _isForSale ? GetModelsForSale(Tabs.Kind)
            : _isForMill ? BySale(GetModels(Tabs.Kind)).ThenByDescending(item => item.Power)
            : GetModels(Tabs.Kind);
        if (!jumpToFirst && !inOrder && !_isForSale)
        {
            var places = Scroll.ItemsSource.SelectMany(line => line).Index().ToDictionary(entry => entry.Item, entry => entry.Index);
            items = items.OrderBy(item => places.GetValueOrDefault(item, int.MaxValue));
        }

        _shown = Tabs.Kind;
        Scroll.UpdateData(items, jumpToFirst);
        EmptyContainer.Whole.SetActive(Scroll.ItemsSource.Count == 0);
        EmptyContainer.Label.Text = L10nManager.Localize(Tabs.Kind switch
        {
            InventoryTabType.Equipment => "UI_BAG_NO_EQUIPMENT",
            InventoryTabType.Consumable => "UI_BAG_NO_FOOD",
            InventoryTabType.Costume => "UI_BAG_SUMMONED",
            InventoryTabType.Rune => "UI_SUMMON_RUNE_DESC",
            _ => "UI_BAG_EMPTY",
        });
    }

    /// <summary>Chooses a thing; a second press lets go of it.</summary>
    private void Click(InventoryItem item)
    {
        if (Select(item == _selected ? null : item))
        {
            _onClickItem?.Invoke(item);
        }
    }

    private bool Select(InventoryItem? item)
    {
        _selected?.Selected.Value = false;
        _selected = item;
        _selected?.Selected.Value = true;
        return item is not null;
    }
}

/// <summary>A tab with a badge.</summary>
public sealed record MarkedTab(Tab Tab, Badge Badge)
{
    public bool HasNotification
    {
        set
        {
            if (value)
            {
                Badge.Show();
            }
            else
            {
                Badge.Count = 0;
            }
        }
    }
}
