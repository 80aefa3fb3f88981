/*
 * Turns an element into the sprite for its icon; a type without an arm of its own falls to the
 * normal icon.
 */
namespace Velmora.Lookup;

using Velmora.Engine;
using Velmora.Model.Elemental;

public static class ElementalTypeExtensions
{
    public static Sprite GetIcon(this ElementalType type) => Assets.Load<Sprite>("UI/Icons/ElementalType/" + type switch
    {
        ElementalType.Fire => "icon_elemental_fire",
        ElementalType.Water => "icon_elemental_water",
        ElementalType.Land => "icon_elemental_land",
        ElementalType.Wind => "icon_elemental_wind",
        _ => "icon_element_normal",
    })!;
}
