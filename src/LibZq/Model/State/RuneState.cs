namespace Velmora.Model.State;

using System.Globalization;
using Libzarn.Crypto;
using Tagvex.Types;

/// <summary>A rune of a character and how far it was enhanced.</summary>
public class RuneState(int runeId, int level = 0) : IState
{
    public RuneState(List serialized) : this(serialized[0].ToInteger(), serialized[1].ToInteger())
    {
    }

    public int RuneId { get; } = runeId;

    public int Level { get; private set; } = level;

    /// <summary>Where a rune stood while each had a record of its own.</summary>
    public static Address DeriveAddress(Address avatarAddress, int runeId) =>
        avatarAddress.Derive(runeId.ToString(CultureInfo.InvariantCulture));

    public void LevelUp(int level) => Level += level;

    public IValue Serialize() => new List(RuneId.Serialize(), Level.Serialize());
}
