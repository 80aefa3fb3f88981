namespace Velmora.Dispatch.Account;

/// <summary>Codes, gifts and what a patrol brings home.</summary>
public static class GiftSends;
