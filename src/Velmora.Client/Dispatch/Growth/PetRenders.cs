namespace Velmora.Dispatch.Growth;

internal static class PetRenders
{
    public static IEnumerable<Render> All => [];
}
