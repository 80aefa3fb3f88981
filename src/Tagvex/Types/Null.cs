namespace Tagvex.Types;

public readonly struct Null : IValue, IEquatable<Null>, IComparable<Null>, IComparable
{
    public static readonly Null Value = default;

    public override bool Equals(object? obj) => obj is Null;

    public override int GetHashCode() => 0;

    public override string ToString() => "Tagvex.Types.Null";

    public ValueKind Kind => ValueKind.Null;

    public long EncodingLength => 1;

    public string Inspect() => "null";

    public bool Equals(IValue? other) => other is Null;

    public bool Equals(Null other) => true;

    public int CompareTo(Null other) => 0;

    public int CompareTo(object? obj) => obj is Null ? 0 : -1;

    public static bool operator ==(Null left, Null right) => true;

    public static bool operator !=(Null left, Null right) => false;
}
