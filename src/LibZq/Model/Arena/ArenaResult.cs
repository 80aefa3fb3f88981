/*
 * Holds the outcome of one battle with the portrait, level and power of a fighter, as a
 * four-element list. Decoding runs through the private constructor, which picks the elements by
 * position.
 */
namespace Velmora.Model.Arena;

using Libzarn.Crypto;
using Libzarn.Types.Tx;
using Tagvex;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>How the battle of one transaction ended.</summary>
public class ArenaResult(bool isVictory, int portraitId, int level, long cp) : ITagvexable, IState
{
    public readonly bool IsVictory = isVictory;
    public readonly int PortraitId = portraitId;
    public readonly int Level = level;
    public readonly long Cp = cp;

    /// <summary>
    /// Null or anything but a list ends in an ArgumentException before an element is read.
    /// </summary>
    public ArenaResult(IValue encoded)
        : this(encoded as List ?? throw new ArgumentException($"Invalid encoded value: {encoded?.Excerpt()}", nameof(encoded)))
    {
    }

    private ArenaResult(List list) : this(list[0].ToBoolean(), (Integer)list[1], (Integer)list[2], (Integer)list[3])
    {
    }

    public IValue Encoded => List.Empty.Add(IsVictory).Add(PortraitId).Add(Level).Add(Cp);

    /// <summary>
    /// An avatar has one result address per transaction.
    /// </summary>
    public static Address DeriveAddress(Address avatarAddress, TxId txId) => avatarAddress.Derive(txId.ToString());

    public IValue Serialize() => Encoded;
}
