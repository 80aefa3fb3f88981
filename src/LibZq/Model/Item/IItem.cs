namespace Velmora.Model.Item;

using System.Security.Cryptography;
using Libzarn.Common;
using Velmora.Model.State;

public interface IItem : IState
{
    ItemType ItemType { get; }

    ItemSubType ItemSubType { get; }
}

/// <summary>A thing of its own, with its own id.</summary>
public interface INonFungibleItem : IItem
{
    Guid NonFungibleId { get; }

    long RequiredBlockIndex { get; set; }
}

/// <summary>One of many that are all the same.</summary>
public interface IFungibleItem : IItem
{
    HashDigest<SHA256> FungibleId { get; }
}

public interface ITradableItem : IItem
{
    Guid TradableId { get; }

    long RequiredBlockIndex { get; set; }
}

public interface ITradableFungibleItem : ITradableItem, IFungibleItem, ICloneable;

public interface IEquippableItem : IItem
{
    bool Equipped { get; }

    void Equip();

    void Unequip();
}
