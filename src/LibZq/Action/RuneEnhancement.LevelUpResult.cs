namespace Velmora.Action;

public partial class RuneEnhancement
{
    /// <summary>What a number of tries gave and cost together.</summary>
    public record struct LevelUpResult(int LevelUpCount, int QmzCost, long CrystalCost, int RuneCost);
}
