namespace Velmora.Model.Item;

using System.Runtime.CompilerServices;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Helper;
using Velmora.Model.State;

/// <summary>
/// The bag of a character: the highest grade first, then by row id. Entries equal in both stay where the sort leaves them,
/// and what an operation appends stays at the end until the next <see cref="AddItem"/>.
/// </summary>
public partial class Inventory : IState, IEquatable<Inventory>, ICloneable
{
    private readonly List<Item> _items = [];

    public Inventory()
    {
    }

    public Inventory(List serialized)
    {
        _items.AddRange(serialized.Select(entry => new Item((Dictionary)entry)));
        Sort();
    }

    public IReadOnlyList<Item> Items => _items;

    public IEnumerable<Consumable> Consumables => _items.Select(entry => entry.ItemBase).OfType<Consumable>();

    public IEnumerable<Costume> Costumes => _items.Select(entry => entry.ItemBase).OfType<Costume>();

    public IEnumerable<Equipment> Equipments => _items.Select(entry => entry.ItemBase).OfType<Equipment>();

    public IEnumerable<Material> Materials => _items.Select(entry => entry.ItemBase).OfType<Material>();

    public IValue Serialize() => new List(_items
        .OrderBy(entry => entry.ItemBase.Id)
        .ThenByDescending(entry => entry.Count)
        .Select(entry => entry.Serialize()));

    public object Clone() => new Inventory((List)Serialize());

    public (int Id, int Count) AddItem(ItemBase itemBase, int count = 1, ILock? iLock = null)
    {
        if (count < 1)
        {
            throw new InvalidItemCountException();
        }

        switch (itemBase.ItemType)
        {
            case ItemType.Consumable or ItemType.Costume or ItemType.Equipment:
                AddNonFungibleItem(itemBase, iLock);
                break;
            case ItemType.Material:
                AddFungibleItem(itemBase, count, iLock);
                break;
            default:
                throw new ArgumentOutOfRangeException();
        }

        Sort();
        return (itemBase.Id, count);
    }

    public Item AddNonFungibleItem(ItemBase itemBase, ILock? iLock = null) => Append(itemBase, 1, iLock);

    /// <summary>Joins an unlocked stack of the same. A lock given here closes the whole stack.</summary>
    public Item AddFungibleItem(ItemBase itemBase, int count = 1, ILock? iLock = null)
    {
        if (itemBase is not IFungibleItem)
        {
            throw new ArgumentException("Aborted because itemBase cannot cast to IFungibleItem");
        }

        var entry = _items.Find(entry => !entry.Locked && entry.ItemBase.Equals(itemBase));
        if (entry is null)
        {
            return Append(itemBase, Positive(count), iLock);
        }

        Increase(entry, count);
        if (iLock is not null)
        {
            entry.LockUp(iLock);
        }

        return entry;
    }

    public Item AddTradableFungibleItem(ITradableFungibleItem tradableFungibleItem, int count)
    {
        ArgumentNullException.ThrowIfNull(tradableFungibleItem);
        TryGetTradableFungibleItems(
            tradableFungibleItem.FungibleId,
            tradableFungibleItem.RequiredBlockIndex,
            blockIndex: null,
            out var entries);
        if (entries.FirstOrDefault() is not { } entry)
        {
            return Append((ItemBase)tradableFungibleItem, Positive(count));
        }

        Increase(entry, count);
        return entry;
    }

    public bool Equals(Inventory? other) => other is not null && _items.SequenceEqual(other._items);

    public override bool Equals(object? obj) => Equals(obj as Inventory);

    public override int GetHashCode() => RuntimeHelpers.GetHashCode(_items);

    /// <summary>Smaller for a higher grade, and within it for a smaller id.</summary>
    private static long PlaceOf(ItemBase item) => ((long)~item.Grade << 32) | ((uint)item.Id ^ 0x80000000);

    private static int Positive(int count) => count > 0 ? count : throw new InvalidItemCountException();

    private static void Increase(Item entry, int count)
    {
        if (entry.Count > int.MaxValue - Positive(count))
        {
            throw new ArgumentOutOfRangeException(nameof(count), count, "Aborted because count is overflow");
        }

        entry.Count += count;
    }

    /// <summary>Only where two entries are equal does it matter how they are sorted.</summary>
    private void Sort()
    {
        if (_items.Count < 2)
        {
            return;
        }

        long[] places = [.. _items.Select(entry => PlaceOf(entry.ItemBase))];
        int[] order = [.. Enumerable.Range(0, places.Length)];
        Array.Sort((long[])places.Clone(), order);
        for (var i = 1; i < order.Length; i++)
        {
            if (places[order[i]] == places[order[i - 1]])
            {
                order = [.. Enumerable.Range(0, places.Length)];
                UnstableSort.Sort<int>(order, (x, y) => places[x].CompareTo(places[y]));
                break;
            }
        }

        var entries = _items.ToArray();
        for (var i = 0; i < order.Length; i++)
        {
            _items[i] = entries[order[i]];
        }
    }

    private Item Append(ItemBase itemBase, int count, ILock? iLock = null)
    {
        var entry = new Item(itemBase, count);
        if (iLock is not null)
        {
            entry.LockUp(iLock);
        }

        _items.Add(entry);
        return entry;
    }
}
