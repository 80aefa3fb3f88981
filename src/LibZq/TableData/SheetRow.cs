namespace Velmora.TableData;

public abstract class SheetRow<TKey>
    where TKey : notnull
{
    public abstract TKey Key { get; }

    public abstract void Set(IReadOnlyList<string> fields);

    public virtual void Validate()
    {
    }

    public virtual void EndOfSheetInitialize()
    {
    }

    public override bool Equals(object? obj) =>
        ReferenceEquals(this, obj) || (obj?.GetType() == GetType() && Key.Equals(((SheetRow<TKey>)obj).Key));

    public override int GetHashCode() => Key.GetHashCode();
}
