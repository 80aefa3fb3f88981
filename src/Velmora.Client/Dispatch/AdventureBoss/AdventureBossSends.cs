namespace Velmora.Dispatch.AdventureBoss;

/// <summary>Bounties for the adventure boss, the way up to it, and its rewards.</summary>
public static class AdventureBossSends;
