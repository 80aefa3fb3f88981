/*
 * Numbers the stats; StatMap indexes HP to Thorn by number less one and StatTypeExtension stores
 * the number, so renumbering would misread saved data.
 */
namespace Velmora.Model.Stat;

public enum StatType
{
    NONE = 0,
    HP = 1,
    ATK = 2,
    DEF = 3,
    CRI = 4,
    HIT = 5,
    SPD = 6,
    DRV = 7,
    DRR = 8,
    CDMG = 9,
    ArmorPenetration = 10,
    Thorn = 11,
}

public sealed class StatTypeComparer : IEqualityComparer<StatType>
{
    public static readonly StatTypeComparer Instance = new();

    public bool Equals(StatType x, StatType y) => x == y;

    public int GetHashCode(StatType obj) => (int)obj;
}
