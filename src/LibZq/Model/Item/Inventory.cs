namespace Velmora.Model.Item;

using Tagvex.Types;
using Velmora.Model.State;

/// <summary>The bag of a character.</summary>
public partial class Inventory : IState
{
    private readonly List<Item> _items = [];

    public IReadOnlyList<Item> Items => _items;

    public IEnumerable<Consumable> Consumables => _items.Select(entry => entry.item).OfType<Consumable>();

    public IEnumerable<Costume> Costumes => _items.Select(entry => entry.item).OfType<Costume>();

    public IEnumerable<Equipment> Equipments => _items.Select(entry => entry.item).OfType<Equipment>();

    public IEnumerable<Material> Materials => _items.Select(entry => entry.item).OfType<Material>();

    public IValue Serialize() => throw new NotImplementedException();
}
