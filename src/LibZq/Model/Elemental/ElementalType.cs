/*
 * Defines the elements, the outcomes of a clash and an equality comparer whose hash is the
 * element's own number.
 */
namespace Velmora.Model.Elemental;

public enum ElementalType
{
    Normal = 0,
    Fire = 1,
    Water = 2,
    Land = 3,
    Wind = 4,
}

public enum ElementalResult
{
    Win = 0,
    Draw = 1,
    Lose = 2,
}

public sealed class ElementalTypeComparer : IEqualityComparer<ElementalType>
{
    /// <summary>
    /// The comparer has no state, so one instance can be shared.
    /// </summary>
    public static readonly ElementalTypeComparer Instance = new();

    public bool Equals(ElementalType x, ElementalType y) => x == y;

    public int GetHashCode(ElementalType obj) => (int)obj;
}
