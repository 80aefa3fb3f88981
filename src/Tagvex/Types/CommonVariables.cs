/*
 * Holds the separator and suffix bytes and counts a length's decimal digits by repeated division:
 * 0 and 9 give 1, 256 gives 3.
 */
namespace Tagvex.Types;

public static class CommonVariables
{
    public const byte Separator = (byte)':';
    public const byte Suffix = (byte)'e';

    /// <summary>How many decimal digits a length takes.</summary>
    internal static int Digits(int length)
    {
        var digits = 1;
        for (; length >= 10; length /= 10)
        {
            digits++;
        }

        return digits;
    }
}
