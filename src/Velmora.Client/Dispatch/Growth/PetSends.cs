namespace Velmora.Dispatch.Growth;

/// <summary>Pets that grow.</summary>
public static class PetSends;
