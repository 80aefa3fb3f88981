namespace Velmora.Dispatch.Staking;

/// <summary>What is put at stake, and what it earns.</summary>
public static class StakingSends;
