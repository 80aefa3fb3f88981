namespace Velmora.Model.Item;

using Tagvex.Types;
using Velmora.TableData;

public class Ring : Equipment, ITradableItem
{
    public Ring(EquipmentItemSheet.Row data, Guid id, long requiredBlockIndex, bool madeWithVeduruveredRecipe = false)
        : base(data, id, requiredBlockIndex, madeWithVeduruveredRecipe)
    {
    }

    public Ring(IValue serialized) : base(serialized)
    {
    }

    public Guid TradableId => ItemId;
}
