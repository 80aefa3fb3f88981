namespace Velmora.Dispatch.Transfers;

/// <summary>Things that were granted or kept elsewhere.</summary>
public static class ClaimSends;
