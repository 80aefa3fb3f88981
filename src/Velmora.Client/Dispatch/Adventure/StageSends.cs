namespace Velmora.Dispatch.Adventure;

/// <summary>Stages: fought, swept and blessed.</summary>
public static class StageSends;
