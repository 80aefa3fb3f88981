/*
 * Equipment that adds no state or behaviour; both constructors pass their arguments on to
 * Equipment unchanged.
 */
namespace Velmora.Model.Item;

using Tagvex.Types;
using Velmora.TableData;

public class Aura : Equipment
{
    public Aura(EquipmentItemSheet.Row data, Guid id, long requiredBlockIndex, bool madeWithVeduruveredRecipe = false)
        : base(data, id, requiredBlockIndex, madeWithVeduruveredRecipe)
    {
    }

    public Aura(IValue serialized) : base(serialized)
    {
    }
}
