/*
 * Reads a preset's number as a cell of a 3 by 3 grid, with the row as number / 3 and the column as
 * number % 3, so the numbering of the enum must stay as it is. The extensions turn the cell into a
 * point or mirror it, and Check makes them throw for undefined numbers.
 */
namespace Velmora.Lookup;

using System.Numerics;

/// <summary>Nine points of a rectangle, row by row from the top.</summary>
public enum PivotPresetType
{
    TopLeft = 0,
    TopCenter = 1,
    TopRight = 2,
    MiddleLeft = 3,
    MiddleCenter = 4,
    MiddleRight = 5,
    BottomLeft = 6,
    BottomCenter = 7,
    BottomRight = 8,
}

public static class PivotPresetTypeExtension
{
    /// <summary>The point in shares of the rectangle, from its lower left corner.</summary>
    public static Vector2 ToPoint(this PivotPresetType pivotPresetType)
    {
        // Rows count downwards while y grows upwards, hence the 1 - row / 2: BottomLeft, 6, is row
        // 2, column 0 and gives (0, 0).
        var (row, column) = Math.DivRem(Check(pivotPresetType), 3);
        return new(column / 2f, 1 - (row / 2f));
    }

    public static PivotPresetType Reverse(this PivotPresetType pivotPresetType) => (PivotPresetType)(8 - Check(pivotPresetType));

    /// <summary>
    /// Moves the column by 2, 0 or -2 within its row: MiddleLeft, 3, gives 3 + 2 * (1 - 0) = 5,
    /// MiddleRight.
    /// </summary>
    public static PivotPresetType ReverseX(this PivotPresetType pivotPresetType) =>
        pivotPresetType + (2 * (1 - (Check(pivotPresetType) % 3)));

    public static PivotPresetType ReverseY(this PivotPresetType pivotPresetType) =>
        pivotPresetType + (6 * (1 - (Check(pivotPresetType) / 3)));

    private static int Check(PivotPresetType pivotPresetType) => Enum.IsDefined(pivotPresetType)
        ? (int)pivotPresetType
        : throw new ArgumentOutOfRangeException(nameof(pivotPresetType), pivotPresetType, null);
}
