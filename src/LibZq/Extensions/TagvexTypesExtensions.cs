/*
 * Replaces one element of a list, rejecting indexes outside 0 to Count - 1 with a message naming
 * both numbers.
 */
namespace Velmora.Extensions;

using Tagvex.Types;

public static class TagvexTypesExtensions
{
    public static List Replace(this List list, int index, IValue value) => index >= 0 && index < list.Count
        ? list.SetItem(index, value)
        : throw new ArgumentOutOfRangeException(nameof(index), $"Index({index}) is out of range({list.Count}).");
}
