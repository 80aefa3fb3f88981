namespace Velmora.Dispatch.Account;

/// <summary>The bond with a patron.</summary>
public static class PledgeSends;
