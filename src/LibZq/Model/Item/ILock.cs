namespace Velmora.Model.Item;

using Tagvex.Types;

public enum LockType
{
    Order = 0,
}

/// <summary>Reserves an entry of a bag.</summary>
public interface ILock
{
    LockType Type { get; }

    IValue Serialize();
}
