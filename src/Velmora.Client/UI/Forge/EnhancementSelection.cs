namespace Velmora.UI;

using Velmora.Action;
using Velmora.Model.Item;

/// <summary>One piece that shall grow, and what it takes in for that, in the order in which it was chosen.</summary>
public sealed class EnhancementSelection
{
    private readonly List<(ItemBase Item, int Count)> _materials = [];

    /// <summary>Called after every change.</summary>
    public System.Action? Changed { get; set; }

    public Equipment? Base { get; private set; }

    public IReadOnlyList<(ItemBase Item, int Count)> Materials => _materials;

    public bool IsFull => _materials.Count >= ItemEnhancement.MaterialCountLimit;

    public static bool IsHammer(ItemBase item) => ItemEnhancement.HammerIds.Contains(item.Id);

    /// <summary>How many of the material are chosen.</summary>
    public int CountOf(ItemBase item) => _materials.Find(material => material.Item.Equals(item)).Count;

    /// <summary>Hammers help with all but auras and grimoires; everything else wants its own kind.</summary>
    public bool CanTake(ItemBase item) => Base is null
        ? !IsHammer(item)
        : !IsFull
            && (IsHammer(item) ? !ItemEnhancement.HammerBannedTypes.Contains(Base.ItemSubType) : item.ItemSubType == Base.ItemSubType);

    /// <summary>Chooses a thing, or takes it back. The first one is the piece to enhance; without it nothing is chosen.</summary>
    public void Toggle(ItemBase item)
    {
        if (item.Equals(Base))
        {
            Clear();
        }
        else if (CountOf(item) > 0)
        {
            SetCount(item, 0);
        }
        else if (Base is null && item is Equipment equipment)
        {
            Base = equipment;
            Changed?.Invoke();
        }
        else if (CanTake(item))
        {
            SetCount(item, 1);
        }
    }

    public void SetCount(ItemBase item, int count)
    {
        var place = _materials.FindIndex(material => material.Item.Equals(item));
        if (count < 1)
        {
            _materials.RemoveAll(material => material.Item.Equals(item));
        }
        else if (place >= 0)
        {
            _materials[place] = (item, count);
        }
        else
        {
            _materials.Add((item, count));
        }

        Changed?.Invoke();
    }

    /// <summary>Replaces the chosen things by their present records, and drops those that have left the bag.</summary>
    public void Follow(Velmora.Model.Item.Inventory? bag)
    {
        Velmora.Model.Item.Inventory.Item? Find(ItemBase? old) => bag?.Items.FirstOrDefault(entry => entry.ItemBase.Equals(old));
        Base = Find(Base)?.ItemBase as Equipment;
        var materials = Base is null
            ? []
            : _materials.Select(old => (Entry: Find(old.Item), old.Count)).Where(found => found.Entry is not null).ToArray();
        _materials.Clear();
        _materials.AddRange(materials.Select(found => (found.Entry!.ItemBase, Math.Min(found.Count, found.Entry.Count))));
        Changed?.Invoke();
    }

    public void ClearMaterials()
    {
        _materials.Clear();
        Changed?.Invoke();
    }

    public void Clear()
    {
        Base = null;
        ClearMaterials();
    }
}
