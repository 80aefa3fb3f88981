namespace Velmora.Model.State;

using Tagvex.Types;

/// <summary>Lists of items that a character wears: written in the order of the ids, whatever their own.</summary>
internal static class ItemIdLists
{
    public static void ReplaceWith(this List<Guid> ids, List<Guid> others, string name)
    {
        ArgumentNullException.ThrowIfNull(others, name);
        Guid[] copy = [.. others];
        ids.Clear();
        ids.AddRange(copy);
    }

    public static IValue SerializeOrdered(this IEnumerable<Guid> ids) => new List(ids.Order().Select(id => id.Serialize()));
}
