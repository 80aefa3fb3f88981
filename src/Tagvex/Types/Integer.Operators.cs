/*
 * Compares an Integer with short, ushort, int, uint, long, ulong and BigInteger, in either order
 * of operands. Each operator wraps the number in a new Integer and asks Equals, so the answer is
 * the same as between two Integers. The unequal forms negate that call, and the forms with the
 * number on the left swap the sides, as Equals is called on the Integer operand. No state is kept.
 */
namespace Tagvex.Types;

using System.Numerics;

/// <summary>
/// Comparison with the platform's numbers. Integers convert both to and from them, so the compiler takes no detour: each needs its own.
/// </summary>
public readonly partial struct Integer
{
    /// <summary>
    /// These four lines are the pattern for every type below. C# demands that == and != be declared
    /// in pairs, so another type needs all four.
    /// </summary>
    public static bool operator ==(Integer left, short right) => left.Equals(new Integer(right));
    public static bool operator !=(Integer left, short right) => !left.Equals(new Integer(right));
    /// <summary>
    /// The number is on the left here, so the Integer on the right makes the call; equality does
    /// not depend on the order.
    /// </summary>
    public static bool operator ==(short left, Integer right) => right.Equals(new Integer(left));
    public static bool operator !=(short left, Integer right) => !right.Equals(new Integer(left));

    public static bool operator ==(Integer left, ushort right) => left.Equals(new Integer(right));
    public static bool operator !=(Integer left, ushort right) => !left.Equals(new Integer(right));
    public static bool operator ==(ushort left, Integer right) => right.Equals(new Integer(left));
    public static bool operator !=(ushort left, Integer right) => !right.Equals(new Integer(left));

    public static bool operator ==(Integer left, int right) => left.Equals(new Integer(right));
    public static bool operator !=(Integer left, int right) => !left.Equals(new Integer(right));
    public static bool operator ==(int left, Integer right) => right.Equals(new Integer(left));
    public static bool operator !=(int left, Integer right) => !right.Equals(new Integer(left));

    /// <summary>
    /// Wrapped straight from uint, with no cast to int, which would turn 4294967295 into -1.
    /// </summary>
    public static bool operator ==(Integer left, uint right) => left.Equals(new Integer(right));
    public static bool operator !=(Integer left, uint right) => !left.Equals(new Integer(right));
    public static bool operator ==(uint left, Integer right) => right.Equals(new Integer(left));
    public static bool operator !=(uint left, Integer right) => !right.Equals(new Integer(left));

    public static bool operator ==(Integer left, long right) => left.Equals(new Integer(right));
    public static bool operator !=(Integer left, long right) => !left.Equals(new Integer(right));
    public static bool operator ==(long left, Integer right) => right.Equals(new Integer(left));
    public static bool operator !=(long left, Integer right) => !right.Equals(new Integer(left));

    /// <summary>
    /// C# has no implicit conversion from ulong to long, so the operators for long cannot take
    /// these operands.
    /// </summary>
    public static bool operator ==(Integer left, ulong right) => left.Equals(new Integer(right));
    public static bool operator !=(Integer left, ulong right) => !left.Equals(new Integer(right));
    public static bool operator ==(ulong left, Integer right) => right.Equals(new Integer(left));
    public static bool operator !=(ulong left, Integer right) => !right.Equals(new Integer(left));

    /// <summary>
    /// Serves numbers beyond 64 bits, which none of the types above can hold.
    /// </summary>
    public static bool operator ==(Integer left, BigInteger right) => left.Equals(new Integer(right));
    public static bool operator !=(Integer left, BigInteger right) => !left.Equals(new Integer(right));
    public static bool operator ==(BigInteger left, Integer right) => right.Equals(new Integer(left));
    public static bool operator !=(BigInteger left, Integer right) => !right.Equals(new Integer(left));
}
