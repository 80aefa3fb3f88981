namespace Velmora.Dispatch.Transfers;

/// <summary>Money and tickets from one purse to another.</summary>
public static class AssetSends;
