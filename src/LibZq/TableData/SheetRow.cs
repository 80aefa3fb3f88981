/*
 * Base of the table rows: a row is filled from the text fields of a line, and its runtime type and
 * key alone decide equality.
 */
namespace Velmora.TableData;

public abstract class SheetRow<T> : IEquatable<SheetRow<T>>
    where T : notnull
{
    public abstract T Key { get; }

    public abstract void Set(IReadOnlyList<string> fields);

    public virtual void Validate()
    {
    }

    /// <summary>Called once on each row when all lines are read.</summary>
    public virtual void EndOfSheetInitialize()
    {
    }

    /// <summary>
    /// A null row yields a null type, which differs from GetType(), so its key is not read.
    /// </summary>
    public bool Equals(SheetRow<T>? other) => other?.GetType() == GetType() && Key.Equals(other.Key);

    public override bool Equals(object? obj) => Equals(obj as SheetRow<T>);

    public override int GetHashCode() => Key.GetHashCode();
}
