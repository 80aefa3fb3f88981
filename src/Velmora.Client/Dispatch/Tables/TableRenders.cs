namespace Velmora.Dispatch.Tables;

/// <summary>Tables that operators change while the game runs, and the rewards of whole blocks.</summary>
internal static class TableRenders
{
    public static IEnumerable<Render> All => [];
}
