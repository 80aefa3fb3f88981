namespace Velmora.Dispatch.Adventure;

internal static class EventDungeonRenders
{
    public static IEnumerable<Render> All => [];
}
