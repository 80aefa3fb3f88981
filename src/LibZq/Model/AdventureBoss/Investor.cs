/*
 * Holds one avatar's part of a bounty and reads and writes it as a five-element list, whose order
 * the list constructor and Encoded must share.
 */
namespace Velmora.Model.AdventureBoss;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>Who put up a part of the bounty.</summary>
public class Investor : ITagvexable
{
    public const int MaxInvestmentCount = 3;

    public readonly Address AvatarAddress;
    public readonly string Name;
    public FungibleAssetValue Price;
    public int Count;
    public bool Claimed;

    /// <summary>
    /// Count starts at 1, since creating the record stands for the first investment; Claimed starts
    /// as false.
    /// </summary>
    public Investor(Address avatarAddress, string name, FungibleAssetValue price) =>
        (AvatarAddress, Name, Price, Count) = (avatarAddress, name, price, 1);

    public Investor(IValue serialized)
    {
        var list = (List)serialized;
        AvatarAddress = list[0].ToAddress();
        Name = list[1].ToDotnetString();
        Price = list[2].ToFungibleAssetValue();
        Count = (Integer)list[3];
        Claimed = list[4].ToBoolean();
    }

    /// <summary>
    /// Count and Claimed are added as plain values, the first three in their serialized form.
    /// </summary>
    public IValue Encoded => new List(AvatarAddress.Serialize(), Name.Serialize(), Price.Serialize()).Add(Count).Add(Claimed);
}
