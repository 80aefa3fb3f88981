namespace Tagvex.Types;

/// <summary>An immutable value. The seven kinds of this namespace are all there are.</summary>
public interface IValue : IEquatable<IValue>
{
    ValueKind Kind { get; }

    /// <summary>Exactly the number of bytes that the value's encoding takes.</summary>
    long EncodingLength { get; }

    /// <summary>A form for people and logs.</summary>
    string Inspect();
}

/// <summary>A value that may be a dictionary's key: <see cref="Binary"/> or <see cref="Text"/>.</summary>
public interface IKey : IValue;
