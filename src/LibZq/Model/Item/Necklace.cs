namespace Velmora.Model.Item;

using Tagvex.Types;
using Velmora.TableData;

public class Necklace : Equipment, ITradableItem
{
    public Necklace(EquipmentItemSheet.Row data, Guid id, long requiredBlockIndex, bool madeWithVeduruveredRecipe = false)
        : base(data, id, requiredBlockIndex, madeWithVeduruveredRecipe)
    {
    }

    public Necklace(IValue serialized) : base(serialized)
    {
    }

    public Guid TradableId => ItemId;
}
