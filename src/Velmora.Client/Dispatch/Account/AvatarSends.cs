namespace Velmora.Dispatch.Account;

/// <summary>New heroes, and their daily strength.</summary>
public static class AvatarSends;
