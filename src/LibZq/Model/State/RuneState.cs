namespace Velmora.Model.State;

using Tagvex.Types;

/// <summary>A rune of a character and how far it was enhanced.</summary>
public class RuneState(int runeId, int level = 0) : IState
{
    public RuneState(List serialized) : this(serialized[0].ToInteger(), serialized[1].ToInteger())
    {
    }

    public int RuneId { get; } = runeId;

    public int Level { get; private set; } = level;

    public void LevelUp(int level) => Level += level;

    public IValue Serialize() => new List(RuneId.Serialize(), Level.Serialize());
}
