/*
 * Names the kinds of material by numbers that are written into serialized data, so they must keep
 * their values.
 */
namespace Velmora.Model.Collection;

public enum MaterialType
{
    Fungible = 0,
    NonFungible = 1,
}
