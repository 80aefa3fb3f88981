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

    /// <summary>What comes of the piece, as of the last change; null without one.</summary>
    public EnhancementPreview? Preview { get; private set; }

    public bool IsFull => _materials.Count >= ItemEnhancement.MaterialCountLimit;

    public static bool IsHammer(ItemBase item) => ItemEnhancement.HammerIds.Contains(item.Id);

    /// <summary>How many of the material are chosen.</summary>
    public int CountOf(ItemBase item) => _materials.Find(material => material.Item.Equals(item)).Count;

    /// <summary>Hammers help with all but auras and grimoires; everything else wants its own kind, and nothing burns for nothing.</summary>
    public bool CanTake(ItemBase item) => Base is null
        ? !IsHammer(item)
        : !IsFull && !Preview!.IsEnough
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
            Put(item, 0);
        }
        else if (Base is null && item is Equipment equipment)
        {
            Base = equipment;
            Tell();
        }
        else if (CanTake(item))
        {
            Put(item, 1);
        }
    }

    /// <summary>Takes so many of the thing, and gives back what the piece no longer needs of the others for its highest level.</summary>
    public void Put(ItemBase item, int count)
    {
        Lay(item, count);
        Tell();
    }

    /// <summary>Takes one thing after another, as long as they help.</summary>
    public void PutAll(IEnumerable<ItemBase> items)
    {
        foreach (var item in items.Where(CanTake))
        {
            Lay(item, 1);
        }

        Tell();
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
        Tell();
    }

    public void ClearMaterials()
    {
        _materials.Clear();
        Tell();
    }

    public void Clear()
    {
        Base = null;
        ClearMaterials();
    }

    private void Lay(ItemBase latest, int wanted)
    {
        SetCount(latest, wanted);
        foreach (var (item, count) in _materials.Where(material => !material.Item.Equals(latest)).ToArray())
        {
            if (Preview!.RoomFor(item, count) is var room && room < count)
            {
                SetCount(item, room);
            }
        }
    }

    private void SetCount(ItemBase item, int count)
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

        LookAhead();
    }

    private void LookAhead() => Preview = Base is null ? null : new(Base, _materials);

    private void Tell()
    {
        LookAhead();
        Changed?.Invoke();
    }
}
