/*
 * Keeps the avatar addresses of an account by slot number, with a collection counter and a format
 * version. It reads two stored forms, a Dictionary and a List, but writes only the List, so saving
 * a state read from the older form converts it. The list positions used by the List constructor
 * and Serialize must stay in step.
 */
namespace Velmora.Model.State;

using System.Buffers.Binary;
using Libzarn.Crypto;
using Tagvex.Types;
using static LibZq.SerializeKeys;

/// <summary>An account and its characters by slot.</summary>
public class AgentState : State, ICloneable
{
    public const int CurrentVersion = 1;

    public readonly OrderedDictionary<int, Address> AvatarAddresses = [];

    public AgentState(Address address) : base(address) => Version = CurrentVersion;

    /// <summary>The older form.</summary>
    public AgentState(Dictionary serialized) : base(serialized)
    {
        AvatarAddresses = ReadSlots(serialized[AvatarAddressesKey]);
        MonsterCollectionRound = serialized.GetInteger(MonsterCollectionRoundKey);
    }

    public AgentState(List serialized) : base(serialized)
    {
        Version = (Integer)serialized[1];
        AvatarAddresses = ReadSlots(serialized[2]);
        MonsterCollectionRound = serialized[4].ToInteger();
    }

    public int MonsterCollectionRound { get; private set; }

    /// <summary>
    /// Stays 0 after reading the Dictionary form, yet Serialize writes CurrentVersion regardless.
    /// </summary>
    public int Version { get; private set; }

    public void IncreaseCollectionRound() => MonsterCollectionRound++;

    /// <summary>
    /// Goes through the stored form, so the copy has its own slot dictionary and carries
    /// CurrentVersion.
    /// </summary>
    public object Clone() => new AgentState((List)Serialize());

    /// <summary>The fourth element once held more, and is kept empty for the place of the fifth.</summary>
    public override IValue Serialize() => SerializeListBase().AddRange(
    [
        new Integer(CurrentVersion),
        AvatarAddresses.SerializeMap(KeyOf, StateExtensions.Serialize),
        List.Empty,
        MonsterCollectionRound.Serialize(),
    ]);

    private static OrderedDictionary<int, Address> ReadSlots(IValue serialized)
    {
        var slots = new OrderedDictionary<int, Address>();
        foreach (var (key, avatarAddress) in (Dictionary)serialized)
        {
            // Keys that are not Binary are skipped; a slot number met twice makes Add throw.
            if (key is Binary index)
            {
                slots.Add(BinaryPrimitives.ReadInt32LittleEndian(index.ByteArray.AsSpan()), avatarAddress.ToAddress());
            }
        }

        return slots;
    }

    /// <summary>
    /// Writes the low byte first, as ReadSlots expects: slot 1 becomes 01 00 00 00.
    /// </summary>
    private static IValue KeyOf(int index)
    {
        var bytes = new byte[sizeof(int)];
        BinaryPrimitives.WriteInt32LittleEndian(bytes, index);
        return new Binary(bytes);
    }
}
