namespace Velmora.Dispatch.Arena;

/// <summary>Fights against other players, and what they cost.</summary>
public static class ArenaSends;
