/*
 * Sorts a span by quicksort, with insertion sort for short ranges and heapsort once too many
 * partitions have been nested. Sort sets the depth limit; SortRange then recurses into the part
 * right of the pivot and loops on the part left of it. The helpers work on slices of the same
 * span, so their indexes count from the start of the slice. The comparison must give a consistent
 * order, because the scans in Partition rely on it to stop.
 */
namespace Velmora.Helper;

using System.Numerics;

/// <summary>
/// Sorts in place and leaves equal elements wherever this very procedure happens to leave them. Stored orders depend on
/// that, so each comparison and each exchange is part of the rules.
/// </summary>
public static class UnstableSort
{
    /// <summary>
    /// Changing this size moves ranges between insertion sort and partitioning, and so changes
    /// where equal elements end up.
    /// </summary>
    private const int InsertionSize = 16;

    public static void Sort<T>(Span<T> items, Comparison<T> comparison)
    {
        if (items.Length > 1)
        {
            // Log2 rounds down: 100 items give 2 * (6 + 1) = 14 levels.
            SortRange(items, 2 * (BitOperations.Log2((uint)items.Length) + 1), comparison);
        }
    }

    private static void SortRange<T>(Span<T> items, int depth, Comparison<T> comparison)
    {
        while (items.Length > 1)
        {
            switch (items.Length)
            {
                case 2:
                    SwapIfGreater(items, 0, 1, comparison);
                    return;
                case 3:
                    SwapIfGreater(items, 0, 1, comparison);
                    SwapIfGreater(items, 0, 2, comparison);
                    SwapIfGreater(items, 1, 2, comparison);
                    return;
                case <= InsertionSize:
                    SortByInsertion(items, comparison);
                    return;
            }

            // The test sees the value before the decrement, so a depth of 0 goes straight to the
            // heap. Both parts of a partition get the lowered depth.
            if (depth-- == 0)
            {
                SortByHeap(items, comparison);
                return;
            }

            var pivot = Partition(items, comparison);
            // The pivot is already in its final place and belongs to neither part, so the ranges
            // shrink on every round.
            SortRange(items[(pivot + 1)..], depth, comparison);
            items = items[..pivot];
        }
    }

    private static int Partition<T>(Span<T> items, Comparison<T> comparison)
    {
        var last = items.Length - 1;
        var middle = last / 2;
        // These three steps order the first, middle and last items. The median becomes the pivot,
        // and the outer two stop the scans below.
        SwapIfGreater(items, 0, middle, comparison);
        SwapIfGreater(items, 0, last, comparison);
        SwapIfGreater(items, middle, last, comparison);

        var pivot = items[middle];
        // Parks the pivot next to the end, out of the way of the exchanges. The scans step before
        // they compare, so they start at 1 and last - 2.
        Swap(items, middle, last - 1);
        var left = 0;
        var right = last - 1;
        while (left < right)
        {
            // Stops on equal items too, and at the latest on the parked pivot. The scan below it
            // stops at the latest on index 0, which is not greater than the pivot.
            while (comparison(items[++left], pivot) < 0)
            {
            }

            while (comparison(pivot, items[--right]) < 0)
            {
            }

            if (left >= right)
            {
                break;
            }

            Swap(items, left, right);
        }

        // The left scan rests on the first item that is not less than the pivot, so this exchange
        // puts the pivot between the two parts.
        Swap(items, left, last - 1);
        return left;
    }

    private static void SortByInsertion<T>(Span<T> items, Comparison<T> comparison)
    {
        for (var i = 1; i < items.Length; i++)
        {
            var item = items[i];
            var j = i - 1;
            // The strict comparison stops at an equal item, so insertion does not move an item
            // past its equals.
            for (; j >= 0 && comparison(item, items[j]) < 0; j--)
            {
                items[j + 1] = items[j];
            }

            items[j + 1] = item;
        }
    }

    private static void SortByHeap<T>(Span<T> items, Comparison<T> comparison)
    {
        // Heap positions count from 1: the children of i are 2 * i and 2 * i + 1, and position i
        // is stored at index i - 1. Positions past half the length have no children and need no
        // sifting.
        for (var i = items.Length / 2; i >= 1; i--)
        {
            SiftDown(items, i, items.Length, comparison);
        }

        for (var i = items.Length; i > 1; i--)
        {
            // Moves the largest item behind the heap, which then shrinks by one.
            Swap(items, 0, i - 1);
            SiftDown(items, 1, i - 1, comparison);
        }
    }

    private static void SiftDown<T>(Span<T> items, int i, int length, Comparison<T> comparison)
    {
        var item = items[i - 1];
        while (i <= length / 2)
        {
            var child = 2 * i;
            // The right child exists only if child < length; on a tie the left one is kept.
            if (child < length && comparison(items[child - 1], items[child]) < 0)
            {
                child++;
            }

            if (comparison(item, items[child - 1]) >= 0)
            {
                break;
            }

            items[i - 1] = items[child - 1];
            i = child;
        }

        items[i - 1] = item;
    }

    private static void SwapIfGreater<T>(Span<T> items, int i, int j, Comparison<T> comparison)
    {
        if (comparison(items[i], items[j]) > 0)
        {
            Swap(items, i, j);
        }
    }

    private static void Swap<T>(Span<T> items, int i, int j) => (items[i], items[j]) = (items[j], items[i]);
}
