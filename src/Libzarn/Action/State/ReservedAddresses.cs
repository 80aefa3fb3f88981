namespace Libzarn.Action.State;

using Libzarn.Crypto;

public static class ReservedAddresses
{
    public static readonly Address LegacyAccount = new("1000000000000000000000000000000000000000");

    public static readonly Address ValidatorSetAccount = new("1000000000000000000000000000000000000001");
}
