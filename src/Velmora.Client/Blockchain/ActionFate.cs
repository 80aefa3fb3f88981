namespace Velmora.Blockchain;

/// <summary>What became of an action whose evaluation was not heard.</summary>
public enum ActionFate
{
    /// <summary>No block will take it in, or the rules have refused it.</summary>
    Lost,

    /// <summary>A block has taken it in. What came of it stands in the states.</summary>
    Done,

    /// <summary>Another program with the player's key has sent something in its place.</summary>
    Overtaken,
}
