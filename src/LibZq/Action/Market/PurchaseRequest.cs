namespace Velmora.Action;

/// <summary>What a buyer wants from the older shop. Requests stand in the order of their ids, and are equal in all their fields.</summary>
public abstract record PurchaseRequest<T> : IComparable<T>, IComparable
    where T : PurchaseRequest<T>
{
    protected abstract Guid Key { get; }

    public static bool operator <(PurchaseRequest<T> left, PurchaseRequest<T> right) => left.Key.CompareTo(right.Key) < 0;

    public static bool operator >(PurchaseRequest<T> left, PurchaseRequest<T> right) => left.Key.CompareTo(right.Key) > 0;

    public static bool operator <=(PurchaseRequest<T> left, PurchaseRequest<T> right) => left.Key.CompareTo(right.Key) <= 0;

    public static bool operator >=(PurchaseRequest<T> left, PurchaseRequest<T> right) => left.Key.CompareTo(right.Key) >= 0;

    public int CompareTo(T? other) => other is null ? 1 : Key.CompareTo(other.Key);

    public int CompareTo(object? obj) => obj is T other ? CompareTo(other) : throw new ArgumentException("obj");
}
