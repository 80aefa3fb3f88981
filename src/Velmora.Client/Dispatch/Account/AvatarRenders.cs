namespace Velmora.Dispatch.Account;

internal static class AvatarRenders
{
    public static IEnumerable<Render> All => [];
}
