namespace Velmora.Model.State;

using Tagvex.Types;
using Velmora.Model.Item;

public static partial class StateExtensions
{
    public static ILock ToLock(this IValue serialized)
    {
        var list = (List)serialized;
        return list[0].ToEnum<LockType>() switch
        {
            LockType.Order => new OrderLock(list),
            _ => throw new ArgumentOutOfRangeException(),
        };
    }

    /// <summary>Materials and how many of each, by their row ids.</summary>
    public static IValue Serialize(this IReadOnlyDictionary<Material, int> materials) => new List(materials
        .OrderBy(pair => pair.Key.Id)
        .Select(pair => Dictionary.Empty.Add("material", pair.Key.Serialize()).Add("count", pair.Value.Serialize())));

    public static Dictionary<Material, int> ToDictionary_Material_int(this IValue serialized) => ((List)serialized)
        .Cast<Dictionary>()
        .ToDictionary(entry => (Material)ItemFactory.Deserialize(entry["material"]), entry => entry["count"].ToInteger());
}
