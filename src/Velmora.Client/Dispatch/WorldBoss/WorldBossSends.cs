namespace Velmora.Dispatch.WorldBoss;

/// <summary>Raids on the world boss, and their rewards.</summary>
public static class WorldBossSends;
