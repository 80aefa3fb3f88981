/*
 * Records one character's progress and spending in a season and converts it to and from a Tagvex
 * list of nine entries. The constructor reads the entries by index in the order in which Encoded
 * adds them, so a field must be added or moved in both.
 */
namespace Velmora.Model.AdventureBoss;

using System.Numerics;
using Libzarn.Crypto;
using Tagvex;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>What a character did in a season.</summary>
public class Explorer : ITagvexable
{
    public readonly Address AvatarAddress;
    public readonly string Name;
    public int Score;

    /// <summary>The highest floor that was cleared.</summary>
    public int Floor;

    /// <summary>The highest floor that is open.</summary>
    public int MaxFloor = 5;
    public int UsedApPotion;
    public int UsedGoldenDust;
    public BigInteger UsedQmz;
    public bool Claimed;

    /// <summary>
    /// A new explorer starts with no cleared floor, five open ones and nothing used or claimed.
    /// </summary>
    public Explorer(Address avatarAddress, string name) => (AvatarAddress, Name) = (avatarAddress, name);

    public Explorer(IValue serialized)
    {
        // The cast throws for a value that is not a list.
        var list = (List)serialized;
        AvatarAddress = list[0].ToAddress();
        Name = list[1].ToDotnetString();
        Score = (Integer)list[2];
        Floor = (Integer)list[3];
        MaxFloor = (Integer)list[4];
        UsedApPotion = (Integer)list[5];
        UsedGoldenDust = (Integer)list[6];
        UsedQmz = (Integer)list[7];
        Claimed = list[8].ToBoolean();
    }

    public IValue Encoded => new List(AvatarAddress.Serialize(), Name.Serialize())
        .Add(Score).Add(Floor).Add(MaxFloor).Add(UsedApPotion).Add(UsedGoldenDust).Add(UsedQmz).Add(Claimed);
}
