namespace Velmora.Dispatch.Growth;

/// <summary>Runes: raised, and the slots for them.</summary>
public static class RuneSends;
