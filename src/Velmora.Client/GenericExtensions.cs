namespace Velmora;

public static class GenericExtensions
{
    public static void DisposeAllAndClear<T>(this ICollection<T> list)
        where T : IDisposable
    {
        foreach (var item in list)
        {
            item.Dispose();
        }

        list.Clear();
    }
}
