namespace Velmora.Action;

/// <summary>Of the version before the present claim only the block is left after which nobody could run it.</summary>
public class ClaimStakeReward8
{
    public const long ObsoleteBlockIndex = 7_983_895;
}
