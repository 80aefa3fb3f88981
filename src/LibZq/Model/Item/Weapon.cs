namespace Velmora.Model.Item;

using Tagvex.Types;
using Velmora.TableData;

public class Weapon : Equipment, ITradableItem
{
    public Weapon(EquipmentItemSheet.Row data, Guid id, long requiredBlockIndex, bool madeWithVeduruveredRecipe = false)
        : base(data, id, requiredBlockIndex, madeWithVeduruveredRecipe)
    {
    }

    public Weapon(IValue serialized) : base(serialized)
    {
    }

    public Guid TradableId => ItemId;
}
