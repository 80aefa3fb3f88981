/*
 * Equipment that adds no state or behaviour; storage, equality and enhancement are those of
 * Equipment, for new and loaded items.
 */
namespace Velmora.Model.Item;

using Tagvex.Types;
using Velmora.TableData;

public class Grimoire : Equipment
{
    public Grimoire(EquipmentItemSheet.Row data, Guid id, long requiredBlockIndex, bool madeWithVeduruveredRecipe = false)
        : base(data, id, requiredBlockIndex, madeWithVeduruveredRecipe)
    {
    }

    public Grimoire(IValue serialized) : base(serialized)
    {
    }
}
