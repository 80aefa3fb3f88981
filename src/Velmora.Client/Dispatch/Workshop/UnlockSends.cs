namespace Velmora.Dispatch.Workshop;

/// <summary>Slots and recipes that are opened early.</summary>
public static class UnlockSends;
