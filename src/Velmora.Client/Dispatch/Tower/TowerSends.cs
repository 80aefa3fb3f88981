namespace Velmora.Dispatch.Tower;

/// <summary>The floors of the infinite tower.</summary>
public static class TowerSends;
