/*
 * Equipment that can be traded. Creation, loading and storage are left to Equipment; the trade id
 * is the item id.
 */
namespace Velmora.Model.Item;

using Tagvex.Types;
using Velmora.TableData;

public class Armor : Equipment, ITradableItem
{
    public Armor(EquipmentItemSheet.Row data, Guid id, long requiredBlockIndex, bool madeWithVeduruveredRecipe = false)
        : base(data, id, requiredBlockIndex, madeWithVeduruveredRecipe)
    {
    }

    public Armor(IValue serialized) : base(serialized)
    {
    }

    public Guid TradableId => ItemId;
}
