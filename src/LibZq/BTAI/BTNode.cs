namespace BTAI;

public enum BTState
{
    Failure = 0,
    Success = 1,

    /// <summary>Not done yet; the next tick goes on here.</summary>
    Continue = 2,
    Abort = 3,
}

/// <summary>A node of a behaviour tree. It keeps its progress between ticks, so a tree belongs to one fighter.</summary>
public abstract class BTNode
{
    public abstract BTState Tick();
}
